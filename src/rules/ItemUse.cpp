/*
 * Answers what the current character may do with an item and how far it can be taken: drinking,
 * learning, wearing, melting, and the look of a pet. The potion functions share DrunkOf, which
 * maps an item number to one of four counters of the character. The melting functions share
 * MeltLimit, so the check before a melt and the cut after a change of item follow the same bands.
 * Nothing here changes the character or the item.
 */
#include "rules/ItemUse.h"
#include "rules/ItemKinds.h"

#include "core/E_ITEM_TYPE.h"
#include "data/ITEM_DATA.h"
#include "data/S03_DATA_OBJECT.h"
#include "engine/base/Text.h"
#include "records/G_AVATAR_INFO.h"
#include "rules/CastleSiege.h"
#include "rules/CompanionRules.h"
#include "rules/CurrentCharacter.h"
#include "rules/InventorySearch.h"
#include "rules/RidingAnimals.h"
#include "rules/Wearing.h"

using namespace engine;

namespace {

/// Eight potions in a row, `first` and those after it, raise the four stats in turn. Null for any other item.
const int32_t* DrunkOf(int32_t item, int32_t first) {
    // The order must match the item numbers, since the place in the row picks the counter. With
    // first 514, item 519 is at place 5, and 5 % 4 = 1 picks mManaPotion.
    constexpr int32_t G_AVATAR_INFO::*kinds[] = {&G_AVATAR_INFO::mLifePotion, &G_AVATAR_INFO::mManaPotion,
                                                 &G_AVATAR_INFO::mWisdomPotion, &G_AVATAR_INFO::mStrengthPotion};
    if (item < first || item >= first + 8)
        return nullptr;
    // Points into the character's own record, so callers read it at once and don't keep it.
    return &(UtilitySetting::GET_CURRENT_AVATAR().*kinds[(item - first) % 4]);
}

/// How far items of these levels can be melted.
struct MeltBand {
    int32_t lowest, highest, limit;
};
// Levels between the bands, such as 120 or 144, and those below 113 have no limit of their own and
// get 0, which means no melting.
constexpr MeltBand MeltBands[] = {{113, 119, 6}, {122, 131, 12}, {134, 143, 18}, {145, INT32_MAX, 24}};

int32_t MeltLimit(int32_t item) {
    const int32_t level = Data().GET_LEVEL_WITH_ITEM_DATA(item);
    for (const MeltBand& band : MeltBands)
        if (level >= band.lowest && level <= band.highest)
            return band.limit;
    return 0;
}

} // namespace

bool UtilitySetting::IsCurrSelectItemIsStatPotion(int32_t itemIndex) {
    return itemIndex == 1017 || itemIndex == 1018 || itemIndex == 1092 || itemIndex == 1093;
}

// Knows 514 to 521 only. Other items, 506 to 513 included, give 0, just like a kind not drunk yet.
int32_t UtilitySetting::GetStatPotion(int32_t itemIndex) {
    const int32_t* drunk = DrunkOf(itemIndex, 514);
    return drunk ? *drunk : 0;
}

bool UtilitySetting::IsPossibleToUseStatPotion(int32_t itemIndex) {
    const int32_t* drunk = DrunkOf(itemIndex, 506);
    return drunk && *drunk < LIMIT_MAX_STAT_POTIONITEM_VALUE;
}

// Both rows of potions fill the same four counters, but 506 to 513 stop at the limit and 514 to
// 521 at twice the limit. A counter exactly at the limit therefore ends 506 but not 514.
bool UtilitySetting::HasDrunkEnough(int32_t itemIndex) {
    const bool isPlain = DrunkOf(itemIndex, 506);
    return isPlain ? !IsPossibleToUseStatPotion(itemIndex)
                   : GetStatPotion(itemIndex) >= 2 * LIMIT_MAX_STAT_POTIONITEM_VALUE;
}

bool UtilitySetting::IsCurrSelectItemSkillBook(int32_t itemIndex) {
    return UtilitySetting::IsKind(itemIndex, E_ITEM_TYPE::E_SKILL_BOOK);
}

bool UtilitySetting::IsSkillBookTribeMatch(int32_t itemIndex) {
    const int32_t tribe = GET_CURRENT_AVATAR().mTribe[0];
    const int32_t readers = Data().GET_EQUIP_INFO_1_WITH_ITEM_DATA(itemIndex);
    // Books marked 1 are for everybody. Otherwise the mark is one above the tribe for tribes 2 and
    // 3, so tribe 3 reads books marked 4; any other tribe value reads those marked 2.
    return readers == 1 || readers == (tribe == 2 || tribe == 3 ? tribe + 1 : 2);
}

bool UtilitySetting::IsPossibleToUseSkillBook(int32_t itemIndex) {
    const S03_DATA_OBJECT& data = Data();
    const int32_t skill = data.GET_SKILLNUMBER_WITH_ITEM_DATA(itemIndex);
    // A skill of 0 means that the item teaches nothing; it is refused before its cost is looked
    // up.
    return skill != 0 && GET_CURRENT_AVATAR().mSkillPoint >= data.GET_NEED_LEARN_POINT_WITH_SKILL_DATA(skill);
}

bool UtilitySetting::IsAvailableItem(int32_t ItemIndex) {
    if (ItemIndex >= 1528 && ItemIndex <= 1530) // each belongs to a castle
        return !Check_SiegeDefenseRelatedGuild(ItemIndex - 1463);
    if (IsValidSoulAnimalEquip(ItemIndex))
        return IsLevelTooLow(ItemIndex);
    if (HowWorn(ItemIndex) != WornAs::NotWorn)
        return !MayWear(ItemIndex);
    // Vagabonds learn from the books of their old tribe, and open its boxes.
    return (IsKind(ItemIndex, E_ITEM_TYPE::E_SKILL_BOOK) || IsKind(ItemIndex, E_ITEM_TYPE::E_GACHA)) &&
           !IsForOwnTribe(ItemIndex);
}

bool UtilitySetting::IsPossibleMelt(int32_t itemIndex, int32_t currMelt) {
    const int32_t limit = MeltLimit(itemIndex);
    return limit > 0 && currMelt < limit;
}

int32_t UtilitySetting::Get_MeltLimit(int32_t resultItemIndex, int32_t currMelt) {
    // A melt of 15 on an item of level 125 is cut to 12; on an item outside the bands it drops to
    // 0.
    return std::min(currMelt, MeltLimit(resultItemIndex));
}

std::string UtilitySetting::GetMystic3dDataPath(int32_t pet3DIndex, int32_t modelIndex) {
    return Format("09_PET/P_{0:D3}/P_{0:D3}_G_{1:D3}", pet3DIndex, modelIndex);
}

int32_t UtilitySetting::GetMysticModelName(const ITEM_FACTOR& petData, double petExpreience) {
    // Four models share the first hundred percent, 25 each: 60 gives 1 + 2 = 3, and 75 already
    // gives 4. Any value outside this range goes on to models 5 and 6.
    if (petExpreience >= 0 && petExpreience < 100)
        return 1 + int32_t(petExpreience / 25);
    // The last model needs a pet that takes jewels, one in its first socket, and exactly the
    // greatest experience for its kind.
    const bool complete = CHECK_CAN_PET_JEWEL_INSTALL(petData.mIndex) && petData.mSocketInfo[0] != 0 &&
                          petData.mExperience == Data().GetMaxPetExperience(petData.mIndex);
    return complete ? 6 : 5;
}

bool UtilitySetting::CHECK_CAN_PET_JEWEL_INSTALL(int32_t itemIndex) {
    const bool takesJewels =
        CompanionRules::Check_PhoenixPet(itemIndex) || itemIndex == 1006 || itemIndex == 1012 || itemIndex == 1016;
    return takesJewels && Data().GET_CONTENTS_ACTIVE_DATA(403);
}

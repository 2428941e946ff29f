/*
 * Decides whether the own character may use a thing of its bag by going through tables of
 * refusals. A row of Touching or Using joins a question, true when something speaks against the
 * item, to the text and the colour that tell the player. Passes stops at the first row that
 * refuses, so the order of the rows decides which reason is told. MayTouch and MayUse differ only
 * in their table. The check for packages and the one for calling the guild show no message
 * themselves; the latter also serves as a question in Using.
 */
#include "ui/items/info/UseChecks.h"

#include "actors/player/OwnCharacter.h"
#include "core/E_ITEM_TYPE.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "core/VDStringTable.h"
#include "data/CONTENTS_DATA.h"
#include "data/PACKAGE_DATA.h"
#include "data/PlacesAndPeople.h"
#include "data/S03_DATA_OBJECT.h"
#include "records/G_AVATAR_INFO.h"
#include "records/G_GUILD_INFO.h"
#include "records/G_WORLD_INFO.h"
#include "rules/CastleSiege.h"
#include "rules/Colours.h"
#include "rules/CurrentCharacter.h"
#include "rules/ITEM_EXTENSIONS.h"
#include "rules/InventorySearch.h"
#include "rules/ItemKinds.h"
#include "rules/ItemUse.h"
#include "rules/Skills.h"
#include "rules/Times.h"
#include "rules/Wearing.h"
#include "world/InGameManager.h"
#include "world/services/CastleGround.h"

#include <algorithm>
#include <initializer_list>

using namespace UtilitySetting;

namespace {

const G_AVATAR_INFO& Own() {
    return GET_CURRENT_AVATAR();
}
bool OneOf(int32_t item, std::initializer_list<int32_t> items) {
    return std::ranges::count(items, item) > 0;
}
bool Between(int32_t item, int32_t first, int32_t last) {
    return item >= first && item <= last;
}
// Each kind of thing that asks for something

bool IsBook(int32_t item) {
    return IsCurrSelectItemSkillBook(item);
}
bool Knows(int32_t skill) {
    const Array<int32_t>& skills = Own().mSkillInfo;
    // Column 0 of each row is compared with the skill's number.
    for (int32_t row = 0; row < skills.Length(0); ++row)
        if (skills(row, 0) == skill)
            return true;
    return false;
}
bool IsGuildCall(int32_t item) {
    return item == 1524;
}
bool IsSiegeOrder(int32_t item) {
    return OneOf(item, {1526, 1527});
}
bool IsFarewell(int32_t item) { // ends the life of a vagabond
    return item == 1054;
}
bool HasCompany() {
    const G_AVATAR_INFO& own = Own();
    // Empty names count as free places, so the length of the friend list alone says nothing.
    return std::ranges::any_of(own.mFriendInfo, [](const std::string& name) { return !name.empty(); }) ||
           !own.mPartyName.empty() || !own.mGuildName.empty() || !own.mGuildNameForPermit.empty();
}

bool HasRoomForBox(int32_t box) {
    // The larger need wins: a box listed under seven that also counts as a raid reward asks for
    // seven slots. Boxes in none of the groups ask for one.
    const bool holdsSeven = OneOf(box, {2042, 2051, 2401}),
               holdsFour = OneOf(box, {2003, 2004, 2032, 2033, 2034, 2047, 2431}),
               holdsTwo = ITEM_EXTENSIONS::Check_FieldRaidRewardType(box) || Data().HaveGachaList(box);
    return CheckEmptyInventorySlot(holdsSeven ? 7 : holdsFour ? 4 : holdsTwo ? 2 : 1);
}
bool LacksRoom(int32_t item) {
    // Items that match none of these lines lack nothing. 2091 asks for six slots here, more than
    // HasRoomForBox would ask for it later.
    return (item == 2063 && !CheckEmptyInventorySlot(4)) ||
           ((Between(item, 2043, 2046) || item == 2052) && !CheckEmptyInventorySlot(1)) ||
           (item == 2091 && IsKind(item, E_ITEM_TYPE::E_GACHA) && !CheckEmptyInventorySlot(6));
}

// Plain goes out through SHOW_MESSAGE_1, which takes no colour; the other two go through
// SHOW_MESSAGE_2 with theirs.
enum Voice { Plain, Red, White };

struct Check {
    // A plain function pointer, which lambdas without captures turn into, so the tables can be
    // constexpr. Whatever a question needs besides the item it reads from the global state.
    bool (*refuses)(int32_t item);
    int32_t reason; // 0 where the question itself has told the player
    Voice voice;
};

// Each question tests the kind of item first, so data on skills is looked up for books only. In
// the last row, items 1528 to 1530 become 65 to 67 once 1463 is taken off.
constexpr Check Touching[] = {
    {IsLevelTooLow, 12183_text, Red},
    {[](int32_t item) { return IsBook(item) && !IsSkillBookTribeMatch(item); }, 100418_text, Red},
    {[](int32_t item) { return IsBook(item) && !SuitsWeapon(Data().GET_SKILLNUMBER_WITH_ITEM_DATA(item)); },
     990809_text, Red},
    {[](int32_t item) { return IsBook(item) && !IsPossibleToUseSkillBook(item); }, 100335_text, Red},
    {[](int32_t item) { return IsBook(item) && Knows(Data().GET_SKILLNUMBER_WITH_ITEM_DATA(item)); }, 10469_text,
     Plain},
    {[](int32_t item) { return Between(item, 514, 521) && GetStatPotion(item) < 100; }, 10470_text, Red},
    {HasDrunkEnough, 100417_text, Red},
    {[](int32_t item) { return IsEscape(item) && Own().mOutlawReadyState == 1; }, 100420_text, Red},
    {[](int32_t item) { return IsEscape(item) && Check_InPrison(); }, 12000_text, White},
    {[](int32_t item) { return Between(item, 1528, 1530) && !Check_SiegeDefenseRelatedGuild(item - 1463); }, 10471_text,
     Red},
};

// Several rows work out the tribe from the item's number: 2044 to 2046 and 2048 to 2050 both stand
// for tribes 1 to 3. Item 2045 gives 2045 - 2043 = 2 and is refused to tribe 1. The last item of
// such a run has to stay in step with the number taken off.
constexpr Check Using[] = {
    {[](int32_t item) {
         // Refuses only when a guild is known and somebody else is its master.
         const G_GUILD_INFO& guild = Global().mG_GUILD_INFO;
         return IsGuildCall(item) && !guild.mGuildName.empty() && guild.mMaster != Own().mAvatarName;
     },
     10486_text, Plain},
    {[](int32_t item) { return IsGuildCall(item) && !IsUseGuildMemberSummonItem(); }, 10476_text, Plain},
    {LacksRoom, 10477_text, White},
    {[](int32_t item) { return Between(item, 2044, 2046) && Own().mTribe[0] != item - 2043; }, 10478_text, White},
    {[](int32_t item) { return (Between(item, 1533, 1537) || item == 1556) && !CheckCanUseInventoryItem(item); }, 0,
     Plain},
    {[](int32_t item) { return IsSiegeOrder(item) && !Check_SiegeZone(); }, 10479_text, White},
    {[](int32_t item) { return IsSiegeOrder(item) && Get_SiegeWarState() != SiegePreparation; }, 10488_text, White},
    {[](int32_t item) { return IsSiegeOrder(item) && !Check_SiegeDefenseMaster(); }, 10489_text, White},
    {[](int32_t item) { return Is_SiegeCostumeItemIndex(item) && Check_EquipedSiegeCostume(); }, 10490_text, White},
    {[](int32_t item) { return Is_SiegeCostumeItemIndex(item) && !Check_EquipingSiegeCostume(true); }, 0, Plain},
    {[](int32_t item) {
         // Tribes 1, 2 and 3 may use 1544, 1545 and 1546. A tribe outside 1 to 3 is not refused by
         // this row.
         return Is_SiegeCostumeItemIndex(item) && Between(Own().mTribe[0], 1, 3) && item != 1543 + Own().mTribe[0];
     },
     10491_text, White},
    {[](int32_t item) { return Between(item, 2048, 2050) && item != Own().mTribe[0] + 2047; }, 12001_text, White},
    {[](int32_t item) { return IsKind(item, E_ITEM_TYPE::E_GACHA) && !HasRoomForBox(item); }, 10477_text, White},
    {[](int32_t item) { return IsFarewell(item) && Own().mTribe[1] != 1; }, 10472_text, Red},
    {[](int32_t item) { return IsFarewell(item) && Get_PastTime(Own().mDeclareQuestInfo[3]).TotalDays() < 8; },
     12198_text, Red},
    {[](int32_t item) { return IsFarewell(item) && HasCompany(); }, 12199_text, Red},
    {[](int32_t item) {
         // Reaching the limit is enough to refuse: with an option of 10, the check fails once ten
         // have been counted.
         return Between(item, 522, 525) && Own().mDrugStatPotionUseCount >= Data().GET_CONTENTS_DATA(506).GetOption(0);
     },
     100417_text, White},
    {[](int32_t item) { return IsKind(item, E_ITEM_TYPE::E_62_FIRECRACKER) && !SummonMonsterAvailable(item); },
     12244_text, White},
    {[](int32_t item) {
         // Stands after the question about summoning, so this one is asked only when that has
         // passed.
         return IsKind(item, E_ITEM_TYPE::E_62_FIRECRACKER) && !InGameManager::Instance()->IsFirecrackerReady();
     },
     0, Plain},
    {[](int32_t item) { return IsKind(item, E_ITEM_TYPE::E_48_SUMMON_ITEM) && !SummonMonsterAvailable(item); },
     12238_text, White},
};

template <size_t count> bool Passes(int32_t item, const Check (&checks)[count]) {
    // The search ends at the first refusal. Asking further could bring up a second message, as
    // some questions tell the player themselves.
    const Check* broken = std::ranges::find_if(checks, [&](const Check& check) { return check.refuses(item); });
    if (broken == std::end(checks))
        return true;
    if (broken->reason != 0 && broken->voice == Plain)
        Global().SHOW_MESSAGE_1(broken->reason);
    else if (broken->reason != 0)
        Global().SHOW_MESSAGE_2(broken->reason, broken->voice == Red ? Colours::Red : Colours::White);
    // Also reached with a reason of 0, where nothing is shown here and the item is refused all the
    // same.
    return false;
}

} // namespace

bool IsEscape(int32_t itemIndex) {
    // The range 1528 to 1530 has a row of its own in Touching too, but the rows for outlaws and
    // the prison come before it.
    return OneOf(itemIndex, {1029, 1044}) || Between(itemIndex, 1528, 1530);
}

bool MayTouch(int32_t itemIndex) {
    return Passes(itemIndex, Touching);
}

bool MayUse(int32_t itemIndex) {
    return Passes(itemIndex, Using);
}

bool PossibleToUsePackageItem(const PACKAGE_DATA& packageData) {
    // Counts the entries that need a new slot. Of three things, one that joins a pile already in
    // the bag leaves two.
    int32_t needed = 0;
    for (int32_t i = 0; i < packageData.itemIndexArr.Length(); ++i) {
        const int32_t item = packageData.itemIndexArr[i];
        if (item <= 0)
            continue;
        const int32_t slot = Get_InventoryEmptySlotIndex(item, packageData.itemAmountArr[i]);
        // Either no slot was found or the one found is empty; in both cases the thing takes up a
        // slot that is free now.
        if (slot == -1 || GET_SELECT_ITEM_FACTOR(slot, false).mIndex == 0)
            ++needed;
    }
    return CheckEmptyInventorySlot(needed);
}

bool IsUseGuildMemberSummonItem() {
    const G_WORLD_INFO& world = Global().mG_WORLD_INFO;
    // A single one of these three states other than 0 is enough to bar the call, wherever the
    // character is.
    if (world.mTribeOccupationBattleState != 0 || world.mMonsterStoneWarState != 0 || world.mTribeStoneWarState != 0)
        return false;
    // On DragonShore the question about the zone is skipped.
    return Global().mZONE_NUMBER == SpecialZone::DragonShore || !Global().CheckIsUseSummonZone();
}

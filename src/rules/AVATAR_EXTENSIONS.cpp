/*
 * Derives how a character looks and what its equipment grants. Tribe functions turn the two tribe
 * numbers into the tribe to show, where a second number of 1 makes a vagabond whatever the first
 * says. Equipment functions read fixed slots of the worn items and let costumes or the vagabond
 * state override them. Set functions count worn pieces per set, then sum the bonuses of those
 * sets.
 */
#include "rules/AVATAR_EXTENSIONS.h"

#include "core/GUILD_EXTENSIONS.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "data/Items.h"
#include "data/S15_GAME_DEF.h"
#include "records/G_AVATAR_INFO.h"
#include "records/G_GUILD_INFO.h"
#include "records/G_OBJECT_FOR_AVATAR.h"
#include "rules/BattleFields.h"
#include "rules/Colours.h"
#include "rules/CurrentCharacter.h"
#include "rules/G_AVATAR_SET_INFO.h"
#include "rules/SinItems.h"

using namespace engine;

int32_t AVATAR_EXTENSIONS::GetTribe_Look(int32_t tribe0, int32_t tribe1) {
    return UtilitySetting::TribeOnField(tribe1 == 1 ? S15_GAME_DEF::Vagabond : tribe0);
}

int32_t AVATAR_EXTENSIONS::GetTribe_Look(const G_OBJECT_FOR_AVATAR& avatar) {
    return GetTribe_Look(avatar.mTribe[0], avatar.mTribe[1]);
}

// Unlike the overloads above, this one skips TribeOnField, and so does the one for the current
// character, which calls it.
int32_t AVATAR_EXTENSIONS::GetTribe_Look(const G_AVATAR_INFO& avatar) {
    return avatar.mTribe[1] == 1 ? 4 : avatar.mTribe[0];
}

int32_t AVATAR_EXTENSIONS::GetTribe_Look() {
    return GetTribe_Look(UtilitySetting::GET_CURRENT_AVATAR());
}

const char* AVATAR_EXTENSIONS::GetTribeHexColorCode(int32_t tribe0, int32_t tribe1) {
    if (tribe1 == 1 || tribe0 == 4)
        return UtilitySetting::TRIBE_HEX_COLOR_V;
    if (tribe0 == 2)
        return UtilitySetting::TRIBE_HEX_COLOR_S;
    return tribe0 == 3 ? UtilitySetting::TRIBE_HEX_COLOR_M : UtilitySetting::TRIBE_HEX_COLOR_J;
}

bool AVATAR_EXTENSIONS::IsVagobondQuestEnable() {
    const G_AVATAR_INFO& own = UtilitySetting::GET_CURRENT_AVATAR();
    const Array<int32_t>& open = Global().mEnableVagabond;
    const int32_t tribe = GetTribe0(own);
    // Tribes count from 1 and the array from 0, so tribe 2 reads open[1]. The range checks must
    // stay in front of that access.
    return tribe >= 1 && tribe <= open.Length() && open[tribe - 1] >= 1 && !CheckVagabond(own);
}

bool AVATAR_EXTENSIONS::IsEventCostume(const Array<ITEM_FACTOR>& equipment) {
    const int32_t item = equipment[S15_GAME_DEF::EQUIP_SLOT_14_EVENT_COSTUME].mIndex;
    return item != 0 && ItemTable().GET_TYPE_INFO_2_WITH_ITEM_DATA(item) == 47;
}

bool AVATAR_EXTENSIONS::CheckShowHatDeco1(bool vagabond, const Array<ITEM_FACTOR>& mEquipInfo) {
    const int32_t item = mEquipInfo[S15_GAME_DEF::EQUIP_SLOT_14_EVENT_COSTUME].mIndex;
    return vagabond && (item == 1560 || item == 1561);
}

// A vagabond's hat follows the cloth he wears, not the hat slot, so he gets one even with that
// slot empty.
int32_t AVATAR_EXTENSIONS::GetDeco1HatModel(bool vagabond, const Array<ITEM_FACTOR>& mEquipInfo) {
    if (!vagabond)
        return mEquipInfo[S15_GAME_DEF::EQUIP_SLOT_10_DECO_1].mIndex;
    return UtilitySetting::Get_SinLevelState(mEquipInfo[S15_GAME_DEF::EQUIP_SLOT_02_CLOTH].mIndex) > 3 ? 4028 : 4027;
}

// Gives an item number, where WeaponModel gives a 3D data number. In a battlefield zone the
// costume is passed over and the equipped weapon counts.
int32_t AVATAR_EXTENSIONS::WeaponItem(int32_t costume, const Array<ITEM_FACTOR>& equipment) {
    if (costume >= 1 && !UtilitySetting::IsBattleFieldZone())
        return costume;
    return equipment[S15_GAME_DEF::EQUIP_SLOT_05_WEAPON].mIndex;
}

int32_t AVATAR_EXTENSIONS::WeaponModel(bool costumeShows, const Array<ITEM_FACTOR>& equipment) {
    constexpr int32_t armed = 201; // the costume that brings its own weapon
    const ItemLookup& data = ItemTable();
    const int32_t costume = equipment[S15_GAME_DEF::EQUIP_SLOT_09_COSTUME].mIndex;
    if (costumeShows && data.GET_3D_DATA_NUMBERE_WITH_ITEM_DATA(costume) == armed)
        return armed;
    return data.GET_3D_DATA_NUMBERE_WITH_ITEM_DATA(equipment[S15_GAME_DEF::EQUIP_SLOT_05_WEAPON].mIndex);
}

int32_t AVATAR_EXTENSIONS::GetEquipmentItemNumberWithAvatarData(int32_t lookPart, bool vagabond,
                                                                const Array<ITEM_FACTOR>& mEquipInfo) {
    // Handled before the range check because a vagabond's hat does not come from this slot. Other
    // parts outside the array give 0, like an empty slot.
    if (lookPart == S15_GAME_DEF::EQUIP_SLOT_10_DECO_1)
        return GetDeco1HatModel(vagabond, mEquipInfo);
    return lookPart >= 0 && lookPart < mEquipInfo.Length() ? mEquipInfo[lookPart].mIndex : 0;
}

std::vector<G_AVATAR_SET_INFO> AVATAR_EXTENSIONS::Get_AvatarSetInfo(const Array<ITEM_FACTOR>& equipments) {
    std::vector<std::pair<int32_t, int32_t>> counts; // sets and their pieces
    for (const ITEM_FACTOR& item : equipments) {
        const int32_t set = ItemTable().GET_M_SET_USED_WITH_ITEM_DATA(item.mIndex);
        if (set == 0)
            continue;
        // Sets stay in the order in which they first appear: pieces of sets 5, 0, 5, 7 give 5 with
        // two pieces and 7 with one.
        const auto known = std::ranges::find(counts, set, &std::pair<int32_t, int32_t>::first);
        if (known == counts.end())
            counts.emplace_back(set, 1);
        else
            ++known->second;
    }
    std::vector<G_AVATAR_SET_INFO> sets;
    for (const auto& [set, pieces] : counts)
        sets.emplace_back(set, pieces, 0);
    return sets;
}

std::map<E_STAT_TYPE, int32_t> AVATAR_EXTENSIONS::Get_AvatarTotalSetStatInfo(const Array<ITEM_FACTOR>& equipments) {
    std::map<E_STAT_TYPE, int32_t> total;
    for (const G_AVATAR_SET_INFO& set : Get_AvatarSetInfo(equipments))
        for (const SStatContainer& bonus : set.setStatList)
            total[bonus.statType] += bonus.value;
    // Bonuses can cancel out, as +5 and -5 do; dropping the zeros leaves just the stats that
    // change.
    std::erase_if(total, [](const auto& stat) { return stat.second == 0; });
    return total;
}

int32_t AVATAR_EXTENSIONS::Get_SetIndex(Array<G_AVATAR_SET_INFO>& setList, int32_t setEffectKey) {
    // The first pass looks for the key itself, the second for a free place, marked 0. A single
    // pass could take a free place in front of the key and enter it twice.
    for (int32_t wanted : {setEffectKey, 0})
        for (int i = 0; i < setList.Length(); ++i)
            if (setList[i].mSetKey == wanted) {
                // Claims a free place, and changes nothing where the key was found. With keys 7,
                // 0, 0, asking for 9 returns 1 and leaves 7, 9, 0.
                setList[i].mSetKey = setEffectKey;
                return i;
            }
    // The key is missing and no place is free.
    return -1;
}

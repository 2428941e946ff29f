/*
 * Rates sin items one by one and derives from them the power of a whole set, its dragons and the
 * effect on the body. Get_SuperSinItem gives each item a level, Get_SinSetState reduces the levels
 * of six slots to one, and the dragons and the effect follow from that number. Callers pass
 * equipment arrays that reach at least to the highest of those slots.
 */
#include "rules/SinItems.h"

#include "assets/AssetLoad.h"
#include "data/Items.h"
#include "data/S15_GAME_DEF.h"
#include "engine/base/Text.h"
#include "engine/scene/SceneObject.h"
#include "records/G_AVATAR_INFO.h"
#include "records/G_OBJECT_FOR_AVATAR.h"
#include "rules/CurrentCharacter.h"
#include "rules/ItemLook.h"
#include "rules/Wearing.h"

#include <algorithm>

using namespace engine;

namespace {

// A set is complete only with all six; an empty slot counts like an item without a level.
constexpr int32_t SetSlots[] = {
    S15_GAME_DEF::EQUIP_SLOT_02_CLOTH,  S15_GAME_DEF::EQUIP_SLOT_03_NECKLACE, S15_GAME_DEF::EQUIP_SLOT_04_GLOVES,
    S15_GAME_DEF::EQUIP_SLOT_05_WEAPON, S15_GAME_DEF::EQUIP_SLOT_06_SHOES,    S15_GAME_DEF::EQUIP_SLOT_08_RING,
};

struct SuperLevel {
    int32_t firstStep, lastStep;
    int32_t improve; // from which it holds
    int32_t level;
};
constexpr int32_t Any = INT32_MIN;
// The first row that fits wins, so the rows of a step must run from the highest improve down. Step
// 3 with improve 25 fails at 30, passes at 20 and gets level 3.
constexpr SuperLevel SuperLevels[] = {
    {3, 3, 30, 4}, {3, 3, 20, 3}, {3, 3, 10, 2}, {4, 4, 40, 5},  {4, 4, 25, 4},
    {4, 4, 15, 3}, {4, 4, 5, 2},  {5, 6, 20, 5}, {5, 6, Any, 4}, {7, 7, Any, 5},
};

/// The dragons of a set that has one of the higher powers.
int32_t DragonCount(const Array<ITEM_FACTOR>& items, int32_t power) {
    const int32_t improve = power == 3 ? UtilitySetting::SUPER_IMPROVE_3SIN_TWO_DRAGON_EFFECT
                                       : UtilitySetting::SUPER_IMPROVE_4SIN_TWO_DRAGON_EFFECT;
    const ItemLookup& data = ItemTable();
    // A single item that is neither of step 5 to 7 nor improved enough leaves the set with one
    // dragon.
    const bool two = std::ranges::all_of(SetSlots, [&](int32_t slot) {
        const int32_t step = data.GET_STEP_WITH_ITEM_DATA(items[slot].mIndex);
        return (step >= UtilitySetting::SIN_5 && step <= UtilitySetting::SIN_7) || items[slot].mImprove >= improve;
    });
    return two ? 2 : 1;
}

} // namespace

int32_t UtilitySetting::Get_SinLevelState(int32_t itemIndex) {
    return GetItemGrade(itemIndex) == 4 ? ItemTable().GET_STEP_WITH_ITEM_DATA(itemIndex) : 0;
}

bool UtilitySetting::Check_3SinItem(const ITEM_FACTOR& item) {
    return Get_SinLevelState(item.mIndex) == SIN_3;
}

bool UtilitySetting::Check_4SinItem(const ITEM_FACTOR& item) {
    const int32_t grade = Get_SinLevelState(item.mIndex);
    return grade >= SIN_4 && grade <= SIN_6;
}

bool UtilitySetting::Check_7SinItem(const ITEM_FACTOR& item) {
    return Get_SinLevelState(item.mIndex) == SIN_7;
}

bool UtilitySetting::IsWeaponCostumeEquipment(int32_t itemIndex) {
    return HowWorn(itemIndex) == WornAs::WeaponCostume;
}

int32_t UtilitySetting::Get_SuperSinItem(const ITEM_FACTOR& itemInfo) {
    const int32_t step = Get_SinLevelState(itemInfo.mIndex);
    // Below step 3 the level is the step itself, but only from improve 50 on. Items that are not
    // sin items have step 0 and so get 0 either way.
    if (step < SIN_3 || step > SIN_7)
        return itemInfo.mImprove >= SUPER_IMPROVE_VALUE ? step : 0;
    for (const SuperLevel& super : SuperLevels)
        if (step >= super.firstStep && step <= super.lastStep && itemInfo.mImprove >= super.improve)
            return super.level;
    // Only step 3 below improve 10 and step 4 below 5 get here, as the higher steps have a row
    // with Any.
    return 0;
}

int32_t UtilitySetting::Get_SinSetState(const Array<ITEM_FACTOR>& items) {
    int32_t lowest = 5, highest = 0;
    for (int32_t slot : SetSlots) {
        const int32_t level = Get_SuperSinItem(items[slot]);
        lowest = std::min(lowest, level);
        highest = std::max(highest, level);
    }
    // The weakest item decides: 3, 3, 4, 5, 3, 3 make 3. Level 1 does not mix with levels above 2:
    // five items of 1 and one of 3 make 0, while five of 1 and one of 2 make 1.
    return lowest == 1 && highest > 2 ? 0 : lowest;
}

int32_t UtilitySetting::Get_SinSetState(const G_AVATAR_INFO& tG_AVATAR_INFO) {
    return Get_SinSetState(tG_AVATAR_INFO.mEquipInfo);
}

int32_t UtilitySetting::Get_ActiveSuperPowerIndex(const Array<ITEM_FACTOR>& items) {
    return Get_SinSetState(items);
}

int32_t UtilitySetting::Get_ActiveSuperPowerIndex() {
    return Get_SinSetState(GET_CURRENT_AVATAR());
}

bool UtilitySetting::IsActiveSuperPower(const Array<ITEM_FACTOR>& equipInfo) {
    // This does not ask Get_SinSetState and is stricter: an item of step 7 with improve 0 has
    // level 5 there, but fails here for want of 50.
    return std::ranges::all_of(SetSlots, [&](int32_t slot) {
        const ITEM_FACTOR& item = equipInfo[slot];
        return GetItemGrade(item.mIndex) == 4 &&
               item.mImprove >= (Check_3SinItem(item) ? SUPER_IMPROVE_VALUE_3_SET : SUPER_IMPROVE_VALUE);
    });
}

int32_t UtilitySetting::GetDragonCount(const G_OBJECT_FOR_AVATAR& avatarInfo) {
    const int32_t power = Get_SinSetState(avatarInfo.mEquipInfo);
    return power < 3 ? 0 : DragonCount(avatarInfo.mEquipInfo, power);
}

Ref<SceneObject> UtilitySetting::LoadSuperPowerBodyEffect(const Array<ITEM_FACTOR>& itemInfos, int32_t tribe,
                                                          bool isRiding) {
    const int32_t power = Get_ActiveSuperPowerIndex(itemInfos);
    if (power == 0 || isRiding)
        return {};
    // Powers 1 and 2 are named by their number. From 3 on the name holds the tribe, counted from
    // 0, and the dragons: tribe 2 with two dragons gives PC_hi_Buff_A_03_01_02.
    return AssetLoad::CreateCommonNameEffect(
        power < 3 ? Format("PC_hi_Buff_A_{0:D2}", power)
                  : Format("PC_hi_Buff_A_03_{0:D2}_{1:D2}", tribe - 1, DragonCount(itemInfos, power)));
}

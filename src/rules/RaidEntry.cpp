/*
 * Each function returns the text for the first condition that fails, so the order of the checks
 * decides what the player reads, and 0 from one says nothing about the conditions of the other.
 */
#include "rules/RaidEntry.h"

#include "core/S01_GLOBAL_OBJECT.h"
#include "core/VDStringTable.h"
#include "data/Contents.h"
#include "records/G_AVATAR_INFO.h"
#include "records/G_WORLD_INFO.h"
#include "rules/CurrentCharacter.h"
#include "rules/InventorySearch.h"
#include "rules/RaidZones.h"

using namespace UtilitySetting;

namespace {

constexpr int32_t HighRaid = 2, SixthRaid = 3;

int32_t KeyRefusal(int32_t step) {
    constexpr int32_t highRaidKeys[] = {1548, 1547}, sixthRaidKey = 1706, sixthRaidIsLocked = 500;
    // Either key will do: only a total of 0 over both refuses.
    if (step == HighRaid)
        return Get_inventoryItemTotalAmount(highRaidKeys) <= 0 ? 12058_text : 0;
    // The key matters only while the content is active. Steps 0 and 1 need none here.
    return step == SixthRaid && Contents().GET_CONTENTS_ACTIVE_DATA(sixthRaidIsLocked) && !Check_HaveItem(sixthRaidKey)
               ? 12282_text
               : 0;
}

} // namespace

int32_t UtilitySetting::GetRaidRefusal(int32_t zone) {
    const G_AVATAR_INFO& own = GET_CURRENT_AVATAR();
    const S01_GLOBAL_OBJECT& global = Global();
    if (zone == global.mZONE_NUMBER && global.mCHANNEL_NUMBER <= 1) // it leads to the first, where the gate opens
        return 10720_text;
    if (!SuitsRaid(own.mLevel, zone))
        return 10022_text;
    return own.mKillPlayerPoint[1] >= 1 ? 10023_text : 0;
}

int32_t UtilitySetting::GetSharedRaidRefusal(int32_t step) {
    constexpr int32_t open = 2;
    const G_WORLD_INFO& world = Global().mG_WORLD_INFO;
    // Shared raids are kept under the first tribe and channel. A maximum of 0 counts as full.
    if (world.mDungeonRaidNowPerson(0, 0, step) >= world.mDungeonRaidMaxPerson(0, 0, step))
        return 12052_text;
    if (const int32_t refusal = KeyRefusal(step))
        return refusal;
    // State 1, open but not to be entered yet, still refuses.
    return world.mDungeonRaidState(0, 0, step) == open ? 0 : 10266_text;
}

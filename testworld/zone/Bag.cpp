#include "testworld/zone/Bag.h"

#include "data/S03_DATA_OBJECT.h"
#include "testworld/zone/Zone.h"

namespace testworld {
namespace {

enum Reason : int32_t { CoinsFound = 1, Found = 3, Used = 5 }; // why something changes
constexpr int32_t Coins = 1, Purse = -1, Counted = 1;

void TellSlot(Zone& zone, Reason reason, int32_t slot) {
    zone.Tell(BagHolds, reason, slot, zone.character.mInventoryInfo[slot]);
}

void TellPurse(Zone& zone, Reason reason) {
    auto money = Fresh<ITEM_FACTOR>();
    money.mDuplication = zone.character.mInventorySilverMoney;
    zone.Tell(BagHolds, reason, Purse, money);
}

/// The first slot with this item, or a free one for 0; -1 when there is none.
int32_t Find(const Zone& zone, int32_t item) {
    const engine::Array<ITEM_FACTOR>& bag = zone.character.mInventoryInfo;
    const auto end = bag.begin() + std::min(zone.character.mInventoryInfoSize, bag.Length());
    const auto found = std::find_if(bag.begin(), end, [&](const ITEM_FACTOR& held) { return held.mIndex == item; });
    return found == end ? -1 : int32_t(found - bag.begin());
}

/// Things that are counted lie together.
int32_t SlotFor(const Zone& zone, int32_t item) {
    const int32_t same = Data().GET_EQUIP_INFO_2_WITH_ITEM_DATA(item) == Counted ? Find(zone, item) : -1;
    return same >= 0 ? same : Find(zone, 0);
}

} // namespace

bool Give(Zone& zone, const ITEM_FACTOR& item) {
    if (item.mIndex == Coins) {
        zone.character.mInventorySilverMoney += item.mDuplication;
        TellPurse(zone, CoinsFound);
        return true;
    }
    const int32_t slot = SlotFor(zone, item.mIndex);
    if (slot < 0)
        return false;
    ITEM_FACTOR& held = zone.character.mInventoryInfo[slot];
    const int32_t before = held.mIndex == item.mIndex ? held.mDuplication : 0;
    held.Assign(item);
    held.mDuplication += before;
    TellSlot(zone, Found, slot);
    return true;
}

bool Take(Zone& zone, int32_t item) {
    const int32_t slot = item != 0 ? Find(zone, item) : -1;
    if (slot < 0)
        return false;
    ITEM_FACTOR& held = zone.character.mInventoryInfo[slot];
    if (--held.mDuplication <= 0)
        held.Initialize();
    TellSlot(zone, Used, slot);
    return true;
}

} // namespace testworld

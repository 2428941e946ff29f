#include "testworld/zone/Bag.h"

#include "data/S03_DATA_OBJECT.h"
#include "testworld/zone/Zone.h"

namespace testworld {
namespace {

enum Reason : int32_t { CoinsFound = 1, Found = 3 }; // why something changes
constexpr int32_t Coins = 1, Purse = -1, Counted = 1;

void TellSlot(Zone& zone, Reason reason, int32_t slot) {
    zone.Tell(BagHolds, reason, slot, zone.character.mInventoryInfo[slot]);
}

void TellPurse(Zone& zone, Reason reason) {
    auto money = Fresh<ITEM_FACTOR>();
    money.mDuplication = zone.character.mInventorySilverMoney;
    zone.Tell(BagHolds, reason, Purse, money);
}

/// Where it lies already, if its kind is counted, else a free slot; -1 when there is none.
int32_t SlotFor(const Zone& zone, int32_t item) {
    const engine::Array<ITEM_FACTOR>& bag = zone.character.mInventoryInfo;
    const auto first = [&](int32_t number) {
        const auto end = bag.begin() + std::min(zone.character.mInventoryInfoSize, bag.Length());
        const auto found =
            std::find_if(bag.begin(), end, [&](const ITEM_FACTOR& held) { return held.mIndex == number; });
        return found == end ? -1 : int32_t(found - bag.begin());
    };
    const int32_t same = Data().GET_EQUIP_INFO_2_WITH_ITEM_DATA(item) == Counted ? first(item) : -1;
    return same >= 0 ? same : first(0);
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

} // namespace testworld

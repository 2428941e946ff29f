/*
 * Decides which bag items the market lists and under which group. The base class does the listing
 * and asks Admits about an item and a group.
 */
#include "ui/economy/market/UIMarketInvenScrollview.h"

#include "data/Items.h"
#include "engine/scene/Description.h"

DESCRIBE(UIMarketInvenScrollview, BagInGroups);

namespace {

constexpr int32_t NotWorn = 0;

} // namespace

UIMarketInvenScrollview::UIMarketInvenScrollview() : BagInGroups(E_UI_DETAIL_TYPE::E_MARKET_INVEN, true) {}

bool UIMarketInvenScrollview::Admits(const ITEM_FACTOR& item, INVEN_TYPE group) const {
    using enum INVEN_TYPE;
    static constexpr Range companions[] = {{40, 42, ARMOR}, {45, 45, JEWELRY}}; // what they wear, by its kind
    static constexpr Range worn[] = {{2, 2, JEWELRY},   {3, 5, ARMOR},    {6, 6, JEWELRY},   {7, 7, ARMOR},
                                     {8, 8, JEWELRY},   {9, 9, WEAPON},   {10, 15, JEWELRY}, {17, 25, PROTECTOR},
                                     {26, 26, JEWELRY}, {38, 38, JEWELRY}};
    const ItemLookup& items = ItemTable();
    const int32_t wear = items.GET_EQUIP_INFO_2_WITH_ITEM_DATA(item.mIndex);
    // Locked items and those not marked for the market appear in no group.
    if (items.GET_ITEM_CHECK_LOCK(item) != 0 || items.GET_MARKET_USED_WITH_ITEM_DATA(item.mIndex) == 0)
        return false;
    const INVEN_TYPE byWear = Find(worn, wear);
    const INVEN_TYPE ofCompanion = Find(companions, items.GET_TYPE_INFO_2_WITH_ITEM_DATA(item.mIndex));
    // The companion's group wins unless the item is worn as armour: kind 45 with wear 4 goes to
    // ARMOR, but with wear 2 to JEWELRY.
    const INVEN_TYPE found = ofCompanion == NONE || byWear == ARMOR ? byWear : ofCompanion;
    // Items that match no range fall under ETC if they have a wear number at all: 16 is listed
    // there, 0 nowhere.
    return found == NONE ? wear != NotWorn && group == ETC : found == group;
}

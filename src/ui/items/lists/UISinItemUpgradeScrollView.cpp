/*
 * Decides which items the list offers and in what order. One number, stone, switches between the
 * two uses: Admits reads it for the items of the bag and for the worn ones that FindWorn goes
 * through.
 */
#include "ui/items/lists/UISinItemUpgradeScrollView.h"

#include "data/Items.h"
#include "data/S15_GAME_DEF.h"
#include "engine/scene/Description.h"
#include "rules/InventorySearch.h"
#include "rules/UpgradeEligibility.h"

using namespace UtilitySetting;

DESCRIBE(UISinItemUpgradeScrollView, BagInGroups);

void UISinItemUpgradeScrollView::FindCanTranscendenceItem(int32_t stoneIndex) {
    // The new stone is stored before the list is rebuilt. Asking again with the same stone
    // refreshes without beginning anew.
    if (std::exchange(stone, stoneIndex) != stoneIndex)
        BeginAnew();
    Reset_ScrollView();
}

ITEM_FACTOR UISinItemUpgradeScrollView::FindWorn() const {
    // The last slot is included. The lowest slot wins when several worn items would do.
    for (int32_t slot = 0; slot <= S15_GAME_DEF::EQUIP_SLOT_37_TECHNIQUE_PARTS_05; ++slot)
        if (const ITEM_FACTOR item = GET_SELECT_ITEM_FACTOR(slot, true);
            item.mIndex > 0 && Admits(item, INVEN_TYPE::NONE))
            return item;
    return {};
}

bool UISinItemUpgradeScrollView::Admits(const ITEM_FACTOR& item, INVEN_TYPE) const {
    return stone == 0 ? CanGoUpATier(item) : Check_CanTranscendenceItem(item, stone);
}

std::array<int32_t, 3> UISinItemUpgradeScrollView::Rank(const TempInvenItemData& row) const {
    const ItemLookup& items = ItemTable();
    const int32_t item = row.inventoryInfoItemIndex;
    // The negated type reverses its order against the two parts before it.
    return {items.GET_TYPE_INFO_1_WITH_ITEM_DATA(item), items.GET_STEP_WITH_ITEM_DATA(item),
            -items.GET_TYPE_INFO_2_WITH_ITEM_DATA(item)};
}

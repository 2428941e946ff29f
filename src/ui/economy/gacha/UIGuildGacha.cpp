/*
 * Shows what a box gave as a grid of slots, one for each entry. SetResultInfo matches the number
 * of slots to the list, fills them by position and lays out the grid. Slots are kept for the next
 * box, and OnClose hides them all with the popup.
 */
#include "ui/economy/gacha/UIGuildGacha.h"

#include "data/Items.h"
#include "engine/scene/Description.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Grid.h"
#include "ui/economy/gacha/BoxScreen.h"
#include "ui/framework/Widgets.h"
#include "ui/items/slots/UIInvenItem.h"

using namespace engine;

DESCRIBE(UIGuildGacha, UISubPopupBase, grid, itemPrefab, EventEffect, OnClick_OK);

namespace {

bool IsFestive(int32_t box) {
    return (box >= 2052 && box <= 2059) || box == 2064 || box == 2076 || box == 2077 || box == 2094;
}

} // namespace

void UIGuildGacha::MakeSlots(size_t count) {
    // Surplus slots go from the front: with five slots and three items, the first two are
    // destroyed.
    while (obtainItemObject.size() > count) {
        Destroy(obtainItemObject.front()->Object());
        obtainItemObject.erase(obtainItemObject.begin());
    }
    while (obtainItemObject.size() < count && itemPrefab && grid) {
        SceneObject& made = Copy(itemPrefab->Object());
        made.Attach(grid->Object());
        obtainItemObject.push_back(made.Get<UIInvenItem>());
    }
}

void UIGuildGacha::SetResultInfo(const std::vector<ITEM_FACTOR>& items, int32_t invenSlot, int32_t boxItem) {
    useItemTableIndex = boxItem;
    itemSlotIndex = invenSlot;
    MakeSlots(items.size());
    // Counts slots, not items, since without a prefab or grid MakeSlots may leave fewer of them.
    for (size_t i = 0; i < obtainItemObject.size(); ++i) {
        UIInvenItem& slot = *obtainItemObject[i];
        slot.Object().SetActive(true);
        slot.SetItemData_New(-1, invenSlot, items[i], ItemTable().GetItemAtlas(items[i].mIndex), items[i].mDuplication);
    }
    if (grid)
        grid->Layout();
    UtilitySetting::SET_ACTIVE_GAMEOBJECT(IsFestive(boxItem), EventEffect);
}

void UIGuildGacha::OnClose() {
    // A second call while hidden does nothing.
    if (!Object().Active())
        return;
    Object().SetActive(false);
    CloseInfoOfUsedUp(useItemTableIndex, itemSlotIndex);
    Close();
}

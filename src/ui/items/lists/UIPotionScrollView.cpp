/*
 * Shows the potions that the bag's page has gathered, one to a row, and fills the remaining rows
 * as empty slots. The page is looked up once in Initialize and is asked for its potion by index
 * whenever a row is filled; without a page the rows are drawn empty.
 */
#include "ui/items/lists/UIPotionScrollView.h"

#include "data/Items.h"
#include "engine/scene/Description.h"
#include "engine/scene/SceneObject.h"
#include "records/G_AVATAR_INFO.h"
#include "rules/CurrentCharacter.h"
#include "rules/Wearing.h"
#include "ui/items/inventory/UIInven.h"
#include "ui/items/slots/UIInvenItem.h"

DESCRIBE(UIPotionScrollView, Component, ListView);

void UIPotionScrollView::Initialize() {
    uiInvenPanel = Object().GetAbove<UIInven>();
    ListView.OnGetItemCount = [] { return UtilitySetting::GET_CURRENT_AVATAR().mInventoryInfoSize; };
    ListView.OnUpdateItem = std::bind_front(&UIPotionScrollView::OnUpdateItem, this);
    ListView.Init(0);
}

void UIPotionScrollView::Reset() {
    ListView.Refresh();
    ClearMarks(ListView);
}

void UIPotionScrollView::OnUpdateItem(int32_t index, const Ref<SceneObject>& row) {
    const Ref<UIInvenItem> cell = row->Get<UIInvenItem>();
    const tempPotionItemData* held = uiInvenPanel ? uiInvenPanel->GetCurrPotionItemData(index) : nullptr;
    if (!cell)
        return;
    // A potion that is already in use somewhere on the character is drawn as an empty slot but
    // keeps its row, so the potions after it do not move up and an index means the same here as on
    // the page.
    if (!held || UtilitySetting::HowWorn(held->InvenItemSlotItemIndex) != WornAs::NotWorn)
        return cell->SetItemData(index, -1, -1, -1, nullptr);
    cell->SetItemData(index, held->InvenItemSlotItemIndex, held->InvenItemSlotIndex, held->Amount,
                      ItemTable().GetItemAtlas(held->InvenItemSlotItemIndex));
}

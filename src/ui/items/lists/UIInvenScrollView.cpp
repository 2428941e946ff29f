/*
 * Fills a bag list with the items that a trade panel holds. Initialize keeps the panel and binds
 * the two callbacks before it starts the list; from then on the list asks for its length and for
 * the content of a row, and OnUpdateItem answers from the panel by the row's index.
 */
#include "ui/items/lists/UIInvenScrollView.h"

#include "data/Items.h"
#include "engine/scene/Description.h"
#include "engine/scene/SceneObject.h"
#include "records/G_AVATAR_INFO.h"
#include "rules/CurrentCharacter.h"
#include "ui/items/inventory/UITradeInven.h"
#include "ui/items/slots/UIInvenItem.h"

DESCRIBE(UIInvenScrollView, Component, ListView);

void UIInvenScrollView::Initialize(const Ref<UITradeInven>& tradeInven) {
    uiTradeInvenPanel = tradeInven;
    ListView.OnUpdateItem = std::bind_front(&UIInvenScrollView::OnUpdateItem, this);
    ListView.OnGetItemCount = [] { return UtilitySetting::GET_CURRENT_AVATAR().mInventoryInfoSize; };
    ListView.Init(0);
}

void UIInvenScrollView::Reset() {
    ListView.Refresh();
    ClearMarks(ListView);
}

void UIInvenScrollView::OnUpdateItem(int32_t index, const Ref<SceneObject>& row) {
    const Ref<UIInvenItem> cell = row->Get<UIInvenItem>();
    if (ListView.E_UI_DetilType != E_UI_DETAIL_TYPE::E_INVEN_ITEM || !cell)
        return;
    // The list is as long as the bag, but the panel may hold fewer items. With 30 slots and 4
    // items, rows 4 to 29 get no data and are drawn as empty slots.
    const bool filled = uiTradeInvenPanel && index < uiTradeInvenPanel->GetCurrInvenItemCnt();
    const tempInvenItemFactor* held = filled ? uiTradeInvenPanel->GetItemData(index) : nullptr;
    // The handler is handed over when a row is filled, so one that is set on the list later
    // reaches a row at its next refresh.
    cell->tapped = tapped;
    cell->isForTrade = true;
    if (!held)
        return cell->SetItemData(index, -1, -1, -1, nullptr);
    const ITEM_FACTOR& item = held->invenItemFactor;
    cell->SetItemData(index, item.mIndex, held->invenItemSlotIndex, item.mDuplication,
                      ItemTable().GetItemAtlas(item.mIndex));
}

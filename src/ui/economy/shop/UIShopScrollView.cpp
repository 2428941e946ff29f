/*
 * Feeds a list view from sortingOrderShopItemList: once Initialize has run, the view takes its row
 * count and contents from there, so a change to the vector shows after SortOrderRefresh.
 */
#include "ui/economy/shop/UIShopScrollView.h"

#include "engine/scene/Description.h"
#include "engine/scene/SceneObject.h"
#include "ui/economy/shop/UIShopSilverItem.h"
#include "ui/framework/lists/Rows.h"

DESCRIBE(UIShopScrollView, Component, ListView);

void UIShopScrollView::Initialize() {
    ListView.OnGetItemCount = [this] { return int32_t(sortingOrderShopItemList.size()); };
    ListView.OnUpdateItem = std::bind_front(&UIShopScrollView::OnUpdateItem, this);
    ListView.Init(1);
}

void UIShopScrollView::OnUpdateItem(int32_t index, const Ref<SceneObject>& row) {
    const shopItemData& item = sortingOrderShopItemList[index];
    if (const Ref<UIShopSilverItem> shown = row->Get<UIShopSilverItem>())
        shown->SetData(index, item.itemIndex, item.shopType);
}

// Marks the row at this place and unmarks the others; -1 matches none, which is how Reset clears
// the mark.
void UIShopScrollView::OnCurrSelectItem(int32_t index) {
    ForEachRow<UIShopSilverItem>(ListView,
                                 [&](UIShopSilverItem& row, int32_t place) { row.SetActiveSelectSpr(place == index); });
}

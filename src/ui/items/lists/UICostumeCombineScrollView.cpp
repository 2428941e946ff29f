/*
 * Lists the costumes of the bag for combining and hands taps on to the combining page.
 * setSortItemListData builds the rows, and OnUpdateItem fills them, asking the page through
 * isRegistItem which slots are chosen. A row holds just a slot and an item number, and the rest is
 * read from the bag when needed. After the bag changes, the rows must therefore be rebuilt with
 * ResetSortItemListData or Reset, as refresh_ListView keeps the old ones.
 */
#include "ui/items/lists/UICostumeCombineScrollView.h"

#include "data/Items.h"
#include "engine/scene/Description.h"
#include "engine/scene/SceneObject.h"
#include "records/G_AVATAR_INFO.h"
#include "rules/Costumes.h"
#include "rules/CurrentCharacter.h"
#include "rules/ITEM_EXTENSIONS.h"
#include "rules/InventorySearch.h"
#include "rules/ItemLook.h"
#include "ui/character/upgrade/UICostumeCombine.h"
#include "ui/items/slots/UIInvenItem.h"

using namespace UtilitySetting;

DESCRIBE(UICostumeCombineScrollView, Component, ListView);

ITEM_FACTOR tempInvenItemData::Get_ITEM_FACTOR() const {
    // Any item number below 1 asks for slot -1, so a fresh record, whose slot is 0, doesn't return
    // what lies in the first slot.
    return GET_SELECT_ITEM_FACTOR(inventoryInfoItemIndex < 1 ? -1 : inventoryInfoIndex, false);
}

void UICostumeCombineScrollView::Initialize(const Ref<UICostumeCombine>& tCostumeCombine) {
    combine = tCostumeCombine;
    setSortItemListData();
    start.Remember(*this);
    ListView.OnUpdateItem = std::bind_front(&UICostumeCombineScrollView::OnUpdateItem, this);
    ListView.OnGetItemCount = [this] { return int32_t(sortItemList.size()); };
    ListView.Init(0);
}

void UICostumeCombineScrollView::setSortItemListData() {
    constexpr int32_t neverCombined = 16;
    sortItemList.clear();
    const Array<ITEM_FACTOR>& bag = GET_CURRENT_AVATAR().mInventoryInfo;
    for (int32_t slot = 0; slot < bag.Length(); ++slot)
        if (const ITEM_FACTOR& item = bag[slot];
            item.mIndex > 0 && ITEM_EXTENSIONS::Check_IsCostume(item) && !CostumeHasType(neverCombined, item))
            sortItemList.push_back({0, slot, item.mIndex});
    // Combined costumes come first, then the higher viewing order, then the higher grade; full
    // ties keep the order of the bag.
    std::ranges::stable_sort(sortItemList, std::greater(), [](const tempInvenItemData& row) {
        const ITEM_FACTOR item = row.Get_ITEM_FACTOR();
        return std::tuple(IsCombineCostume(item), CostumeCombineViewSortingOrder(item), GetItemGrade(item));
    });
}

void UICostumeCombineScrollView::ResetSortItemListData() {
    setSortItemListData();
    ListView.Refresh();
}

void UICostumeCombineScrollView::Reset() {
    ResetSortItemListData();
    ClearMarks(ListView);
}

void UICostumeCombineScrollView::refresh_ListView() {
    start.Return(*this);
    // Cleared before the refresh, unlike in Reset, so the ticks that OnUpdateItem gives to chosen
    // costumes are not wiped afterwards.
    ClearMarks(ListView);
    ListView.Refresh();
    ListView.Reset();
}

int32_t UICostumeCombineScrollView::FindCurrSelectedItemIndex(int32_t itemIndex, int32_t invenInfoSlotIndex) const {
    // Both numbers must match, because two slots can hold the same costume.
    for (const ListViewItem& row : ListView.GetList())
        if (const Ref<UIInvenItem> slot = row.m_RowObject->Get<UIInvenItem>();
            slot && slot->isActivate && slot->currItemIndex == itemIndex &&
            slot->currItemInvenInfoIndex == invenInfoSlotIndex)
            return row.m_Index;
    return -1;
}

bool UICostumeCombineScrollView::isRegistItem(int32_t slot) const {
    // Without a page nothing counts as chosen.
    return combine && (slot == combine->MainCostumeInvenIndex() || slot == combine->MaterialCostumeInvenIndex());
}

void UICostumeCombineScrollView::OnUpdateItem(int32_t index, const Ref<SceneObject>& row) {
    const Ref<UIInvenItem> cell = row->Get<UIInvenItem>();
    if (ListView.E_UI_DetilType != E_UI_DETAIL_TYPE::E_COSTUME_COMBINE_LIST || !cell)
        return;
    const auto& [place, slot, item] = sortItemList[index];
    // The numbers are read from the cell at the time of the tap, and so is combine; while there is
    // no page, a tap does nothing. The handler holds this, so the list must outlive its use.
    cell->tapped = [this](const UIInvenItem& row) {
        if (combine)
            combine->SetSelectItem(row.currentIndex, row.currItemIndex, row.currItemInvenInfoIndex);
    };
    cell->SetItemData(index, item, slot, GET_CURRENT_AVATAR().mInventoryInfo[slot].mDuplication,
                      ItemTable().GetItemAtlas(item), false, false, isRegistItem(slot));
}

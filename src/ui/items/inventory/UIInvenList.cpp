/*
 * Gathers the bag slots that hold one of two stones, sorts them and feeds them to a list view.
 * Initialize must run first, since it connects the view's callbacks and remembers the start that
 * FindItem returns to. A row keeps only the slot; the item is read from the bag when its cell is
 * drawn, so the cell shows what lies there at that moment.
 */
#include "ui/items/inventory/UIInvenList.h"

#include "data/S03_DATA_OBJECT.h"
#include "engine/scene/Description.h"
#include "records/G_AVATAR_INFO.h"
#include "rules/CurrentCharacter.h"
#include "rules/InventorySearch.h"
#include "ui/items/slots/UIInvenItem.h"

#include <algorithm>

using namespace engine;

DESCRIBE(UIInvenList, Component, listViewType, ListView);

ITEM_FACTOR UIInvenList::TempInvenItemData::GET_ITEM_FACTOR() const {
    return UtilitySetting::GET_SELECT_ITEM_FACTOR(slotIndex, isEquip);
}

void UIInvenList::Initialize() {
    start.Remember(*this);
    ListView.OnGetItemCount = [this] { return OnGetItemCount(); };
    ListView.OnUpdateItem = std::bind_front(&UIInvenList::OnUpdateItem, this);
    ListView.Init(0);
}

void UIInvenList::FindItem() {
    start.Return(*this);
    FindItemFromType();
    ListView.Refresh();
    ListView.Reset();
}

void UIInvenList::FindItemFromType() {
    constexpr int32_t stones[] = {2109, 2110};
    // Cleared before the type is checked, so a list of another type ends up empty.
    sortItemList.clear();
    if (listViewType != E_LIST_VIEW_TYPE::TranscendenceStone)
        return;
    const Array<ITEM_FACTOR>& bag = UtilitySetting::GET_CURRENT_AVATAR().mInventoryInfo;
    for (int32_t slot = 0; slot < bag.Length(); ++slot) // slots that are not open, too
        if (std::ranges::count(stones, bag[slot].mIndex) > 0)
            sortItemList.push_back({slot});
    // The minus signs put larger values first: steps 3 and 5 become -3 and -5, so 5 leads. Type
    // info 1 decides before the step, and type info 2 breaks ties, smallest first. Rows equal in
    // all three stay in the order of their slots.
    const auto order = [&](const TempInvenItemData& row) {
        const int32_t item = bag[row.slotIndex].mIndex;
        return std::tuple(-Data().GET_TYPE_INFO_1_WITH_ITEM_DATA(item), -Data().GET_STEP_WITH_ITEM_DATA(item),
                          Data().GET_TYPE_INFO_2_WITH_ITEM_DATA(item));
    };
    std::ranges::stable_sort(sortItemList, {}, order);
}

// Keeps the rows found before; only FindItem searches the bag again.
void UIInvenList::refresh_ListView() {
    ClearMarks(ListView);
    ListView.Refresh();
    ListView.Reset();
}

void UIInvenList::OnUpdateItem(int32_t index, const Ref<SceneObject>& go) {
    const Ref<UIInvenItem> cell = go->Get<UIInvenItem>();
    if (!cell || ListView.E_UI_DetilType != E_UI_DETAIL_TYPE::E_ITEM_VIEW)
        return;
    // Has to come before sortItemList is indexed; a cell without a row gets -1 for item, slot and
    // amount.
    if (index < 0 || index >= OnGetItemCount())
        return cell->SetItemData(index, -1, -1, -1, nullptr);
    const TempInvenItemData& row = sortItemList[index];
    const ITEM_FACTOR item = row.GET_ITEM_FACTOR();
    cell->tapped = tapped;
    cell->SetItemData(index, item.mIndex, row.slotIndex, item.mDuplication, Data().GetItemAtlas(item.mIndex),
                      row.isEquip, row.isSelect);
}

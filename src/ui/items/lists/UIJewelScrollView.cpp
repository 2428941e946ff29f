/*
 * Picks the jewels of one type out of the current character's bag, sorts them and shows them as
 * rows. SetSelectJewelType rebuilds sortJewelList and refreshes the list, which then reads the
 * length and the rows from it through the callbacks of Initialize. The chosen jewel is remembered
 * by its slot in the bag, in the list's own data, so that a row filled again later can show its
 * mark.
 */
#include "ui/items/lists/UIJewelScrollView.h"

#include "data/Items.h"
#include "engine/scene/Description.h"
#include "engine/scene/SceneObject.h"
#include "records/G_AVATAR_INFO.h"
#include "rules/CurrentCharacter.h"
#include "rules/ItemKinds.h"
#include "ui/framework/lists/Rows.h"
#include "ui/items/slots/UIInvenItem_Jewel.h"

DESCRIBE(UIJewelScrollView, Component, ListView);

void UIJewelScrollView::Initialize() {
    start.Remember(*this);
    ListView.OnUpdateItem = std::bind_front(&UIJewelScrollView::OnUpdateItem, this);
    ListView.OnGetItemCount = [this] { return GetListCount(); };
    ListView.Init(0);
}

void UIJewelScrollView::SetSelectJewelType(int32_t requestType) {
    start.Return(*this);
    sortJewelList.clear();
    currentJewelType = requestType;
    const ItemLookup& items = ItemTable();
    const Array<ITEM_FACTOR>& bag = UtilitySetting::GET_CURRENT_AVATAR().mInventoryInfo;
    // None skips the loop and leaves an empty list. The slot is stored with the jewel because
    // sorting loses the place in the bag.
    for (int32_t slot = 0; slot < bag.Length() && requestType != None; ++slot) {
        const ITEM_FACTOR& item = bag[slot];
        const int32_t type = items.GET_TYPE_INFO_2_WITH_ITEM_DATA(item.mIndex);
        if (requestType == All ? UtilitySetting::Check_JewelType(type) : type == requestType)
            sortJewelList.push_back({slot, item.mIndex, item.mDuplication});
    }
    // The greatest tuple comes first. The last part is negated to turn its order round: types 3
    // and 5 compare as -3 and -5, so 3 stands before 5. Equal jewels stay in the order of the bag.
    std::ranges::stable_sort(sortJewelList, std::greater(), [&](const TempInvenJewelData& jewel) {
        const int32_t item = jewel.itemTableIndex;
        return std::tuple(items.GET_TYPE_INFO_1_WITH_ITEM_DATA(item), items.GET_STEP_WITH_ITEM_DATA(item),
                          -items.GET_TYPE_INFO_2_WITH_ITEM_DATA(item));
    });
    ListView.Refresh();
}

// The type last asked for is kept, so Reset_ScrollView can build the same list again.
void UIJewelScrollView::Reset() {
    sortJewelList.clear();
    OnCurrSelectItem(None, None);
    ListView.Refresh();
}

// The index is the row's place in the list, invenIndex the slot in the bag. Rows are marked at
// once by the first, the data by the second; the two must belong to the same jewel.
void UIJewelScrollView::OnCurrSelectItem(int32_t index, int32_t invenIndex) {
    ForEachRow<UIInvenItem_Jewel>(
        ListView, [&](UIInvenItem_Jewel& row, int32_t place) { row.SetActiveSelectSpr(place == index); });
    for (TempInvenJewelData& jewel : sortJewelList)
        jewel.isSelect = jewel.itemInvenSlotIndex == invenIndex;
}

void UIJewelScrollView::OnUpdateItem(int32_t index, const Ref<SceneObject>& row) {
    const Ref<UIInvenItem_Jewel> cell = row->Get<UIInvenItem_Jewel>();
    const TempInvenJewelData& jewel = sortJewelList[index];
    if (ListView.E_UI_DetilType == E_UI_DETAIL_TYPE::E_INVEN_JEWEL && cell)
        cell->SetItemData(index, jewel.itemInvenSlotIndex, jewel.itemTableIndex, jewel.itemAmount, jewel.isSelect);
}

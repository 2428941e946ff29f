/*
 * Lists the items of the bag that can give their improvement away or receive it, with those that
 * fit the next step first. Reset rebuilds the rows from the bag, while Refresh_CurrentList only
 * sorts and refills them, which is enough after a new choice on the page. Giving and IsNext read
 * that choice from improveTrans, and both the order and the dimming rest on them.
 */
#include "ui/items/lists/UIImproveTransScrollView.h"

#include "data/ITEM_IMPROVE_TRANS_DATA.h"
#include "data/S03_DATA_OBJECT.h"
#include "engine/scene/Description.h"
#include "engine/scene/SceneObject.h"
#include "records/G_AVATAR_INFO.h"
#include "rules/CurrentCharacter.h"
#include "ui/character/upgrade/UIImproveTrans.h"
#include "ui/items/slots/UIInvenItem.h"

using UtilitySetting::GET_CURRENT_AVATAR;

DESCRIBE(UIImproveTransScrollView, Component, improveTrans, ListView);

void UIImproveTransScrollView::Initialize() {
    ListView.OnUpdateItem = std::bind_front(&UIImproveTransScrollView::OnUpdateItem, this);
    ListView.OnGetItemCount = [this] { return int32_t(sortItemList.size()); };
    ListView.Init(0);
    Reset();
}

void UIImproveTransScrollView::Reset() {
    sortItemList.clear();
    const Array<ITEM_FACTOR>& bag = GET_CURRENT_AVATAR().mInventoryInfo;
    for (int32_t slot = 0; slot < bag.Length(); ++slot) {
        const ITEM_FACTOR& item = bag[slot];
        // An item in the giving table is judged as a giver alone: with neither improvement nor
        // melt it is left out, even if the result table has it too.
        const bool gives = Data().mIMPROVE_TRANS_INFO.Has(item.mIndex);
        const bool listed =
            gives ? item.mImprove != 0 || item.mMelt != 0 : Data().mIMPROVE_TRANS_RESULT_INFO.Has(item.mIndex);
        if (item.mIndex >= 1 && listed)
            sortItemList.push_back({0, slot, item.mIndex});
    }
    Refresh_CurrentList();
}

int32_t UIImproveTransScrollView::Giving() const {
    // The first registered place holds the giver. 0 means that none is chosen, which no listed
    // item can be mistaken for, as their numbers begin at 1.
    return improveTrans && improveTrans->Check_HaveMaterialItem()
               ? improveTrans->registedEquipment[0].Get_ITEM_FACTOR().mIndex
               : 0;
}

bool UIImproveTransScrollView::IsNext(int32_t item) const {
    const int32_t giving = Giving();
    // Until a giver is chosen, the givers are next; after that, only what the giver's own entry
    // accepts.
    return giving == 0 ? Data().mIMPROVE_TRANS_INFO.Has(item)
                       : Data().mIMPROVE_TRANS_INFO.Get(giving).Check_TransitemElement(item);
}

void UIImproveTransScrollView::Refresh_CurrentList() {
    // The key is only true or false, so each half keeps the order it had, not that of the bag.
    // Slots 1, 2, 3 become 2, 1, 3 when 2 fits, and then 3, 2, 1 when 3 fits.
    std::ranges::stable_sort(sortItemList, std::greater(),
                             [this](const tempInvenItemData& row) { return IsNext(row.inventoryInfoItemIndex); });
    ListView.Refresh();
}

void UIImproveTransScrollView::OnUpdateItem(int32_t index, const Ref<SceneObject>& row) {
    const Ref<UIInvenItem> cell = row->Get<UIInvenItem>();
    if (ListView.E_UI_DetilType != E_UI_DETAIL_TYPE::E_INVEN_IMPROVE_TRANS || !cell)
        return;
    const auto& [place, slot, item] = sortItemList[index];
    cell->tapped = tapped;
    cell->SetItemData(index, item, slot, sortItemList[index].Get_ITEM_FACTOR().mDuplication, Data().GetItemAtlas(item));
    const bool chosen = improveTrans && std::ranges::count(improveTrans->registedEquipment, slot,
                                                           &tempInvenItemData::inventoryInfoIndex) > 0;
    // Giving is 0 without a page, so improveTrans is there whenever the right side is reached.
    const bool bothChosen = Giving() != 0 && improveTrans->Check_HaveTransItem();
    cell->SetActiveCheckerSpr(chosen);
    // A chosen row stays bright. Once both are chosen all others are dimmed; before that, only
    // those that don't fit the next step.
    cell->SetDimmed(!chosen && (bothChosen || !IsNext(item)));
}

/*
 * Runs the sale of items from the bag: it opens and closes the sale page and decides what a tap in
 * the list adds to it. The page being active is itself the sale mode, which IsSelling() reads and
 * the choosing code asks to turn taps into ticks. A tap reaches SelectForSale, which changes the
 * tick in the list and then the record in ItemThrowAwayInfo; the two have to agree. A stack takes
 * a detour through the calculator, which is asked for the amount.
 */
#include "engine/scene/SceneObject.h"
#include "records/ITEM_FACTOR.h"
#include "rules/InventorySearch.h"
#include "rules/ItemWorth.h"
#include "rules/UpgradeMaterials.h"
#include "ui/character/panel/UIEquiment_new.h"
#include "ui/character/panel/UIItemThrowAway.h"
#include "ui/framework/Widgets.h"
#include "ui/items/inventory/UIInven_Calculater.h"
#include "ui/items/lists/UICharacterItemScrollView_new.h"

using namespace UtilitySetting;

namespace {

/// Sold with others like it, without a question.
bool IsPlain(const ITEM_FACTOR& item) {
    return IsSelectAvailableEqualItem(item) && !IsWorkedOn(item) && !IsPrecious(item);
}

} // namespace

void UIEquiment_new::OnClickSellButton() {
    if (!ItemThrowAwayInfo || IsGone())
        return;
    SetBottomBtnBlockActive(true);
    // The page must be active before the tap is repeated below. Otherwise IsSelling() would still
    // be false and the tap would open the item's page again instead of ticking it.
    ItemThrowAwayInfo->SetActivate(true);
    RefreshBottomStatUpdate(); // he won't wear what he sells
    UnSelectSelectdItem();     // which ticks the chosen item
}

void UIEquiment_new::SetBottomBtnBlockActive(bool isActive) {
    for (const Ref<SceneObject>& cover : BtnBottomBlock)
        SET_ACTIVE_GAMEOBJECT(isActive, cover);
}

void UIEquiment_new::StopSelling() {
    SetBottomBtnBlockActive(false);
    if (CalculaterInfo)
        CalculaterInfo->Reset();
    if (!ItemThrowAwayInfo)
        return;
    ItemThrowAwayInfo->SetActivate(false);
    ItemThrowAwayInfo->Reset();
}

bool UIEquiment_new::IsSelling() const {
    return ItemThrowAwayInfo && ItemThrowAwayInfo->GetIsActiveObj();
}

void UIEquiment_new::SelectForSale(int32_t invenSlot) {
    if (!IsSelling() || !ItemScrollView)
        return;
    const int32_t row = ItemScrollView->RowOf(invenSlot);
    const ITEM_FACTOR item = GET_SELECT_ITEM_FACTOR(invenSlot, false);
    if (item.mIndex == 0)
        return;
    const bool tick = !ItemScrollView->OnCurrSwitchCheckerItem(row);
    ItemScrollView->OnCurrCheckerItem(row, tick);
    if (!tick) {
        // What was recorded is taken back, not what the stack holds, since the amount of a stack
        // is asked for. If nothing was recorded yet, only the tick goes.
        if (const TempThrowAwayItemData* ticked = ItemThrowAwayInfo->FindTempThrowAwayItemData(invenSlot))
            ItemThrowAwayInfo->RemoveData(ticked->itemInventoryInfoSlotAmount, ticked->itemInventoryInfoSlotItemIndex,
                                          invenSlot);
    } else if (item.mDuplication >= 2) {
        // The row is ticked already, but nothing is recorded here for a stack of two or more.
        AskAmountForSale(item.mIndex, invenSlot);
    } else if (ItemThrowAwayInfo->selectAllEqualItems && IsPlain(item)) {
        SelectAllEqualItems(item);
    } else {
        // A single item may carry 0 as its count, and is recorded as 1.
        ItemThrowAwayInfo->AddData(std::max(item.mDuplication, 1), item.mIndex, invenSlot);
    }
}

void UIEquiment_new::AskAmountForSale(int32_t item, int32_t invenSlot) {
    if (CalculaterInfo)
        CalculaterInfo->SetActivate(UIInven_Calculater::Sell, true, item, invenSlot, 0);
}

void UIEquiment_new::SetItemThrowAwayInfoData(int32_t itemAmount, int32_t itemIndex, int32_t invenInfoSlotIndex) {
    if (IsSelling())
        ItemThrowAwayInfo->AddData(itemAmount, itemIndex, invenInfoSlotIndex);
}

void UIEquiment_new::SetThrowAwaySilver() {
    if (CalculaterInfo)
        CalculaterInfo->SetActivate(UIInven_Calculater::DiscardSilver, true, -1, -1, 0);
}

void UIEquiment_new::SelectAllEqualItems(ITEM_FACTOR selectedItemInfo) {
    if (!IsSelling() || !ItemScrollView)
        return;
    // The position in this sorted list serves as the row to tick, so it has to be the order the
    // list shows.
    const std::vector<UICharacterItemScrollView_new::TempInvenItemData> rows = ItemScrollView->SortItemList();
    for (size_t row = 0; row < rows.size(); ++row) {
        const int32_t slot = rows[row].inventoryInfoIndex;
        const ITEM_FACTOR item = GET_SELECT_ITEM_FACTOR(slot, false);
        // The tapped item passes this too and is recorded here, not by the caller. Slots already
        // recorded are skipped, so none is added twice.
        if (item.mIndex != selectedItemInfo.mIndex || !IsPlain(item) ||
            ItemThrowAwayInfo->FindTempThrowAwayItemData(slot))
            continue;
        ItemScrollView->OnCurrCheckerItem(int32_t(row), true);
        ItemThrowAwayInfo->AddData(std::max(item.mDuplication, 1), item.mIndex, slot);
    }
}

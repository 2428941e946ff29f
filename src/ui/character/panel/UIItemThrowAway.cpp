/*
 * Collects the bag items that the player ticks, shows what they would bring, and sells them one
 * request at a time. AddData stores the tapped item in the selection fields and then refuses it,
 * asks about it or adds it; the popup callbacks work from those same fields later. OnClickSellItem
 * flags the list, SellNext sends its front entry, and UpdateSellItem carries on from there after
 * the server's answer. Closing the window or finishing a sale empties the list through reset.
 */
#include "ui/character/panel/UIItemThrowAway.h"

#include "core/BroadCastMessenger.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "core/VDStringTable.h"
#include "data/S03_DATA_OBJECT.h"
#include "engine/scene/Description.h"
#include "engine/ui/Label.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/CopyOf.h"
#include "records/G_AVATAR_INFO.h"
#include "rules/Colours.h"
#include "rules/CurrentCharacter.h"
#include "rules/InventorySearch.h"
#include "rules/ItemLook.h"
#include "rules/ItemWorth.h"
#include "rules/Wearing.h"
#include "ui/character/panel/UICharacterPanel.h"
#include "ui/framework/Crafting.h"
#include "ui/framework/UIController.h"
#include "ui/framework/Widgets.h"
#include "ui/framework/popups/UIPopUpCommon.h"
#include "ui/items/lists/UICharacterItemScrollView_new.h"

#include <algorithm>

using namespace engine;
using namespace UtilitySetting;

DESCRIBE(UIItemThrowAway, Component, EqualItemCheckObj, EqualItemCheck, ItemThrowAwayBtnLabel, SilverThrowAwayBtnLabel,
         ItemSellTotalSilverLabel, TotalSilverLabel, SellBtnLabel, UpperDescLabel, LowerDescLabel, currTotalSilverCost,
         selectAllEqualItems, OnClickEqualItemSelectCheck, OnClickSellItem, OnClickThrowAwayItem,
         OnClickThrowAwaySilver, OnClickClose);

namespace {

constexpr int32_t OfQuest = 2; // a lock

// The false picks the bag; true would pick what is worn.
ITEM_FACTOR InSlot(int32_t slot) {
    return GET_SELECT_ITEM_FACTOR(slot, false);
}
// The lock is read from what the slot holds now, not from the copy kept in the entry.
int32_t LockOf(const TempThrowAwayItemData& ticked) {
    return Data().GET_ITEM_CHECK_LOCK(InSlot(ticked.itemInventoryInfoSlotIndex));
}

/// Shows in the tab's list whether it is to be sold.
void Mark(int32_t slot, bool isTicked) {
    if (const Ref<UIEquiment_new> tab = UIEquiment_new::Instance(); tab && tab->ItemScrollView)
        tab->ItemScrollView->OnCurrCheckerItem(tab->ItemScrollView->RowOf(slot), isTicked);
}

} // namespace

// Life

void UIItemThrowAway::Initialize() {
    SET_LABEL_FIXCOLOR(ItemThrowAwayBtnLabel, VDStringTable::Get(100367));
    SET_LABEL_FIXCOLOR(SilverThrowAwayBtnLabel, VDStringTable::Get(100366));
    SET_LABEL_FIXCOLOR(SellBtnLabel, VDStringTable::Get(100364));
    SET_LABEL(ItemSellTotalSilverLabel, VDStringTable::Get(100365), Color::Bytes(197, 186, 168));
    reset();
    setActivate(false);
}

void UIItemThrowAway::setActivate(bool isActive) {
    Object().SetActive(isActive);
}

bool UIItemThrowAway::GetIsActiveObj() const {
    return Object().Active();
}

void UIItemThrowAway::reset() {
    // The value -1 in these two tells onCallbackSellOk that nothing is waiting for an answer.
    currSelectedInvenInfoSlotIndex = currSelectedItemAmount = -1;
    throwAwayItemList.clear();
    selectAllEqualItems = selectedAllEqualItems = false;
    SET_ACTIVE_GAMEOBJECT(false, EqualItemCheck);
    ShowTotal(0);
}

void UIItemThrowAway::OnClickClose() {
    // The window is hidden and its list emptied first, so the tab refreshes itself with the closed
    // state already in place.
    setActivate(false);
    reset();
    if (const Ref<UIEquiment_new> tab = UIEquiment_new::Instance()) {
        tab->UpdateEquipmentItem();
        tab->OnClick_Inven_Item_ExitBtn(0);
    }
}

// What is ticked

const TempThrowAwayItemData* UIItemThrowAway::FindTempThrowAwayItemData(int32_t inventoryInfoSlotIndex) const {
    const auto found = std::ranges::find(throwAwayItemList, inventoryInfoSlotIndex,
                                         &TempThrowAwayItemData::itemInventoryInfoSlotIndex);
    // The pointer leads into the vector, so adding or erasing an entry makes it invalid.
    return found == throwAwayItemList.end() ? nullptr : &*found;
}

const TempThrowAwayItemData* UIItemThrowAway::FindTempThrowAwayItemDataByArrayIndex(int32_t index) const {
    return index < 0 || index >= int32_t(throwAwayItemList.size()) ? nullptr : &throwAwayItemList[index];
}

// Any lock counts here, which is what stops discarding. Selling is stopped only by the quest lock,
// which the next method looks for.
bool UIItemThrowAway::CheckContainLockItem() const {
    return std::ranges::any_of(throwAwayItemList, [](const auto& ticked) { return LockOf(ticked) > 0; });
}

bool UIItemThrowAway::CheckContainLockItem_Quest() const {
    return std::ranges::any_of(throwAwayItemList, [](const auto& ticked) { return LockOf(ticked) == OfQuest; });
}

void UIItemThrowAway::ShowTotal(int32_t silver) {
    // OnClickSellItem later checks this same sum against the room for silver, so the label and the
    // check agree.
    currTotalSilverCost = silver;
    SET_LABEL(TotalSilverLabel, Format("{0:n0}", silver), Color::Bytes(255, 198, 2));
}

void UIItemThrowAway::MarkAll() const {
    for (const TempThrowAwayItemData& ticked : throwAwayItemList)
        Mark(ticked.itemInventoryInfoSlotIndex, true);
}

// With type 1 the current slot is left out, which lets RemoveData show the new total before the
// entry is erased. Any other type counts the whole list.
void UIItemThrowAway::reSetData(int32_t type) {
    constexpr int32_t withoutCurrent = 1;
    // The sum is kept in 64 bits and capped at the end: 999 pieces at 3,000,000 make
    // 2,997,000,000, which would overflow 32 bits and is shown as 2,147,483,647.
    int64_t total = 0;
    for (const TempThrowAwayItemData& ticked : throwAwayItemList)
        if (type != withoutCurrent || ticked.itemInventoryInfoSlotIndex != currSelectedInvenInfoSlotIndex)
            total += int64_t(Data().GET_SELL_COST_WITH_ITEM_DATA(InSlot(ticked.itemInventoryInfoSlotIndex).mIndex)) *
                     ticked.itemInventoryInfoSlotAmount;
    ShowTotal(int32_t(std::min<int64_t>(total, std::numeric_limits<int32_t>::max())));
}

void UIItemThrowAway::AddData(int32_t amount, int32_t itemIndex, int32_t invenInfoSlotIndex) {
    // The selection is stored before anything is decided, because Refuse, Ask, Add and the popup
    // callbacks all read it from these fields.
    currSelectedItemAmount = amount;
    currSelectedInvenInfoSlotItemIndex = itemIndex;
    currSelectedInvenInfoSlotIndex = invenInfoSlotIndex;
    // The record is copied as it is now, so that SellNext can tell whether the slot still holds
    // the same thing.
    const ITEM_FACTOR item = selectedItem = CopyOf(InSlot(invenInfoSlotIndex));
    // A refusal comes before any question, and an item that is both worked on and precious is
    // asked about once, as worked on.
    if (const int32_t reason = ReasonNotToSell(item))
        Refuse(reason);
    else if (IsWorkedOn(item))
        Ask(QA_POPUP_TYPE::SELL_IMPROVE_ITEM);
    else if (IsPrecious(item, amount))
        Ask(QA_POPUP_TYPE::SELL_ITEM);
    else
        Add();
}

// What the player has not agreed to bears no tick meanwhile.

void UIItemThrowAway::Refuse(int32_t reason) {
    // The item never reached the list, so its tick is taken back and the total is that of the
    // others. Dismissing the popup runs the cancel callback, which closes the window if nothing
    // else is ticked.
    Mark(currSelectedInvenInfoSlotIndex, false);
    if (const Ref<UIController> screens = UIController::Instance())
        screens->OpenCommonPopup(11374_text, reason, Colours::White, {this, &UIItemThrowAway::onCallbackSellCancel},
                                 nullptr);
    reSetData(0);
}

void UIItemThrowAway::Ask(QA_POPUP_TYPE type) {
    // The item joins the list only through onCallbackSellOk, which also sets the tick again.
    Mark(currSelectedInvenInfoSlotIndex, false);
    if (const Ref<UIController> screens = UIController::Instance())
        screens->SetActiveQAPopup(type, NameWithPrice(selectedItem, currSelectedItemAmount),
                                  {this, &UIItemThrowAway::onCallbackSellOk},
                                  {this, &UIItemThrowAway::onCallbackSellCancel});
    reSetData(0);
}

void UIItemThrowAway::Add() {
    throwAwayItemList.push_back(
        {currSelectedInvenInfoSlotIndex, currSelectedInvenInfoSlotItemIndex, currSelectedItemAmount, selectedItem});
    // Counted after the entry is in, so the total includes it.
    reSetData(0);
}

void UIItemThrowAway::RemoveData(int32_t, int32_t, int32_t invenInfoSlotIndex) {
    // Must be set before reSetData(1), which leaves out exactly this slot. If the slot isn't in
    // the list, the total covers all entries and nothing is erased.
    currSelectedInvenInfoSlotIndex = invenInfoSlotIndex;
    reSetData(1);
    if (const TempThrowAwayItemData* ticked = FindTempThrowAwayItemData(invenInfoSlotIndex))
        throwAwayItemList.erase(throwAwayItemList.begin() + (ticked - throwAwayItemList.data()));
}

void UIItemThrowAway::onCallbackSellOk() {
    UIController::ClosePopup();
    // A reset while the question was open has cleared the selection, and then there is nothing to
    // add.
    if (currSelectedInvenInfoSlotIndex == -1 || currSelectedItemAmount == -1)
        return;
    Mark(currSelectedInvenInfoSlotIndex, true);
    Add();
}

void UIItemThrowAway::onCallbackSellCancel() {
    UIController::ClosePopup();
    // With nothing else ticked, a refusal or a no closes the whole window.
    if (throwAwayItemList.empty())
        OnClickClose();
}

void UIItemThrowAway::OnClickEqualItemSelectCheck() {
    selectAllEqualItems = !selectAllEqualItems;
    SET_ACTIVE_GAMEOBJECT(selectAllEqualItems, EqualItemCheck);
    // The broadcast goes out once at most between two resets. Switching the check off leaves the
    // existing ticks alone, and switching it on with an empty list sends nothing, as there is no
    // item to compare with.
    if (!selectAllEqualItems || selectedAllEqualItems || throwAwayItemList.empty())
        return;
    selectedAllEqualItems = true;
    // The item ticked last is the pattern for the others.
    BroadCastMessenger::Broadcast(BCMsgID::UI_ALL_SELECT_MODE_FIRST,
                                  InSlot(throwAwayItemList.back().itemInventoryInfoSlotIndex));
}

// Selling: each answer of the server sends the next one off.

void UIItemThrowAway::OnClickSellItem() {
    if (!HasRoomForSilver(currTotalSilverCost))
        return Global().SHOW_MESSAGE_2(10500, Colours::Red);
    if (throwAwayItemList.empty())
        return Global().SHOW_MESSAGE_2(100368, Colours::Red);
    if (CheckContainLockItem_Quest())
        return Global().SHOW_MESSAGE_2(10501, Colours::Red);
    // Only entries that are in the list at this press get the flag, and SellNext sends no others.
    SetOnSale(true);
    SellNext();
}

void UIItemThrowAway::SetOnSale(bool on) {
    for (TempThrowAwayItemData& ticked : throwAwayItemList)
        ticked.isOnSale = on;
}

// Sends one request at most per call. Entries that are gone or locked are dropped on the way, and
// the loop goes on to the next.
void UIItemThrowAway::SellNext() {
    while (!throwAwayItemList.empty() && throwAwayItemList.front().isOnSale) {
        const TempThrowAwayItemData next = throwAwayItemList.front();
        const ITEM_FACTOR item = InSlot(next.itemInventoryInfoSlotIndex);
        // The bag may have changed since the tick, so both the item number and the copied record
        // must still match. Otherwise the entry is dropped without a message.
        const bool isThere = item.mIndex == next.itemInventoryInfoSlotItemIndex &&
                             IsStillThere({next.itemInventoryInfoSlotIndex, false}, next.item);
        // Checked again for each item, since a lock can be set after the press.
        const bool isLocked = isThere && LockOf(next) == OfQuest;
        if (isLocked)
            Global().SHOW_MESSAGE_1(10503);
        // The amount is capped at what the slot holds now: 10 ticked with 6 left sends 6. An
        // mDuplication of 0 counts as one piece.
        const bool sells = isThere && !isLocked;
        // One that could not be sent waits for the next press.
        if (sells &&
            !Network().T_INVENTORY_TO_SHOP(next.itemInventoryInfoSlotIndex,
                                           std::min(next.itemInventoryInfoSlotAmount, std::max(item.mDuplication, 1))))
            return SetOnSale(false);
        // Erased before the answer arrives, so that UpdateSellItem finds the next entry at the
        // front.
        throwAwayItemList.erase(throwAwayItemList.begin());
        if (sells)
            return;
    }
    Finish();
}

void UIItemThrowAway::UpdateSellItem() {
    SellNext();
}

// Unlike OnClickClose, this doesn't hide the window.
void UIItemThrowAway::Finish() {
    const Ref<UIEquiment_new> tab = UIEquiment_new::Instance();
    if (tab && tab->ItemScrollView)
        tab->ItemScrollView->Reset_ScrollView();
    reset();
}

// Discarding. The server knows no request for it.

void UIItemThrowAway::OnClickThrowAwayItem() {
    if (throwAwayItemList.empty())
        return Global().SHOW_MESSAGE_2(100368, Colours::Red);
    if (CheckContainLockItem())
        return Global().SHOW_MESSAGE_2(10499, Colours::Red);
    sendNetworkThrowAwayItem(throwAwayItemList.front());
}

void UIItemThrowAway::sendNetworkThrowAwayItem(const TempThrowAwayItemData& item) {
    if (LockOf(item) > 0)
        Global().SHOW_MESSAGE_1(10502);
}

void UIItemThrowAway::UpdateThrowAwayItem() {
    // The front entry goes first, so a list of one, or an empty one, leads straight to Finish.
    if (!throwAwayItemList.empty())
        throwAwayItemList.erase(throwAwayItemList.begin());
    if (throwAwayItemList.empty())
        Finish();
    else
        sendNetworkThrowAwayItem(throwAwayItemList.front());
}

void UIItemThrowAway::OnClickThrowAwaySilver() {
    if (GET_CURRENT_AVATAR().mInventorySilverMoney < 1)
        return Global().SHOW_MESSAGE_2(100369, Colours::Red);
    if (const Ref<UIEquiment_new> tab = UIEquiment_new::Instance())
        tab->SetThrowAwaySilver();
}

/*
 * Keeps a list of the bag's items that may be traded and the choice made from it, and asks before
 * an item or silver is offered. Reset rebuilds the list from the current avatar, and the scroll
 * view reads it by index. Each question gets a pair of callbacks: these pass the answer on to the
 * trade window and end in Answered, which forgets the choice and closes the popup.
 */
#include "ui/items/inventory/UITradeInven.h"

#include "core/S01_GLOBAL_OBJECT.h"
#include "data/Items.h"
#include "engine/scene/Description.h"
#include "records/CopyOf.h"
#include "records/G_AVATAR_INFO.h"
#include "rules/Colours.h"
#include "rules/CurrentCharacter.h"
#include "ui/economy/trade/UITrade.h"
#include "ui/framework/PressSound.h"
#include "ui/framework/UIController.h"
#include "ui/framework/Widgets.h"
#include "ui/framework/popups/UIPopUpCommon.h"

using namespace UtilitySetting;

DESCRIBE(UITradeInven, Component, BtnObjs, OnClickRegister, OnClickSilverRegister);

namespace {

// The window is looked up for each answer, as it may be gone by the time the popup is answered;
// callers test for null.
Ref<UITrade> Window() {
    return UIController::Find<UITrade>("UITrade");
}

void Ask(const Callback& yes, const Callback& no) {
    PlayPressSound();
    if (const Ref<UIController> screens = UIController::Instance())
        screens->SetActiveQAPopup(QA_POPUP_TYPE::REGIST_ITEM, "", yes, no);
}

} // namespace

void UITradeInven::Initialize() {
    Reset();
    Object().SetActive(false);
}

void UITradeInven::Reset() {
    // The choice is an index into the list, so it is dropped before the list is rebuilt.
    SetCurrSelectItem(-1, -1);
    invenItemList.clear();
    addListInvenItem();
}

void UITradeInven::addListInvenItem() {
    const G_AVATAR_INFO& own = GET_CURRENT_AVATAR();
    // List index and bag slot differ, so the slot is stored along with the item. If only slots 1
    // and 3 hold items that are not locked, entries 0 and 1 carry the slots 1 and 3. Later changes
    // of the bag appear only after another Reset.
    for (int32_t slot = 0; slot < std::min(own.mInventoryInfoSize, own.mInventoryInfo.Length()); ++slot)
        if (const ITEM_FACTOR& item = own.mInventoryInfo[slot];
            item.mIndex > 0 && ItemTable().GET_ITEM_CHECK_LOCK(item) == 0)
            invenItemList.push_back({slot, CopyOf(item)});
}

void UITradeInven::SetActivate(bool isActive) {
    ShowButtons(isActive);
    Object().SetActive(isActive);
}

void UITradeInven::SetLockTradeInven(bool isActive) {
    // The flag is turned round: locking hides the buttons, but the list stays visible, unlike with
    // SetActivate.
    ShowButtons(!isActive);
}

void UITradeInven::ShowButtons(bool isActive) {
    for (const Ref<SceneObject>& button : BtnObjs)
        SET_ACTIVE_GAMEOBJECT(isActive, button);
}

void UITradeInven::SetCurrSelectItem(int32_t selectItemIndex, int32_t selectItemInventorySlotIndex) {
    CurrSelectItemIndex = selectItemIndex;
    CurrSelectItemInventorySlotIndex = selectItemInventorySlotIndex;
}

const tempInvenItemFactor* UITradeInven::GetItemData(int32_t index) const {
    // The pointer leads into the list and is good only until the next Reset, so it should not be
    // kept.
    return index < 0 || index >= GetCurrInvenItemCnt() ? nullptr : &invenItemList[index];
}

// Offering

void UITradeInven::OnClickRegister() {
    // Without a choice no question is asked. Silver needs none and goes straight to its question.
    if (CurrSelectItemIndex < 0)
        return Global().SHOW_MESSAGE_2(100368, Colours::Red);
    Ask({this, &UITradeInven::OfferItem}, {this, &UITradeInven::KeepItem});
}

void UITradeInven::OnClickSilverRegister() {
    Ask({this, &UITradeInven::OfferSilver}, {this, &UITradeInven::Answered});
}

void UITradeInven::OfferItem() {
    if (const Ref<UITrade> trade = Window())
        trade->SetRegisterItem(CurrSelectItemIndex, CurrSelectItemInventorySlotIndex, 1);
    Answered();
}

void UITradeInven::KeepItem() {
    if (const Ref<UITrade> trade = Window())
        trade->Reset();
    Answered();
}

void UITradeInven::OfferSilver() {
    if (const Ref<UITrade> trade = Window())
        trade->SetActiveCalculater();
    Answered();
}

void UITradeInven::Answered() {
    SetCurrSelectItem(-1, -1);
    UIController::ClosePopup();
}

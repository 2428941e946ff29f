/*
 * Runs a window where event points are exchanged for items. Opening it and choosing a tab both go
 * through reset, which drops earlier choices, prepares the list for the tab's type and redraws it
 * shortly after. Requests to exchange or to look at an item arrive by broadcast while the window
 * is shown. An exchange keeps its entry in exchangeItem until the player confirms or cancels it in
 * a popup.
 */
#include "ui/menu/events/UILevelAchieveEvent.h"

#include "core/BroadCastMessenger.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "core/VDStringTable.h"
#include "engine/scene/Description.h"
#include "engine/ui/Toggle.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/CopyOf.h"
#include "records/G_AVATAR_INFO.h"
#include "rules/CurrentCharacter.h"
#include "rules/ITEM_EXTENSIONS.h"
#include "rules/InventorySearch.h"
#include "ui/framework/PressSound.h"
#include "ui/framework/UIController.h"
#include "ui/framework/Widgets.h"
#include "ui/items/info/UIEquipmentInfo_new.h"
#include "ui/menu/events/UILevelAchieveScrollView.h"
#include "ui/menu/hub/UIMainMenu.h"

using namespace UtilitySetting;

DESCRIBE(UILevelAchieveEvent, UIObj, currentPointLabel, levelAchieveScrollView, toggles, itemInfo, OnClick_SubType,
         OnClick_ClosePopup);

void UILevelAchieveEvent::Initialize(int32_t depth) {
    constexpr int32_t fromNowhere = -1;
    setData(E_SCENE_TYPE::PLAY, Object());
    if (itemInfo)
        itemInfo->Initialize(fromNowhere);
    UIObj::Initialize(depth);
}

void UILevelAchieveEvent::ActivateUI() {
    reset(0);
    // Asks for the buy counts anew at each opening; RefreshBuyCount passes them to the list when
    // their message comes.
    Network().T_LEVEL_EVENT_SHOP_BUY_COUNT_LIST(false);
    UIObj::ActivateUI();
}

void UILevelAchieveEvent::Shown() {
    using Id = BCMsgID;
    using Window = UILevelAchieveEvent;
    BroadCastMessenger::AddListener(Id::UI_CLICK_LEVEL_ACHIEVE_POINT_EXCHANGE, this, &Window::set_ExchangeMsgPopup);
    BroadCastMessenger::AddListener(Id::UI_CLICK_LEVEL_ACHIEVE_SHOW_ITEM, this, &Window::set_ShowExchangeItemInfo);
    BroadCastMessenger::AddListener(Id::UI_REFRESH_AMOUNT_EVENT_POINT, this, &Window::refresh_Point);
    BroadCastMessenger::AddListener(Id::UI_DEAD, this, &Window::DeActivateUI);
    BroadCastMessenger::AddListener(Id::UI_LEVEL_ACHIEVE_ITEM_BUY_COUNT_REFRESH, this, &Window::RefreshBuyCount);
}

void UILevelAchieveEvent::Hidden() {
    BroadCastMessenger::RemoveListeners(this);
}

// What there is

void UILevelAchieveEvent::reset(int32_t sortType) {
    constexpr float whenLaidOut = 0.05f;
    currentTypeIndex = sortType;
    // Forgets the entry and the item details of the former tab, so that nothing chosen there
    // carries over.
    exchangeItem = {};
    showItemInfo = Fresh<ITEM_FACTOR>();
    if (itemInfo)
        itemInfo->OnClickExit();
    if (levelAchieveScrollView) {
        // Set before Initialize, so the list already has the new type when it starts over.
        levelAchieveScrollView->sortIndex = sortType;
        levelAchieveScrollView->Initialize();
    }
    // Turns on the one tab whose place equals sortType and the others off; a type beyond the last
    // place leaves them all off.
    for (int32_t tab = 0; tab < toggles.Length(); ++tab)
        if (toggles[tab])
            toggles[tab]->SetOn(tab == sortType);
    refresh_Point();
    // The list is reset after a delay of 0.05 instead of at once, to let its layout settle first.
    CallLater(&UILevelAchieveEvent::refresh_Scrollview, whenLaidOut);
}

void UILevelAchieveEvent::refresh_Point() {
    // A character that is not the leader shows 0 points, and a negative number is shown as 0 too.
    const int32_t points = CHECK_CURRENT_IS_LEADER_AVATAR() ? GET_CURRENT_AVATAR().mLevelEventPoint : 0;
    SET_LABEL_FIXCOLOR(currentPointLabel, std::to_string(std::max(points, 0)));
}

void UILevelAchieveEvent::refresh_Scrollview() {
    if (levelAchieveScrollView)
        levelAchieveScrollView->Reset();
}

void UILevelAchieveEvent::RefreshBuyCount(Array<LEVEL_EVENT_INFO_SHOP> levelEventInfo) {
    if (levelAchieveScrollView)
        levelAchieveScrollView->RefreshEventCount(levelEventInfo);
}

void UILevelAchieveEvent::OnClick_SubType(const Ref<SceneObject>& tab) {
    PlayPressSound();
    // The name of the tab's object is its type: "2" selects type 2. A name that does not begin
    // with a number gives 0, the first tab.
    reset(std::atoi(tab->Name().c_str()));
}

void UILevelAchieveEvent::OnClick_ClosePopup() {
    // Closing the window closes the main menu with it, if there is one.
    DeActivateUI();
    if (const Ref<UIMainMenu> menu = UIController::Find<UIMainMenu>("MainMenu"))
        menu->SetMenuClose();
}

// Exchanging

void UILevelAchieveEvent::set_ExchangeMsgPopup(LEVEL_EVENT_DATA eventData) {
    // The popup's callbacks take no arguments, so the entry waits here for the confirmation.
    exchangeItem = eventData;
    if (const Ref<UIController> screens = UIController::Instance())
        screens->SetActive_EventExchangePopup(VDStringTable::Get(10792, eventData.mBuyCost),
                                              {this, &UILevelAchieveEvent::onConfirm_ExchangeEventCallback},
                                              {this, &UILevelAchieveEvent::onCancel_ExchangeEventCallback});
}

void UILevelAchieveEvent::onConfirm_ExchangeEventCallback() {
    constexpr int32_t levelEvent = 4, once = 1;
    // A slot must be found before anything is sent, as the request names it. Without one the
    // player gets a message, while the popup and the chosen entry stay, so confirming again after
    // making room still works.
    const int32_t slot = Get_InventoryEmptySlotIndex(exchangeItem.mItemIndex, exchangeItem.mBuyCount);
    if (slot == -1)
        return Global().SHOW_MESSAGE_1(10793);
    // On 1 the cancel path does the tidying: it empties exchangeItem and clears the popup. With
    // another result both stay as they are. The request has already been given the entry's mIndex,
    // so emptying it here loses nothing.
    if (Network().T_SHOP_TO_INVENTORY(levelEvent, exchangeItem.mIndex, once, slot) == 1)
        onCancel_ExchangeEventCallback();
}

void UILevelAchieveEvent::onCancel_ExchangeEventCallback() {
    exchangeItem = {};
    PlayPressSound();
    if (const Ref<UIController> screens = UIController::Instance())
        screens->ClearPopup();
}

void UILevelAchieveEvent::set_ShowExchangeItemInfo(LEVEL_EVENT_DATA eventData) {
    // Starts from a fresh record, so that fields not set below do not keep the values of the item
    // shown before.
    showItemInfo = Fresh<ITEM_FACTOR>();
    showItemInfo.mIndex = eventData.mItemIndex;
    showItemInfo.mImprove = eventData.mItemImprove;
    showItemInfo.mDuplication = eventData.mBuyCount;
    if (!itemInfo)
        return;
    itemInfo->SetActivate(true, showItemInfo, ITEM_EXTENSIONS::Get_Atlas(showItemInfo));
    itemInfo->Set_AllBtnLcokState(true);
}

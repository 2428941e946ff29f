/*
 * Ties together the bag, the popup for a new offer and the list of own offers. A tap on a bag row
 * is checked here and opens the popup for that slot; the popup sends the offer itself, and the
 * server's answer comes back to this tab, which closes the popup and refreshes bag and list.
 * Init() has to run before a tap can open anything, since it sets the owner and connects the taps.
 */
#include "ui/economy/market/UIMarketRegistTab.h"

#include "core/BroadCastMessenger.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "data/Contents.h"
#include "engine/scene/Description.h"
#include "records/G_AVATAR_INFO.h"
#include "rules/BattleFields.h"
#include "rules/CurrentCharacter.h"
#include "rules/InventorySearch.h"
#include "rules/Wearing.h"
#include "ui/economy/market/UIMarketInven.h"
#include "ui/economy/market/UIMarketPage.h"
#include "ui/economy/market/UIMarketRegistItemList.h"
#include "ui/economy/market/UIMarketRegistPopup.h"
#include "ui/framework/Widgets.h"
#include "ui/items/slots/UIInvenItem.h"

using namespace UtilitySetting;

DESCRIBE(UIMarketRegistTab, Component, RegistPopup, RegistList, Inven);

G_AVATAR_INFO UIMarketRegistTab::Avatar() const {
    return GET_CURRENT_AVATAR();
}

void UIMarketRegistTab::Init(const Ref<UIMarketPage>& owner) {
    ownerManager = owner;
    if (RegistPopup)
        RegistPopup->Init(this);
    if (RegistList)
        RegistList->Init(this);
    if (!Inven)
        return;
    if (Inven->MarketScrollview)
        Inven->MarketScrollview->tapped = std::bind_front(&UIMarketRegistTab::Tap, this);
    Inven->Init();
}

void UIMarketRegistTab::Shown() {
    BroadCastMessenger::AddListener(BCMsgID::SERVER_R_MARKET_REGIST, this, &UIMarketRegistTab::Server_MarketRegist);
}

void UIMarketRegistTab::Hidden() {
    BroadCastMessenger::RemoveListeners(this);
}

void UIMarketRegistTab::OpenTab() {
    if (Inven)
        Inven->OpenTab();
    // A popup left open from an earlier visit would still refer to its old slot.
    SET_ACTIVE_GAMEOBJECT(false, RegistPopup);
    if (RegistList)
        RegistList->OpenTab();
}

void UIMarketRegistTab::Tap(const UIInvenItem& row) {
    constexpr int32_t joinedServers = 401;
    // The second check matters only while this content is active; if both hold, no item can be
    // offered.
    if (Contents().GET_CONTENTS_ACTIVE_DATA(joinedServers) && Check_ServerIntegration_ContentUnavailable())
        return Global().SHOW_MESSAGE_1(10827);
    OpenRegistPopup(row.currItemInvenInfoIndex);
}

void UIMarketRegistTab::OpenRegistPopup(int32_t slotIndex) {
    const ITEM_FACTOR item = GET_SELECT_ITEM_FACTOR(slotIndex, false);
    // An index of zero or less means the slot holds no item.
    if (item.mIndex <= 0 || !RegistPopup || !ownerManager)
        return;
    // Zero means that the item may be traded; any other value is the number of the message that
    // says why not.
    if (const int32_t reason = ReasonNotToTrade(item))
        return Global().SHOW_MESSAGE_1(reason);
    RegistPopup->Object().SetActive(true);
    // The way the market was opened decides whether the popup offers its buttons or just shows the
    // item.
    RegistPopup->OpenPopup(slotIndex, ownerManager->MarketOpenType());
}

void UIMarketRegistTab::Server_MarketRegist() {
    // The popup closes here and not on sending, so the entered numbers are kept if the server does
    // not accept.
    SET_ACTIVE_GAMEOBJECT(false, RegistPopup);
    BroadCastMessenger::Broadcast(BCMsgID::UI_MARKETINVEN_UPDATE);
    // The new offer is not added by hand; it appears with the answer to this search.
    if (RegistList)
        RegistList->AskForOwnOffers();
}

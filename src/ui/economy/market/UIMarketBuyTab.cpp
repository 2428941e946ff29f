/*
 * Ties together the search filter, the list of results and the popup for a single offer. While the
 * tab is shown it listens for two messages: a tapped offer, which opens the popup, and the
 * server's answer to a purchase, which closes it and searches again.
 */
#include "ui/economy/market/UIMarketBuyTab.h"

#include "core/BroadCastMessenger.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "core/VDStringTable.h"
#include "engine/scene/Description.h"
#include "records/MARKET_ITEMINFO.h"
#include "rules/Colours.h"
#include "ui/economy/market/UIMarketBuyPopup.h"
#include "ui/economy/market/UIMarketItemList.h"
#include "ui/economy/market/UIMarketPage.h"
#include "ui/economy/market/UIMarketSearchFilter.h"
#include "ui/framework/Widgets.h"

DESCRIBE(UIMarketBuyTab, Component, BuyPopup, SearchItemList, SearchFilter);

void UIMarketBuyTab::Init(const Ref<UIMarketPage>& owner) {
    ownerManager = owner;
    if (BuyPopup)
        BuyPopup->Init(this);
    if (SearchItemList)
        SearchItemList->Init(this);
    if (SearchFilter)
        SearchFilter->Init();
}

void UIMarketBuyTab::Shown() {
    BroadCastMessenger::AddListener(BCMsgID::UI_MARKET_SEARCHITEM_CLICK, this, &UIMarketBuyTab::Open_BuyPopup);
    BroadCastMessenger::AddListener(BCMsgID::SERVER_R_MARKET_BUY, this, &UIMarketBuyTab::Server_MarketBuy);
}

void UIMarketBuyTab::Hidden() {
    // Drops both listeners at once, so that Shown can add them anew without doubling them.
    BroadCastMessenger::RemoveListeners(this);
}

void UIMarketBuyTab::Reset() {
    UtilitySetting::SET_ACTIVE_GAMEOBJECT(false, BuyPopup);
}

void UIMarketBuyTab::OpenTab() {
    Object().SetActive(true);
    Reset();
    if (SearchFilter)
        SearchFilter->Reset();
}

void UIMarketBuyTab::Open_BuyPopup(MARKET_ITEMINFO item) {
    // The owner is needed too, because its open type decides whether the popup offers the buy
    // button.
    if (!BuyPopup || !ownerManager)
        return;
    BuyPopup->Object().SetActive(true);
    BuyPopup->SetBuyInfo(item, ownerManager->MarketOpenType());
}

void UIMarketBuyTab::Server_MarketBuy(int32_t result) {
    constexpr int32_t texts[] = {10832_text, 10833_text, 10834_text, 10835_text};
    // Done for failures as well as for success, so the list is requested afresh whatever the
    // answer was.
    Reset();
    if (SearchFilter)
        SearchFilter->SearchAgain();
    // The result is an index into the table: 2 gives text 10834, while -1 or 4 falls back to
    // 10831.
    const bool isKnown = result >= 0 && result < int32_t(std::size(texts));
    Global().SHOW_MESSAGE_2(isKnown ? texts[result] : 10831_text, Colours::White);
}

/*
 * Switches the market between its buying and selling tabs and sends the searches of both. Opening
 * the page stores who opened it and goes to the buying tab; the selling tab's popup reads that
 * value later. Both tabs share one offer list on the network object, so each search that goes out
 * also records what was asked for, and HasSearched() lets a tab tell whose answer has come. While
 * the page is shown, a broadcast can cover it against input.
 */
#include "ui/economy/market/UIMarketPage.h"

#include "core/BroadCastMessenger.h"
#include "data/Contents.h"
#include "engine/scene/Description.h"
#include "engine/ui/Tween.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "ui/economy/market/UIMarketBuyTab.h"
#include "ui/economy/market/UIMarketRegistTab.h"
#include "ui/framework/Widgets.h"
#include "ui/hud/UIInGame.h"

using namespace UtilitySetting;

DESCRIBE(UIMarketPage, UIObj, BuyTab, RegistTab, Obj_SellTablSelect, Obj_RegistTablSelect, Obj_ServerLoading,
         OnClick_BuyTab, OnClickRegistTab);

namespace {

/// Sends a request (1) as soon as no other answer is in its way. It cannot wait on the connection: whose the answer is
/// must be known from the moment in which it goes out.
Routine AskOnceFree(std::function<int32_t()> send) {
    constexpr double againAfter = 0.2;
    // The order of the conditions matters: while another answer is awaited, send() is not called
    // at all. If it is called and returns anything but 1, the loop tries again after 0.2 seconds,
    // with no limit on the number of attempts.
    while (Network().mWaitForPacketResult || send() != 1)
        co_await engine::Seconds(againAfter);
}

} // namespace

bool UIMarketPage::IsSimple() {
    constexpr int32_t simpleMarket = 327;
    return Contents().GET_CONTENTS_ACTIVE_DATA(simpleMarket);
}

void UIMarketPage::Init() {
    if (BuyTab)
        BuyTab->Init(this);
    if (RegistTab)
        RegistTab->Init(this);
}

void UIMarketPage::OpenPage(MARKET_OPENTYPE type) {
    marketOpenType = type;
    Object().SetActive(true);
    Reset();
    if (BuyTab)
        BuyTab->OpenPage();
}

void UIMarketPage::ClosePage() {
    Object().SetActive(false);
    if (const Ref<UIInGame> play = UIInGame::Instance())
        play->Object().SetActive(true);
}

void UIMarketPage::Shown() {
    BroadCastMessenger::AddListener(BCMsgID::UI_MARKET_LOCK, this, &UIMarketPage::Block_MarketInput);
}

void UIMarketPage::Hidden() {
    BroadCastMessenger::RemoveListeners(this);
    Block_MarketInput(false); // nobody would tell it the end
}

// Tabs

void UIMarketPage::OnClick_BuyTab() {
    Reset();
}

void UIMarketPage::Reset() {
    // The selling tab goes first: its offer list empties the shared list when hidden, which must
    // not happen after the buying tab has opened.
    SET_ACTIVE_GAMEOBJECT(false, RegistTab);
    SET_ACTIVE_GAMEOBJECT(false, Obj_RegistTablSelect);
    if (BuyTab)
        BuyTab->OpenTab();
    SET_ACTIVE_GAMEOBJECT(true, Obj_SellTablSelect);
}

void UIMarketPage::OnClickRegistTab() {
    SET_ACTIVE_GAMEOBJECT(true, RegistTab);
    SET_ACTIVE_GAMEOBJECT(true, Obj_RegistTablSelect);
    SET_ACTIVE_GAMEOBJECT(false, BuyTab);
    SET_ACTIVE_GAMEOBJECT(false, Obj_SellTablSelect);
    // Comes last, when the tab is active, since its list listens for the answer only while shown.
    if (RegistTab)
        RegistTab->OpenTab();
}

// Waiting for the server

/// It takes all touches at once, but shows only when the wait is long.
void UIMarketPage::Block_MarketInput(bool isLock) {
    // A repeated call with the same state must not restart the fade.
    if (!Obj_ServerLoading || Obj_ServerLoading->Active() == isLock)
        return;
    Obj_ServerLoading->SetActive(isLock);
    if (const Ref<engine::TweenAlpha> appearing = Obj_ServerLoading->Get<engine::TweenAlpha>()) {
        appearing->Reset();
        appearing->PlayForward();
    }
}

void UIMarketPage::Server_Block(bool isActive) {
    marketBlock = isActive;
    Block_MarketInput(isActive);
}

void UIMarketPage::Search(MARKET_SEARCH what, int32_t tribe, int32_t grade, int32_t category1, int32_t category2,
                          int32_t category3, int32_t lowestLevel, int32_t highestLevel) {
    // A search still waiting for its turn is dropped, so quick changes of filter or tab send just
    // the newest one. The arguments are captured by value because the routine may outlive this
    // call.
    searching.Stop();
    searching = Run(AskOnceFree([=, this] {
        const int32_t sent = Network().T_MARKET_SEARCH(int32_t(what), tribe, grade, category1, category2, category3,
                                                       lowestLevel, highestLevel);
        // Set on sending, not on asking: until then an arriving answer still belongs to the search
        // before.
        if (sent == 1)
            searched = what;
        return sent;
    }));
}

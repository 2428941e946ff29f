/*
 * Shows the player's own offers and collects the money of those sold, one request at a time.
 * Opening the tab draws the list at hand and asks for a new one; Server_SearchResult() draws the
 * answer and, if the collect button was pressed, starts collecting. From then on each completed
 * collection triggers the next through GoOnCollecting(), and a last search brings the list up to
 * date. It all works on the network object's shared list, which is emptied when this component is
 * hidden.
 */
#include "ui/economy/market/UIMarketRegistItemList.h"

#include "core/BroadCastMessenger.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "core/VDStringTable.h"
#include "data/Items.h"
#include "engine/scene/Description.h"
#include "engine/ui/ScrollView.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/G_AVATAR_INFO.h"
#include "records/MARKET_ITEMINFO.h"
#include "rules/Colours.h"
#include "rules/CurrentCharacter.h"
#include "rules/InventorySearch.h"
#include "rules/MarketTax.h"
#include "ui/economy/market/UIMarketItem.h"
#include "ui/economy/market/UIMarketPage.h"
#include "ui/framework/Money.h"
#include "ui/framework/Widgets.h"
#include "ui/framework/lists/Rows.h"

using namespace UtilitySetting;

DESCRIBE(UIMarketRegistItemList, Component, Obj_EmptyRegistList, Lb_RegistAmount, Lb_total_balance_accounts,
         ScrollView_Regist, Arr_MarketItem, OnClick_AllCalculate);

namespace {

constexpr int32_t Money = -1; // stands for the slot: it goes into the purse

bool IsSold(const MARKET_ITEMINFO& offer) {
    constexpr int32_t sold = 3;
    return offer.mState == sold;
}

/// The numbers of what was sold.
std::vector<int32_t> Sold() {
    // Kept in list order, because calculateCount is used as an index into this result.
    std::vector<int32_t> numbers;
    for (const MARKET_ITEMINFO& offer : Network().ListMarketItemInfo)
        if (IsSold(offer))
            numbers.push_back(offer.mMarketInfoIndex);
    return numbers;
}

/// Whether the purse can take what was sold, nine tenths of each price.
bool HasRoomForMoney() {
    const G_AVATAR_INFO& own = GET_CURRENT_AVATAR();
    int64_t silver = own.mInventorySilverMoney, gold = own.mGoldMoney;
    for (const MARKET_ITEMINFO& offer : Network().ListMarketItemInfo)
        if (IsSold(offer)) {
            // Widened to 64 bits before multiplying, so a large price times nine cannot overflow.
            // The division rounds down for each offer: a price of 15 counts as 13.
            silver += int64_t(offer.mSilverMoney) * 9 / 10;
            gold += int64_t(offer.mGoldMoney) * 9 / 10;
        }
    // All sold offers are added up before the first request, so collecting does not begin unless
    // the whole sum fits. Gold and silver are held to the same limit.
    return silver <= LIMIT_SILVER_AMOUNT && gold <= LIMIT_SILVER_AMOUNT;
}

void Say(int32_t text) {
    Global().SHOW_MESSAGE_2(text, Colours::White);
}

int32_t Offers() {
    return int32_t(Network().ListMarketItemInfo.size());
}

} // namespace

void UIMarketRegistItemList::Shown() {
    BroadCastMessenger::AddListener(BCMsgID::SERVER_R_MARKET_SEARCHRESULT, this,
                                    &UIMarketRegistItemList::Server_SearchResult);
    BroadCastMessenger::AddListener(BCMsgID::SERVER_R_MARKETCOLLECT_COMPLETE, this,
                                    &UIMarketRegistItemList::Server_Collect_Complete);
    BroadCastMessenger::AddListener(BCMsgID::SERVER_R_MARKETCOLLECT_FAIL, this,
                                    &UIMarketRegistItemList::Server_MarketCollectFail);
    BroadCastMessenger::AddListener(BCMsgID::SERVER_NO_REPLY, this, &UIMarketRegistItemList::StopCollecting);
}

void UIMarketRegistItemList::Hidden() {
    looksForSales = false;
    // Must run before Disable(), as Sold() reads the list that it clears. One request is already
    // under way, so the message appears only if more would follow it: with three sold and none
    // answered, 0 + 1 < 3 and it shows; while waiting for the third, 2 + 1 is not below 3 and it
    // does not.
    if (std::exchange(isCollecting, false) && calculateCount + 1 < std::ssize(Sold()))
        Say(992868); // the one that was asked for still comes
    Disable();
    BroadCastMessenger::RemoveListeners(this);
}

void UIMarketRegistItemList::Disable() {
    Network().ListMarketItemInfo.clear();
}

void UIMarketRegistItemList::OpenTab() {
    // Drawn from what is at hand, so the rows need not wait for the server's answer.
    ShowOffers();
    if (ScrollView_Regist)
        ScrollView_Regist->ResetToStart();
    AskForOwnOffers();
}

void UIMarketRegistItemList::AskForOwnOffers() {
    if (const Ref<UIMarketPage> page = Object().GetAbove<UIMarketPage>())
        page->Search(MARKET_SEARCH::OWN_OFFERS);
}

// The own offers

void UIMarketRegistItemList::Server_SearchResult() {
    const Ref<UIMarketPage> page = Object().GetAbove<UIMarketPage>();
    // Happens when the player changes tabs while a search for offers is under way: its answer
    // arrives here, with the own search still waiting to be sent. The foreign list is thrown away
    // and the own one asked for again. looksForSales is left as it is, so a pressed collect button
    // still takes effect on the right list.
    if (page && page->HasSearched(MARKET_SEARCH::OFFERS)) {
        Disable(); // they are not his
        return AskForOwnOffers();
    }
    ShowOffers();
    // Cleared as it is read, so one press starts one collection and later refreshes do not.
    if (std::exchange(looksForSales, false))
        Collect();
}

void UIMarketRegistItemList::ShowOffers() {
    const std::vector<MARKET_ITEMINFO>& offers = Network().ListMarketItemInfo;
    SetTotalGoldCount();
    ShowCount(Offers());
    SET_ACTIVE_GAMEOBJECT(offers.empty(), Obj_EmptyRegistList);
    FillRows(Arr_MarketItem, Offers(), [&](UIMarketItem& row, int32_t i) {
        row.SetItem_Regist(offers[i], ItemTable().GetItemAtlas(offers[i].mItemFactor.mIndex), IsSold(offers[i]));
    });
    // Unlike OpenTab(), a refresh leaves the player where he had scrolled to.
    if (ScrollView_Regist)
        ScrollView_Regist->KeepPlace();
}

void UIMarketRegistItemList::SetTotalGoldCount() {
    int64_t gold = 0;
    // Unsold offers add nothing. Tax is taken off each offer by its item and price, not off the
    // sum.
    for (const MARKET_ITEMINFO& offer : Network().ListMarketItemInfo)
        if (IsSold(offer))
            gold += offer.mGoldMoney - MarketTax(offer.mItemFactor.mIndex, offer.mGoldMoney);
    ShowAmount(Lb_total_balance_accounts, gold);
}

void UIMarketRegistItemList::ShowCount(int32_t offers) {
    SET_LABEL_FIXCOLOR(Lb_RegistAmount, VDStringTable::Get(10894, offers, MAX_REGIST_AMOUNT));
}

// Collecting. While it goes on, the list stays as it is: each answer leads to the next one that was sold.

/// Somebody may have bought since the list came.
void UIMarketRegistItemList::OnClick_AllCalculate() {
    if (isCollecting)
        return Say(10897);
    // Collecting starts in Server_SearchResult(), once the new list is there.
    looksForSales = true;
    AskForOwnOffers();
}

void UIMarketRegistItemList::Collect() {
    const std::vector<int32_t> sold = Sold();
    if (!HasRoomForMoney())
        return Say(10898);
    if (sold.empty())
        return Say(10899);
    if (!Network().T_MARKET_COLLECT(sold[0], Money))
        return Say(10897);
    // Set only after the request has gone out, so a refused one leaves the button usable.
    isCollecting = true;
    calculateCount = 0;
}

void UIMarketRegistItemList::StopCollecting() {
    // Without an answer the chain cannot go on by itself; clearing both flags lets the player
    // press the button again.
    looksForSales = isCollecting = false;
    ShowOffers();
}

void UIMarketRegistItemList::Server_MarketCollectFail() {
    // The rest of the chain is given up, and a new list shows what is still there to collect.
    isCollecting = false;
    AskForOwnOffers();
}

void UIMarketRegistItemList::Server_Collect_Complete(int32_t inventoryIdx) {
    if (inventoryIdx == Money)
        return GoOnCollecting();
    Say(10895);
    BroadCastMessenger::Broadcast(BCMsgID::UI_MARKETINVEN_UPDATE);
    // The list still holds the offer just dealt with, so if it was the last one, the count goes to
    // zero without waiting for the search.
    if (Offers() == 1)
        ShowCount(0);
    AskForOwnOffers();
}

void UIMarketRegistItemList::GoOnCollecting() {
    const std::vector<int32_t> sold = Sold();
    // The list has not been changed since Collect(), so Sold() gives the same order and the count
    // points to the next offer. With numbers 7, 9 and 12, the first answer makes the count 1 and
    // asks for 9, the second makes it 2 and asks for 12, and the third makes it 3, which ends the
    // chain.
    if (++calculateCount < int32_t(sold.size())) {
        if (!Network().T_MARKET_COLLECT(sold[calculateCount], Money))
            Say(10897);
        return;
    }
    isCollecting = false;
    Say(10896);
    // The collected offers are still in the list, so they are subtracted: of five offers with
    // three sold, two remain. The count may be reset only after this.
    ShowCount(Offers() - calculateCount);
    calculateCount = 0;
    BroadCastMessenger::Broadcast(BCMsgID::UI_MARKETINVEN_UPDATE);
    AskForOwnOffers();
}

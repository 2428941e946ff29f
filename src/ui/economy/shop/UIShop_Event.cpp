/*
 * Runs the event page of the shop: it lists the products, keeps asking the server for fresh data
 * while shown, and opens the buy popup for a pressed card. The products belong to ownerPage, so
 * Init has to come before ActivateUI for anything to be listed. Presses and purchase results
 * arrive as broadcasts, and EventList and BuyPopup are brought up to date from them.
 */
#include "ui/economy/shop/UIShop_Event.h"

#include "core/BroadCastMessenger.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "engine/scene/Description.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "ui/economy/shop/UIShop.h"
#include "ui/economy/shop/UIShopGoldBuyPopup.h"
#include "ui/economy/shop/UIShopScrollView_New.h"

using namespace engine;

DESCRIBE(UIShop_Event, ShopPage, EventList, BuyPopup, EvnetGridObj, Onclick_GoldShop);

void UIShop_Event::Init(const Ref<UIShop>& owner) {
    ownerPage = owner;
    if (EventList)
        EventList->Initialize();
    if (BuyPopup)
        BuyPopup->Init();
}

void UIShop_Event::Shown() {
    // In seconds.
    constexpr float interval = 3;
    BroadCastMessenger::AddListener(BCMsgID::UI_GOLD_SHOP_CLICK_ITEM, this, &UIShop_Event::OnClick_ShopItem);
    BroadCastMessenger::AddListener(BCMsgID::SERVER_R_SHOP_ITEM_BUY_SUCCESS, this, &UIShop_Event::OnServer_Buy_Result);
    CallEvery(&UIShop_Event::RemandItemList, interval, interval);
}

// Ends both things that Shown began, the listeners and the repeated demand, so a hidden page sends
// no more requests.
void UIShop_Event::Hidden() {
    BroadCastMessenger::RemoveListeners(this);
    CancelCalls();
}

void UIShop_Event::ActivateUI() {
    // A popup left open would still offer the earlier product, and would also hold back
    // RemandItemList.
    if (BuyPopup)
        BuyPopup->Onclick_Close();
    Object().SetActive(true);
    if (EventList && ownerPage)
        EventList->Add_ListShopItemInfo_Event(ownerPage->ListEventShopItem());
}

/// Not while the player is about to buy something: his purchase would have to wait for the answer.
void UIShop_Event::RemandItemList() {
    if (!BuyPopup || !BuyPopup->Object().Active())
        Network().T_DEMAND_SHOP_GOLD_INFO();
}

void UIShop_Event::RefreshEventShopItem() {
    if (!EventList || !ownerPage)
        return;
    // The counts go into the list's data first; Reset then brings them to the cards.
    EventList->Reset_Event_RemainCount(ownerPage->ListEventShopItem());
    EventList->Reset();
}

// Buying

void UIShop_Event::OnClick_ShopItem(int32_t shopTableIndex, int32_t amount, bool isImpossibleBuy) {
    // The press carries only an index and an amount, so the product is looked up again in the
    // owner's current list. A card marked as impossible to buy yields no product, and the press is
    // dropped without a message.
    const SHOP_GOLD_FACTOR* product = isImpossibleBuy || !ownerPage
                                          ? nullptr
                                          : UIShop::FindProduct(ownerPage->ListEventShopItem(), shopTableIndex, amount);
    if (!product || !BuyPopup)
        return;
    // Judged by the owner's stock, not by what the card shows, which may be older.
    if (product->mRemainNum < 1)
        return Global().SHOW_MESSAGE_1(11133);
    BuyPopup->OpenBuyPopup(*product, int32_t(SHOP_CLASS_TYPE::EVENT_SHOP));
}

void UIShop_Event::OnServer_Buy_Result(int32_t result, int32_t itemIndex) {
    if (EventList)
        EventList->TakeResult(result, itemIndex);
    // The list handles the result first. Here only SoldOut closes the popup, as nothing is left to
    // buy; other results leave it as it is.
    if (BuyPopup && result == UIShopScrollView_New::SoldOut)
        BuyPopup->Onclick_Close();
}

void UIShop_Event::Onclick_GoldShop() {
    if (ownerPage)
        ownerPage->OnClickGoldShop();
}

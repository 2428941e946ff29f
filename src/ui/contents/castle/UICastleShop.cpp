/*
 * Joins the list of castle goods with the popup that sells them. Opening fills the list, and a
 * click on a row comes back as a broadcast message, heard only while the shop is shown.
 */
#include "ui/contents/castle/UICastleShop.h"

#include "core/BroadCastMessenger.h"
#include "engine/draw/Atlas.h"
#include "engine/scene/Description.h"
#include "ui/contents/castle/UICastleShopScrollView.h"
#include "ui/economy/shop/UIShopGoldBuyPopup.h"
#include "ui/economy/shop/UIShopSilverBuyPopup.h"

DESCRIBE(UICastleShop, Component, BuySilverPopup, BuyGoldPopup, ScrollView);

void UICastleShop::Shown() {
    BroadCastMessenger::AddListener(BCMsgID::UI_CASTLE_SHOP_CLICK_ITEM, this, &UICastleShop::OnClick_BuyItem);
}

void UICastleShop::Hidden() {
    BroadCastMessenger::RemoveListeners(this);
}

void UICastleShop::Initialize() {
    if (BuySilverPopup)
        BuySilverPopup->Init();
    if (BuyGoldPopup)
        BuyGoldPopup->Init();
}

void UICastleShop::Open() {
    Object().SetActive(true);
    UpdateUI();
}

void UICastleShop::UpdateUI() {
    if (ScrollView)
        ScrollView->SetShopItemInfo();
}

void UICastleShop::OnClick_BuyItem(int32_t index, CastleShopItemInfo itemInfo, bool isImpossibleBuy, Ref<Atlas> atlas) {
    // A row sends its sold-out mark as isImpossibleBuy, so a click on a product whose limit is
    // used up ends here.
    if (!isImpossibleBuy && BuyGoldPopup)
        BuyGoldPopup->ActivatePopup(index, itemInfo, atlas);
}

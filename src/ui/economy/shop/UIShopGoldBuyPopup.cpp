#include "ui/economy/shop/UIShopGoldBuyPopup.h"

#include "engine/base/Log.h"
#include "engine/scene/Description.h"

DESCRIBE(UIShopGoldBuyPopup, Component, Onclick_Close);

void UIShopGoldBuyPopup::OpenBuyPopup(const SHOP_GOLD_FACTOR&, int32_t) {
    NOT_BUILT();
}

void UIShopGoldBuyPopup::OpenBuyPopup(const ShopItem_Info&, int32_t) {
    NOT_BUILT();
}

void UIShopGoldBuyPopup::Onclick_Close() {
    Object().SetActive(false);
}

#pragma once

#include "engine/Engine.h"

struct SHOP_GOLD_FACTOR;
struct ShopItem_Info;

/// Asks whether the player wants to buy a product.
class UIShopGoldBuyPopup : public Component {
public:
    void Init() {}
    void OpenBuyPopup(const SHOP_GOLD_FACTOR& shopItem, int32_t type);
    void OpenBuyPopup(const ShopItem_Info& shopItem, int32_t type);
    void Onclick_Close();

    static void Describe(Description& d);
};

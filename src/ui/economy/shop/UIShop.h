#pragma once

#include "ui/economy/shop/UIShop_SellInfo.h"
#include "ui/framework/UIObj.h"

/// The shop.
class UIShop : public UIObj {
public:
    int32_t currShopActiveType = 0; // 0 sells for silver, 1 for gold
    Ref<UIShop_SellInfo> uiShopSellInfo;
};

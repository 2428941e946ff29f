#include "ui/economy/shop/UIShop_SellInfo.h"

#include "engine/base/Log.h"

void UIShop_SellInfo::SetPriceLabel(int32_t) {
    NOT_BUILT();
}

void UIShop_SellInfo::SetCurrSelectedItemAmounPrice(int32_t, int32_t, int32_t, int32_t) {
    NOT_BUILT();
}

void UIShop_SellInfo::Reset() {
    NOT_BUILT();
}

/*
 * Computes what a shop product costs after its own discount and that of the tribe's stones, and
 * writes prices as text. The product's discount is taken off first, and the stones' fraction then
 * applies to what remains. Real money passes through unchanged. The functions that write a price
 * expect one that is already reduced.
 */
#include "rules/ShopPrices.h"

#include "core/SHOP_ITEM_TYPE.h"
#include "core/VDStringTable.h"
#include "engine/base/Maths.h"
#include "engine/base/Text.h"
#include "records/SHOP_GOLD_FACTOR.h"
#include "rules/TribeZones.h"

#include <algorithm>

using namespace engine;

namespace {

constexpr int32_t RealMoney = 1; // a cost type

/// Whether the tribe's stones make this tab cheaper, with or without a discount of the product's own.
bool IsStoneTab(int32_t tab) {
    // 3 and 4, the types that IsEventProduct knows, are not among them.
    constexpr int32_t tabs[] = {1, 2, 5, 6, 7, 10};
    return std::ranges::count(tabs, tab) > 0;
}

int32_t Reduced(int32_t price, int32_t percent) {
    // Multiplied in 64 bits, since 100 times a price above 21474836 does not fit into 32. The
    // division drops the rest: 15 percent off 99 is 8415 / 100, so 84.
    return int32_t((100 - int64_t(percent)) * price / 100);
}

std::string Written(int32_t price) {
    return Format("{0:n0}", price);
}

} // namespace

int32_t UtilitySetting::GetDisCountGoldShopItemPrice(int32_t shoptype, int32_t price, int32_t costType,
                                                     int32_t discountRate) {
    if (costType == RealMoney || (discountRate < 1 && !IsStoneTab(shoptype)))
        return price;
    const int32_t reduced = Reduced(price, discountRate);
    // The fraction is added, so it has to be negative to make things cheaper: 1000 less 20 percent
    // is 800, and -0.05 of that leaves 760. However large the discount, the price stays at 1 or
    // more.
    return std::max(reduced + ToInt(GetStoneBuffDisCountPer() * float(reduced)), 1);
}

int32_t UtilitySetting::GetDisCountGoldShopItemPrice(const SHOP_GOLD_FACTOR& shopfactor) {
    return GetDisCountGoldShopItemPrice(shopfactor.mShopType, shopfactor.mGoldMoney, shopfactor.mPointType,
                                        shopfactor.mDiscountRate);
}

int32_t UtilitySetting::GetDisCountGuerillaItemPrice(int32_t price, int32_t costType, int32_t discountRate) {
    // The stones play no part in this price.
    return costType == RealMoney ? price : std::max(Reduced(price, discountRate), 1);
}

std::string UtilitySetting::GetDisCountGoldShopItemPriceName(int32_t shoptype, int32_t price, SHOP_ITEM_TYPE type) {
    return GetDisCountGoldShopItemPriceName(shoptype, price, type == SHOP_ITEM_TYPE::PAY_ITEM ? RealMoney : 0);
}

std::string UtilitySetting::GetDisCountGoldShopItemPriceName(int32_t shoptype, int32_t price, int32_t costType) {
    const float percent = costType != RealMoney && IsStoneTab(shoptype) ? 100 * GetStoneBuffDisCountPer() : 0;
    // The percentage is shown without its sign, and without one the bare number is enough.
    return percent == 0 ? Written(price) : VDStringTable::Get(10160, Written(price), std::abs(percent));
}

std::string UtilitySetting::GetDisCountGuerillaItemPriceName(int32_t price, int32_t, int32_t) {
    return Written(price);
}

int32_t UtilitySetting::GoldOfRow(int32_t row) {
    constexpr int32_t gold[] = {100, 400, 1300, 2200, 4500};
    return row >= 0 && row < int32_t(std::size(gold)) ? gold[row] : -1;
}

int32_t UtilitySetting::GetCostType() {
    // Gives the number of a text, not a cost type to compare with RealMoney.
    return 12093_text;
}

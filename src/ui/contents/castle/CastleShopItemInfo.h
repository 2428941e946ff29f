#pragma once

#include <cstdint>
#include <string>

/// One product of the castle's shop, as its table has it.
struct CastleShopItemInfo {
    int32_t mIndex = 0;
    std::string mName; // a text id in digits, as the last
    int32_t m2DDataNumber = 0;
    int32_t ShopType = 0;   // 3 to 8: clothes
    int32_t mPointType = 0; // 1: priced in gold, 2: in silver
    int32_t mNewSymbol = 0;
    int32_t mDiscountRate = 0;
    int32_t ItemIndex = 0;
    int32_t mBuyCount = 0; // pieces in one purchase
    int32_t mBuyCost = 0;
    int32_t mBuyDateType = 0;
    int32_t mBuyDateCount = 0; // how many may be bought in a period
    int32_t mBuyLimitTime = 0;
    std::string mRef;
};

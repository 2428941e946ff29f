#pragma once

#include "records/Wire.h"

/// One product of the gold shop.
struct SHOP_GOLD_FACTOR : WireRecord<SHOP_GOLD_FACTOR> {
    int32_t mShopIndex = 0;
    std::string mName;         // a text id in digits
    int32_t m2DDataNumber = 0; // its picture
    int32_t mShopType = 0;     // shop tab; 3 and 4 belong to the event shop
    int32_t mPointType = 0;    // 1: priced in real money, else in gold
    int32_t mDiscountRate = 0; // percent
    int32_t mItemIndex = 0;    // 0: no product in this place
    int32_t mItemDuplication = 0;
    int32_t mGoldMoney = 0; // before discounts
    int32_t mDateLimitType = 0;
    int32_t mDateLimitCount = 0; // how many may be bought in a period
    int32_t mRemainNum = 0;      // how many of them are left
    int32_t mNewSymbol = 0;      // 1: shown as new

    template <class Visit, class... Self> static void Wire(Visit& visit, Self&... self) {
        visit(self.mShopIndex...);
        visit(self.mName..., Text(101));
        visit(self.m2DDataNumber...);
        visit(self.mShopType...);
        visit(self.mPointType...);
        visit(self.mNewSymbol...);
        visit(self.mDiscountRate...);
        visit(self.mItemIndex...);
        visit(self.mItemDuplication...);
        visit(self.mGoldMoney...);
        visit(self.mDateLimitType...);
        visit(self.mDateLimitCount...);
        visit(self.mRemainNum...);
    }

    void Initialize() {
        WireRecord::Initialize();
        mShopIndex = 0;
    }
};

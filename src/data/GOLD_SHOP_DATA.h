#pragma once

#include "data/Table.h"

/// Something that the gold shop sells.
struct GOLD_SHOP_DATA {
    int32_t mShopItemIndex = 0;
    int32_t mShopType = 0;
    int32_t mBuyCount = 0;
    int32_t mBuyCost = 0;
    int32_t mNewSymbol = 0;
    int32_t mDiscountRate = 0;
    int32_t mBuyLimitTime = 0; // a day as yyyymmdd; below 1 for ever
    std::string mDescription;
    std::vector<int32_t> mServerInfo; // the servers that sell it

    void Read(TableReader& cell) {
        cell.Key(mShopItemIndex);
        cell.Skip(2);
        cell(mShopType);
        cell.Skip();
        cell(mNewSymbol, mDiscountRate);
        cell.Skip();
        cell(mBuyCount, mBuyCost);
        cell.Skip(2);
        cell(mBuyLimitTime, mDescription);
        cell.Strict(mServerInfo);
    }
};

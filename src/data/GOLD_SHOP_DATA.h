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

    // For those who sell it: players' clients are told these by the server.
    int32_t mName = 0; // a text id
    int32_t m2DDataNumber = 0, mPointType = 0, mItemIndex = 0, mBuyDateType = 0, mBuyDateCount = 0;

    void Read(TableReader& cell) {
        cell.Key(mShopItemIndex);
        cell.Lenient(mName, m2DDataNumber);
        cell(mShopType);
        cell.Lenient(mPointType);
        cell(mNewSymbol, mDiscountRate);
        cell.Lenient(mItemIndex);
        cell(mBuyCount, mBuyCost);
        cell.Lenient(mBuyDateType, mBuyDateCount);
        cell(mBuyLimitTime, mDescription);
        cell.Strict(mServerInfo);
    }
};

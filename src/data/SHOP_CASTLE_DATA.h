/*
 * Holds one row of the castle shop's table, which Read fills cell by cell, starting with the key.
 */
#pragma once

#include "data/Table.h"

/// Something that the castle shop sells.
struct SHOP_CASTLE_DATA {
    int32_t mIndex = 0;
    std::string mName;
    int32_t m2DDataNumber = 0;
    int32_t mShopType = 0;
    int32_t mPointType = 0;
    int32_t mNewSymbol = 0;
    int32_t mDiscountRate = 0;
    int32_t mItemIndex = 0;
    int32_t mBuyCount = 0;
    int32_t mBuyCost = 0;
    int32_t mBuyDateType = 0;
    int32_t mBuyDateCount = 0;
    int32_t mBuyLimitTime = 0;
    std::string mRef;

    void Read(TableReader& cell) {
        cell.Key(mIndex);
        // The arguments follow the order of the table's columns; swapping two would put values
        // into the wrong fields.
        cell(mName, m2DDataNumber, mShopType, mPointType, mNewSymbol, mDiscountRate, mItemIndex, mBuyCount, mBuyCost,
             mBuyDateType, mBuyDateCount, mBuyLimitTime, mRef);
    }
};

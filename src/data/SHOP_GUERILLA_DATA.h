#pragma once

#include "data/Table.h"

/// One product of the limited-time shop.
struct SHOP_GUERILLA_DATA {
    int32_t mIndex = 0;
    int32_t mName = 0;         // a text id
    int32_t m2DDataNumber = 0; // its picture
    int32_t mPointType = 0;    // 1: the store's money, 2: the game's gold
    int32_t mDiscountRate = 0; // percent
    int32_t mSort = 0;         // what mBuyCount counts: 2 minutes, 3 days, each in seconds
    int32_t mItemIndex = 0;
    int32_t mBuyCount = 0;
    int32_t mBuyCost = 0;
    int32_t mBuyLimitTime = 0;
    int32_t mDesc = 0; // a text id
    // "0" in a store that does not sell it
    std::string GoogleStore_ProductID, OneStrore_ProductID, AppStrore_ProductID, MyCard_ProductID;

    void Read(TableReader& cell) {
        cell.Key(mIndex);
        cell(mName, m2DDataNumber, mPointType, mDiscountRate, mSort, mItemIndex, mBuyCount, mBuyCost, mBuyLimitTime,
             mDesc, GoogleStore_ProductID, OneStrore_ProductID, AppStrore_ProductID, MyCard_ProductID);
    }

    /// Whether this device's store knows the product by that name.
    bool CheckisProductID(std::string_view productID) const;
};

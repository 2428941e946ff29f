#pragma once

#include "data/Table.h"

/// Something that the guild shop sells.
struct GUILD_SHOP_DATA {
    int32_t mShopIndex = 0;
    std::string mName;
    int32_t m2DDataNumber = 0;
    int32_t mShopType = 0;
    int32_t mItemIndex = 0;
    int32_t mBuyCount = 0;
    int32_t mBuyCostType = 0; // what it is paid with
    int32_t mBuyCost = 0;
    int32_t mBuyDateType = 0;  // how long a limit of purchases holds ...
    int32_t mBuyDateCount = 0; // ... and how many it allows
    std::string mDescription;

    void Read(TableReader& cell) {
        cell.Key(mShopIndex);
        cell(mName, m2DDataNumber, mShopType, mItemIndex, mBuyCount, mBuyCostType, mBuyCost, mBuyDateType,
             mBuyDateCount, mDescription);
    }
};

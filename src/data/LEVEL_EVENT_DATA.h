#pragma once

#include "data/Table.h"

/// Something to be had for the points of reached levels.
struct LEVEL_EVENT_DATA {
    int32_t mIndex = 0;
    int32_t mSort = 0; // its tab: 0 equipment, 1 recipes, 2 others
    int32_t mType = 0; // the tribe it is for; 0 for all
    int32_t mLevel = 0;
    int32_t mLock = 0;
    int32_t mItemIndex = 0;
    int32_t mItemImprove = 0;
    int32_t mBuyCount = 0;
    int32_t mBuyCost = 0;
    int32_t mBuyLimit = 0; // for each character

    void Read(TableReader& cell) {
        cell.Key(mIndex);
        cell(mSort, mType, mLevel, mItemIndex, mItemImprove, mBuyCount, mBuyCost, mBuyLimit);
    }
};

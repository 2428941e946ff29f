#pragma once

#include "data/Table.h"

/// Something that players can produce.
struct ITEM_PRODUCT_INFO {
    int32_t mIndex = 0;
    int32_t mCategory = 0;        // 0 is not listed
    int32_t mCategoryName = 0;    // a text id
    int32_t mTribe = 0;           // 0 for all
    int32_t mAddNaingInTribe = 0; // which tribe counts: 0 the shown one, 1 the first
    int32_t mMaxProductCount = 0;
    int32_t mUiType = 0;
    int32_t mBuyLimitTime = 0;
    std::vector<int32_t> servers; // where it can be made

    void Read(TableReader& cell) {
        cell.Key(mIndex);
        cell(mCategory, mCategoryName, mTribe, mAddNaingInTribe, mMaxProductCount, mUiType, mBuyLimitTime, servers);
        cell.Skip();
    }
};

/*
 * Holds one possible result of a product, with its rate and its range of amounts, taken from
 * consecutive columns.
 */
#pragma once

#include "data/Table.h"

/// One thing that producing may give.
struct ITEM_PRODUCT_INFO_RATE {
    int32_t mIndex = 0;
    int32_t mProduct_Index = 0;
    int32_t mProductRate = 0;
    int32_t mResult_Index = 0;
    int32_t mResult_Min_Count = 0;
    int32_t mResult_Max_Count = 0;
    int32_t mResult_Improve = 0;
    int32_t mResult_Melt = 0;
    int32_t mBroadcastingType = 0;

    void Read(TableReader& cell) {
        cell.Key(mIndex);
        cell(mProduct_Index, mProductRate, mResult_Index, mResult_Min_Count, mResult_Max_Count, mResult_Improve,
             mResult_Melt, mBroadcastingType);
        // The last column is passed over, so nothing of it reaches the struct.
        cell.Skip();
    }
};

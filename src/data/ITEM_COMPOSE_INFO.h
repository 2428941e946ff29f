/*
 * Holds one recipe that Read fills column by column, so the order of its calls must match the
 * table.
 */
#pragma once

#include "data/Table.h"

/// How two items become a third, or something lesser.
struct ITEM_COMPOSE_INFO {
    int32_t mRes_1 = 0, mRes_1Count = 0;
    int32_t mRes_2 = 0, mRes_2Count = 0;
    int32_t mRate = 0;
    int32_t mSuccessIndex = 0, mSuccess_Count = 0;
    int32_t mFailIndex = 0, mFail_Count = 0;
    int32_t mSilverCost = 0;
    int32_t mResultText = 0; // a text id
    int32_t mBroadcastingType = 0;

    void Read(TableReader& cell) {
        cell(mRes_1, mRes_1Count, mRes_2, mRes_2Count, mRate);
        cell(mSuccessIndex, mSuccess_Count, mFailIndex, mFail_Count);
        cell(mSilverCost, mResultText);
        // This column is not kept; without the skip, mBroadcastingType would take its value.
        cell.Skip();
        cell(mBroadcastingType);
    }
};

#pragma once

#include "data/Table.h"

/// More experience and items in one zone.
struct EVENT_RATE_ZONE_DATA {
    int32_t mRateExp = 0;
    int32_t mRateItem = 0;
    int32_t mLimitLevel = 0; // only below it

    void Read(TableReader& cell) {
        cell(mRateItem, mRateExp);
        cell.Skip();
        cell(mLimitLevel);
    }
};

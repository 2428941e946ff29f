/*
 * Reads one span of levels, with its lowest level as the key.
 */
#pragma once

#include "data/Table.h"

/// More experience and items for some levels.
struct EVENT_RATE_LEVEL_DATA {
    int32_t mMinLevel = 0;
    int32_t mMaxLevel = 0;
    int32_t mRateExp = 0;
    int32_t mRateItem = 0;

    bool operator==(const EVENT_RATE_LEVEL_DATA&) const = default;

    void Read(TableReader& cell) {
        cell.Key(mMinLevel);
        // The item rate stands before the experience rate, the reverse of the fields.
        cell(mMaxLevel, mRateItem, mRateExp);
        cell.Skip();
    }
};

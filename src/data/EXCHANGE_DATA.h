#pragma once

#include "data/EXCHANGE_MATERIAL_INFO.h"
#include "data/Table.h"

#include <set>

/// An offer to give some items for another.
struct EXCHANGE_DATA {
    int32_t mIndex = 0;
    int32_t mTribe = 0; // 0: for all
    int32_t mCategory = 0;
    int32_t mReadMaterialCount = 0;
    std::vector<EXCHANGE_MATERIAL_INFO> mMaterialInfo; // as many
    int32_t mResultItemIndex = 0;
    int32_t mResultAmount = 0;
    int32_t mResultImprove = 0;
    int32_t mExchangeIndex = 0;
    std::set<int32_t> mIncludeServerList; // the real numbers of the servers that have it

    bool Read(TableReader& cell);
};

#pragma once

#include "data/MARKET_CLASS_TYPE.h"
#include "data/TRIBE_TYPE.h"
#include "data/Table.h"

/// Something that players can search the market for.
struct MARKET_DATA {
    int32_t mIndex = -1;
    MARKET_CLASS_TYPE mItemCategory1 = MARKET_CLASS_TYPE::ETC;
    int32_t mItemCategory2 = 1; // within the class
    int32_t mItemCategory2NameIndex = 0;
    TRIBE_TYPE mTribe = TRIBE_TYPE::COMMON;
    int32_t mItemNameIndex = -1;
    int32_t mItemIconIndex = 0;     // the item that lends its icon
    int32_t mMarketSearchIndex = 1; // what the server is asked for

    bool Read(TableReader& cell) {
        bool used = false;
        cell.Key(mIndex);
        cell(mItemCategory1);
        cell.Skip();
        cell.Lenient(mItemCategory2, mItemCategory2NameIndex);
        cell.Skip();
        cell(used, mTribe);
        cell.Lenient(mItemNameIndex);
        cell.Skip();
        cell.Lenient(mItemIconIndex);
        cell.Skip();
        cell.Lenient(mMarketSearchIndex);
        return used;
    }
};

#pragma once

#include "data/Table.h"

/// Which items from one box are announced to all.
struct GACHA_T_NEWS_DATA {
    std::vector<int32_t> mBroadCastResultItem;

    void Read(TableReader& cell) { cell(mBroadCastResultItem); }
};

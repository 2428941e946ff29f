#pragma once

#include "data/Table.h"

/// The same item as each tribe has it.
struct ITEM_EXCHANGE_INFO {
    engine::Fixed<int32_t, 3> mItemIndex; // by shown tribe

    void Read(TableReader& cell) {
        for (int32_t& item : mItemIndex)
            cell(item);
    }
};

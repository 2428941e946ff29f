#pragma once

#include "data/Table.h"

/// To which items the improvement of another can move.
struct ITEM_IMPROVE_TRANS_DATA {
    int32_t mIndex = 0; // the item that gives it
    engine::Fixed<int32_t, 10> mTransitem;
    int32_t mSilverCost = 0;

    void Read(TableReader& cell) {
        cell.Key(mIndex);
        cell.Bracketed(mTransitem);
        cell.Lenient(mSilverCost);
        cell.Skip();
    }

    /// 0 matches a free place.
    bool Check_TransitemElement(int32_t itemIndex) const { return std::ranges::count(mTransitem, itemIndex) > 0; }
};

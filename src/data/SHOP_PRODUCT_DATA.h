/*
 * Fills one table row's fields cell by cell, the key first, then skips a cell that no field keeps.
 */
#pragma once

#include "data/Table.h"

/// A product of the platform's store.
struct SHOP_PRODUCT_DATA {
    int32_t mIndex = 0;
    std::string mProductID;
    int32_t mProductType = 0;
    int32_t mAmount = 0;

    void Read(TableReader& cell) {
        cell.Key(mIndex);
        cell(mProductID, mProductType, mAmount);
        cell.Skip();
    }
};

/*
 * Holds one row that ties a material and its needed amount to a product through mProduct_Index.
 */
#pragma once

#include "data/Table.h"

/// One material of a product.
struct ITEM_PRODUCT_INFO_RES {
    int32_t mIndex = 0;
    int32_t mProduct_Index = 0;
    int32_t mRes_Index = 0;
    int32_t mRes_Count = 0;
    int32_t mRes_Improve = 0;
    int32_t mRes_Melt = 0;

    void Read(TableReader& cell) {
        cell.Key(mIndex);
        cell(mProduct_Index, mRes_Index, mRes_Count, mRes_Improve, mRes_Melt);
        // The last column is not kept.
        cell.Skip();
    }
};

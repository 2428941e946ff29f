#pragma once

#include "data/Table.h"

/// One material of a recipe.
struct RECIPE_LIST_DATA {
    int32_t mIndex = 0;
    int32_t mReceiptIndex = 0; // the recipe
    int32_t mResourceItemIndex = 0;
    int32_t mResourceItemCount = 0;
    int32_t mImprove = 0; // that the material must have

    void Read(TableReader& cell) {
        cell.Key(mIndex);
        cell(mReceiptIndex, mResourceItemIndex, mResourceItemCount, mImprove);
    }
};

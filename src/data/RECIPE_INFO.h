#pragma once

#include "data/Table.h"

/// A recipe: what it takes, and what it makes.
struct RECIPE_INFO {
    int32_t mIndex = 0; // the recipe item
    std::string mRef;
    engine::Fixed<int32_t, 7> mRecipeRes; // 0 for an empty place
    engine::Fixed<int32_t, 7> mRecipeResCount;
    int32_t mRate = 0;
    int32_t mItemIndex = 0;

    void Read(TableReader& cell) {
        cell.Key(mIndex);
        cell(mRef);
        for (int i = 0; i < mRecipeRes.Length(); ++i) {
            cell(mRecipeRes[i]);
            cell(mRecipeResCount[i]);
        }
        cell(mRate, mItemIndex);
    }
};

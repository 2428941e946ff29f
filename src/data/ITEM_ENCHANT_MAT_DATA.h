#pragma once

#include "data/Table.h"

/// What may come of enchanting an item with one material.
struct ITEM_ENCHANT_MAT_DATA {
    int32_t materialIndex = 0;
    int32_t mRate = 0;
    int32_t mSuccessRate = 0;
    int32_t mSuccessItem1 = 0, mSuccessItem2 = 0;
    int32_t mFailRate = 0;
    int32_t mFailItem1 = 0, mFailItem2 = 0; // -1: the item is lost
    int32_t mBroadcastingType = 0;          // 1 and 2: all hear of that success item

    void Read(TableReader& cell) {
        cell.Skip();
        cell.Lenient(materialIndex);
        cell.Skip();
        cell.Lenient(mRate, mSuccessRate, mSuccessItem1, mSuccessItem2);
        cell.Lenient(mFailRate, mFailItem1, mFailItem2, mBroadcastingType);
    }
};

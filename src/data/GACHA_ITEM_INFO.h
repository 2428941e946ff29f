/*
 * Reads one reward in the order of its fields.
 */
#pragma once

#include "data/Table.h"

/// Something that a box may hold.
struct GACHA_ITEM_INFO {
    int32_t mIndex = 0;
    int32_t mItemCount = 0;
    // 0 fits all tribes; GACHA_INFO::RewardsFor drops rewards of a different tribe.
    int32_t mTribe = 0;
    int32_t mEquipImprove = 0;
    int32_t mAnimalImprove = 0;
    int32_t mAnimalExp = 0;
    int32_t mPetExp = 0;

    void Read(TableReader& cell) {
        cell(mIndex, mItemCount, mTribe, mEquipImprove, mAnimalImprove, mAnimalExp, mPetExp);
        cell.Skip();
    }
};

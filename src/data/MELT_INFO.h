/*
 * Holds what an item gains at one level of smelting, so item and level together tell what a row is
 * for.
 */
#pragma once

#include "data/Table.h"

/// What one level of smelting gives to an item.
struct MELT_INFO {
    int32_t mIndex = 0; // the item
    int32_t mMeltLevel = 0;
    int32_t mStamina = 0, mMana = 0;
    int32_t mAttackPower = 0, mDefensePower = 0;
    int32_t mAttackSuccess = 0, mAttackBlock = 0;
    int32_t mElementAttackPower = 0, mElementDefensePower = 0;

    void Read(TableReader& cell) {
        cell.Key(mIndex);
        cell.Lenient(mMeltLevel);
        // The order of the arguments is the order of the columns.
        cell.Lenient(mStamina, mMana, mAttackPower, mDefensePower, mAttackSuccess, mAttackBlock);
        cell.Lenient(mElementAttackPower, mElementDefensePower);
    }
};

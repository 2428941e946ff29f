/*
 * Holds one row of the improvement table; an item has a row for each of its levels, so rows share
 * mIndex and are told apart by mReinforceLevel.
 */
#pragma once

#include "data/Table.h"

/// What one level of improvement gives to an item, and costs.
struct REINFORCE_INFO {
    int32_t mIndex = 0; // the item
    int32_t mReinforceLevel = 0;
    int32_t mRate = 0;
    int32_t mStamina = 0, mMana = 0;
    int32_t mAttackPower = 0, mDefensePower = 0;
    int32_t mAttackSuccess = 0, mAttackBlock = 0;
    int32_t mElementAttackPower = 0, mElementDefensePower = 0;
    int32_t mCritical = 0;
    int32_t mStunIncrease = 0, mStunDecrease = 0;
    int32_t mCriticalDecrease = 0, mCriticalDamageIncrease = 0, mCriticalDamageDecrease = 0;
    int32_t mDamageIncrease = 0, mDamageDecrease = 0, mElementIncrease = 0;
    int32_t mMoveSpeed = 0; // hundredths
    int32_t mSilverCost = 0;

    // The order of these calls is the order of the columns, so a new field must be read at the
    // place of its column, or those after it take the wrong cells.
    void Read(TableReader& cell) {
        cell.Key(mIndex);
        cell.Lenient(mReinforceLevel, mRate);
        cell.Lenient(mStamina, mMana, mAttackPower, mDefensePower, mAttackSuccess, mAttackBlock);
        cell.Lenient(mElementAttackPower, mElementDefensePower, mCritical, mStunIncrease, mStunDecrease);
        cell.Lenient(mCriticalDecrease, mCriticalDamageIncrease, mCriticalDamageDecrease);
        cell.Lenient(mDamageIncrease, mDamageDecrease, mElementIncrease, mMoveSpeed, mSilverCost);
    }
};

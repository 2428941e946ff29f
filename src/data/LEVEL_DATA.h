/*
 * Holds the base values of one level, read from eleven columns in a row with none skipped.
 */
#pragma once

#include "data/Table.h"

/// What every character of a level has.
struct LEVEL_DATA {
    int32_t mIndex = 0;
    int32_t mLife = 0, mMana = 0;
    int32_t mAttackPower = 0, mDefensePower = 0;
    int32_t mAttackSuccess = 0, mAttackBlock = 0;
    int32_t mElementAttackPower = 0, mElementDefensePower = 0;
    int32_t mLevelUpExperience = 0; // to the next level
    int32_t mLevelUpSkillPoint = 0;

    void Read(TableReader& cell) {
        cell.Key(mIndex);
        // All are int32_t, so swapping two arguments would mix up stats without an error.
        cell(mLife, mMana, mAttackPower, mDefensePower, mAttackSuccess, mAttackBlock, mElementAttackPower,
             mElementDefensePower, mLevelUpExperience, mLevelUpSkillPoint);
    }
};

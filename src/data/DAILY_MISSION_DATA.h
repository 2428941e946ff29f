#pragma once

#include "data/Table.h"

/// A daily mission, or a step of a declared quest.
struct DAILY_MISSION_DATA {
    int32_t mIndex = 0;
    std::string mSubject; // a text id, in digits
    int32_t mTribe = 0;
    int32_t mMinLevel = 99999, mMaxLevel = 99999; // nobody reaches a missing mission
    int32_t mType = 0;
    engine::Fixed<int32_t, 3> mSolution;
    engine::Fixed<int32_t, 15> mReward; // five rewards of three values each
    int32_t mNextMission = 0;

    void Read(TableReader& cell) {
        cell.Key(mIndex);
        cell(mSubject, mTribe, mMinLevel, mMaxLevel, mType);
        cell.Bracketed(mSolution, mReward);
        cell(mNextMission);
    }
};

#pragma once

#include "data/Table.h"

/// One circle that closes in on a battle royal.
struct BARRIER_DATA {
    int32_t mIndex = 0;
    int32_t mGroupNumber = 0;
    int32_t mPhaseNumber = 0;
    float mWaitTimeSec = 0;
    float mDurationTimeSec = 0;
    engine::Vec3 mPos{0, 0, 0};
    float mRadius = 0;
    int32_t mTicDamage = 0; // to whoever stands outside

    void Read(TableReader& cell) {
        cell.Key(mIndex);
        cell(mGroupNumber, mPhaseNumber, mWaitTimeSec, mDurationTimeSec, mPos.x, mPos.y, mPos.z, mRadius, mTicDamage);
    }
};

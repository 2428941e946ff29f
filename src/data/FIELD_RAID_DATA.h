#pragma once

#include "data/Table.h"

/// The raid of a field, by the number of its zone.
struct FIELD_RAID_DATA {
    int32_t mIndex = 0;
    int32_t mDamagePoint = 0;
    float mDistanceRadius = 0;
    std::vector<int32_t> mMonsterIndexList;
    std::vector<int32_t> mRewardItemIndexList;
    std::vector<float> mSummonSpotPosList;
    engine::Fixed<engine::Vec3, 6> mSummonSpotPot; // where its bosses appear

    void Read(TableReader& cell) {
        cell.Key(mIndex);
        cell(mDamagePoint);
        int32_t radius = 0;
        cell(radius);
        mDistanceRadius = float(radius);
        cell.Skip(2);
        std::vector<float> places; // x, y and z of each
        cell.Lenient(places);
        for (int i = 0; i < int(places.size()) && i < mSummonSpotPot.Length() * 3; ++i)
            mSummonSpotPot[i / 3][i % 3] = places[i];
    }
};

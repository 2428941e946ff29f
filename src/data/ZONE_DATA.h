#pragma once

#include "data/E_TRIBE_TYPE.h"
#include "data/E_ZONT_TYPE.h"
#include "engine/base/Maths.h"

/// One map of the world: a town, a field, a dungeon, a battlefield.
struct ZONE_DATA {
    int32_t mIndex = 0;
    bool mActiveZone = true;
    E_ZONT_TYPE mZoneType = E_ZONT_TYPE::None;
    E_TRIBE_TYPE mTribeType = E_TRIBE_TYPE::End;
    int32_t mMinLevel = 0;
    int32_t mResourceIndex = 0;
    int32_t mBGMIndex = 0;
    engine::Vec3 mTerrainSize{0, 0, 0};
    engine::Vec2 mMapCorrectionPos{0, 0};
    bool mActiveMiniMap = true;
    bool mActiveBimu = true;
    bool mActivePvp = true;
    bool mActiveJamp = true;
    bool mActiveWarp = true;
    bool mActiveChannelChange = false;
    int32_t mLoaclizationIndex = 0;

    /// Starts over, but keeps whether channels can be changed.
    void Initialize() {
        const bool channels = mActiveChannelChange;
        *this = {};
        mActiveChannelChange = channels;
    }
};

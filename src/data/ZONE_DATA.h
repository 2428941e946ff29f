#pragma once

#include "data/E_TRIBE_TYPE.h"
#include "data/E_ZONT_TYPE.h"
#include "data/Table.h"
#include "engine/base/Ref.h"

namespace engine {
class Texture;
}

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
    int32_t mLoaclizationIndex = 0; // a text id

    /// Starts over, but keeps whether channels can be changed.
    void Initialize() {
        const bool channels = mActiveChannelChange;
        *this = {};
        mActiveChannelChange = channels;
    }

    void Read(TableReader& cell) {
        cell.Key(mIndex);
        cell(mActiveZone, mZoneType, mTribeType, mMinLevel, mResourceIndex, mBGMIndex, mTerrainSize, mMapCorrectionPos,
             mActiveMiniMap, mActiveBimu, mActivePvp, mActiveJamp, mActiveWarp, mActiveChannelChange,
             mLoaclizationIndex);
        cell.Skip();
    }

    bool IsHomeTownZone(int32_t tribe) const;
    /// Open to the current character's tribe.
    bool IsMyTribeZone() const;
    bool IsField() const;
    /// Whether a paid zone belongs to this one.
    bool IsLinkPremiumZone() const;
    /// That zone, 0 when there is none. Some depend on the tribe, the own one unless another is asked for.
    int32_t GetPremiumZoneNumber(int32_t foreceModifier) const;
    std::string GetMapName() const;
    engine::Ref<engine::Texture> GetMapTexture() const;
    int32_t GetMaxLevel() const;
    /// The page of the world map that shows the zone; -1 for none.
    int32_t GetMapPageIndex() const;
    /// The zone whose button on the world map stands for this one.
    int32_t GetWorldMapZoneIndex() const;
    bool IsKyungMap() const;
    /// Shared by several servers.
    bool IsServerIntegrationFieldMap() const;
    /// The levels it is for, as the world map says it.
    std::string MapLevelString() const;
};

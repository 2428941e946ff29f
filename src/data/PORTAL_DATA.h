#pragma once

#include "data/Table.h"

/// A way out of a zone.
struct PORTAL_DATA {
    /// As mMinimapIcon numbers them. Each has rules of its own.
    enum Kind : int32_t { NearWay = 1, FarWay = 2, RaidWay = 3, ForestWay = 4, NeverEntered = 8 };

    int32_t mIndex = 0;
    float mPos_X = 0, mPos_Y = 0, mPos_Z = 0;
    float mAngle = 0;
    int32_t mToZoneIndex = 0;
    int32_t mToZonePortalIndex = 0; // where it comes out
    int32_t mLimitLevel = 0;
    int32_t mMinimapIcon = 0; // its kind
    std::string mDesc;

    void Read(TableReader& cell) {
        cell.Key(mIndex);
        cell(mPos_X, mPos_Y, mPos_Z, mAngle, mToZoneIndex, mToZonePortalIndex, mLimitLevel, mMinimapIcon, mDesc);
    }
};

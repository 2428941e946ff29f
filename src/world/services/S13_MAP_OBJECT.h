#pragma once

#include "engine/Engine.h"

/// The zone's scenery: its light and sky, and its trees, which show only near the player.
class S13_MAP_OBJECT : public Component {
public:
    void Init(int32_t zone);
    void Logic(float deltaTime);
    void ResetTreeShadowCastState(bool on);
    /// Of the present zone.
    Vec3 GetTerrainSize() const;
};

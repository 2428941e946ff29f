#pragma once

#include "engine/Engine.h"

#include <vector>

namespace engine {
class Light;
class MeshRenderer;
} // namespace engine

/// The zone's scenery: its light and sky, and its trees, which show only near the player. The play scene adds this to
/// the zone's model.
class S13_MAP_OBJECT : public Component {
public:
    std::vector<Ref<engine::MeshRenderer>> trees;

    /// Dresses the zone.
    void Init(int32_t zone);
    /// Each frame: hides trees that are far from the own character.
    void Logic(float deltaTime);
    void ResetTreeShadowCastState(bool on);
    /// Of the present zone.
    Vec3 GetTerrainSize() const;

private:
    void ZoneSkyboxSetting(int32_t zone);
    void SetLightMaps(engine::Light& sun, int32_t resources) const;
    void SetLightMapPieces(const std::string& lines) const;
    std::vector<Ref<engine::MeshRenderer>> Renderers() const; // that show
};

#pragma once

#include "engine/Engine.h"

#include <vector>

namespace engine {
class MeshRenderer;
}

/// Light maps that a zone's model brings along. They join those that the scene has.
class BakedLightmapData : public Component {
public:
    /// One renderer, and its light.
    struct Piece {
        Ref<engine::MeshRenderer> renderer;
        int32_t lightMap = 0; // of the textures below
        engine::Vec4 onLightMap{1, 1, 0, 0};
        static void Describe(Description& d);
    };
    std::vector<Piece> renderers;
    std::vector<Ref<Texture>> lightMaps;

    static void Describe(Description& d);

private:
    void Started() override;
};

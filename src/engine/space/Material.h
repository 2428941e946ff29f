#pragma once

#include "engine/content/Asset.h"
#include "engine/draw/Renderer.h"

namespace engine {

/// A look that several renderers share, kept in a content file of its own:
///     { "texture": "sky", "color": [1, 0.8, 0.6, 1], "blend": "glowing", "lit": false, "bothSides": true, "order": 0 }
class Material : public Asset {
public:
    static constexpr std::string_view Endings = ".mat";
    static std::unique_ptr<Material> Read(const std::string& name, std::string_view json, AssetSource& home);

    Surface surface;
    int order = 0;
};

} // namespace engine

#pragma once

#include "engine/content/Asset.h"
#include "engine/draw/Renderer.h"

namespace engine {

/// A surface that several renderers share, kept in a content file of its own:
///     { "texture": "sky", "color": "#FFD0A0", "blend": "glowing", "lit": false, "bothSides": true }
class Material : public Asset {
public:
    static constexpr std::string_view Endings = ".mat";
    static std::unique_ptr<Material> Read(const std::string& name, std::string_view json, AssetSource& home);

    Surface surface;
};

} // namespace engine

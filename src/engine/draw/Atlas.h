#pragma once

#include "engine/base/Maths.h"
#include "engine/draw/Texture.h"

#include <map>

namespace engine {

/// One named picture of an atlas.
struct AtlasSprite {
    int x = 0, y = 0, width = 0, height = 0;      // pixels, from the top left
    int left = 0, right = 0, top = 0, bottom = 0; // borders that keep their size when it is stretched
};

/// Many small pictures on one texture, found by name. Stored as JSON beside its picture:
///     { "texture": "theme.png", "sprites": { "panel": [x, y, width, height, left, right, top, bottom], ... } }
class Atlas : public Asset {
public:
    static constexpr std::string_view Endings = ".atlas";
    static std::unique_ptr<Atlas> Read(const std::string& name, std::string_view json, AssetSource& home);

    const AtlasSprite* Find(std::string_view sprite) const; // null when there is none
    bool Has(std::string_view sprite) const { return Find(sprite) != nullptr; }
    const Ref<Texture>& Picture() const { return texture; }
    const std::map<std::string, AtlasSprite, std::less<>>& Sprites() const { return sprites; }

private:
    Ref<Texture> texture;
    std::map<std::string, AtlasSprite, std::less<>> sprites;
};

} // namespace engine

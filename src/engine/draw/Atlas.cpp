/*
 * Reads the texture and the sprite rectangles of an atlas from JSON, and finds sprites by exact
 * name afterwards. What the JSON library throws on the way leaves as Failure.
 */
#include "engine/draw/Atlas.h"

#include "engine/base/Failure.h"
#include "engine/base/Json.h"

#include <nlohmann/json.hpp>

namespace engine {

std::unique_ptr<Atlas> Atlas::Read(const std::string&, std::string_view json, AssetSource& home) {
    auto atlas = std::make_unique<Atlas>();
    try {
        Json content = ParseJson(json);
        atlas->texture = home.Load<Texture>(content.at("texture").get<std::string>());
        for (auto& [name, place] : content.at("sprites").items()) {
            auto numbers = place.get<std::vector<double>>();
            if (numbers.size() != 4 && numbers.size() != 8)
                throw Failure("sprite " + name + " needs 4 or 8 numbers");
            // Four numbers are filled up with zeros, so [0, 0, 16, 8] gives a sprite of 16 by 8
            // pixels without borders.
            numbers.resize(8);
            auto at = [&](int i) { return ToInt(numbers[i]); };
            atlas->sprites[name] = {at(0), at(1), at(2), at(3), at(4), at(5), at(6), at(7)};
        }
    } catch (const nlohmann::json::exception& broken) {
        throw Failure(broken.what());
    }
    return atlas;
}

const AtlasSprite* Atlas::Find(std::string_view sprite) const {
    auto found = sprites.find(sprite);
    return found == sprites.end() ? nullptr : &found->second;
}

} // namespace engine

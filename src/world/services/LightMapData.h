#pragma once

#include "engine/base/Maths.h"

#include <optional>
#include <string>
#include <string_view>

/// Where the light of one renderer lies, as a line of a zone's file says it. Lines belong to renderers by order alone.
struct LightMapData {
    std::string objName; // for which it was written
    int32_t mapIndex = -1;
    float uvX = 0, uvY = 0, uvW = 0, uvH = 0; // its piece of the map: scale, then where it starts

    LightMapData() = default;
    LightMapData(std::string objName, int32_t mapIndex, const engine::Vec4& uv)
        : objName(std::move(objName)), mapIndex(mapIndex), uvX(uv.x), uvY(uv.y), uvW(uv.z), uvH(uv.w) {}
    /// Empty for "null"; fails for what is no such record.
    static std::optional<LightMapData> Read(std::string_view json);
};

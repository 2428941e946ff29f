#pragma once

#include "engine/base/Maths.h"

#include <cstdint>

namespace engine {

/// A colour as corners hold it: red first in memory.
uint32_t VertexColor(const Color& color);

/// A corner of a flat picture; four make one: bottom left, top left, top right, bottom right.
struct QuadVertex {
    Vec3 position;
    Vec2 uv; // 0,0 is the picture's top left
    uint32_t color = 0xFFFFFFFF;
};

} // namespace engine

#pragma once

#include "engine/base/Maths.h"

namespace engine {

/// A line of sight: where it starts and where it goes.
struct Ray {
    Vec3 origin{0}, direction{0, 0, 1};
};

} // namespace engine

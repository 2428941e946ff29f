#pragma once

#include "engine/base/Maths.h"

namespace engine {

/// From now on leaves and the like, stiff parts that are Cutout, dissolve between these two places; equal ones end it.
void KeepSightFree(const Vec3& from, const Vec3& to);

} // namespace engine

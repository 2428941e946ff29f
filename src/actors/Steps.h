#pragma once

#include "engine/Engine.h"

#include <glm/trigonometric.hpp>

/// Walks a long frame in short steps, so that each of them meets the ground. A step says whether to go on.
template <class Step> void InSteps(float time, Step step, float longest = 0.0333f) {
    for (; time > longest; time -= longest)
        if (!step(longest))
            return;
    step(time);
}

/// The way along the ground in which an angle looks.
inline Vec3 Ahead(float degrees) {
    const float angle = degrees * 0.017453292f;
    return engine::Direction({glm::sin(angle), 0, glm::cos(angle)});
}

/// The angle in which one place sees another; `otherwise` when it lies right above or below.
inline float AngleToward(const Vec3& from, const Vec3& to, float otherwise) {
    const Vec3 way = to - from;
    if (way.x == 0 && way.z == 0)
        return otherwise;
    const float angle = std::atan2(way.x, way.z) * 57.29578f;
    return angle < 0 ? angle + 360 : angle;
}

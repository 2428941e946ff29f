#pragma once

#include "engine/Engine.h"

#include <glm/trigonometric.hpp>

/// Walks a long frame in short steps, so that each of them meets the ground. A step says whether to go on.
template <class Step> void InSteps(float time, Step step) {
    constexpr float Longest = 0.0333f;
    for (; time > Longest; time -= Longest)
        if (!step(Longest))
            return;
    step(time);
}

/// The way along the ground in which an angle looks.
inline Vec3 Ahead(float degrees) {
    const float angle = degrees * 0.017453292f;
    return engine::Direction({glm::sin(angle), 0, glm::cos(angle)});
}

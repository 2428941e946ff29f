#pragma once

#include "engine/base/Maths.h"

#include <glm/geometric.hpp>

namespace engine {

/// Where a moving ball touches a body.
struct Contact {
    float part = 1; // of the way
    Vec3 point{0}, normal{0};
};

/// Moves a ball toward a body without hollows, of which `nearest` gives the point next to any other.
/// True, with the contact filled, when they touch before the contact's part of the way.
template <class Nearest>
bool Approach(const Vec3& from, const Vec3& way, float radius, Contact& contact, const Nearest& nearest) {
    constexpr double touching = 1e-6, closeBefore = 1e-4;
    const glm::dvec3 start(from), step(way);
    double part = 0;
    // Along a line the distance to such a body is a convex function, so Newton's steps never pass the contact.
    for (int tries = 0; tries < 64; ++tries) {
        const glm::dvec3 at = start + step * part, on = nearest(at);
        glm::dvec3 gap = at - on;
        const double distance = glm::length(gap);
        if (distance - radius < touching) {
            if (tries == 0)
                return false;             // the start lies inside
            if (distance < closeBefore) { // a ray stands on the surface: which way that faces shows just before
                const glm::dvec3 before = at - step * (closeBefore / glm::length(step));
                gap = before - nearest(before);
            }
            contact = {float(part), Vec3(on), Vec3(glm::normalize(gap))};
            return true;
        }
        const double closing = -glm::dot(gap, step) / distance;
        if (!(closing > 0))
            return false;
        part += (distance - radius) / closing;
        if (!(part <= contact.part))
            return false;
    }
    return false;
}

} // namespace engine

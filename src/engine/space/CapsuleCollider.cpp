/*
 * Describes an upright capsule in world space, worked out from the object's matrix at each call.
 * Half and WorldRadius reduce it to a core segment and a radius; Meets gives Approach the
 * capsule's nearest point to any point, and WorldBounds builds the box from the same two.
 */
#include "engine/space/CapsuleCollider.h"

#include "engine/scene/Description.h"
#include "engine/space/Approach.h"

namespace engine {

DESCRIBE(CapsuleCollider, Collider, radius, height);
void CapsuleCollider::SetSize(float radius, float height) {
    if (this->radius == radius && this->height == height)
        return;
    this->radius = radius;
    this->height = height;
    Reshaped();
}

/// From the middle to the centre of the upper round end, in the world.
Vec3 CapsuleCollider::Half() const {
    // Radius 0.5 and height 2 give half the y axis; a height below twice the radius gives zero,
    // which leaves a ball.
    return Vec3(Object().World()[1]) * std::max(height / 2 - radius, 0.f);
}

float CapsuleCollider::WorldRadius() const {
    const Mat4& world = Object().World();
    // The cross-section stays round under uneven scale: the larger of the x and z scales counts.
    return radius * std::max(glm::length(Vec3(world[0])), glm::length(Vec3(world[2])));
}

bool CapsuleCollider::Meets(const Vec3& from, const Vec3& way, float radius, Contact& contact) const {
    const glm::dvec3 middle = Object().ToWorld(Center()), half = Half();
    const double own = WorldRadius(), square = glm::dot(half, half);
    return Approach(from, way, radius, contact, [&](const glm::dvec3& point) {
        // A ball has no core to divide by, so its nearest core point is the middle.
        double along = square > 0 ? std::clamp(glm::dot(point - middle, half) / square, -1., 1.) : 0;
        glm::dvec3 core = middle + half * along, away = point - core;
        double distance = glm::length(away);
        // A point inside is its own nearest point.
        return distance > own ? core + away * (own / distance) : point;
    });
}

Bounds CapsuleCollider::WorldBounds() const {
    Vec3 middle = Object().ToWorld(Center()), half = glm::abs(Half()) + WorldRadius();
    return {middle - half, middle + half};
}

} // namespace engine

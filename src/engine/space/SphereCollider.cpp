/*
 * Gives collider queries a ball's bounds and its contact with a moving ball, both worked out from
 * the object's present world matrix.
 */
#include "engine/space/SphereCollider.h"

#include "engine/scene/Description.h"
#include "engine/space/Approach.h"

namespace engine {

DESCRIBE(SphereCollider, Collider, radius);
void SphereCollider::SetRadius(float radius) {
    if (this->radius == radius)
        return;
    this->radius = radius;
    Reshaped();
}

bool SphereCollider::Meets(const Vec3& from, const Vec3& way, float radius, Contact& contact) const {
    const glm::dvec3 middle = Object().ToWorld(Center());
    // The largest scale keeps it a ball under uneven scaling: radius 0.5 scaled by (1, 2, 1)
    // becomes 1.
    const double own = this->radius * LargestScale(Object().World());
    return Approach(from, way, radius, contact, [&](const glm::dvec3& point) {
        // Answers with the nearest point of the solid ball. A point inside is its own answer,
        // which also keeps a distance of zero out of the division.
        glm::dvec3 away = point - middle;
        double distance = glm::length(away);
        return distance > own ? middle + away * (own / distance) : point;
    });
}

Bounds SphereCollider::WorldBounds() const {
    Vec3 middle = Object().ToWorld(Center()), half(radius * LargestScale(Object().World()));
    return {middle - half, middle + half};
}

} // namespace engine

/*
 * Places a box in the world from its object's matrix and its own size, for ball sweeps and for an
 * enclosing box along the axes. Both take the scale from the matrix columns and ignore the sign of
 * the size.
 */
#include "engine/space/BoxCollider.h"

#include "engine/scene/Description.h"
#include "engine/space/Approach.h"

namespace engine {

DESCRIBE(BoxCollider, Collider, size);
void BoxCollider::SetSize(const Vec3& size) {
    if (this->size == size)
        return;
    this->size = size;
    Reshaped();
}

bool BoxCollider::Meets(const Vec3& from, const Vec3& way, float radius, Contact& contact) const {
    const Mat4& world = Object().World();
    const glm::dvec3 middle = Object().ToWorld(Center());
    glm::dvec3 axes[3];
    double half[3];
    for (int i = 0; i < 3; ++i) {
        glm::dvec3 axis = Vec3(world[i]);
        double length = glm::length(axis);
        half[i] = length * std::abs(size[i]) / 2;
        // An axis scaled to nothing stays zero instead of dividing by zero; its half is 0 too.
        axes[i] = length > 0 ? axis / length : glm::dvec3(0);
    }
    return Approach(from, way, radius, contact, [&](const glm::dvec3& point) {
        glm::dvec3 away = point - middle, nearest = middle;
        // With perpendicular axes, clamping along each one gives the nearest point; a point inside
        // is its own nearest.
        for (int i = 0; i < 3; ++i)
            nearest += axes[i] * std::clamp(glm::dot(away, axes[i]), -half[i], half[i]);
        return nearest;
    });
}

Bounds BoxCollider::WorldBounds() const {
    const Mat4& world = Object().World();
    Vec3 middle = Object().ToWorld(Center()), half(0);
    // A unit cube turned 45 degrees about y reaches 0.35 + 0.35, about 0.71, along x.
    for (int i = 0; i < 3; ++i)
        half += glm::abs(Vec3(world[i])) * std::abs(size[i]) * 0.5f;
    return {middle - half, middle + half};
}

} // namespace engine

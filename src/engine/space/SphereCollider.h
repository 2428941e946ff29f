/*
 * Declares a ball-shaped collider whose radius is kept in the object's own units and scaled to the
 * world at each use.
 */
#pragma once

#include "engine/space/Collider.h"

namespace engine {

class SphereCollider : public Collider {
public:
    float Radius() const { return radius; }
    void SetRadius(float radius);

    Bounds WorldBounds() const override;

    static void Describe(Description& d);

private:
    bool Meets(const Vec3& from, const Vec3& way, float radius, Contact& contact) const override;

    float radius = 0.5f;
};

} // namespace engine

#pragma once

#include "engine/space/Collider.h"

namespace engine {

/// A cylinder along y with round ends: people and trees.
class CapsuleCollider : public Collider {
public:
    float Radius() const { return radius; }
    float Height() const { return height; } // ends included
    void SetSize(float radius, float height);

    Bounds WorldBounds() const override;

    static void Describe(Description& d);

private:
    bool Meets(const Vec3& from, const Vec3& way, float radius, Contact& contact) const override;
    Vec3 Half() const;
    float WorldRadius() const;

    float radius = 0.5f, height = 2;
};

} // namespace engine

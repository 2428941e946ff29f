#pragma once

#include "engine/space/Collider.h"

namespace engine {

/// A cylinder along y with round ends: people and trees.
class CapsuleCollider : public Collider {
public:
    float Radius() const { return radius; }
    float Height() const { return height; } // ends included
    void SetSize(float radius, float height);

    static void Describe(Description<CapsuleCollider>& d);

private:
    bool Meets(const Vec3& from, const Vec3& way, float radius, float& part, Vec3& normal) const override;
    Bounds Around() const override;

    float radius = 0.5f, height = 2;
};

} // namespace engine

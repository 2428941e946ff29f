#pragma once

#include "engine/space/Collider.h"

namespace engine {

class SphereCollider : public Collider {
public:
    float Radius() const { return radius; }
    void SetRadius(float radius);

    static void Describe(Description<SphereCollider>& d);

private:
    bool Meets(const Vec3& from, const Vec3& way, float radius, float& part, Vec3& normal) const override;
    Bounds Around() const override;

    float radius = 0.5f;
};

} // namespace engine

/*
 * Keeps a box's full edge lengths in its object's own space; SetSize is the way to change them,
 * since it also calls Reshaped.
 */
#pragma once

#include "engine/space/Collider.h"

namespace engine {

class BoxCollider : public Collider {
public:
    const Vec3& Size() const { return size; }
    void SetSize(const Vec3& size);

    Bounds WorldBounds() const override;

    static void Describe(Description& d);

private:
    bool Meets(const Vec3& from, const Vec3& way, float radius, Contact& contact) const override;

    Vec3 size{1};
};

} // namespace engine

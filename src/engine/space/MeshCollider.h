#pragma once

#include "engine/space/Collider.h"
#include "engine/space/Shape.h"

#include <memory>

namespace engine {

class Faces;

/// Every face of a shape, from both sides: grounds, walls, whole zones. Without a shape of its own it
/// takes the one that its object shows.
class MeshCollider : public Collider {
public:
    void SetShape(const Ref<engine::Shape>& shape);
    Bounds WorldBounds() const override;

    static void Describe(Description& d);

private:
    bool Meets(const Vec3& from, const Vec3& way, float radius, Contact& contact) const override;
    void Shown() override;

    Ref<engine::Shape> shape;
    std::shared_ptr<const Faces> faces;
};

} // namespace engine

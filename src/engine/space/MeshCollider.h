#pragma once

#include "engine/space/Collider.h"
#include "engine/space/Shape.h"

#include <memory>

namespace engine {

/// Every face of a shape, from both sides: grounds, walls, whole zones. Without a shape of its own it
/// takes the one that its object shows.
class MeshCollider : public Collider {
public:
    ~MeshCollider() override;
    void SetShape(const Ref<Shape>& shape);

    static void Describe(Description<MeshCollider>& d);

private:
    bool Meets(const Vec3& from, const Vec3& way, float radius, float& part, Vec3& normal) const override;
    Bounds Around() const override;
    void Shown() override;

    struct Faces;
    Ref<Shape> shape;
    std::shared_ptr<Faces> faces;
};

} // namespace engine

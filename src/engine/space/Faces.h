#pragma once

#include "engine/space/Approach.h"
#include "engine/space/BoxTree.h"

#include <array>
#include <vector>

namespace engine {

class Shape;

/// The faces of a shape, ordered so that a query looks at few of them.
class Faces {
public:
    explicit Faces(const Shape& shape);

    const Bounds& Around() const { return around; }
    /// As Collider::Meets, for the shape placed in the world by a matrix. Both sides count.
    bool Meets(const Mat4& world, const Vec3& from, const Vec3& way, float radius, Contact& contact) const;

private:
    std::vector<std::array<Vec3, 3>> faces;
    BoxTree tree;
    Bounds around;
};

} // namespace engine

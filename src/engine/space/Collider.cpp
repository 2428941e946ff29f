#include "engine/scene/Description.h"
#include "engine/space/ColliderTree.h"

namespace engine {

void Collider::Describe(Description<Collider>& d) {
    d.Field("center", &Collider::center);
    d.Field("trigger", &Collider::trigger);
}

void Collider::SetCenter(const Vec3& center) {
    if (this->center == center)
        return;
    this->center = center;
    Reshaped();
}

void Collider::Reshaped() {
    if (Running())
        ColliderTree::Present().Place(*this);
}

float Collider::LargestScale() const {
    const Mat4& world = Object().World();
    return std::max({glm::length(Vec3(world[0])), glm::length(Vec3(world[1])), glm::length(Vec3(world[2]))});
}

void Collider::Shown() {
    ColliderTree::Present().Place(*this);
}

void Collider::Hidden() {
    ColliderTree::Present().Remove(*this);
}

void Collider::Moved() {
    Reshaped();
}

} // namespace engine

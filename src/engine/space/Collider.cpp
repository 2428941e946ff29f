/*
 * Tells the tree about a collider's life: showing, moving or reshaping it asks for a new place,
 * and hiding it takes it out at once.
 */
#include "engine/scene/Description.h"
#include "engine/space/ColliderTree.h"

namespace engine {

DESCRIBE(Collider, Component, center, trigger);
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

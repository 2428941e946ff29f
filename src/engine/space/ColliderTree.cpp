/*
 * Keeps colliders in a box tree under small numbers. Place only queues a collider; Settle, which
 * runs before a query, gives it a number and puts its present bounds into the tree.
 */
#include "engine/space/ColliderTree.h"

namespace engine {

ColliderTree& ColliderTree::Present() {
    static ColliderTree& tree = *new ColliderTree; // outlives every collider
    return tree;
}

void ColliderTree::Remove(Collider& collider) {
    waiting.Remove(collider);
    // Below 0 it was queued at most, and the tree does not know it.
    if (collider.number < 0)
        return;
    tree.Remove(collider.number);
    freeNumbers.push_back(collider.number);
    collider.number = -1;
}

void ColliderTree::Settle() {
    if (waiting.Empty())
        return;
    for (Collider* collider : waiting.Members()) {
        // Freed numbers go first, so `colliders` grows only when none is left.
        if (collider->number < 0 && !freeNumbers.empty()) {
            collider->number = freeNumbers.back();
            freeNumbers.pop_back();
        } else if (collider->number < 0) {
            collider->number = int(colliders.size());
            colliders.push_back(nullptr);
        }
        colliders[collider->number] = collider;
        tree.Place(collider->number, collider->WorldBounds());
    }
    waiting.Clear();
    tree.Tidy();
}

float ColliderTree::Reach(const Vec3& from) {
    Settle();
    if (tree.Empty())
        return 0;
    const Bounds all = tree.Around();
    // Half the diagonal would already reach the farthest corner.
    return glm::length(all.Center() - from) + glm::length(all.Size()) + 1;
}

} // namespace engine

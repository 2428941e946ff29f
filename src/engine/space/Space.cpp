/*
 * Turns rays, lines and moving balls into one kind of query, whose way holds direction and length
 * in a single vector. The collider tree calls back with what it meets, and the number returned to
 * it says how much of the way still matters.
 */
#include "engine/space/Space.h"

#include "engine/space/ColliderTree.h"

namespace engine {
namespace {

ColliderTree::Query Ask(const Ray& ray, float radius, float length, uint32_t layers, Triggers triggers) {
    // Endless is infinite, and infinity times a zero component of the direction would give NaN, so
    // the length is cut to the tree's reach.
    length = std::min(length, ColliderTree::Present().Reach(ray.origin) + radius);
    return {ray.origin, Direction(ray.direction) * length, radius, layers, triggers == Triggers::Found};
}

Hit Report(const ColliderTree::Query& query, const Collider& collider, const Contact& contact) {
    // The part is a fraction of the way: 0.25 of a way 8 long is a distance of 2.
    return {contact.point, contact.normal, contact.part * glm::length(query.way), collider.Object()};
}

Hit First(const ColliderTree::Query& query) {
    const Collider* first = nullptr;
    Contact nearest;
    ColliderTree::Present().Along(query, [&](const Collider& collider, const Contact& contact) {
        // Each contact replaces the last without a comparison. This rests on the returned part,
        // which shortens the search to what is nearer.
        first = &collider;
        nearest = contact;
        return contact.part;
    });
    return first ? Report(query, *first, nearest) : Hit();
}

} // namespace

Hit CastRay(const Ray& ray, float length, uint32_t layers, Triggers triggers) {
    return First(Ask(ray, 0, length, layers, triggers));
}

int CastRay(const Ray& ray, std::span<Hit> hits, float length, uint32_t layers, Triggers triggers) {
    size_t count = 0;
    auto query = Ask(ray, 0, length, layers, triggers);
    ColliderTree::Present().Along(query, [&](const Collider& collider, const Contact& contact) {
        if (count < hits.size())
            hits[count++] = Report(query, collider, contact);
        // 1 keeps the whole way open, so farther colliders still count; -1 ends the search when
        // the buffer is full.
        return count < hits.size() ? 1.f : -1.f;
    });
    return int(count);
}

Hit CastLine(const Vec3& from, const Vec3& to, uint32_t layers, Triggers triggers) {
    return First({from, to - from, 0, layers, triggers == Triggers::Found});
}

Hit CastSphere(const Ray& ray, float radius, float length, uint32_t layers, Triggers triggers) {
    // A millimetre less, so that a ball which lies on the ground may roll.
    return First(Ask(ray, std::max(radius - 0.001f, 0.f), length, layers, triggers));
}

} // namespace engine

#pragma once

#include "engine/scene/SceneObject.h"
#include "engine/space/Approach.h"
#include "engine/space/Collider.h"
#include "engine/space/Roster.h"

namespace engine {

/// All running colliders by place. Those that moved are put right only when somebody asks.
class ColliderTree {
public:
    static ColliderTree& Present();

    void Place(Collider& collider) { waiting.Add(collider); }
    void Remove(Collider& collider);

    struct Query {
        Vec3 from, way;
        float radius;
        uint32_t layers;
        bool triggers;
    };
    /// The length that reaches past every collider from there.
    float Reach(const Vec3& from);
    /// Calls `met(collider, contact)` for what the query meets before the part of its way that `met`
    /// returned last; 1 at first.
    template <class Met> void Along(const Query& query, const Met& met);

private:
    void Settle();

    BoxTree tree;
    std::vector<Collider*> colliders; // by number
    std::vector<int> freeNumbers;
    Roster<Collider, &Collider::waiting> waiting;
};

template <class Met> void ColliderTree::Along(const Query& query, const Met& met) {
    Settle();
    float part = 1;
    tree.Along(query.from, query.way, Vec3(query.radius), part, [&](int number) {
        const Collider& collider = *colliders[number];
        if (!(query.layers >> (collider.Object().Layer() & 31) & 1) || (collider.trigger && !query.triggers))
            return;
        Contact contact{part};
        if (collider.Meets(query.from, query.way, query.radius, contact))
            part = met(collider, contact);
    });
}

} // namespace engine

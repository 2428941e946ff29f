#pragma once

#include "engine/base/Maths.h"
#include "engine/scene/Component.h"

class btDbvtNode;

namespace engine {

/// A box along the world's axes.
struct Bounds {
    Vec3 lowest{0}, highest{0};
    Vec3 Center() const { return (lowest + highest) * 0.5f; }
    Vec3 Size() const { return highest - lowest; }
};

/// A body that queries of the world can meet (Space.h). It counts while it is visible and switched on.
class Collider : public Component {
public:
    bool trigger = false; // met only by queries that ask for triggers

    const Vec3& Center() const { return center; }
    void SetCenter(const Vec3& center);
    Bounds WorldBounds() const;

    static void Describe(Description<Collider>& d);

protected:
    /// A ball of this radius that moves from `from` by `way`; a ray when it has none. Lowers `part`, the
    /// part of the way until they meet, when they meet before it, and then sets the normal.
    virtual bool Meets(const Vec3& from, const Vec3& way, float radius, float& part, Vec3& normal) const = 0;
    virtual Bounds Around() const = 0;
    void Reshaped(); // size or place differs

    void Shown() override;
    void Hidden() override;
    void Moved() override;

private:
    friend class ColliderTree;
    Vec3 center{0};
    btDbvtNode* leaf = nullptr;
    bool waiting = false; // to be put in its new place before the next query
};

} // namespace engine

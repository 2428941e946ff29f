#pragma once

#include "engine/scene/Component.h"
#include "engine/space/BoxTree.h"

namespace engine {

struct Contact;

/// A body that queries of the world can meet (Space.h). It counts while it is visible and switched on.
class Collider : public Component {
public:
    bool trigger = false; // met only by queries that ask for triggers

    const Vec3& Center() const { return center; }
    void SetCenter(const Vec3& center);
    virtual Bounds WorldBounds() const = 0;

    static void Describe(Description& d);

protected:
    /// Its size has changed.
    void Reshaped();

    void Shown() override;
    void Hidden() override;
    void Moved() override;

private:
    friend class ColliderTree;
    /// Whether a ball that goes this way from `from` meets it before the contact's part of the way;
    /// a ray is a ball without size.
    virtual bool Meets(const Vec3& from, const Vec3& way, float radius, Contact& contact) const = 0;

    Vec3 center{0};
    int number = -1;  // among the colliders of the tree
    int waiting = -1; // among those that the tree has to put in their place before the next query
};

} // namespace engine

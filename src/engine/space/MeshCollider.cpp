/*
 * Lets queries meet the faces of a shape. They come from SetShape or, if there is no shape on
 * showing, from the object's MeshRenderer; without faces nothing is met.
 */
#include "engine/space/MeshCollider.h"

#include "engine/scene/Description.h"
#include "engine/space/Faces.h"
#include "engine/space/MeshRenderer.h"

#include <glm/gtc/matrix_transform.hpp>

namespace engine {

DESCRIBE(MeshCollider, Collider, shape);
void MeshCollider::SetShape(const Ref<engine::Shape>& shape) {
    this->shape = shape;
    faces = shape ? shape->Faces() : nullptr;
    Reshaped();
}

void MeshCollider::Shown() {
    if (!shape)
        if (Ref<MeshRenderer> shown = Object().Get<MeshRenderer>())
            shape = shown->shape;
    if (shape)
        faces = shape->Faces();
    Collider::Shown();
}

bool MeshCollider::Meets(const Vec3& from, const Vec3& way, float radius, Contact& contact) const {
    return faces && faces->Meets(glm::translate(Object().World(), Center()), from, way, radius, contact);
}

Bounds MeshCollider::WorldBounds() const {
    const Mat4& world = Object().World();
    Bounds own = faces ? faces->Around() : Bounds();
    Vec3 middle = Object().ToWorld(own.Center() + Center()), half(0);
    // Each axis adds its extent without a sign, so the box holds the shape at any turn. A cube of
    // size 1 turned by 45 degrees about y gets 1.41 wide.
    for (int i = 0; i < 3; ++i)
        half += glm::abs(Vec3(world[i])) * own.Size()[i] * 0.5f;
    return {middle - half, middle + half};
}

} // namespace engine

/*
 * Works out where on the screen an object can be touched and whether something else would take
 * that touch. PlaceOnScreen picks a point in the world and projects it with the camera of the
 * object's layer; CoverOf then asks which touch area lies at such a place.
 */
#include "app/Reach.h"

#include "engine/base/Failure.h"
#include "engine/space/Camera.h"
#include "engine/space/Collider.h"
#include "engine/space/Visual.h"
#include "engine/ui/Input.h"
#include "engine/ui/TouchArea.h"
#include "engine/ui/Widget.h"

namespace app {

using namespace engine;

namespace {

/// The middle of what can be touched of an object, in the world.
Vec3 MiddleOf(const SceneObject& object) {
    if (const Ref<Collider> body = object.Get<Collider>())
        return body->WorldBounds().Center();
    if (const Ref<Visual> body = object.GetBelow<Visual>()) // low on it: at a flag's pole, not beside its cloth
        return (object.WorldPosition() + Vec3(body->Ball())) * 0.5f;
    const Ref<TouchArea> area = object.Get<TouchArea>();
    // An area without size gives no place, so the widget's bounds serve instead.
    if (area && area->Size() != Vec2(0))
        return object.ToWorld(Vec3(area->Center(), 0));
    const Ref<Widget> own = object.Get<Widget>();
    const Vec4 box = own ? own->Bounds() : WidgetBounds(object, object);
    return object.ToWorld({(box.x + box.z) / 2, (box.y + box.w) / 2, 0});
}

// Climbs through the parents; an object counts as within itself.
bool Within(SceneObject& object, const SceneObject& tree) {
    SceneObject* at = &object;
    while (at && at != &tree)
        at = at->Parent().Get();
    return at;
}

} // namespace

Vec2 PlaceOnScreen(const SceneObject& object) {
    const Ref<Camera> camera = Camera::ForLayer(object.Layer());
    if (!object.Visible() || !camera)
        throw Failure(object.Path() + " is hidden");
    const Vec3 place = camera->WorldToScreen(MiddleOf(object));
    const Vec2 size = ScreenSize();
    // Depth must be positive, as a point behind the camera can project into the picture too.
    if (!(place.z > 0 && place.x >= 0 && place.y >= 0 && place.x < size.x && place.y < size.y))
        throw Failure(object.Path() + " lies outside the picture");
    return Vec2(place);
}

Ref<SceneObject> CoverOf(SceneObject& object, const Vec2& place) {
    const Ref<TouchArea> area = TouchedAt(place);
    // An area above or below the object in its own branch is no cover.
    if (!area || Within(area->Object(), object) || Within(object, area->Object()))
        return nullptr;
    return area->Object();
}

} // namespace app

#pragma once

#include "engine/scene/SceneObject.h"

namespace app {

/// Where a finger presses an object: the middle of what can be touched of it, in pixels. Throws Failure when that is
/// hidden or lies outside the picture.
engine::Vec2 PlaceOnScreen(const engine::SceneObject& object);
/// What would take a touch there in the object's place; missing when nothing would.
engine::Ref<engine::SceneObject> CoverOf(engine::SceneObject& object, const engine::Vec2& place);

} // namespace app

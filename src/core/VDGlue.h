#pragma once

#include "engine/Engine.h"
#include "engine/scene/SceneObject.h"

/// Hangs one scene object under another, or at the scene's root when that one is missing.
namespace VDGlue {

inline void AttachChild(SceneObject& child, const Ref<SceneObject>& parent, const Vec3& position = {0, 0, 0},
                        const Quat& rotation = {1, 0, 0, 0}, const Vec3& scale = {1, 1, 1}) {
    child.SetParent(parent);
    child.SetScale(scale);
    child.SetRotation(rotation);
    child.SetPosition(position);
}

} // namespace VDGlue

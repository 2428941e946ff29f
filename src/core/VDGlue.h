#pragma once

#include "engine/scene/SceneObject.h"

/// Hangs one scene object under another, or at the scene's root when that one is missing.
namespace VDGlue {

inline void AttachChild(engine::SceneObject& child, const engine::Ref<engine::SceneObject>& parent,
                        const engine::Vec3& position = {0, 0, 0}, const engine::Quat& rotation = {1, 0, 0, 0},
                        const engine::Vec3& scale = {1, 1, 1}) {
    child.SetParent(parent);
    child.SetScale(scale);
    child.SetRotation(rotation);
    child.SetPosition(position);
}

} // namespace VDGlue

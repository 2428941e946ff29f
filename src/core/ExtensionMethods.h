#pragma once

#include "engine/scene/SceneObject.h"

/// What may be done to scene objects and routines that are perhaps missing.
namespace ExtensionMethods {

using engine::SafeDestroy;

inline void SafeStopCoroutine(engine::RunningRoutine& routine) {
    routine.Stop();
}

} // namespace ExtensionMethods

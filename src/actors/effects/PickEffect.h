#pragma once

#include "engine/Engine.h"

/// Marks the own character's target.
class PickEffect {
public:
    void Init();
    void AttachPickEffect(int32_t pickType, int32_t objIndex, int32_t uniqueNumber, const Ref<SceneObject>& target);
};

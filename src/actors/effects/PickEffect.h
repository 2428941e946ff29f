#pragma once

#include "engine/Engine.h"

#include <array>

/// Marks the own character's target on the ground: in one way what it can attack, in another what it cannot.
class PickEffect {
public:
    int32_t ObjectIndex = 0, UniqueNumber = 0; // of what was marked last
    std::array<Ref<SceneObject>, 2> EffPick;   // "GoodPick" and "BadPick"

    void Init();
    /// 1 marks a friend, 2 a foe; 0 takes the mark away. A mark moves on only after it has been taken away.
    void AttachPickEffect(int32_t pickType, int32_t objIndex, int32_t uniqueNumber, const Ref<SceneObject>& target);
};

#pragma once

#include "engine/Engine.h"

class EffectObject;
struct Body;

/// How effects of one kind look, where they are, and when they end.
struct EffectLook {
    int32_t first, last; // the kinds
    int32_t sort;        // of owners that can have it; 0 for all
    const char* name;    // of the object that shows it; null leaves the template's
    bool onEffectLayer;
    Ref<SceneObject> (*make)(const EffectObject& effect); // missing when there is nothing to show
    void (*place)(const EffectObject& effect, SceneObject& made, const Body& owner);
    /// Asked each frame while the owner is there: what the owner does now, and the effect's age in seconds.
    bool (*over)(const EffectObject& effect, int32_t ownersAction, float age);

    static const EffectLook* Of(int32_t kind);
};

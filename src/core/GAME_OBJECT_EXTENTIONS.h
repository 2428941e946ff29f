#pragma once

#include "engine/Engine.h"
#include "engine/scene/SceneObject.h"

/// What may be done to scene objects that are perhaps missing.
class GAME_OBJECT_EXTENTIONS {
public:
    /// Of the object and all below it.
    static void ChangeLayer(const Ref<SceneObject>& go, int32_t layer) {
        if (go)
            go->SetLayerOfAll(layer);
    }
    static void SetActive(const Ref<Component>& component, bool isActive) {
        if (component)
            component->Object().SetActive(isActive);
    }
    /// Whatever its parents are.
    static bool IsActiveSelf(const Ref<Component>& component) { return component && component->Object().Active(); }
};

#pragma once

#include "engine/Engine.h"

/// Explains an icon while it is held.
class UICombatEffect : public Component {
public:
    Ref<SceneObject> Obj_ToolTip;

    void OnPress_Effect();
    void OnRelease_Effect();

    static void Describe(Description& d);
};

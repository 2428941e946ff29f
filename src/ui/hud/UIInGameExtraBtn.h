#pragma once

#include "engine/Engine.h"

/// Two further buttons, for the template only.
class UIInGameExtraBtn : public Component {
public:
    Ref<SceneObject> AutoBtn, RestoreBtn;

    static void Describe(Description& d);
};

#pragma once

#include "engine/Engine.h"

/// The group of buttons at the bottom. On a battle field only running and jumping are left.
class UIInGameBottomUIControl : public Component {
public:
    Ref<Grid> uiGridSkills;
    Ref<SceneObject> autoBtn, restoreBtn, fastRunBtn, jumpBtn, vehicleBtn, warpBtn, quickBtn, quickBtn2;

    void SetActiveUI();

    static void Describe(Description& d);
};

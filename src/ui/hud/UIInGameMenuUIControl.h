#pragma once

#include "engine/Engine.h"

/// The group of menu buttons, which a battle field hides.
class UIInGameMenuUIControl : public Component {
public:
    Ref<SceneObject> menu, channel, emotion, guide, levelcombat, tempFixRotBtn, combat_effect, raid_enter, Siege_enter,
        stonewar;

    void SetActiveUI();
    void BTest(); // shows and hides the menu button on a battle field

    static void Describe(Description& d);
};

#pragma once

#include "engine/Engine.h"

/// What the play scene's screen tells of a raid and its boss.
class UIRaidBossStausBar : public Component {
public:
    void Initialize();
    Ref<SceneObject> raidDmgScoreObj; // the damage that the own character has done
};

#pragma once

#include "engine/Engine.h"

class EnemyActor;

/// What the play scene's screen tells of a raid and its boss.
class UIRaidBossStausBar : public Component {
public:
    void Initialize();
    /// Shows a boss, whom the own character has just hit so hard.
    void SetActiveBossHpBar(bool isActive, const Ref<EnemyActor>& enemyObj, int32_t hitDmg);
    Ref<SceneObject> raidDmgScoreObj; // the damage that the own character has done
};

#pragma once

#include "engine/Engine.h"

class EnemyActor;

/// What the play scene's screen tells of a raid and its boss.
class UIRaidBossStausBar : public Component {
public:
    void Initialize();
    /// Shows a boss, whom the own character has just hit so hard.
    void SetActiveBossHpBar(bool isActive, const Ref<EnemyActor>& enemyObj, int32_t hitDmg);
    /// The same with the life that it has now.
    void RefreshBossHpBar(bool isActive, const Ref<EnemyActor>& enemyObj, int32_t currentHpPoint, int32_t MaxHpPoint);
    bool IsActiveRaidBossHpBar() const;
    void setActivateBossHpObj(bool isActive);
    Ref<SceneObject> raidDmgScoreObj; // the damage that the own character has done
};

#pragma once

#include "engine/Engine.h"

#include <string>

class EnemyActor;

enum class BossType : int32_t { RAID_BOSS = 1, SOUL_ANIMAL_BOSS };

/// What the play scene's screen tells of a raid and its boss.
class UIRaidBossStausBar : public Component {
public:
    Ref<SceneObject> _raidDmgScoreObj; // the damage that the own character has done

    void Initialize();
    void Reset();

    // The boss. He is one of the monsters; a missing one only shows or hides him.

    /// Shows whom the own character has just hit so hard: his life follows later.
    void SetActiveBossHpBar(bool isActive, const Ref<EnemyActor>& enemyObj, int32_t hitDmg);
    void RefreshBossHpBar(bool isActive, const Ref<EnemyActor>& enemyObj, int32_t currentHpPoint, int32_t MaxHpPoint);
    bool IsActiveRaidBossHpBar() const;
    void setActivateBossHpObj(bool isActive);
    void OnClickReleaseAttackTarget();

    // The raid

    void SetActiveRaidRemainTimer(bool isActive, int32_t remainTime); // in seconds
    /// The time and the own damage.
    void SetActiveRaidObj(bool active);
    void SetRaidDmgScoreObj(bool isActive, int32_t Dmg);
    void Refresh_DmgLabel();
    /// What the own character has done to the boss of an area; -1 for none.
    void SetFieldRaidDmgScore(int32_t areaIndex, int32_t dmg, int32_t uniqueNum);

    static void Describe(Description& d);
};

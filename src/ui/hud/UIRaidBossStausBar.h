#pragma once

#include "engine/Engine.h"

#include <string>

class EnemyActor;

enum class BossType : int32_t { RAID_BOSS = 1, SOUL_ANIMAL_BOSS };

/// What the play scene's screen tells of a raid and its boss.
class UIRaidBossStausBar : public Component {
public:
    // Groups show by themselves; the labels are in them.
    Ref<SceneObject> _bossHpObj, _raidTimerObj, _raidDmgScoreObj, _guildRaidTimerObj, _fieldRaidDmgSocreObj;
    Ref<Label> _bossNameLabel, _timerLabel, _raidDmgScoreLabel, _guildBossTimerLabel, _guildBossLocationTimerLabel,
        _fieldRaidDmgScoreLabel;
    Ref<ProgressBar> _raidBossHpBar;
    Ref<SceneObject> PatternIconObj; // of the highest tribes' raid; the boss's special skill is its first child
    Array<Ref<Sprite>> PatternIcons{8};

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

private:
    void Shown() override;
    void Hidden() override;
    void Frame() override;

    void setBossNameLabel(int32_t lv, const std::string& name);
    void setActivateFieldRaidDmgScoreObj(const EnemyActor& selectEnemyActor, bool isActive);
    void setRaidTimerLabel(int32_t remainTime);
    void setRaidDmgLabel(int32_t dmg);
    void refresh_GuildRaidTimer(int32_t timer1, int32_t timer2);
    void setActiveGuildRaidTimerObj(bool isActive);
    void OnServerHighRaidMapGimmicks(Array<int32_t> gimmicks);
    void OnBossSpecialSkill(bool isActive);
    Routine ShowSpecialSkill(bool isActive);

    // The boss of the soul animals

    void UpdateBossType();
    void SoulAnimalBossProcess();
    void ShowSoulAnimalBoss(bool lives);
    void SoulAnimalBossDie();
    void PlayerDie();

    BossType currBossType = BossType::RAID_BOSS;
    Ref<SceneObject> BossRewardRangeEffectObj; // around the soul animals' boss
    int32_t attackFieldBossAreaIndex = -1, fieldBossDmgScore = 0, enemyUniqueNum = -1;
    bool disableRaidDmgScoreInit = false; // the score stays until the bar is hidden
    engine::RunningRoutine specialSkill;
};

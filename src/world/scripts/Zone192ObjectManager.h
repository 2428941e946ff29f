#pragma once

#include "world/scripts/EZone192Action.h"
#include "world/scripts/RaidObjectBase.h"

#include <string>

/// The boss in the wall of zone 192. He is summoned in four steps: each lights a stone, whose ray opens a hole, and
/// brings him further out.
class Zone192ObjectManager : public RaidObjectBase {
public:
    static constexpr int32_t Steps = 4;

    Array<Ref<SceneObject>> m_objBossStepStoneEffect{Steps}, m_objBossStepHoleEffect{Steps};
    Ref<SceneObject> m_objBossEyeEffect;
    Ref<ClipPlayer> m_aniWallBoss; // missing until he is there
    EZone192Action m_eCurrentState = EZone192Action::NONE;

    void Initialize() override {}
    void PlayerBehaviour(const Ref<PlayerActor>&) override {}
    /// Plays it from its beginning.
    void RunMapAction(EZone192Action _action);
    /// For who comes later: all looks as if it had been played.
    void SetInitState(EZone192Action _action);

    static void Describe(Description& d);

private:
    Ref<SceneObject> SpawnEffect(const std::string& _name, const Vec3& _position, const Vec3& _rotation);
    void LightStone(int32_t step);
    void OpenHole(int32_t step);
    void ShowEye();
    void BossEffectCheck(int32_t _nStep);
    void LoadWallBoss();
    void DestroyWallBoss();
    bool Move(int32_t clip, bool again);
    Routine PlayBossReset();
    Routine PlayBossSummonStep(int32_t step);
    Routine PlayBossAnimaion(int32_t _nAniIndex);

    engine::RunningRoutine m_routineWallBoss;
};

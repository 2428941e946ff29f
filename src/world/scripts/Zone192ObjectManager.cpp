/*
 * Plays the boss's way out of the wall, with its effects, and can also set up its outcome at once.
 * RunMapAction starts a timed routine for a reset or a step, while SetInitState puts the effects
 * and the boss there without waiting. Both derive the step from the action's distance to
 * BOSS_RESET and share the stone and hole arrays, which tell what is already there. Effects and
 * boss appear only in the zone WallBossHills; elsewhere the references stay empty and the waits
 * for effects shrink to zero.
 */
#include "world/scripts/Zone192ObjectManager.h"

#include "assets/AssetLoad.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "data/PlacesAndPeople.h"
#include "engine/base/Log.h"
#include "engine/scene/Description.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Stage.h"
#include "engine/space/ClipPlayer.h"
#include "engine/space/ParticleEffect.h"
#include "world/scripts/SetPieces.h"

using namespace engine;
using enum EZone192Action;

namespace {

constexpr const char *Stone = "MapCondition_fx_01", *Ray = "MapCondition_fx_02", *Hole = "MapCondition_fx_03",
                     *Eye = "MapCondition_fx_04", *Reset = "MapCondition_fx_05";

struct Place {
    Vec3 position, angles;
};
// Where one step puts its three effects. The hole has no angles because it is spawned unturned.
struct Step {
    Place stone, ray;
    Vec3 hole;
};
// Steps count from 1 and this array from 0, so step 2 is Places[1]. It needs as many entries as
// Steps.
constexpr Step Places[] = {
    {{{1002.65f, 53.97f, -35.29f}, {0, 0, 0}}, {{1002.65f, 53.97f, -35.29f}, {0, 0, 0}}, {1028.15f, 36.07f, -26.09f}},
    {{{1026.09f, 59.12f, -31.62f}, {8.5963f, 22.5999f, -13.39f}},
     {{1021, 63.2f, -37.6f}, {-2.6986f, -3.1281f, -20.604f}},
     {1036.1f, 42.7f, -26.09f}},
    {{{1068.3f, 58.5f, -32.2f}, {10.1223f, 9.7616f, -26.8827f}},
     {{1063.7f, 65.6f, -36.7f}, {-4.6241f, -10.3485f, -60.9269f}},
     {1060.8f, 42.7f, -26.09f}},
    {{{1091.4f, 53.8f, -35.2f}, {17.4987f, 31.9978f, -46.3606f}},
     {{1085.5f, 60.3f, -36.7f}, {-7.6598f, -8.2817f, -86.3465f}},
     {1068.6f, 36.07f, -26.09f}},
};
constexpr Vec3 EyePosition{1045.96f, 43.2f, -32.55f};

/// Of each step he has a clip that brings him there and one that keeps him there.
constexpr int32_t Comes(int32_t step) {
    // Step 3 gives 301 here and 302 from Stays. PlayBossAnimaion relies on the second being one
    // more than the first.
    return step * 100 + 1;
}
constexpr int32_t Stays(int32_t step) {
    return step * 100 + 2;
}

// Zero for a missing effect or one without particles, so whoever waits for it goes on without a
// pause.
float DurationOf(const Ref<SceneObject>& effect) {
    const Ref<ParticleEffect> particles = effect ? effect->GetBelow<ParticleEffect>() : nullptr;
    return particles ? particles->Duration() : 0;
}

void LogUnknown(const char* operation, EZone192Action action) {
    Log(operation + (action == NONE ? "NONE" : std::to_string(int32_t(action))));
}

} // namespace

DESCRIBE(Zone192ObjectManager, RaidObjectBase);

void Zone192ObjectManager::RunMapAction(EZone192Action _action) {
    // A routine still waiting would otherwise go on to place its effects or boss amid the new
    // action.
    m_routineWallBoss.Stop();
    if (_action == BOSS_RESET)
        m_routineWallBoss = Run(PlayBossReset());
    else if (_action >= BOSS_SUMMON_STEP_01 && _action <= BOSS_SUMMON_STEP_04)
        m_routineWallBoss = Run(PlayBossSummonStep(int32_t(_action) - int32_t(BOSS_RESET)));
    else if (_action == BOSS_SUMMON_START)
        ShowEye();
    else if (_action != BOSS_SUMMON)
        LogUnknown("RunMapAction.No EZone192Action State:", _action);
}

void Zone192ObjectManager::SetInitState(EZone192Action _action) {
    m_eCurrentState = _action;
    const int32_t step = int32_t(_action) - int32_t(BOSS_RESET); // none for the reset
    if (_action < BOSS_RESET || _action > BOSS_SUMMON)
        return LogUnknown("SetState.No EZone192Action State:", _action);
    // Actions beyond the fourth step, up to BOSS_SUMMON, are known but leave nothing to set up.
    if (step > Steps)
        return;
    // For the second step this puts down stones and holes 1 and 2; then the boss is loaded and
    // loops clip 202. For the reset the step is 0: no effects, and a boss without a clip started.
    BossEffectCheck(step);
    if (step == Steps) // he has left the wall
        return;
    LoadWallBoss();
    if (step > 0)
        Move(Stays(step), true);
}

// What lies on the wall

Ref<SceneObject> Zone192ObjectManager::SpawnEffect(const std::string& _name, const Vec3& _position,
                                                   const Vec3& _rotation) {
    const Ref<SceneObject> effect =
        Global().mZONE_NUMBER == SpecialZone::WallBossHills ? AssetLoad::CreateCommonNameEffect(_name) : nullptr;
    if (!effect)
        return {};
    effect->SetWorldPosition(_position);
    effect->SetAngles(_rotation);
    effect->SetParent(Object(), true);
    return effect;
}

void Zone192ObjectManager::LightStone(int32_t step) {
    const Place& place = Places[step - 1].stone;
    m_objBossStepStoneEffect[step - 1] = SpawnEffect(Stone, place.position, place.angles);
}

void Zone192ObjectManager::OpenHole(int32_t step) {
    m_objBossStepHoleEffect[step - 1] = SpawnEffect(Hole, Places[step - 1].hole, Vec3(0));
}

void Zone192ObjectManager::ShowEye() {
    m_objBossEyeEffect = SpawnEffect(Eye, EyePosition, Vec3(0));
}

/// Adds what earlier steps have left there.
void Zone192ObjectManager::BossEffectCheck(int32_t _nStep) {
    // Fills only empty places, so what is already there is not spawned twice. A step of 0 does
    // nothing.
    for (int32_t step = 1; step <= _nStep; ++step) {
        if (!m_objBossStepStoneEffect[step - 1])
            LightStone(step);
        if (!m_objBossStepHoleEffect[step - 1])
            OpenHole(step);
    }
}

// The boss

void Zone192ObjectManager::LoadWallBoss() {
    if (Global().mZONE_NUMBER != SpecialZone::WallBossHills)
        return;
    // The old boss goes first, so that there are never two, and a fresh one starts without the
    // pose of the last step.
    DestroyWallBoss();
    m_aniWallBoss = SetPieces::Put(Object(), MonsterKind::WallBoss, 0, Vec3(0), Vec3(0));
    // Teaches him eight clips, 101 and 102 up to 401 and 402. A clip that fails is only logged;
    // Move later finds no state for it and returns false.
    for (int32_t step = 1; m_aniWallBoss && step <= Steps; ++step)
        for (const int32_t clip : {Comes(step), Stays(step)})
            if (!SetPieces::Learn(*m_aniWallBoss, MonsterKind::WallBoss, clip))
                Log(Format("M_1100_000_OBJECT.PLAY_MOTION> Failed to MonsterAnimationLoad:{0}:!!", clip));
}

void Zone192ObjectManager::DestroyWallBoss() {
    if (m_aniWallBoss)
        Destroy(m_aniWallBoss->Object());
    m_aniWallBoss = nullptr;
}

/// False when he has no such clip.
bool Zone192ObjectManager::Move(int32_t clip, bool again) {
    const std::string name = SetPieces::ClipName(clip);
    // Also covers a boss who is not there, so the routines may call this without asking first.
    const Ref<ClipState> motion = m_aniWallBoss ? m_aniWallBoss->State(name) : nullptr;
    if (!motion)
        return false;
    // Rewinds, because a state that has played before would otherwise go on from where it stopped.
    motion->time = 0;
    motion->wrap = again ? Clip::Loop : Clip::Once;
    return m_aniWallBoss->CrossFade(name);
}

// In time

Routine Zone192ObjectManager::PlayBossReset() {
    constexpr float covered = 1; // by then nobody sees him change
    const Ref<SceneObject> effect = SpawnEffect(Reset, EyePosition, Vec3(0));
    SafeDestroy(effect, DurationOf(effect)); // whatever comes between
    co_await Seconds(covered);
    LoadWallBoss();
}

// In order: what earlier steps should have left, the stone, a second's pause, the ray, the hole,
// and then the boss's move. Each wait lasts as long as the effect before it. Step 2 ends with clip
// 201, followed by 202.
Routine Zone192ObjectManager::PlayBossSummonStep(int32_t step) {
    BossEffectCheck(step - 1);
    LightStone(step);
    co_await Seconds(1);
    const Place& place = Places[step - 1].ray;
    const Ref<SceneObject> ray = SpawnEffect(Ray, place.position, place.angles);
    SafeDestroy(ray, DurationOf(ray)); // whatever comes between
    co_await Seconds(DurationOf(ray));
    OpenHole(step);
    co_await Seconds(DurationOf(m_objBossStepHoleEffect[step - 1]));
    Run(PlayBossAnimaion(Comes(step)));
}

Routine Zone192ObjectManager::PlayBossAnimaion(int32_t _nAniIndex) {
    // Without the first clip there is nothing to wait for, and he goes straight into the one that
    // keeps him there.
    if (Move(_nAniIndex, false))
        co_await Seconds(m_aniWallBoss->Length(SetPieces::ClipName(_nAniIndex)));
    // One further is the clip of Stays: after 201 comes 202, looping until another takes over.
    Move(_nAniIndex + 1, true);
}

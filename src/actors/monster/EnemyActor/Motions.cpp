/*
 * Turns the action that the server tells for a monster into animation, sound and effects, and runs
 * the steps of that action as time passes. R_G_ACTION_INFO_OK stores the action and calls
 * PLAY_MOTION; CHANGE_ACTION does the same for a bare action number. PLAY_MOTION resets the motion
 * clock, which Logic then advances and hands to the step found for the present action. Clips are
 * loaded on first use and stay in the player under the name from MotionToString. Effects and shots
 * go through InGameManager and are dropped while there is none.
 */
#include "actors/Steps.h"
#include "actors/effects/Body.h"
#include "actors/effects/EffectKind.h"
#include "actors/monster/EnemyActor.h"
#include "assets/AssetLoad.h"
#include "core/MONSTER_EXTENSIONS.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "core/SoundNumber.h"
#include "data/BOSS_SKILL_INFO.h"
#include "data/PlacesAndPeople.h"
#include "data/S03_DATA_OBJECT.h"
#include "engine/base/Log.h"
#include "engine/base/Text.h"
#include "engine/space/ClipPlayer.h"
#include "records/CopyOf.h"
#include "records/G_OBJECT_FOR_MONSTER.h"
#include "records/MonsterAction.h"
#include "world/InGameManager.h"

using namespace engine;

namespace {

// Both an action number, which PlayMotionEffect compares, and the key under which ShootLine looks
// up its reach.
constexpr int32_t FireLine = 827;

/// Their motions shine by themselves.
bool HasNoMotionEffect(int32_t model) {
    static constexpr int32_t models[] = {1, 8, 16, 25, 34, 152, 153, 154, 157, 158};
    return std::ranges::find(models, model) != std::end(models);
}

} // namespace

// What the server says

void EnemyActor::R_G_ACTION_INFO_OK(const G_ACTION_INFO& action) {
    // A copy, because Banish may rewrite the action before it is stored.
    G_ACTION_INFO told = action;
    const Vec3 place = GetCoord1();
    const auto tellSummoner = [&](int32_t sound) {
        if (MONSTER_EXTENSIONS::Check_RunAWayMonster(Kind()) && IsOwnSummon())
            Global().PLAY_3D_EFFECT_SOUND(place.x, place.y, place.z, sound);
    };
    // Banish replaces the index, so a banished monster passes by the Die branch below. Without a
    // summoner's name the action stays as it was told.
    if (MONSTER_EXTENSIONS::Check_MonsterBanishing(told)) {
        tellSummoner(151_sound);
        if (!MonsterInfo.mItemSummonAvatarName.empty())
            Banish(told);
    }
    if (told.mIndex == MonsterAction::Die) {
        if (Check_Wall())
            HideIdleEffect();
        tellSummoner(152_sound);
        CountRaidBuff(Kind(), false);
        ShowRaidArea(Kind(), told.Place(), false);
    }
    // Must come before PLAY_MOTION, which takes the action to play from Action() and not from a
    // parameter.
    Action().Assign(told);
    PLAY_MOTION(false, true, true);
}

/// A summoned monster that is sent away does not die.
void EnemyActor::Banish(G_ACTION_INFO& action) {
    if (!MONSTER_EXTENSIONS::Check_MonsterBanishing(action))
        return;
    action.mIndex = MonsterAction::Banished;
    action.mSkillIndex = 0;
}

void EnemyActor::Logic(float tTime) {
    const int32_t action = Action().mIndex;
    // Stands above the early return, so the name is kept up to date even while there is no model
    // to animate.
    ShowMonsterName(!MonsterInfo.mItemSummonAvatarName.empty() && action != MonsterAction::Appear &&
                    action != MonsterAction::Die && action != MonsterAction::Banished);
    mTimeForMotion += tTime;
    if (!mObject || !mAnim)
        return;
    // An action without a step of its own only moves the clock.
    if (const Step* step = StepOf(action))
        (this->*step->run)(step->hits, tTime);
}

// Motions

std::string EnemyActor::MotionToString(int32_t MotionIndex) {
    // Pads to three digits: 7 gives "A_007" and 827 gives "A_827". Clips are stored and found by
    // this name, so loading and playing must both use it.
    return Format("A_{0:D3}", MotionIndex);
}

void EnemyActor::CHANGE_ACTION(int32_t tActionIndex, bool tCheckCrossFadeAnimation, bool tCheckMotionEffect,
                               bool tCheckMotionSound) {
    // Only the index changes; the skill, the place and the front of the earlier action remain in
    // force.
    Action().mIndex = tActionIndex;
    PLAY_MOTION(tCheckCrossFadeAnimation, tCheckMotionEffect, tCheckMotionSound);
}

void EnemyActor::PLAY_MOTION(bool tCheckCrossFadeAnimation, bool tCheckMotionEffect, bool tCheckMotionSound) {
    // Comes before the check for mAnim, so a monster without an animation player still gets its
    // effects.
    if (tCheckMotionEffect)
        PlayMotionEffect();
    mHIT_STATE = false;
    // The total stays 0 if PlayClip fails below, so code that reads it must expect 0.
    mTimeForMotion = mTotalMotionTimeLength = 0;
    if (!mAnim)
        return;
    const int32_t action = Action().mIndex, model = InOtherBody() ? OtherBody : ModelNumber();
    if (tCheckMotionSound && NearOwnPlayer(GetCoord1()))
        PlayMotionSound(model, action);
    if (InOtherBody())
        return PlaySubAnimation(true, model, action);
    // For this one skill the last ruler plays the clip numbered by the skill instead of the
    // action. The sound above still goes by the action.
    const bool special = Kind() == MonsterKind::LastRuler && Action().mSkillIndex == SpecialSkill;
    if (PlayClip(*mAnim, model, special ? SpecialSkill : action, tCheckCrossFadeAnimation))
        mTotalMotionTimeLength = mAnim->Length();
}

/// Plays it from its start; one that goes round and round goes on.
bool EnemyActor::PlayClip(ClipPlayer& player, int32_t model, int32_t motion, bool crossFade) {
    if (!LoadAnimation(player, model, motion))
        return false;
    const std::string name = MotionToString(motion);
    // Made current first, so that State below speaks of this clip and not of the one played
    // before.
    player.SetCurrent(name);
    // Clips are reused, so one that played earlier may still hold its old time. A loop keeps it,
    // so that being told the same motion again causes no jump.
    if (player.State()->wrap != Clip::Loop)
        player.State()->time = 0;
    return crossFade ? player.CrossFade(name) : player.Play(name);
}

// The name holds the motion but not the model, so a clip already there is reused whatever model is
// passed. One player therefore has to stay with one model.
bool EnemyActor::LoadAnimation(ClipPlayer& player, int32_t model, int32_t nAniIndex) {
    const std::string name = MotionToString(nAniIndex);
    if (player.Has(name))
        return true;
    const Ref<Clip> clip = AssetLoad::MonsterAnimationLoad(model, nAniIndex);
    if (!clip)
        Log(Format("EnemyActor.PLAY_MOTION> Failed to MonsterAnimationLoad({0})!!", name));
    player.Add(clip, name);
    return bool(clip);
}

/// Long ones would hold up the fight.
void EnemyActor::PreLoadAnimation() {
    // The first ruler loads 825 to 827 and the second 848 to 850. For other kinds first is 0 and
    // the loop does not run.
    const int32_t first = Kind() == MonsterKind::FirstRuler ? 825 : Kind() == MonsterKind::SecondRuler ? 848 : 0;
    for (int32_t motion = first; mAnim && first > 0 && motion < first + 3; ++motion)
        LoadAnimation(*mAnim, ModelNumber(), motion);
}

void EnemyActor::PlayMotionSound(int32_t model, int32_t motion) const {
    const Vec3 place = GetCoord1();
    Global().PLAY_3D_MONSTER_MOTION_SOUND(place.x, place.y, place.z, model, motion);
}

void EnemyActor::PlayMotionEffect() {
    const int32_t action = Action().mIndex;
    switch (Kind()) {
    case MonsterKind::StrongYoungerBrother:
    case MonsterKind::BetweenBrothers:
    case MonsterKind::StrongElderBrother:
        return CreateEffect(EffectKind::MonsterMotion, 0, 2);
    case MonsterKind::FirstRuler:
    case MonsterKind::SecondRuler:
    case MonsterKind::LastRuler:
        // The fire line gets priority 2 and also sends out its shots; the rulers' other actions
        // get priority 0.
        CreateEffect(EffectKind::MonsterMotion, 0, action == FireLine ? 2 : 0);
        if (action == FireLine)
            ShootLine();
        return;
    // A dying fire zone shows nothing. Otherwise it shares the case below, where duplicates are
    // not allowed.
    case MonsterKind::FireZone:
        if (action == MonsterAction::Die)
            return;
        [[fallthrough]];
    case MonsterKind::Stone:
    case MonsterKind::Flower:
        return CreateEffect(EffectKind::MonsterMotion, 0, 2, false);
    default:
        // Only these ordinary monsters depend on the distance to the own player; the kinds named
        // above show their effects from anywhere.
        if (NearOwnPlayer(GetCoord1()) && !HasNoMotionEffect(ModelNumber()))
            CreateEffect(EffectKind::MonsterMotion, 0, 0);
    }
}

/// Sets the ground on fire ahead, as far as the zone's hall reaches.
void EnemyActor::ShootLine() const {
    constexpr float between = 5, hallSquared = 75 * 75;
    const int32_t reach = Data().GET_BOSS_SKILL_INFO(FireLine).mRadius;
    // The height is multiplied away, so the line starts at ground level 0 and the distance below
    // is measured in the plane.
    const Vec3 start = GetCoord1() * Vec3(1, 0, 1), way = Ahead(Action().mFront) * between;
    // Only the place changes from shot to shot; the copy keeps the monster's own action as it is.
    G_ACTION_INFO shot = CopyOf(Action());
    // A reach of 40 gives 40 / 5 = 8, so i runs from 1 to 7 and makes seven shots. None falls on
    // the monster's own spot.
    for (int32_t i = 1; i < reach / int32_t(between); ++i) {
        const Vec3 place = start + way * float(i);
        // Measured from the origin of the zone, not from the monster: a place at x = 76 gives
        // 5776, above 5625. The first place outside ends the whole line.
        if (glm::dot(place, place) > hallSquared)
            return;
        shot.SetPlace(place);
        Shoot(shot);
    }
}

void EnemyActor::Shoot(const G_ACTION_INFO& action) const {
    if (const Ref<InGameManager> play = InGameManager::Instance())
        play->CREATE_BULLET_OBJECT(ClientIndex, InGameManager::MonsterSort, ObjectIndex, UniqueNumber, action);
}

// Effects

void EnemyActor::CreateEffect(int32_t kind, int32_t variant, int32_t priority, bool allowDuplicate) const {
    if (const Ref<InGameManager> play = InGameManager::Instance())
        play->CREATE_EFFECT_OBJECT(kind, variant, ClientIndex, InGameManager::MonsterSort, ObjectIndex, UniqueNumber,
                                   Action(), priority, allowDuplicate);
}

void EnemyActor::DeleteRaidEffects(std::initializer_list<int32_t> variants) const {
    const Ref<InGameManager> play = InGameManager::Instance();
    for (const int32_t variant : variants)
        if (play)
            play->DELETE_EFFECT_OBJECT_RAIDBOSS_EFFECT(EffectKind::Boss, variant, InGameManager::MonsterSort,
                                                       ObjectIndex, UniqueNumber);
}

void EnemyActor::HitEffect(int32_t tDamage) {
    if (tDamage < 1 || !NearOwnPlayer(GetCoord1()))
        return;
    const int32_t life = MonsterInfo.mLifeInfo[0];
    // With a life of 1000, a blow of 250 makes 25 percent and is heavy, while 150 makes 15 and is
    // not. A life of 0 counts as light and is never divided by.
    const bool heavy = life != 0 && ToInt(float(tDamage) / float(life) * 100) >= 21;
    CreateEffect(EffectKind::MonsterHit, heavy ? 3 : 1, 0);
}

void EnemyActor::BulletHitEffect() {
    if (NearOwnPlayer(GetCoord1()))
        CreateEffect(EffectKind::ShotHit, InGameManager::MonsterSort, 0);
}

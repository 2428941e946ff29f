/*
 * Runs the frame-by-frame part of attacks, skills, buffs and picking up. While the motion lasts, a
 * step turns the character to its target and lets the hit functions look for a blow; once it is
 * over, the step changes to a fitting idle stance. The own character also has something to tell
 * the server, and mHIT_STATE remembers that this was done. Where EndWith or a request refuses, the
 * action simply stays and the next frame tries again.
 */
#include "actors/effects/BulletObject.h"
#include "actors/effects/EffectKind.h"
#include "actors/player/PlayerAction.h"
#include "actors/player/PlayerActor.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "core/SoundNumber.h"
#include "records/G_OBJECT_FOR_AVATAR.h"
#include "world/InGameManager.h"

using namespace engine;

// What a player does in each frame of an attack, a skill or the picking up of a thing.

void PlayerActor::FaceTarget() {
    // Called in every frame of a motion, so the character keeps turning after a target that moves.
    G_ACTION_INFO& present = AvatarInfo.mG_ACTION_INFO;
    present.mFront = GET_FRONT_ANGLE(present.mFront, present.mTargetObjectSort, present.mTargetObjectServerIndex,
                                     present.mTargetObjectUniqueNumber);
}

int32_t PlayerActor::IdleAfter() const {
    // These actions leave the character in the saddle; all others end in the combat stance. The
    // answer depends on the present action, so callers take it before Change replaces that.
    constexpr std::array riding{105, 106, 117, 118, 119, 120, 121, 123, 124, 125, 132, 134};
    return std::ranges::count(riding, AvatarInfo.mG_ACTION_INFO.mIndex) > 0 ? PlayerAction::StandRiding : CombatIdle();
}

void PlayerActor::NormalAttack(float) {
    const int32_t action = AvatarInfo.mG_ACTION_INFO.mIndex, idle = IdleAfter();
    if (!MotionOver()) {
        FaceTarget();
        // The stick can break off an attack in its second half. When INPUT_FOR_STOP returns true a
        // move has begun, and the blow is no longer looked for.
        const bool mayRun = IsOwn() && mTimeForMotion > mTotalMotionTimeLength / 2;
        if (!mayRun || !INPUT_FOR_STOP())
            PROCESS_FOR_NORMAL_ATTACK_HIT(action == PlayerAction::AttackRiding ? 1 : action % 4 + 1);
        return;
    }
    if (!EndWith(idle))
        return;
    if (IsOwn())
        ClearTarget();
    Change(idle);
}

void PlayerActor::SkillAttack(float) {
    constexpr std::array wide{68, 73, 78, 83, 88, 93};
    const int32_t action = AvatarInfo.mG_ACTION_INFO.mIndex;
    if (!MotionOver()) {
        FaceTarget();
        // The count is 1 for the actions listed as wide and 0 otherwise, which turns the region
        // attack on or off.
        if (IsOwn())
            PROCESS_FOR_SKILL_ATTACK_HIT(AvatarInfo.mG_ACTION_INFO.mSkillIndex, 0, std::ranges::count(wide, action));
        return;
    }
    if (IsOwn())
        ClearOrder();
    Change(IdleAfter());
}

void PlayerActor::Shoot(float) {
    if (!MotionOver()) {
        FaceTarget();
        // Not limited to the own character: the bullets of other players are created here, too.
        PROCESS_FOR_SKILL_ATTACK_HIT(AvatarInfo.mG_ACTION_INFO.mSkillIndex, 1, 0);
        return;
    }
    // The action lasts as long as a valid bullet of this very player is still on its way. Sort,
    // index and unique number must all match, since an index alone does not tell a player from a
    // monster.
    const bool flies = std::ranges::any_of(InGameManager::Instance()->Bullets, [&](const Ref<BulletObject>& bullet) {
        return bullet->mValidState && bullet->mMasterObjectSort == InGameManager::PlayerSort &&
               bullet->mMasterObjectServerIndex == ObjectIndex && bullet->mMasterObjectUniqueNumber == UniqueNumber &&
               bullet->mState == BulletObject::ShotByPlayer;
    });
    if (!flies)
        EndOrder();
}

void PlayerActor::EndOrder() {
    const int32_t idle = IdleAfter();
    if (!EndWith(idle))
        return;
    if (IsOwn())
        ClearOrder();
    Change(idle);
}

/// Tells the server something in the second half of the own character's motion, once it can be told. The motion
/// does not end before that.
template <class Tell> bool PlayerActor::OnceHalfway(Tell tell) {
    // Repeats tell in each frame until it succeeds, then leaves it alone while mHIT_STATE stays
    // true. For other players nothing is told and the answer is true at once.
    if (IsOwn() && !mHIT_STATE && mTimeForMotion > mTotalMotionTimeLength / 2)
        mHIT_STATE = tell();
    return mHIT_STATE || !IsOwn();
}

void PlayerActor::PickUp(float) {
    const int32_t idle = AlertIdle();
    // The order counts: first the hit must be told, then the motion must be over, and EndWith is
    // asked last.
    if (OnceHalfway([&] { return HitTarget(0); }) && MotionOver() && EndWith(idle))
        Change(idle);
}

void PlayerActor::CastBuff(float) {
    const int32_t idle = IdleAfter();
    if (OnceHalfway([&] { return Report(AvatarInfo.mG_ACTION_INFO.mIndex); }) && MotionOver() && EndWith(idle))
        Change(idle);
}

void PlayerActor::LockOrFree(float) {
    const G_ACTION_INFO& present = AvatarInfo.mG_ACTION_INFO;
    const bool locks = present.mIndex == PlayerAction::LockTarget;
    if (MotionOver()) {
        if (IsOwn())
            ClearOrder();
        return Change(PeaceIdle());
    }
    FaceTarget();
    // Locking takes effect after 16 frames of 30 a second, about 0.53 seconds, freeing after 14,
    // about 0.47.
    if (!IsOwn() || mHIT_STATE || mTimeForMotion <= (locks ? 16 : 14) / 30.f)
        return;
    // Set before the target is checked, so there is one try for each motion, whatever comes of it.
    mHIT_STATE = true;
    const InGameManager& play = *InGameManager::Instance();
    if (!locks || play.CHECK_ATTACK_TARGET_POSSIBLE(play.TargetForActorObjectSort, play.TargetForActorObjectIndex,
                                                    play.TargetForActorObjectUniqNumber, 1))
        HitTarget(present.mSkillIndex);
}

// The special skill. The server has decided by now whether it works.

void PlayerActor::CastSpecial(float) {
    if (!MotionOver())
        return FaceTarget();
    const int32_t skill = AvatarInfo.mG_ACTION_INFO.mSkillIndex, idle = IdleAfter();
    const bool works = skill >= 1;
    // The steps below may be repeated over several frames until the request goes through, but
    // effect, sound and cooldown must come once.
    if (!std::exchange(mHIT_STATE, true))
        ShowSpecial(works);
    if (IsOwn() && !(works ? RequestSpecialStrike() : Report(idle)))
        return;
    // After a success the order is kept for the strike; StrikeSpecial clears it at its end.
    if (IsOwn() && !works)
        ClearOrder();
    Change(idle);
}

void PlayerActor::ShowSpecial(bool works) {
    const G_ACTION_INFO& present = AvatarInfo.mG_ACTION_INFO;
    if (works)
        CreateEffect(EffectKind::SkillAtFeet, PlayerAction::SpecialSkill);
    else
        CreateEffect(EffectKind::AtFeet,
                     present.mIndex == PlayerAction::SpecialSkill ? EffectKind::SkillFails : EffectKind::SkillFailsToo);
    const Vec3 place = GetCoord1();
    Global().PLAY_3D_EFFECT_SOUND(place.x, place.y, place.z, works ? 445_sound : 446_sound);
    // The cooldown starts whether the skill works or fails.
    if (IsOwn())
        InGameManager::Instance()->RegistCoolTimeSkill(present.mSkillIndex);
}

bool PlayerActor::RequestSpecialStrike() const {
    G_ACTION_INFO strike = Present();
    // The strike's action number lies two above that of the cast. Only a copy is changed; the
    // present action stays until the caller changes it.
    strike.mIndex += 2;
    strike.mSpeed = 0;
    strike.mCoord_2 = strike.mCoord_1.Clone();
    strike.SetPlace(GetTargetSkillLocate(strike.mSkillIndex));
    return Request(strike);
}

void PlayerActor::StrikeSpecial(float) {
    const int32_t idle = IdleAfter();
    if (!MotionOver()) {
        OnVehicleShowChange(0);
        if (IsOwn())
            PROCESS_FOR_SKILL_ATTACK_HIT(AvatarInfo.mG_ACTION_INFO.mSkillIndex, 0, 0);
        return;
    }
    if (!EndWith(idle))
        return;
    if (IsOwn())
        ClearOrder();
    Change(idle);
}

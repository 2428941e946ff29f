/*
 * Moves a character through slides and jumps, one action for each part of the way. TakeOff sets
 * the upward speed, Rise uses it up, Hover holds the long jump at its top, Fall builds the speed
 * up again and Land waits for the motion to end. mJumpPresentSpeed carries the vertical speed from
 * step to step, while the action's mSpeed is the speed ahead. Fly tests and makes the moves in the
 * air, and its refusal means a wall, a ceiling or the ground.
 */
#include "actors/Steps.h"
#include "actors/effects/EffectKind.h"
#include "actors/player/PlayerAction.h"
#include "actors/player/PlayerActor.h"
#include "actors/player/Route.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "records/G_OBJECT_FOR_AVATAR.h"
#include "rules/BattleFields.h"
#include "world/InGameManager.h"
#include "world/services/S04_UTILITY_OBJECT.h"

using namespace engine;

// Every client works out the slides and jumps of all players by itself, from the action that began them.

namespace {

constexpr float Gravity = 50;
constexpr float Bottomless = -100; // no ground lies so low

/// The jump skill's long jump and the plain one have an action for each part of the way. The plain one never hovers.
struct Jump {
    int32_t rise, hover, fall, land;
};
// The plain jump has 98 for both hover and fall, so its rise passes straight into the fall.
constexpr Jump LongJump{52, 53, 54, 55}, PlainJump{97, 98, 98, 99};

const Jump& JumpOf(int32_t action) {
    return action <= 55 ? LongJump : PlainJump;
}

} // namespace

void PlayerActor::Slide(float tTime) {
    G_ACTION_INFO& present = AvatarInfo.mG_ACTION_INFO;
    if (present.mSpeed > 0) {
        // During a slide mSkillIndex holds the braking, in units a second squared, and no skill.
        // It is cleared with the speed at the end.
        const float braking = float(present.mSkillIndex);
        InSteps(tTime, [&](float time) {
            present.mSpeed -= braking * time;
            // Height is left out: the slide heads for mCoord_2 on the level.
            const Vec3 way{present.mCoord_2[0] - present.mCoord_1[0], 0, present.mCoord_2[2] - present.mCoord_1[2]};
            // A step that is blocked ends the slide just as a used-up speed does.
            if (present.mSpeed > 0 && StepAlong(Direction(way) * present.mSpeed * time))
                return true;
            present.mSpeed = 0;
            present.mSkillIndex = 0;
            return false;
        });
        return;
    }
    if (present.mIndex != 31 || !MotionOver() || !EndWith(CombatIdle())) // the dead stay where they are
        return;
    if (IsOwn())
        ClearOrder();
    Change(CombatIdle());
}

void PlayerActor::TakeOff(float) {
    if (!MotionOver())
        return;
    const bool isLong = AvatarInfo.mG_ACTION_INFO.mIndex == 51;
    // At a speed of 20 the long jump starts upward with 60 and rises for 1.2 seconds. The plain
    // one starts with 25, rises for half a second and gets about 6 units high.
    mJumpPresentSpeed = isLong ? AvatarInfo.mG_ACTION_INFO.mSpeed * 0.5f + 50 : 25;
    Change(JumpOf(AvatarInfo.mG_ACTION_INFO.mIndex).rise, true, true);
}

bool PlayerActor::Fly(float up, float tTime) {
    G_ACTION_INFO& present = AvatarInfo.mG_ACTION_INFO;
    const Vec3 ahead = Ahead(present.mFront) * present.mSpeed;
    const Vec3 from = GetCoord1(), to = from + Vec3(ahead.x, up, ahead.z) * tTime;
    // The test reaches beyond the new place by the wall clearance, so the character stops short of
    // walls. When it fails, the place is unchanged.
    if (!S04_UTILITY_OBJECT::Instance().CHECK_MOVE_POSSIBLE_FOR_JUMP(from, to + Direction(ahead) * WallClearance))
        return false;
    PutAt(to);
    return true;
}

void PlayerActor::Rise(float tTime) {
    const Jump& jump = JumpOf(AvatarInfo.mG_ACTION_INFO.mIndex);
    // Held at 0, so the fall begins from rest and not with a leftover downward speed.
    mJumpPresentSpeed = std::max(mJumpPresentSpeed - Gravity * tTime, 0.f);
    if (!Fly(mJumpPresentSpeed, tTime)) {
        // Whatever was hit, the speed ahead is lost as well and the character drops straight down.
        mJumpPresentSpeed = AvatarInfo.mG_ACTION_INFO.mSpeed = 0;
        Change(jump.fall, true, true);
    } else if (mJumpPresentSpeed <= 0) {
        Change(jump.hover, true, true);
    }
}

void PlayerActor::Hover(float) {
    if (MotionOver())
        Change(LongJump.fall, true, true);
}

void PlayerActor::Fall(float tTime) {
    G_ACTION_INFO& present = AvatarInfo.mG_ACTION_INFO;
    mJumpPresentSpeed += Gravity * tTime;
    if (Fly(-mJumpPresentSpeed, tTime)) {
        // Without ground below there is nothing to land on. If ArriveAnew returns false, the fall
        // goes on and the next frame asks again.
        if (GetCoord1().y < Bottomless && ArriveAnew())
            Change(CombatIdle());
        return;
    }
    if (present.mSpeed != 0) {
        present.mSpeed = 0; // a wall: straight down from now on
        return;
    }
    // The full step was blocked, so the ground lies within this distance. The character is lowered
    // as far as it goes before a place to stand is looked for.
    Settle(mJumpPresentSpeed * tTime);
    PutAt(PlaceToStand(GetCoord1()));

    // Read now, because Change replaces the action before the function ends.
    const bool isLong = present.mIndex == LongJump.fall;
    const bool water = OnWater();
    const int32_t next = water ? PlayerAction::FloatOnWater : JumpOf(present.mIndex).land;
    if (water) {
        if (IsOwn() && UtilitySetting::IsBattleFieldZone())
            Report(next);
        CreateEffect(EffectKind::AtFeet, EffectKind::FallsIntoWater);
        Global().PLAY_UI_EFFECT_SOUND(401);
    }
    if (const Ref<InGameManager> manager = InGameManager::Instance(); manager && isLong)
        manager->OnLJumpCoolTime(ClientIndex);
    Change(next, true, true);
    mAUTO_HUNT_POST_COORD = GetCoord1();
}

void PlayerActor::Settle(float depth) {
    // The way down is free up to some depth and blocked from there on, so halving finds the last free hundredth.
    const Vec3 from = GetCoord1();
    const auto at = [&](int64_t hundredths) { return from - Vec3(0, hundredths * 0.01f, 0); };
    // For a depth of 0.5 the search starts between 0 and 51 and tries 25 first; about six tests
    // replace fifty. The start at 0 counts as free and the upper end as blocked without a test.
    int64_t free = 0, blocked = int64_t(ToInt(depth / 0.01f)) + 1;
    while (blocked - free > 1) {
        const int64_t middle = free + (blocked - free) / 2;
        (S04_UTILITY_OBJECT::Instance().CHECK_MOVE_POSSIBLE_FOR_JUMP(from, at(middle)) ? free : blocked) = middle;
    }
    PutAt(at(free));
}

void PlayerActor::Land(float) {
    if (!MotionOver()) {
        // The stick may cut the landing short by starting a move.
        INPUT_FOR_STOP();
        return;
    }
    if (EndWith(CombatIdle()))
        Change(CombatIdle());
}

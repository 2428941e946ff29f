/*
 * Moves players step by step over the ground and chooses and requests the idle and attack actions
 * of the own character. A step runs from MoveAhead through StepAlong to StepTo, which asks the
 * world whether the way is free and then writes the new place into the action record. The own
 * character's requests go out first, and the motion changes only if Request succeeds.
 */
#include "actors/Steps.h"
#include "actors/companions/VehicleActor.h"
#include "actors/player/PlayerAction.h"
#include "actors/player/PlayerActor.h"
#include "actors/player/PlayerActor/Aim.h"
#include "core/S00_APP_DEF.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "data/Items.h"
#include "engine/base/Log.h"
#include "engine/scene/SceneObject.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/G_OBJECT_FOR_AVATAR.h"
#include "rules/AVATAR_EXTENSIONS.h"
#include "rules/CastleSiege.h"
#include "world/services/S04_UTILITY_OBJECT.h"

using namespace engine;

void PlayerActor::NoneSyncOtherAvatarMove(float tTime) {
    if (!IsOwn())
        MoveAhead(tTime);
}

void PlayerActor::MoveAhead(float tTime) {
    const G_ACTION_INFO& present = AvatarInfo.mG_ACTION_INFO;
    InSteps(tTime, [&](float time) {
        // Units per second times seconds: speed 10 over 0.05 seconds gives a step of 0.5.
        const float way = present.mSpeed * time;
        if (!StepAlong(Ahead(present.mFront) * way))
            SlideAlong(present.mFront, way);
        return true; // what is blocked now may be free in a moment
    });
}

/// Along a wall: the straighter it stands in the way, the slower. Who runs right against it stays.
void PlayerActor::SlideAlong(float front, float way) {
    // Both sides are tried before the angle widens, and the first free step ends the search. A way
    // of 1 shrinks to about 0.97 at 15 degrees and to 0.5 at 60.
    for (const float turn : {15, 30, 45, 60})
        for (const float side : {turn, -turn})
            if (StepAlong(Ahead(front + side) * (way * std::cos(glm::radians(turn)))))
                return;
}

bool PlayerActor::StepAlong(const Vec3& way) {
    return StepTo(GetCoord1() + way, WallClearance);
}

// The world object leaves its answer in its own fields, which the next query overwrites, so they
// are read at once. The height comes from the world and not from next.
bool PlayerActor::StepTo(const Vec3& next, float clearance) {
    S04_UTILITY_OBJECT& world = S04_UTILITY_OBJECT::Instance();
    world.SET_MOVEMENT_VARIABLES(GetCoord1(), next, AVATAR_EXTENSIONS::GetTribe_Look(AvatarInfo), clearance);
    if (world.mIS_MOVABLE)
        PutAt({next.x, world.mY_COORD, next.z});
    return world.mIS_MOVABLE;
}

void PlayerActor::PutAt(const Vec3& place) {
    AvatarInfo.mG_ACTION_INFO.SetPlace(place);
}

int32_t PlayerActor::FreeIdleIndex() const {
    return mVehicleActor ? PlayerAction::StandRiding : PeaceIdle();
}

int32_t PlayerActor::AlertIdle() const {
    return mVehicleActor ? PlayerAction::StandRiding : CombatIdle();
}

// Requests of the own character

void PlayerActor::T_Idle() {
    if (IsOwn())
        Begin(Next(AlertIdle(), AvatarInfo.mG_ACTION_INFO.mSpeed));
}

void PlayerActor::T_Normal_Attack() {
    if (!IsOwn())
        return;
    CheckPlace();
    // Until that answer comes, the character waits in the alert idle.
    if (Request(Toward(AimAtTarget(true), AnyNormalAttack()))) // the server's answer begins the attack itself
        Change(AlertIdle());
}

void PlayerActor::SetChangeWEAPONIDLE() {
    if (IsOwn() && Request(Next(CombatIdle(), AvatarInfo.mG_ACTION_INFO.mSpeed)))
        Change(CombatIdle());
}

void PlayerActor::StandOnGround() {
    const Vec3 place = GetCoord1();
    PutAt(
        {place.x, S04_UTILITY_OBJECT::Instance().GET_Y_COORD(place.x, place.y + GetObjectHeight(), place.z), place.z});
}

void PlayerActor::ForceIdle() {
    // Has to be asked before StandOnGround, which changes the height that the answer depends on.
    const bool water = S04_UTILITY_OBJECT::Instance().IsAboveWater(GetCoord1(), GetObjectHeight());
    StandOnGround();

    const int32_t idle = water ? PlayerAction::FloatOnWater : AlertIdle();
    if (IsOwn()) {
        G_ACTION_INFO next = Next(idle, 0);
        next.mCoord_2[1] = GetCoord1().y;
        // A refusal leaves action and order as they were, though the character already stands on
        // the ground.
        if (!Request(next))
            return;
    }
    // Saved before Change overwrites the index.
    forceIdleBeforeAction = AvatarInfo.mG_ACTION_INFO.mIndex;
    Change(idle);
    ClearOrder();
}

// For action 107 mSkillIndex is looked up as an item, whose type 48 selects the other name.
// Outside bundle mode the folder is put in front, as in ANIMAL_RIDE/Return_1. Other actions give
// an empty name.
std::string PlayerActor::GetMotionEffectName_Common() const {
    const G_ACTION_INFO& present = AvatarInfo.mG_ACTION_INFO;
    if (present.mIndex != 107)
        return "";
    const int32_t type = ItemTable().GET_TYPE_INFO_2_WITH_ITEM_DATA(present.mSkillIndex);
    const std::string name = type == 48 ? "Return_1" : "Return";
    return S00_APP_DEF::ASSET_BUNDLE_MODE ? name : "ANIMAL_RIDE/" + name;
}

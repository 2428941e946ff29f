/*
 * Picks the function that runs in each frame for an action number, and holds the steps for
 * standing, moving, short motions and mounting, with the request helpers beneath them. A step
 * reads the present action from AvatarInfo.mG_ACTION_INFO, waits for its motion or for input, and
 * then chooses the next action. Report sends just an action number with the present facing and
 * place, while Request sends a whole record with goal, speed, skill and target. Both count only a
 * result of 1 as sent, and on anything else the steps return before Change, so the present action
 * stays.
 */
#include "actors/Steps.h"
#include "actors/player/PlayerAction.h"
#include "actors/player/PlayerActor.h"
#include "core/BroadCastMessenger.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "core/VDStringTable.h"
#include "data/S15_GAME_DEF.h"
#include "engine/base/Log.h"
#include "engine/base/Random.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/CopyOf.h"
#include "records/G_OBJECT_FOR_AVATAR.h"
#include "rules/CastleSiege.h"
#include "world/InGameManager.h"

using namespace engine;

// What an action does in each frame, and how it ends. The own character first tells the server what comes next, and
// goes on with it when that went out; until then the end is tried again in every frame. Others go on by themselves.

namespace {

/// Motions that end in another action, for all else that they do.
struct Ending {
    // Both ends are inclusive; next is an action number or one of the negative markers below.
    int32_t first, last, next;
    bool shows = false; // with effect and sound
};
// Negative, so they cannot be mistaken for an action number; PlayOnce replaces them when the
// motion ends.
constexpr int32_t Peace = -1, Combat = -2; // the idle that belongs to the level, or to the weapon
// StepOf registers these ranges for PlayOnce, which looks its row up here again, so a new row
// needs no other change. The ranges must not overlap, since the first match wins. Action 14, for
// example, lies in 13 to 15 and ends in the peaceful idle.
constexpr Ending Endings[] = {
    {10, 12, Combat}, {13, 15, Peace},  {28, 30, Combat}, {34, 34, 35, true}, {41, 41, Peace},       {42, 42, 43, true},
    {44, 45, Peace},  {46, 46, Combat}, {47, 47, Peace},  {48, 48, 49, true}, {102, 102, 103, true},
};

// Index 1 is what is left and index 0 the full amount; life and mana must both be full.
bool HasRecovered(const G_OBJECT_FOR_AVATAR& own) {
    return own.mLifeInfo[1] >= own.mLifeInfo[0] && own.mManaInfo[1] >= own.mManaInfo[0];
}

} // namespace

// The table is built at the first call and then shared by all players. Numbers that no line below
// sets, such as 0 or 19, stay null.
PlayerActor::ActionStep PlayerActor::StepOf(int32_t action) {
    static const auto steps = [] {
        std::array<ActionStep, 135> steps{};
        const auto set = [&](ActionStep step, std::initializer_list<int32_t> actions) {
            for (const int32_t action : actions)
                steps[action] = step;
        };
        // std::fill leaves out its end, hence the + 1 that takes in the last action.
        const auto range = [&](ActionStep step, int32_t first, int32_t last) {
            std::fill(steps.begin() + first, steps.begin() + last + 1, step);
        };
        set(&PlayerActor::NormalAttack, {16, 17, 18, 20, 21, 22, 24, 25, 26, 105});
        range(&PlayerActor::SkillAttack, 66, 85);
        set(&PlayerActor::SkillAttack, {88, 93, 106, 123});
        set(&PlayerActor::Shoot, {86, 87, 89, 90, 91, 92, 94, 95, 124, 125});
        set(&PlayerActor::PickUp, {39});
        set(&PlayerActor::LockOrFree, {56, 57});
        set(&PlayerActor::CallParty, {58});
        set(&PlayerActor::Gather, {59});
        set(&PlayerActor::CastTogether, {60});
        range(&PlayerActor::CastBuff, 61, 65);
        range(&PlayerActor::CastBuff, 117, 121);
        set(&PlayerActor::CastSpecial, {131, 132});
        set(&PlayerActor::StrikeSpecial, {133, 134});

        set(&PlayerActor::Stand, {2, 3, 4, 5, 100, 101, 103});
        set(&PlayerActor::Hold, {35, 43, 49, 109});
        set(&PlayerActor::Lock, {32, 115});
        set(&PlayerActor::Run, {6, 7, 8, 9, 50, 104});
        set(&PlayerActor::Swim, {110});
        for (const Ending& ending : Endings)
            range(&PlayerActor::PlayOnce, ending.first, ending.last);
        set(&PlayerActor::Arrive, {1, 112, 122});
        set(&PlayerActor::Repeat, {36});
        set(&PlayerActor::Drink, {37, 38, 40});
        set(&PlayerActor::Mount, {116});
        set(&PlayerActor::Occupy, {113, 114});

        set(&PlayerActor::Slide, {31, 33, 108});
        set(&PlayerActor::TakeOff, {51, 96});
        set(&PlayerActor::Rise, {52, 97});
        set(&PlayerActor::Hover, {53});
        set(&PlayerActor::Fall, {54, 98});
        set(&PlayerActor::Land, {55, 99});
        return steps;
    }();
    // Numbers outside 0 to 134 give null as well, so a caller has to test the result before
    // calling it.
    return action >= 0 && action < int32_t(steps.size()) ? steps[action] : nullptr;
}

int32_t PlayerActor::PeaceIdle() const {
    return AvatarInfo.mLevel <= S15_GAME_DEF::MAX_SEONG_LV ? 2
           : AvatarInfo.mLevel <= S15_GAME_DEF::MAX_GAP_LV ? 100
                                                           : 101;
}

// Weapons 1 to 3 give the armed stances 3 to 5 that Stand looks for; without a weapon it is 2, a
// peaceful idle.
int32_t PlayerActor::CombatIdle() const {
    return AvatarInfo.mWeapon + 2;
}

void PlayerActor::Stand(float) {
    if (!IsOwn() || ChangeSwimIDLEState() || INPUT_FOR_STOP())
        return;
    // This may begin another action, so the index is read only afterwards.
    PROCESS_FOR_IDLE();
    // Now and then it draws its weapon or puts it away. The server's answer starts the motion.
    const int32_t action = AvatarInfo.mG_ACTION_INFO.mIndex;
    const float speed = AvatarInfo.mG_ACTION_INFO.mSpeed;
    const bool armed = action >= 3 && action <= 5;
    // With weapon 2, action 11 is requested after 10 seconds and ends in stance 4; from there, 14
    // is requested after 30 seconds and leads back to the peaceful idle. Weapon 0 is left out
    // because 0 + 9 would be a running action.
    if (action == 2 || action == 100 || action == 101) {
        if (mTimeForMotion > 10 && AvatarInfo.mWeapon != 0)
            Request(Next(AvatarInfo.mWeapon + 9, speed));
    } else if (armed && mTimeForMotion > 30) {
        Request(Next(AvatarInfo.mWeapon + 12, speed));
    }
}

/// It stands up for a way, as it does for the stick, and in automatic combat once it has recovered. Whoever was told to
/// sit stays there.
void PlayerActor::Hold(float) {
    if (INPUT_FOR_STOP() || !IsOwn())
        return;
    const int32_t action = AvatarInfo.mG_ACTION_INFO.mIndex;
    const bool floats = action == PlayerAction::FloatOnWater, leaves = Global().mAUTO_MOVE_STATE;
    const bool recovered = action != PlayerAction::Sit && HasRecovered(AvatarInfo);
    // Afloat, a way is given up with a message instead of being begun, and recovery changes
    // nothing.
    if (floats && leaves)
        EndAutoMove(990473_text);
    else if (!floats && (leaves || (recovered && InGameManager::Instance()->mAUTO_COMBAT_STATE)))
        PROCESS_FOR_IDLE();
}

void PlayerActor::Lock(float) {
    Array<int32_t>& buffs = AvatarInfo.mSkillBuffInfo;
    // The step runs in every frame; this keeps the marking and the refresh to the first one.
    if (buffs(11, 0) > 0)
        return;
    buffs(11, 0) = buffs(11, 1) = 1;
    RefreshOwnBuffs();
}

void PlayerActor::Run(float tTime) {
    if (!IsOwn() && !IsYoungJaButIsInvisible())
        return NoneSyncOtherAvatarMove(tTime);
    if (ChangeSwimMOVEState())
        return;
    // Input by hand comes last and so acts on whatever the automatic steps have left.
    CHECK_AUTO_MOVE_STOP();
    PROCESS_FOR_RUN(tTime);
    INPUT_FOR_MOVE();
}

void PlayerActor::Swim(float tTime) {
    if (!IsOwn())
        return NoneSyncOtherAvatarMove(tTime);
    if (IsYoungJaButIsInvisible()) {
        INPUT_FOR_MOVE();
        return;
    }
    MoveAhead(tTime);
    // Tested after the move, so at the new place. Off the water it goes over to action 6, a run,
    // at speed 5 raised by a percentage from buff 8: a value of 20 gives 1.2 * 5 = 6.
    if (OnWater())
        INPUT_FOR_MOVE();
    else
        BeginByHand(Next(6, (1 + AvatarInfo.mSkillBuffInfo(8, 0) * 0.01f) * 5), true);
}

void PlayerActor::PlayOnce(float) {
    if (!MotionOver())
        return;
    G_ACTION_INFO& present = AvatarInfo.mG_ACTION_INFO;
    const int32_t action = present.mIndex;
    // The result is used without a check against the end, so PlayOnce may be registered only for
    // actions that have a row in Endings.
    const Ending& ending = *std::ranges::find_if(
        Endings, [&](const Ending& ending) { return action >= ending.first && action <= ending.last; });
    const int32_t next = ending.next == Peace ? PeaceIdle() : ending.next == Combat ? CombatIdle() : ending.next;
    if (action == 46)
        present.mSkillIndex = 0;
    if (!EndWith(next))
        return;
    // The order is dropped only once the report went out; other players keep theirs in the record.
    if (IsOwn() && action >= 28 && action <= 30)
        ClearOrder();
    Change(next, ending.shows, ending.shows);
}

void PlayerActor::Arrive(float) {
    const int32_t action = AvatarInfo.mG_ACTION_INFO.mIndex;
    const bool riding = action == 122;
    const int32_t idle = riding ? PlayerAction::StandRiding : FreeIdleIndex();
    // Action 122 lasts a fixed tenth of a second, whatever the length of its clip; the others play
    // to their end.
    if ((riding ? mTimeForMotion < 0.1f : !MotionOver()) || !EndWith(idle))
        return;
    if (IsOwn() && action == 112 && UtilitySetting::Check_SiegeZone())
        BroadCastMessenger::Broadcast(BCMsgID::SERVER_R_SIEGE_PRISON_STATE);
    Change(idle);
    // Automatic hunting is centred on the place where it arrived.
    mAUTO_HUNT_POST_COORD = GetCoord1();
}

void PlayerActor::Repeat(float) {
    // mHIT_STATE remembers that the report went out, so each motion sends one; after a failed send
    // it stays false and the next frame tries again.
    if (IsOwn() && MotionOver() && !mHIT_STATE)
        mHIT_STATE = Report(AvatarInfo.mG_ACTION_INFO.mIndex); // the server's answer starts it again
}

void PlayerActor::Drink(float) {
    if (!MotionOver())
        return;
    const bool drinks = AvatarInfo.mG_ACTION_INFO.mIndex == PlayerAction::Drink;
    const int32_t idle = PeaceIdle();
    if (IsOwn()) {
        // After any action but Drink, 34 is requested. After Drink it is 41 if the draw gives 1,
        // and otherwise the idle is just reported. The follow-up is only asked for here: the
        // character turns to the idle in each case.
        const bool more = !drinks || RandomInt(1, 5) == 1; // now and then it shows
        if (!(more ? Request(Next(drinks ? 41 : 34, 0)) : Report(idle)))
            return;
    }
    Change(idle);
}

void PlayerActor::Mount(float) {
    if (IsOwn()) {
        // While that packet is awaited nothing is reported, yet the mounting still ends here.
        if (!Network().mWaitForAnimalSummonPacket && !Report(PlayerAction::StandRiding))
            return;
        ClearOrder();
    }
    Change(PlayerAction::StandRiding, true, true);
}

void PlayerActor::Occupy(float) {
    const G_ACTION_INFO& present = AvatarInfo.mG_ACTION_INFO;
    // This change is made for every player without a report, so it stands before the test for the
    // own character.
    if (present.mIndex == PlayerAction::LayHandOnThrone) {
        if (MotionOver())
            Change(PlayerAction::TakeThrone, true);
        return;
    }
    if (!IsOwn())
        return;
    if (!UtilitySetting::Check_SiegeAttack()) {
        INPUT_FOR_STOP();
        return;
    }
    if (UtilitySetting::Check_SiegeAttackMaster())
        return;
    const int32_t idle = FreeIdleIndex();
    // Present instead of Next, because skill and target are to stay in the request; only action
    // and speed differ.
    G_ACTION_INFO next = Present();
    next.mIndex = idle;
    next.mSpeed = 0;
    if (Request(next))
        Change(idle);
}

// Requests

bool PlayerActor::EndWith(int32_t action) const {
    return !IsOwn() || Report(action);
}

bool PlayerActor::Report(int32_t action) const {
    const Vec3 place = GetCoord1();
    return Network().T_G_ACTION_INFO_2(action, AvatarInfo.mG_ACTION_INFO.mFront, place.x, place.y, place.z) == 1;
}

bool PlayerActor::Request(const G_ACTION_INFO& action) const {
    if (AvatarInfo.mLifeInfo[1] < 1)
        return false; // the answer would be awaited, and no revival go out meanwhile
    const Array<float>&at = action.mCoord_1, &to = action.mCoord_2;
    return Network().T_G_ACTION_INFO_1(action.mIndex, action.mFront, at[0], at[1], at[2], to[0], to[1], to[2],
                                       action.mSpeed, action.mSkillIndex, action.mTargetObjectSort,
                                       action.mTargetObjectServerIndex, action.mTargetObjectUniqueNumber) == 1;
}

bool PlayerActor::Begin(const G_ACTION_INFO& action, bool effect, bool sound) {
    if (!Request(action))
        return false;
    // Assigned only after the send, so a refused request leaves the old record whole.
    AvatarInfo.mG_ACTION_INFO.Assign(action);
    Change(action.mIndex, effect, sound);
    return true;
}

bool PlayerActor::BeginByHand(const G_ACTION_INFO& action, bool effect, bool sound) {
    if (!Begin(action, effect, sound))
        return false;
    // A refused order does not get here, and an automatic move then goes on.
    Global().mAUTO_MOVE_STATE = false;
    return true;
}

G_ACTION_INFO PlayerActor::Present() const {
    return CopyOf(AvatarInfo.mG_ACTION_INFO);
}

G_ACTION_INFO PlayerActor::Next(int32_t action, float speed) const {
    // Facing and both coordinates carry over from the present action; a caller that wants another
    // goal has to set it.
    G_ACTION_INFO next = Present();
    next.mIndex = action;
    next.mSpeed = speed;
    next.mSkillIndex = 0;
    next.mTargetObjectSort = next.mTargetObjectServerIndex = next.mTargetObjectUniqueNumber = 0;
    return next;
}

void PlayerActor::ClearTarget() {
    G_ACTION_INFO& present = AvatarInfo.mG_ACTION_INFO;
    present.mTargetObjectSort = present.mTargetObjectServerIndex = present.mTargetObjectUniqueNumber = 0;
}

void PlayerActor::ClearOrder() {
    ClearTarget();
    // Action, speed and coordinates stay, so the present motion is not disturbed.
    AvatarInfo.mG_ACTION_INFO.mSkillIndex = 0;
}

/*
 * Turns the movement stick into moves of the own character and works out its speeds.
 * INPUT_FOR_STOP starts a move from a standing or interrupted action, INPUT_FOR_MOVE steers or
 * ends one that is under way, and both go through Move to BeginByHand. Since a move carries on by
 * itself, a request goes out when the heading or the kind of move changes, not in every frame. The
 * rest answers questions for other parts of the class: which actions accept commands, where a
 * target lies and whether an item fits into the bags.
 */
#include "actors/Steps.h"
#include "actors/player/PlayerAction.h"
#include "actors/player/PlayerActor.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "data/S03_DATA_OBJECT.h"
#include "data/S15_GAME_DEF.h"
#include "engine/base/Clock.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/G_AVATAR_INFO.h"
#include "records/G_OBJECT_FOR_AVATAR.h"
#include "rules/CurrentCharacter.h"
#include "rules/G_AVATAR_SET_INFO.h"
#include "rules/ITEM_EXTENSIONS.h"
#include "rules/Skills.h"
#include "world/InGameManager.h"
#include "world/camera/S12_CAMERA_OBJECT.h"
#include "world/input/MoveController.h"
#include "world/services/S04_UTILITY_OBJECT.h"

using namespace engine;

// How the movement stick moves the own character. A move that began goes on with its last heading and speed, here
// and on the server, until the next request.

namespace {

/// Where the stick points in the world, in whole degrees.
float Heading(const MoveController& stick) {
    const Ref<InGameManager> manager = InGameManager::Instance();
    const float camera = manager && manager->MainCamObj ? manager->MainCamObj->_angle.x : 0;
    // With the camera at 30, a stick angle of 90 gives 30 and one of 0 gives 120. Whole degrees
    // keep a trembling thumb from counting as a turn. A negative stick angle means no direction,
    // so callers rule it out first where they use the result.
    return float(ToInt(camera - (stick.mMOVE_TOUCH_ANGLE - 90)));
}

/// In the stance in which somebody stands.
int32_t RunFrom(int32_t idle, int32_t weapon) {
    // The stances 3, 4 and 5 lead to the runs 7, 8 and 9. Actions without a stance of their own,
    // such as an attack, take the run of the weapon: weapon 1 gives 7.
    switch (idle) {
    case 2:
    case 35:
    case 43:
    case 99:
    case 100:
    case 101:
        return 6;
    case 3:
    case 4:
    case 5:
        return idle + 4;
    default:
        return weapon + 6;
    }
}

bool Among(std::initializer_list<int32_t> actions, int32_t action) {
    return std::ranges::find(actions, action) != actions.end();
}

} // namespace

bool PlayerActor::INPUT_FOR_STOP() {
    const Ref<MoveController> stick = MoveController::Instance;
    if (!IsOwn() || AvatarInfo.mLifeInfo[1] < 1 || !stick || !stick->mMOVE_TOUCH_STATE)
        return false;
    // Comes before the test of the angle, because rising and sinking work without a heading.
    RiseByHand(*stick);
    if (stick->mMOVE_TOUCH_ANGLE < 0)
        return false;
    const int32_t present = AvatarInfo.mG_ACTION_INFO.mIndex;
    const float heading = Heading(*stick);
    if (mVehicleActor) {
        const ITEM_FACTOR& animal = AvatarInfo.mEquipInfo[S15_GAME_DEF::EQUIP_SLOT_07_SOUL_ANIMAL];
        // A mount starts from its standing action alone, and not when its hunger value has dropped
        // to 0.
        return present == PlayerAction::StandRiding && ITEM_EXTENSIONS::Get_AnimalHungerPercent(animal) > 0 &&
               Move(PlayerAction::RunRiding, heading, RidingSpeed(), true, true);
    }
    if (present == PlayerAction::FloatOnWater)
        return Move(PlayerAction::Swim, heading, SwimmingSpeed(), true);
    // Tested after mount and water, which have moves of their own, and before the plain run, which
    // is what remains.
    if (CanRunFast())
        return Move(PlayerAction::RunFast, heading, FastRunSpeed(), true, true);
    return Move(RunFrom(present, AvatarInfo.mWeapon), heading, RunSpeed(), true);
}

bool PlayerActor::INPUT_FOR_MOVE() {
    const Ref<MoveController> stick = MoveController::Instance;
    if (!IsOwn() || AvatarInfo.mLifeInfo[1] < 1 || !stick)
        return false;
    // Letting go of the stick is what ends a move made by hand.
    if (!stick->mMOVE_TOUCH_STATE)
        return StopByHand();

    // Steering by hand ends the automatic move, even if the stick shows no direction yet.
    Global().mAUTO_MOVE_STATE = false;
    G_ACTION_INFO& present = AvatarInfo.mG_ACTION_INFO;
    const float heading = Heading(*stick);
    const bool steers = stick->mMOVE_TOUCH_ANGLE >= 0;
    if (IsYoungJaButIsInvisible()) { // flies freely, and nobody is told
        RiseByHand(*stick);
        if (steers) {
            present.mFront = heading;
            // The place is set directly from the frame time, with no request; hence the false
            // below.
            PutAt(GetCoord1() + Ahead(heading) * stick->mYJ_MOVE_SPEED * FrameTime());
        }
        return false;
    }
    if (!steers)
        return false;

    const int32_t action = present.mIndex;
    // An unchanged heading needs no new request, since the move goes on as it is.
    const bool turns = ToInt(heading) != ToInt(present.mFront);
    if (mVehicleActor && action == PlayerAction::RunRiding)
        return turns && Move(PlayerAction::RunRiding, heading, RidingSpeed());
    if (action == PlayerAction::Swim)
        return turns && Move(PlayerAction::Swim, heading, SwimmingSpeed());
    if (CanRunFast()) {
        // Effect and sound belong to the start of the fast run; a mere turn repeats the request
        // without them.
        const bool begins = action != PlayerAction::RunFast;
        return (begins || turns) && Move(PlayerAction::RunFast, heading, FastRunSpeed(), begins, begins);
    }
    // The fast run is no longer possible, for want of mana or because it was switched off, so the
    // character drops back to the run of its weapon.
    if (action == PlayerAction::RunFast) {
        const float more = Data().GetBattleFieldBuffMoveSpeed() * 5 * 0.01f;
        return Move(AvatarInfo.mWeapon + 6, heading, RunSpeed() + more, true);
    }
    return turns && Move(action, heading, RunSpeed());
}

bool PlayerActor::Move(int32_t action, float heading, float speed, bool effect, bool sound) {
    G_ACTION_INFO move = Next(action, speed);
    move.mFront = heading;
    // The fast run is a skill, so the action has to name it.
    if (action == PlayerAction::RunFast)
        move.mSkillIndex = RunSkill();
    return BeginByHand(move, effect, sound);
}

bool PlayerActor::StopByHand() {
    const G_ACTION_INFO& present = AvatarInfo.mG_ACTION_INFO;
    const int32_t action = present.mIndex;
    const bool swims = action == PlayerAction::Swim;
    // With an automatic move or a target, an idle stick must not stop the run. Swimming is exempt
    // and always stops.
    if (!swims && (Global().mAUTO_MOVE_STATE || present.mTargetObjectSort != 0))
        return false; // it runs by itself
    // Undoes RunFrom: run 8 goes back to stance 4. Action 6 is asked for before the subtraction,
    // because several stances lead to it and PeaceIdle has to choose.
    const int32_t idle = swims                         ? PlayerAction::FloatOnWater
                         : mVehicleActor               ? PlayerAction::StandRiding
                         : action == 6                 ? PeaceIdle()
                         : PlayerAction::IsRun(action) ? action - 4
                                                       : CombatIdle();
    if (!BeginByHand(Next(idle, 0), swims))
        return false;
    // The place is noted once the stop has been accepted, so a refused one leaves the old value.
    mAUTO_HUNT_POST_COORD = GetCoord1();
    return true;
}

void PlayerActor::RiseByHand(const MoveController& stick) {
    const int32_t up = stick.mMOVE_TOUCH_UP;
    // Height changes at half the flying speed, and values other than 1 and -1 do nothing.
    if (IsYoungJaButIsInvisible() && (up == -1 || up == 1))
        AvatarInfo.mG_ACTION_INFO.mCoord_1[1] += up * 0.5f * stick.mYJ_MOVE_SPEED * FrameTime();
}

void PlayerActor::CHECK_AUTO_MOVE_STOP() {
    const Ref<MoveController> stick = MoveController::Instance;
    // Touching the stick is enough to give up the automatic move and the target; a direction is
    // not needed.
    if (!IsOwn() || !stick || !stick->mMOVE_TOUCH_STATE)
        return;
    Global().mAUTO_MOVE_STATE = false;
    ClearTarget();
}

bool PlayerActor::CHECK_ACTION_COMMAND_POSSIBLE(bool tCheckDoSkill) const {
    if (!IsOwn() || AvatarInfo.mLifeInfo[1] < 1)
        return false;
    const int32_t action = AvatarInfo.mG_ACTION_INFO.mIndex;
    // 2 to 5 are stances and 6 to 9 runs, which accept any command. An attack under way accepts
    // one if the caller passes true, as Perform does. Whatever is in neither list below refuses,
    // for instance the gesture 45.
    if (action >= 2 && action <= 9)
        return true;
    if (Among({16, 17, 18, 20, 21, 22, 24, 25, 26, 123}, action)) // in the midst of an attack
        return tCheckDoSkill;
    return Among({28, 29, 30, 35, 43, 49, 50, 55, 59, 99, 100, 101, 103, 104}, action);
}

bool PlayerActor::CHECK_MOVE_ACTION_STATE() const {
    const int32_t action = AvatarInfo.mG_ACTION_INFO.mIndex;
    return IsOwn() && AvatarInfo.mLifeInfo[1] >= 1 && PlayerAction::IsOnTheWay(action);
}

bool PlayerActor::IsLJumping() const {
    return PlayerAction::IsLongJump(AvatarInfo.mG_ACTION_INFO.mIndex);
}

float PlayerActor::GET_FRONT_ANGLE(float tPostFront, int32_t tObjectSort, int32_t tObjectServerIndex,
                                   int32_t tObjectUniqueNumber) const {
    return GET_FRONT_ANGLE(tPostFront, GetTargetLocate(tObjectSort, tObjectServerIndex, tObjectUniqueNumber));
}

float PlayerActor::GET_FRONT_ANGLE(float tPostFront, const Vec3& tDestCoord) const {
    return AngleToward(GetCoord1(), tDestCoord, tPostFront);
}

void PlayerActor::check_invalidCoord(float x, float y, float z) const {
    // Reports when the ground lies more than 0.1 above the character. At y = 10, ground at 10.2 is
    // reported and ground at 10.05 is not.
    if (IsOwn() && S04_UTILITY_OBJECT::Instance().GET_Y_COORD(x, y, z) + -0.1f > y)
        Network().T_INVALID_COORD();
}

void PlayerActor::CheckPlace() const {
    const Vec3 place = GetCoord1();
    check_invalidCoord(place.x, place.y, place.z);
}

// Speeds, in units a second. Equipment, buffs and item sets add to them.

float PlayerActor::GetPlusMovementStat() {
    float sum = 0;
    for (G_AVATAR_SET_INFO& worn : avatarSetInfoList)
        for (const SStatContainer& bonus : worn.Get_SetStatList())
            if (bonus.statType == E_STAT_TYPE::E23_C_MoveSpeed)
                sum += float(bonus.value);
    // Set bonuses are stored in hundredths: a sum of 50 adds 0.5 units a second.
    return sum * 0.01f;
}

float PlayerActor::SpeedOf(float base, bool onFoot) {
    const S03_DATA_OBJECT& data = Data();
    float factor = 1;
    // Skill buff and battlefield buff are percentages and count on foot only: 20 and 10 make a
    // factor of 1.3. Riding and swimming skip them.
    if (onFoot)
        factor = factor + AvatarInfo.mSkillBuffInfo(8, 0) * 0.01f + data.GetBattleFieldBuffMoveSpeed() * 0.01f;
    factor += data.GetEquipMoveSpeed(AvatarInfo);
    // The factor applies to the base alone; the last two parts are added flat. Riding with an
    // equipment bonus of 0.1 gives 1.1 * 13 = 14.3 before them.
    return factor * base + GetPlusMovementStat() + data.m_fEquipmentMoveSpeed;
}

float PlayerActor::RunSpeed() {
    return SpeedOf(S01_GLOBAL_OBJECT::DEFAULT_CHARACTER_RUN_SPEED, true);
}

float PlayerActor::FastRunSpeed() {
    return SpeedOf(Data().GetRunSpeed(RunSkill(), GetSkillGrade(RunSkill())), true);
}

float PlayerActor::JumpSpeed() {
    const S03_DATA_OBJECT& data = Data();
    return data.GetRunSpeed(RunSkill(), GetSkillGrade(RunSkill())) + data.GetEquipMoveSpeed(AvatarInfo) +
           GetPlusMovementStat() + data.m_fEquipmentMoveSpeed;
}

float PlayerActor::RidingSpeed() {
    return SpeedOf(13, false);
}

float PlayerActor::SwimmingSpeed() {
    return SpeedOf(2.5f, false);
}

int32_t PlayerActor::RunSkill() const {
    return Data().GetRunSkillIndex(AvatarInfo.mTribe[0]);
}

bool PlayerActor::CanRunFast() const {
    const Ref<InGameManager> manager = InGameManager::Instance();
    const int32_t skill = RunSkill();
    // Asked again while running, so the fast run ends as soon as the mana no longer covers the
    // skill.
    return manager && manager->mFAST_RUN_STATE &&
           AvatarInfo.mManaInfo[1] >= Data().GetManaSize(skill, GetSkillGrade(skill));
}

void PlayerActor::set_FastRun(G_ACTION_INFO& action) {
    // Leaves the action as it is for riders and for actions without speed; otherwise the record is
    // rewritten in place.
    if (mVehicleActor || action.mSpeed == 0 || !CanRunFast())
        return;
    action.mIndex = PlayerAction::RunFast;
    action.mSpeed = FastRunSpeed();
    action.mSkillIndex = RunSkill();
}

bool PlayerActor::CHECK_INVENTORY_SPACE(const ITEM_FACTOR& item) {
    constexpr int32_t Silver = 1, LargestStack = 999;
    const G_AVATAR_INFO& avatar = UtilitySetting::GET_CURRENT_AVATAR();
    if (item.mIndex == Silver) {
        // Added in 64 bits, so the sum cannot overflow before it is compared with the limit.
        const int64_t sum = int64_t(avatar.mInventorySilverMoney) + item.mDuplication;
        return sum > 0 && sum <= S01_GLOBAL_OBJECT::MAX_INTEGER_NUMBER;
    }
    // The size is a separate number, so it is clamped to the array to keep the span inside it.
    const std::span slots(avatar.mInventoryInfo.begin(),
                          std::clamp(avatar.mInventoryInfoSize, 0, avatar.mInventoryInfo.Length()));
    const bool stacks = !Data().CHECK_EQUIP_ITEM_INDEX(item.mIndex);
    return std::ranges::any_of(slots, [&](const ITEM_FACTOR& slot) {
        const int64_t together = int64_t(slot.mDuplication) + item.mDuplication;
        // An empty slot takes anything. Otherwise the item must stack: 990 and 9 make 999 and fit,
        // 990 and 10 do not.
        return slot.mIndex == 0 || (stacks && slot.mIndex == item.mIndex && together >= 2 && together <= LargestStack);
    });
}

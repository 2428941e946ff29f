#include "actors/monster/EnemyActor.h"
#include "actors/player/PlayerAction.h"
#include "actors/player/PlayerActor.h"
#include "actors/player/PlayerActor/Aim.h"
#include "actors/world/ItemActor.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "core/VDStringTable.h"
#include "data/S03_DATA_OBJECT.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/G_AVATAR_INFO.h"
#include "records/G_OBJECT_FOR_AVATAR.h"
#include "records/G_OBJECT_FOR_ITEM.h"
#include "records/G_OBJECT_FOR_MONSTER.h"
#include "rules/CastleSiege.h"
#include "rules/CurrentCharacter.h"
#include "rules/Skills.h"
#include "ui/hud/UIInGame.h"
#include "ui/hud/UIInGameSkill.h"
#include "ui/hud/UIInputTimer.h"
#include "world/InGameManager.h"
#include "world/services/S04_UTILITY_OBJECT.h"

using namespace engine;

// What the own character does without being steered: it carries out the order to strike or to pick up its target, runs
// up to it first, and with automatic combat finds its own orders.

namespace {

bool ActionAwaitsAnswer() {
    return Network().CHECK_NETWORK_LOCK_FOR_ACTION();
}

/// The skill that the player has chosen for hunting with this kind of weapon.
int32_t HuntingSkill(int32_t weapon, bool forMany) {
    const int32_t first = weapon == 1 ? 0 : weapon == 2 ? 2 : 4;
    return UtilitySetting::GET_CURRENT_AVATAR().mAutoHuntInfo[first + forMany];
}

} // namespace

void PlayerActor::PROCESS_FOR_IDLE() {
    if (!IsOwn() || IsYoungJaButIsInvisible() || !MayStay())
        return;
    if (Global().mAUTO_MOVE_STATE)
        return PlanAutoMove();
    askedZone = 0;
    switch (AvatarInfo.mG_ACTION_INFO.mTargetObjectSort) {
    case InGameManager::NoSort:
        return FindOrder();
    case InGameManager::ItemSort:
        return PickUpTarget();
    default:
        return StrikeTarget();
    }
}

void PlayerActor::PROCESS_FOR_RUN(float tTime) {
    if (!IsOwn() || IsYoungJaButIsInvisible() || !MayStay())
        return;
    const G_ACTION_INFO& present = AvatarInfo.mG_ACTION_INFO;
    if (Global().mAUTO_MOVE_STATE)
        FollowRoute(tTime);
    else if (present.mTargetObjectSort != 0)
        RunToTarget(tTime);
    else if (present.mSpeed > 0)
        MoveAhead(tTime);
}

/// Nobody rides in a besieged castle. False while it cannot get off.
bool PlayerActor::MayStay() const {
    const Vec3 place = GetCoord1();
    return !mVehicleActor || !UtilitySetting::Check_InSiegeCastle(place.x, place.y, place.z) ||
           Network().T_ANIMAL_SUMMON_STATE(0) == 1;
}

// Standing

void PlayerActor::FindOrder() {
    const InGameManager& play = *InGameManager::Instance();
    if (!AvatarInfo.mPartyName.empty() && JoinPartySkill())
        return;
    if (play.TargetForActorObjectSort == InGameManager::ItemSort)
        return TakeChosenTarget();
    if (!play.mAUTO_COMBAT_STATE)
        return ClearTarget();
    if (!ActionAwaitsAnswer() && !BuffItself())
        Hunt(false);
}

void PlayerActor::TakeChosenTarget() {
    const InGameManager& play = *InGameManager::Instance();
    G_ACTION_INFO& present = AvatarInfo.mG_ACTION_INFO;
    present.mTargetObjectSort = play.TargetForActorObjectSort;
    present.mTargetObjectServerIndex = play.TargetForActorObjectIndex;
    present.mTargetObjectUniqueNumber = play.TargetForActorObjectUniqNumber;
}

/// As long as there is mana to drink. The buffs of the tribe and of the weapon come together, as far as they are
/// learned. True when it casts one.
bool PlayerActor::BuffItself() {
    const auto runsOut = [&](int32_t row) {
        return AvatarInfo.mSkillBuffInfo(row, 0) < 1 || AvatarInfo.mSkillBuffInfo(row, 1) <= 10;
    };
    const auto cast = [&](int32_t skill) { return DO_SKILL(skill, false, false, 1); };
    if (GetUseManaPotionSlotIndex() == -1)
        return false;
    return (UtilitySetting::HasBuffSkill() && std::ranges::all_of(std::array{1, 2, 4, 5, 8}, runsOut) &&
            cast(Data().GetWeaponBuffSkillIndex(AvatarInfo.mTribe[0], AvatarInfo.mWeapon))) ||
           (CheckSkillExist(CommonSkills::HighBuff) && runsOut(7) && cast(CommonSkills::HighBuff));
}

void PlayerActor::Hunt(bool presentTarget) {
    if (StrikeAllAround(presentTarget) || StrikeOne(presentTarget) || DO_NORMAL_ATTACK(false, presentTarget))
        UIInputTimer::CountAnew();
}

bool PlayerActor::StrikeOne(bool presentTarget) {
    const int32_t skill = HuntingSkill(AvatarInfo.mWeapon, false);
    return AttackNumber(skill) != 0 && !IsWide(AttackNumber(skill)) && DO_SKILL(skill, false, presentTarget, 1);
}

/// When enough monsters are there.
bool PlayerActor::StrikeAllAround(bool presentTarget) {
    const int32_t skill = HuntingSkill(AvatarInfo.mWeapon, true);
    const int32_t fewest = UtilitySetting::GET_CURRENT_AVATAR().mAutoHuntInfo[7];
    return !mVehicleActor && IsWide(AttackNumber(skill)) && !UtilitySetting::Check_SiegeZone() &&
           DO_SKILL(skill, false, presentTarget, fewest);
}

void PlayerActor::StrikeTarget() {
    const bool hunts = InGameManager::Instance()->mAUTO_COMBAT_STATE;
    const Aim aim = AimAtTarget(true);
    if (!IsOrderGood(aim) || (!hunts && !CanWalkTo(aim)))
        return ClearOrder();
    const int32_t skill = AvatarInfo.mG_ACTION_INFO.mSkillIndex;
    if (hunts) {
        if (!ActionAwaitsAnswer())
            Hunt(true);
    } else if (IsInReach(aim, skill)) {
        Strike(aim, skill);
    } else {
        RunUpTo(aim, skill, true);
    }
}

/// Whether the target is still there and may be attacked. By itself it attacks monsters only.
bool PlayerActor::IsOrderGood(const Aim& aim) const {
    const InGameManager& play = *InGameManager::Instance();
    return (!play.mAUTO_COMBAT_STATE || aim.sort == InGameManager::MonsterSort) &&
           play.GET_OBJECT_CLIENT_INDEX(aim.sort, aim.index, aim.unique) != -1 &&
           play.CHECK_ATTACK_TARGET_POSSIBLE(aim.sort, aim.index, aim.unique, 0);
}

bool PlayerActor::IsInReach(const Aim& aim, int32_t skill) const {
    const float reach = Data().GetAttackRadius(AvatarInfo.mTribe[0], AvatarInfo.mWeapon, skill);
    return aim.IsWithin(IsWide(AttackNumber(skill)) ? reach * 0.7f : reach, GetCoord1());
}

/// With a skill, or plainly for 0 and without the mana for it.
void PlayerActor::Strike(const Aim& aim, int32_t skill) {
    if (Network().mWaitForActionPacket)
        return; // nothing could be asked for, and the player need not hear twice why not
    const bool skilled = CheckLockSkill(skill) || CheckAttackSkill(skill);
    if (!skilled || AvatarInfo.mManaInfo[1] < Data().GetManaSize(skill, GetSkillGrade(skill))) {
        mAttackSkillIndex = 0;
        return T_Normal_Attack();
    }
    const int32_t motion = GetSkillMotionIndex(skill);
    if (motion == 0)
        return;
    if (!CheckVaildTargetState(motion, aim.sort, aim.index, aim.unique)) {
        Global().SHOW_MESSAGE_1(12467);
        return T_Idle();
    }
    CheckPlace();
    G_ACTION_INFO strike = Toward(aim, motion);
    strike.mSkillIndex = GetSkillActiveIndex(skill);
    if (!Ask(strike))
        return;
    mAttackSkillIndex = 0;
    if (const Ref<UIInGame> hud = UIInGame::Instance(); hud && hud->UISkillBtns)
        hud->UISkillBtns->ACT_SKILL_UI(skill);
}

// Things that lie on the ground. An animal picks them up by itself.

Ref<ItemActor> PlayerActor::TargetItem(const Aim& aim) const {
    const InGameManager& play = *InGameManager::Instance();
    const int32_t place = play.GET_OBJECT_CLIENT_INDEX(InGameManager::ItemSort, aim.index, aim.unique);
    if (place == -1 || IsAnimalValid())
        return {};
    const Ref<ItemActor> item = play.Items[place];
    const bool takes = item->CHECK_PICK_POSSIBLE() && CHECK_INVENTORY_SPACE(item->ItemInfo.mITEM_FACTOR);
    return takes && CanWalkTo(aim) ? item : nullptr;
}

void PlayerActor::PickUpTarget() {
    const Aim aim = AimAtTarget(true);
    if (!TargetItem(aim))
        ClearOrder();
    else if (DistanceSquared(GetCoord1(), aim.place) > 1)
        RunUpTo(aim, 0, true);
    else
        Ask(Toward(aim, PlayerAction::PickUp));
}

// Running up to a target

void PlayerActor::RunToTarget(float tTime) {
    if (!RunOn(tTime))
        return StandArmed();
    const InGameManager& play = *InGameManager::Instance();
    const G_ACTION_INFO& present = AvatarInfo.mG_ACTION_INFO;
    const bool changed = present.mTargetObjectSort != play.TargetForActorObjectSort ||
                         present.mTargetObjectServerIndex != play.TargetForActorObjectIndex ||
                         present.mTargetObjectUniqueNumber != play.TargetForActorObjectUniqNumber;
    if (changed)
        TakeChosenTarget();
    // Where it runs is not where the target is any more; but nobody asks in every frame.
    const bool turns = changed || HasArrived() || CHECK_FAST_RUN_CHK_TIME(tTime);
    const Aim aim = AimAtTarget(true);
    if (aim.sort == InGameManager::ItemSort)
        return RunToItem(aim, turns);
    if (!IsOrderGood(aim) || IsFarFromPost())
        return StandArmed();
    if (play.mAUTO_COMBAT_STATE && !ActionAwaitsAnswer() && StrikeAllAround(true))
        return;
    if (IsInReach(aim, mAttackSkillIndex))
        Strike(aim, mAttackSkillIndex);
    else if (turns && !CanWalkTo(aim))
        StandArmed();
    else if (turns)
        RunUpTo(aim, mAttackSkillIndex, false);
}

void PlayerActor::RunToItem(const Aim& aim, bool turns) {
    const bool above = aim.place.x == GetCoord1().x && aim.place.z == GetCoord1().z;
    if (!TargetItem(aim))
        StandArmed();
    else if (above || DistanceSquared(GetCoord1(), aim.place) <= 1)
        Ask(Toward(aim, PlayerAction::PickUp));
    else if (turns)
        RunUpTo(aim, 0, false);
}

void PlayerActor::StandArmed() {
    Begin(Next(AlertIdle(), 0));
}

/// With automatic combat, it gives up what leads it away.
bool PlayerActor::IsFarFromPost() const {
    constexpr float leash = 900; // squared
    return InGameManager::Instance()->mAUTO_COMBAT_STATE && DistanceSquared(mAUTO_HUNT_POST_COORD, GetCoord1()) > leash;
}

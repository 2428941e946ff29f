/*
 * Gathers the target into an Aim and carries that one Aim through the later steps, so that the
 * walk test, the reach test and the action itself agree on who is meant and where he stands.
 * DO_NORMAL_ATTACK refuses step by step; what passes ends in RunUpTo or in Ask, and in both cases
 * the action is built by Toward.
 */
#include "actors/monster/EnemyActor.h"
#include "actors/player/PlayerAction.h"
#include "actors/player/PlayerActor.h"
#include "actors/player/PlayerActor/Aim.h"
#include "actors/world/NPCActor.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "core/VDStringTable.h"
#include "data/S03_DATA_OBJECT.h"
#include "engine/base/Random.h"
#include "records/G_OBJECT_FOR_AVATAR.h"
#include "rules/TargetFilter.h"
#include "world/InGameManager.h"
#include "world/services/S04_UTILITY_OBJECT.h"

using namespace engine;

// The own character's plain attack, and what skills have in common with it. A target out of reach is run up to; in
// reach, the server is asked for the blow, and its answer begins the motion.

PlayerActor::Aim PlayerActor::AimAtTarget(bool present) const {
    const InGameManager& play = *InGameManager::Instance();
    const G_ACTION_INFO& action = AvatarInfo.mG_ACTION_INFO;
    Aim aim{play.TargetForActorObjectSort, play.TargetForActorObjectIndex, play.TargetForActorObjectUniqNumber};
    // The target of the action under way, which may differ from the one chosen in the meantime.
    if (present)
        aim = {action.mTargetObjectSort, action.mTargetObjectServerIndex, action.mTargetObjectUniqueNumber};
    aim.place = GetTargetLocate(aim.sort, aim.index, aim.unique);
    // Also the index into Npcs and Enemys below. At -1 the aim keeps its place but has no girth
    // and no monster.
    const int32_t place = play.GET_OBJECT_CLIENT_INDEX(aim.sort, aim.index, aim.unique);
    if (place == -1)
        return aim;
    if (aim.sort == InGameManager::PlayerSort)
        aim.girth = GetObjectRadius();
    if (aim.sort == InGameManager::NpcSort)
        aim.girth = play.Npcs[place]->ObjectRadius;
    if (aim.sort == InGameManager::MonsterSort) {
        aim.monster = play.Enemys[place];
        aim.girth = aim.monster->ObjectRadius;
    }
    return aim;
}

bool PlayerActor::CanWalkTo(const Aim& aim) const {
    // Only a monster's girth is passed on; for players and NPCs it is 0.
    return S04_UTILITY_OBJECT::Instance().CHECK_PATH_TEST(GetCoord1(), aim.place, aim.monster ? aim.girth : 0);
}

G_ACTION_INFO PlayerActor::Toward(const Aim& aim, int32_t action) const {
    G_ACTION_INFO next = Next(action, 0);
    next.mFront = GET_FRONT_ANGLE(next.mFront, aim.sort, aim.index, aim.unique);
    // A copy of its own: RunUpTo writes its goal into mCoord_2, and mCoord_1 must stay where the
    // run starts.
    next.mCoord_2 = next.mCoord_1.Clone();
    next.mTargetObjectSort = aim.sort;
    next.mTargetObjectServerIndex = aim.index;
    next.mTargetObjectUniqueNumber = aim.unique;
    return next;
}

bool PlayerActor::RunUpTo(const Aim& aim, int32_t skill, bool effect) {
    G_ACTION_INFO run = Toward(aim, mVehicleActor ? PlayerAction::RunRiding : AvatarInfo.mWeapon + 6);
    std::copy_n(&aim.place.x, 3, run.mCoord_2.begin());
    run.mSpeed = mVehicleActor ? RidingSpeed() : RunSpeed();
    run.mSkillIndex = skill;
    set_FastRun(run);
    mAttackSkillIndex = skill;
    return BeginByHand(run, effect);
}

bool PlayerActor::Ask(const G_ACTION_INFO& action) {
    // When the request fails, neither the automatic walk nor the present action is touched.
    if (!Request(action))
        return false;
    if (CHECK_MOVE_ACTION_STATE()) {
        Global().mAUTO_MOVE_STATE = false; // what the player asks for on the way ends it
        Change(AlertIdle());               // it stands until the server's answer begins the motion
    }
    return true;
}

int32_t PlayerActor::AnyNormalAttack() const {
    // The first motions lie four apart and the range ends two further on, so weapons never share
    // one: weapon 2 draws from 20 to 22, and 24 belongs to the next.
    const int32_t first = AvatarInfo.mWeapon == 1 ? 16 : AvatarInfo.mWeapon == 2 ? 20 : 24;
    return mVehicleActor ? int32_t(PlayerAction::AttackRiding) : RandomInt(first, first + 2);
}

bool PlayerActor::DO_NORMAL_ATTACK(bool tCheckMessageState, bool tCheckPresentTarget) {
    if (!CHECK_ACTION_COMMAND_POSSIBLE(false))
        return false;
    const auto refuse = [&](int32_t text) {
        if (tCheckMessageState)
            Global().SHOW_MESSAGE_1(text);
        return false;
    };
    const Aim aim = AimAtTarget(tCheckPresentTarget);
    // False in either case; the && merely keeps an item as target from raising the message.
    if (!InGameManager::Instance()->CHECK_ATTACK_TARGET_POSSIBLE(aim.sort, aim.index, aim.unique, 0))
        return aim.sort != InGameManager::ItemSort && refuse(10026_text);
    if (!CanWalkTo(aim))
        return refuse(10027_text);
    if (aim.monster && !UtilitySetting::CheckAttackTypeInSummonMonster(aim.monster->MonsterInfo))
        return false;
    // Measured to the body's edge: with a reach of 3 and a girth of 1, a squared distance of 16
    // still suffices. Skill 0 marks the run as one for the plain attack.
    if (!aim.IsWithin(Data().GetAttackRadius(AvatarInfo.mTribe[0], AvatarInfo.mWeapon, 0), GetCoord1()))
        return RunUpTo(aim, 0, true);
    CheckPlace();
    return Ask(Toward(aim, AnyNormalAttack()));
}

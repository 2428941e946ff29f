#include "actors/Steps.h"
#include "actors/monster/EnemyActor.h"
#include "actors/player/Hunting.h"
#include "actors/player/PlayerAction.h"
#include "actors/player/PlayerActor.h"
#include "actors/player/Route.h"
#include "actors/world/NPCActor.h"
#include "core/BroadCastMessenger.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "core/VDStringTable.h"
#include "core/ZoneMove.h"
#include "data/PlacesAndPeople.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/G_AVATAR_INFO.h"
#include "records/G_OBJECT_FOR_AVATAR.h"
#include "records/G_OBJECT_FOR_MONSTER.h"
#include "records/G_OBJECT_FOR_NPC.h"
#include "rules/CastleSiege.h"
#include "rules/CurrentCharacter.h"
#include "ui/hud/UIInGame.h"
#include "ui/hud/UI_LEFT_MENU.h"
#include "world/InGameManager.h"
#include "world/camera/S12_CAMERA_OBJECT.h"

using namespace engine;

// The own character walks to a place or a person by itself, also into other zones. It plans while it stands: straight
// on where that is possible, or else over way points, leg by leg.

namespace {

constexpr float BesidePerson = 2.25; // squared distance
constexpr int32_t NoWay = 10040_text, Arrived = 10041_text;

/// The person to whom it walks; missing when he is not in the zone.
Ref<NPCActor> FindPerson() {
    for (const Ref<NPCActor>& npc : InGameManager::Instance()->Npcs)
        if (npc && npc->mValidState && npc->NpcInfo.mIndex == Global().mAUTO_MOVE_DEST_NPC_INDEX)
            return npc;
    return {};
}

bool Lives(const EnemyActor& monster) {
    return monster.mValidState && monster.MonsterInfo.mLifeInfo[1] > 0;
}

/// Of the kind to which the player is led. While none lives it is one that has fallen, for others come there; missing
/// when none has been seen.
Ref<EnemyActor> NearestMonster(const Vec3& from) {
    const int32_t named = Global().mAUTO_MOVE_DEST_NPC_INDEX, kind = named != 0 ? named : FittingKind();
    const auto rank = [&](const Ref<EnemyActor>& monster) {
        return std::tuple(monster->MonsterInfo.mIndex != kind, !Lives(*monster),
                          DistanceSquared(from, monster->GetCoord1()));
    };
    const auto nearest = std::ranges::min_element(InGameManager::Instance()->Enemys, {}, rank);
    const bool isSeen = kind != 0 && nearest != InGameManager::Instance()->Enemys.end();
    return isSeen && (*nearest)->MonsterInfo.mIndex == kind ? *nearest : nullptr;
}

/// From then on it goes where the monster was, wherever that one wanders. Without one it looks again at its next stop:
/// whoever has just come may be there before the monsters.
void ChooseMonster(const Vec3& from) {
    if (const Ref<EnemyActor> monster = NearestMonster(from)) {
        Global().mAUTO_MOVE_DEST_COORD_INFO = monster->GetCoord1();
        Global().mAUTO_MOVE_DEST_SORT = ToMonster;
    }
}

/// Right before the own character, it would hide him.
void LookAtMonster(const Vec3& from) {
    constexpr float least = 6, most = 14; // degrees
    const Ref<S12_CAMERA_OBJECT> camera = InGameManager::Instance()->MainCamObj;
    if (const Ref<EnemyActor> monster = NearestMonster(from); monster && camera)
        camera->ShowBeside(monster->GetCoord1() - from, least, most, true);
}

/// Of a castle, which its attackers occupy.
bool IsThrone(const NPCActor& npc) {
    return SpecialPerson::IsThrone(npc.NpcInfo.mIndex);
}

/// Some quests are to be done near a place, not at it, and monsters need room.
bool IsNearGoal(const Vec3& place) {
    constexpr int32_t defeatLeader = 5;
    constexpr float besideMonster = 36, besidePlace = 9;
    const S01_GLOBAL_OBJECT& global = Global();
    const bool nearPlace =
        global.IsCurrQuestPurpose && UtilitySetting::GET_CURRENT_AVATAR().mQuestInfo[2] == defeatLeader;
    const float near = global.mAUTO_MOVE_DEST_SORT == ToMonster ? besideMonster : nearPlace ? besidePlace : 0;
    return DistanceSquared(place, global.mAUTO_MOVE_DEST_COORD_INFO) < near;
}

bool IsAt(const Vec3& place, const Vec3& goal) {
    return place.x == goal.x && place.z == goal.z;
}

} // namespace

void PlayerActor::EndAutoMove(int32_t text) {
    if (text != 0)
        Global().SHOW_MESSAGE_1(text);
    if (text == Arrived)
        LookAtMonster(GetCoord1());
    Global().mAUTO_MOVE_STATE = false;
    mAUTO_HUNT_POST_COORD = GetCoord1();
}

bool PlayerActor::StandInPeace() {
    G_ACTION_INFO idle = Present();
    idle.mIndex = FreeIdleIndex();
    idle.mSpeed = 0;
    return Begin(idle);
}

void PlayerActor::PlanAutoMove() {
    constexpr float farthestStraight = 4900; // squared
    S01_GLOBAL_OBJECT& global = Global();
    if (global.mAUTO_MOVE_DEST_ZONE_NUMBER != global.mZONE_NUMBER)
        return AskForNextZone();
    ClearOrder();
    const Vec3 place = GetCoord1();
    if (global.mAUTO_MOVE_DEST_SORT == ToKind)
        ChooseMonster(place);
    Vec3 goal = global.mAUTO_MOVE_DEST_COORD_INFO;
    if (global.mAUTO_MOVE_DEST_SORT == ToPerson) {
        const Ref<NPCActor> person = FindPerson();
        if (!person)
            return EndAutoMove(NoWay);
        goal = person->GetCoord1();
        if (DistanceSquared(place, goal) < (IsThrone(*person) ? 4 : BesidePerson)) {
            EndAutoMove();
            return Meet(*person);
        }
    } else if (IsNearGoal(place) || IsAt(place, goal)) {
        return EndAutoMove(Arrived);
    }

    std::optional<Vec3> leg = goal;
    if (DistanceSquared(place, goal) < farthestStraight && IsStraightWay(place, goal))
        global.mAUTO_MOVE_POINTS.clear();
    else
        leg = FindRoute(place, goal);
    if (!leg)
        return EndAutoMove(NoWay);
    mAttackSkillIndex = 0;
    Begin(RunTo(*leg, 6), true);
}

/// Once: what refuses it has told the player why.
void PlayerActor::AskForNextZone() {
    const int32_t zone = Global().mAUTO_MOVE_DEST_ZONE_NUMBER;
    if (Network().mWaitForPacketResult)
        return; // it may be for a journey that he has chosen since
    if (std::exchange(askedZone, 0) == zone)
        return EndAutoMove();
    SaveCamera();
    if (Network().T_ZONE_1(ZoneMove::Led, zone, 0) == 1)
        askedZone = zone;
}

void PlayerActor::Meet(const NPCActor& npc) {
    if (IsThrone(npc)) {
        Network().T_CASTLE_OCCUPY();
        return;
    }
    if (!std::exchange(Global().IsCurrQuestPurpose, false))
        return;
    InGameManager::Instance()->SetAutoCombat(false); // or he would leave for a monster in the midst of a word
    BroadCastMessenger::Broadcast(BCMsgID::UI_AUTO_COMBAT);
    if (const Ref<UIInGame> hud = UIInGame::Instance(); hud && hud->LeftTopMenu)
        hud->LeftTopMenu->QuestInfoSetActiveDetail(true);
}

G_ACTION_INFO PlayerActor::RunTo(const Vec3& goal, int32_t action) {
    G_ACTION_INFO run = Present();
    run.mIndex = mVehicleActor ? PlayerAction::RunRiding : action;
    run.mFront = GET_FRONT_ANGLE(run.mFront, goal);
    std::copy_n(&goal.x, 3, run.mCoord_2.begin());
    run.mSpeed = mVehicleActor ? RidingSpeed() : RunSpeed();
    run.mSkillIndex = 0;
    set_FastRun(run);
    return run;
}

// While it runs

bool PlayerActor::HasArrived() const {
    const Array<float>& goal = AvatarInfo.mG_ACTION_INFO.mCoord_2;
    return IsAt(GetCoord1(), {goal[0], goal[1], goal[2]});
}

bool PlayerActor::RunOn(float tTime) {
    const G_ACTION_INFO& present = AvatarInfo.mG_ACTION_INFO;
    const Vec3 goal(present.mCoord_2[0], present.mCoord_2[1], present.mCoord_2[2]);
    bool free = true;
    InSteps(tTime, [&](float time) {
        const Vec3 place = GetCoord1(), way(goal.x - place.x, 0, goal.z - place.z);
        const float step = present.mSpeed * time;
        free = glm::dot(way, way) > step * step ? StepAlong(Direction(way) * step) : StepTo(goal);
        return free || Global().mAUTO_MOVE_STATE; // a target's run ends at the first obstacle
    });
    return free;
}

void PlayerActor::FollowRoute(float tTime) {
    S01_GLOBAL_OBJECT& global = Global();
    ClearOrder();
    if (global.mAUTO_MOVE_DEST_ZONE_NUMBER != global.mZONE_NUMBER) { // it ran after something else
        StandInPeace();
        return;
    }
    RunOn(tTime);
    const Vec3 place = GetCoord1();
    const bool arrived = HasArrived();
    if (global.mAUTO_MOVE_DEST_SORT == ToPerson) {
        const Ref<NPCActor> person = FindPerson();
        if (!person) {
            if (StandInPeace())
                EndAutoMove(NoWay);
            return;
        }
        const bool atThrone = IsThrone(*person) && arrived && global.mAUTO_MOVE_POINTS.empty();
        if (DistanceSquared(place, person->GetCoord1()) < BesidePerson || atThrone) {
            if (IsThrone(*person))
                AvatarInfo.mG_ACTION_INFO.mFront = 0;
            if (!StandInPeace())
                return; // an answer is awaited: it asks again
            EndAutoMove();
            return Meet(*person);
        }
    } else if (IsNearGoal(place)) {
        if (StandInPeace())
            EndAutoMove(Arrived);
        return;
    }
    if (arrived)
        BeginNextLeg();
    else
        ChangePace(tTime);
}

void PlayerActor::BeginNextLeg() {
    std::vector<Vec3>& legs = Global().mAUTO_MOVE_POINTS;
    if (legs.empty())
        StandInPeace(); // the next plan tells whether it is there
    else if (Begin(RunTo(legs.front(), AvatarInfo.mWeapon + 6)))
        legs.erase(legs.begin());
}

/// The player has switched running fast on or off.
void PlayerActor::ChangePace(float tTime) {
    const G_ACTION_INFO& present = AvatarInfo.mG_ACTION_INFO;
    const bool fast = present.mIndex == PlayerAction::RunFast;
    if (mVehicleActor || InGameManager::Instance()->mFAST_RUN_STATE == fast || !CHECK_FAST_RUN_CHK_TIME(tTime))
        return;
    const Array<float>& goal = present.mCoord_2;
    const G_ACTION_INFO run = RunTo({goal[0], goal[1], goal[2]}, AvatarInfo.mWeapon + 6);
    if (run.mIndex != present.mIndex)
        Begin(run);
}

/*
 * Flies a shot from a player or a monster to its target and shows its effects. Set records shooter
 * and action and picks the kind of flight; Logic then moves the shot by the seconds that passed,
 * until a hit, a timeout or a lost target ends it. mMoveType selects the path and mState tells a
 * flying shot from an ended one, while TimeForMotion counts first the flight and then how long the
 * end shows. Clearing mValidState marks the shot as over. Only hits by or on the own player are
 * reported to the server.
 */
#include "actors/effects/BulletObject.h"

#include "actors/monster/EnemyActor.h"
#include "actors/player/PlayerActor.h"
#include "assets/AssetLoad.h"
#include "data/PlacesAndPeople.h"
#include "data/S03_DATA_OBJECT.h"
#include "engine/base/Log.h"
#include "engine/scene/Description.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/G_OBJECT_FOR_AVATAR.h"
#include "records/G_OBJECT_FOR_MONSTER.h"
#include "rules/AVATAR_EXTENSIONS.h"
#include "world/InGameManager.h"
#include "world/services/S04_UTILITY_OBJECT.h"

using namespace engine;

DESCRIBE(BulletObject, Component);

namespace {

// Together they limit a player's shot to a flight of about 22.5 units.
constexpr float PlayersSpeed = 22.5f, PlayersSeconds = 1;
constexpr float MonstersSpeed = 0.75f, MonstersSeconds = 3; // a part of what their table says
constexpr float LobSeconds = 1;
constexpr float SecondsAfterwards = 3; // for which the end of a shot shows
constexpr float SmallestTarget = 0.3f, BulletRadius = 0.15f;

int32_t ModelOf(int32_t monster) {
    return Data().GET_3D_DATA_NUMBER_WITH_MONSTER_DATA(monster);
}

} // namespace

bool BulletObject::Initialize() {
    Off();
    mG_ACTION_INFO = {};
    mG_ACTION_INFO.Initialize();
    return true;
}

void BulletObject::Off() {
    mValidState = false;
    mMasterObjectSort = mMasterObjectServerIndex = mMasterObjectUniqueNumber = 0;
    mMasterObjectInfo_1 = mMasterObjectInfo_2 = 0;
    mState = Free;
    mMoveType = EMoveType::None;
    TimeForMotion = mPBAccDist = 0;
    Destroy(mObject);
}

// The target

int32_t BulletObject::GetTargetClientIndex() const {
    const int32_t sort = mG_ACTION_INFO.mTargetObjectSort;
    // With -1 BodyOf finds nobody, so an invalid shot and one at an item both count as having no
    // target.
    if (!mValidState || sort == InGameManager::ItemSort)
        return -1;
    return InGameManager::Instance()->GET_OBJECT_CLIENT_INDEX(sort, mG_ACTION_INFO.mTargetObjectServerIndex,
                                                              mG_ACTION_INFO.mTargetObjectUniqueNumber);
}

std::optional<Body> BulletObject::FindTarget() const {
    return BodyOf(mG_ACTION_INFO.mTargetObjectSort, GetTargetClientIndex());
}

/// The doors of the sixth raid are so large that they can be hit from farther away.
float BulletObject::Reach() const {
    // Needs a target that was found, because the index goes straight into Enemys. FlyForPlayer
    // asks only after FindTarget has succeeded.
    const bool raidDoor = mG_ACTION_INFO.mTargetObjectSort == InGameManager::MonsterSort &&
                          InGameManager::Instance()->Enemys[GetTargetClientIndex()]->Check_Raid6thDoor();
    return raidDoor ? 30 : 20;
}

// Setting out

void BulletObject::Set(int32_t tMasterClientIndex, int32_t tMasterObjectSort, int32_t tMasterObjectServerIndex,
                       int32_t tMasterObjectUniqueNumber, const G_ACTION_INFO& tG_ACTION_INFO) {
    const Ref<InGameManager> world = InGameManager::Instance();
    // Has to be set before the shot leaves: an invalid shot has no target index, so Lob would find
    // nobody.
    mValidState = true;
    mMasterObjectSort = tMasterObjectSort;
    mMasterObjectServerIndex = tMasterObjectServerIndex;
    mMasterObjectUniqueNumber = tMasterObjectUniqueNumber;
    mMoveType = EMoveType::Straight;
    TimeForMotion = 0;
    mG_ACTION_INFO.Assign(tG_ACTION_INFO);
    mG_ACTION_INFO.mCoord_2 = Array<float>(3);
    // Every sort but the player's is taken for a monster, so callers must pass one of these two.
    if (mMasterObjectSort == InGameManager::PlayerSort)
        LeavePlayer(*world->Players[tMasterClientIndex]);
    else
        LeaveMonster(world->Enemys[tMasterClientIndex]->MonsterInfo.mIndex);
}

void BulletObject::LeavePlayer(const PlayerActor& player) {
    mState = ShotByPlayer;
    mMasterObjectInfo_1 = AVATAR_EXTENSIONS::GetTribe0(player.AvatarInfo);
    mMasterObjectInfo_2 = player.AvatarInfo.mGender;
    mG_ACTION_INFO.mSpeed = PlayersSpeed;
    LeaveFrom(player.GetObjectRadius(), player.GetObjectHeight());
    // Effect 0 means none: such a shot has nothing to show but flies and hits like the others.
    if (const int32_t effect = GET_CHARACTER_BULLET_EFFECT())
        Show("OBJECT", [&] { return AssetLoad::CreateCharacterBulletEffectLoad(mMasterObjectInfo_1, 1, 1, effect); });
}

void BulletObject::LeaveMonster(int32_t monster) {
    mState = ShotByMonster;
    mMasterObjectInfo_1 = monster;
    mMasterObjectInfo_2 = 0;
    if (monster == MonsterKind::FirstRuler) {
        // This shot stays where its action took place for 3 seconds and never looks for a target.
        mMoveType = EMoveType::Fixed;
        Object().SetPosition(mG_ACTION_INFO.Place());
        Object().SetRotation({1, 0, 0, 0});
    } else if (monster != MonsterKind::Catapult) {
        const S03_DATA_OBJECT& data = Data();
        mG_ACTION_INFO.mSpeed = data.GetMonsterBulletObjectSpeed(monster) * MonstersSpeed;
        LeaveFrom(data.GetMonsterObjectRadius(monster), data.GetMonsterObjectHeight(monster));
    } else if (!Lob()) {
        // Lob has already set TargetGone, so no effect is made for a shot that is about to end.
        return;
    }
    Show("FIREOBJECT", [&] { return AssetLoad::CreateMonsterBullet_01_EffectLoad(ModelOf(monster), MonsterEffect()); });
}

/// From just before the shooter, at the height of its chest.
void BulletObject::LeaveFrom(float radius, float height) {
    // A radius of 0.5 and a height of 2 put the start 0.75 ahead and 1.4 up.
    const Vec3 ahead = FromAngles({0, mG_ACTION_INFO.mFront, 0}) * Vec3(0, 0, radius + 0.25f);
    mG_ACTION_INFO.SetPlace(mG_ACTION_INFO.Place() + ahead + Vec3(0, 0.7f * height, 0));
    Object().SetPosition(mG_ACTION_INFO.Place());
}

/// From behind the shooter to where the target stands now. Without one the shot ends with the next frame.
bool BulletObject::Lob() {
    const Vec3 behind = FromAngles({0, mG_ACTION_INFO.mFront, 0}) * Vec3(0, 0, -3.9f);
    mMoveType = EMoveType::Parabola;
    mPBFirePos = mG_ACTION_INFO.Place() + behind + Vec3(0, 2, 0);
    mG_ACTION_INFO.SetPlace(mPBFirePos);
    Object().SetPosition(mPBFirePos);
    const std::optional<Body> target = FindTarget();
    const float distance = target ? glm::distance(mPBFirePos, target->place) : 0;
    // Zero stands for no target and also for one exactly at the start, for which the division
    // below would give no direction.
    if (distance == 0) {
        mState = TargetGone;
        return false;
    }
    mG_ACTION_INFO.mCoord_2 = {target->place.x, target->place.y, target->place.z};
    mPBMoveDir = (target->place - mPBFirePos) / distance;
    mPBMoveTime = LobSeconds;
    mPBAccDist = 0;
    mPBEqa = {-0.03f, 0, distance};
    // Covers the whole way in LobSeconds: 20 units give a speed of 20.
    mG_ACTION_INFO.mSpeed = distance / mPBMoveTime;
    return true;
}

/// Whatever is wrong with an effect, the shot goes on.
void BulletObject::Show(const char* name, const std::function<Ref<SceneObject>()>& create) {
    Guard("the effect of a shot", [&] {
        mObject = create();
        if (!mObject)
            return;
        const bool flies = mState == ShotByPlayer || mState == ShotByMonster;
        // Chosen before Attach and set after it, so that this is the scale that holds in the end.
        const Vec3 scale = flies ? Vec3(1) : mObject->Scale(); // what strikes is as large as it was made
        mObject->SetName(name);
        mObject->Attach(Object());
        mObject->SetScale(scale);
    });
}

// Maps the number of an action to that of its effect; 0 stands for actions whose shots show
// nothing.
int32_t BulletObject::GET_CHARACTER_BULLET_EFFECT() const {
    switch (mG_ACTION_INFO.mIndex) {
    case 86:
    case 87:
        return 35;
    case 88:
        return 41;
    case 89:
    case 90:
        return 42;
    case 91:
    case 92:
        return 70;
    case 93:
        return 90;
    case 94:
    case 95:
    case 124:
    case 125:
        return 95;
    default:
        return 0;
    }
}

int32_t BulletObject::MonsterEffect() const {
    // For this one monster, action 5 stands for several skills, so the skill's number selects the
    // effect.
    const bool bySkill = mMasterObjectInfo_1 == MonsterKind::LastRuler && mG_ACTION_INFO.mIndex == 5;
    return bySkill ? mG_ACTION_INFO.mSkillIndex : mG_ACTION_INFO.mIndex;
}

/// Of a shot that comes down without having struck anybody.
int32_t BulletObject::LateEffect() const {
    return mG_ACTION_INFO.mSkillIndex == 867 ? 867 : mG_ACTION_INFO.mIndex;
}

// On the way

void BulletObject::Logic(float tTime) {
    TimeForMotion += tTime;
    switch (mMoveType) {
    case EMoveType::Straight:
        return FlyStraight(tTime);
    case EMoveType::Parabola:
        return FlyCurve(tTime);
    case EMoveType::Fixed:
        mValidState = TimeForMotion < SecondsAfterwards;
        return;
    case EMoveType::None:
        return;
    }
}

// Once End has set TimeForMotion back to 0, an ended shot stays for 3 more seconds so that the
// effect of a strike can be seen; with TargetGone it is over at once.
void BulletObject::FlyStraight(float tTime) {
    if (mState == ShotByPlayer)
        FlyForPlayer(tTime);
    else if (mState == ShotByMonster)
        FlyForMonster(tTime);
    else
        mValidState = mState != TargetGone && TimeForMotion < SecondsAfterwards;
}

void BulletObject::FlyForPlayer(float tTime) {
    const std::optional<Body> target = FindTarget();
    if (!target || TimeForMotion > PlayersSeconds)
        return End(Ended);
    const Step step = StepToward(*target, tTime);
    const PlayerActor& own = *InGameManager::OwnPlayer();
    // Shots of other players fly here too but report nothing. Both numbers must match for the shot
    // to be the own player's.
    const bool isOwn = own.ObjectIndex == mMasterObjectServerIndex && own.UniqueNumber == mMasterObjectUniqueNumber;
    // Arrival is tested before range and obstacles, so a shot that is already close enough counts
    // even where one of those would stop it.
    if (step.arrives) {
        if (isOwn)
            ReportHit(1, mG_ACTION_INFO.mTargetObjectSort, mG_ACTION_INFO.mTargetObjectServerIndex,
                      mG_ACTION_INFO.mTargetObjectUniqueNumber);
        return End(Ended);
    }
    // Measured from where the own player stands now to the target, not along the flight: walking
    // away can end the shot.
    if (isOwn && DistanceSquared(own.GetCoord1(), target->Chest()) > Reach() * Reach())
        return End(Ended);
    if (!S04_UTILITY_OBJECT::Instance().CHECK_MOVE_POSSIBLE_FOR_BULLET(step.from, step.to, BulletRadius))
        return End(Ended);
    mG_ACTION_INFO.SetPlace(step.to);
}

void BulletObject::FlyForMonster(float tTime) {
    const std::optional<Body> target = FindTarget();
    if (!target)
        return End(TargetGone);
    // A shot that is on its way for more than 3 seconds strikes where it is, and no hit is
    // reported.
    if (TimeForMotion > MonstersSeconds)
        return Strike(LateEffect());
    const Step step = StepToward(*target, tTime);
    // There is no test for obstacles here, unlike for a player's shot.
    if (!step.arrives)
        return mG_ACTION_INFO.SetPlace(step.to);
    // Place 0 in the pool is the own player, the only one whose hits are reported here. The report
    // names the shooter, as the one who sends it is the one who was hit.
    if (mG_ACTION_INFO.mTargetObjectSort == InGameManager::PlayerSort && GetTargetClientIndex() == 0)
        ReportHit(2, mMasterObjectSort, mMasterObjectServerIndex, mMasterObjectUniqueNumber);
    Strike(MonsterEffect());
}

void BulletObject::FlyCurve(float tTime) {
    if (mState != ShotByPlayer && mState != ShotByMonster) {
        mValidState = mState != TargetGone && TimeForMotion < SecondsAfterwards;
        return;
    }
    const float step = mG_ACTION_INFO.mSpeed * tTime;
    // The target is not looked up again: the shot comes down where it stood when Lob ran, even if
    // it has moved since.
    const Vec3 place = mG_ACTION_INFO.Place(), end = mPBFirePos + mPBMoveDir * mPBEqa.beta;
    Object().SetPosition(place);
    // The step is part of the margin so that the end is not skipped between two frames. At speed
    // 20 and 0.05 seconds a step is 1, so the shot lands within 2 units.
    if (TimeForMotion > mPBMoveTime || DistanceSquared(place, end) < (step + 1) * (step + 1))
        return Strike(LateEffect());
    mPBAccDist += step;
    mG_ACTION_INFO.SetPlace(mPBFirePos + mPBMoveDir * mPBAccDist + Vec3(0, mPBEqa.GetY(mPBAccDist), 0));
}

/// Puts the shot where it is, turns it to its target, and looks one step ahead.
BulletObject::Step BulletObject::StepToward(const Body& target, float tTime) {
    const Vec3 place = mG_ACTION_INFO.Place(), way = Direction(target.Chest() - place);
    Object().SetPosition(place);
    // Straight up or down there is no heading, so the shot keeps its last one.
    if (way.x != 0 || way.z != 0) {
        Object().SetRotation(LookRotation(way));
        mG_ACTION_INFO.mFront = Object().Angles().y;
    }
    const float step = mG_ACTION_INFO.mSpeed * tTime;
    // Adding the step keeps a fast shot from passing its target between two frames. Speed 22.5 and
    // 0.02 seconds make a step of 0.45; a radius of 0.2 is raised to 0.3, so the shot arrives
    // within 0.75.
    const float near = std::max(target.radius, SmallestTarget) + step;
    // The step is only proposed. The caller stores it with SetPlace if the shot goes on, and the
    // object is put there in the next call.
    return {place, place + way * step, DistanceSquared(place, target.Chest()) < near * near};
}

void BulletObject::ReportHit(int32_t hitState, int32_t sort, int32_t serverIndex, int32_t uniqueNumber) const {
    // What goes along is the own player's place, not that of the shot; sort and numbers name the
    // other side of the hit.
    const Vec3 own = InGameManager::OwnPlayer()->GetCoord1();
    Network().T_HIT(hitState, own.x, own.y, own.z, sort, serverIndex, uniqueNumber, mG_ACTION_INFO.mIndex,
                    mG_ACTION_INFO.mSkillIndex);
}

void BulletObject::End(State state) {
    mState = state;
    TimeForMotion = 0;
    Destroy(mObject);
}

void BulletObject::Strike(int32_t effect) {
    // End has to come before Show: it destroys the flying effect, and the state that it sets lets
    // the new one keep the scale it was made with.
    End(mMoveType == EMoveType::Parabola ? Ended : Struck);
    Show("OBJECT", [&] { return AssetLoad::CreateMonsterBullet_02_EffectLoad(ModelOf(mMasterObjectInfo_1), effect); });
}

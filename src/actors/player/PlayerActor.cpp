/*
 * Brings a player's figure into the world, takes it out again and answers questions about its
 * state and place. Set fills the actor from a record, builds the model and starts the action; Off
 * undoes this and only hides the object, so that Set can use it again. AvatarInfo is the shared
 * state: the place, the action, the costumes and the match are all read from it. Set therefore
 * assigns the record before anything that depends on it. mValidState and the three numbers tell
 * whom the actor stands for, if anyone.
 */
#include "actors/player/PlayerActor.h"

#include "actors/companions/PetActor.h"
#include "actors/monster/EnemyActor.h"
#include "actors/player/PlayerAction.h"
#include "actors/world/ItemActor.h"
#include "actors/world/MonsterUIInfo.h"
#include "actors/world/NPCActor.h"
#include "actors/world/SwordBuffEffect.h"
#include "assets/AssetLoad.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "data/S03_DATA_OBJECT.h"
#include "engine/scene/Description.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/G_OBJECT_FOR_AVATAR.h"
#include "rules/BattleFields.h"
#include "rules/G_AVATAR_SET_INFO.h"
#include "ui/framework/Widgets.h"
#include "world/InGameManager.h"
#include "world/services/S04_UTILITY_OBJECT.h"

using namespace engine;

PlayerActor::PlayerActor() : AvatarInfo(kept.Make<G_OBJECT_FOR_AVATAR>()), avatarSetInfoList(MAX_SETS) {}
PlayerActor::~PlayerActor() = default;

DESCRIBE(PlayerActor, Component);

bool PlayerActor::Initialize() {
    Leave();
    AvatarInfo.Initialize();
    InitModelVariables();
    mShadowHideFlag = 0;
    outLawReadyStateDeltaT = 0;
    Object().SetActive(false);
    return true;
}

void PlayerActor::Set(int32_t tClientIndex, int32_t tObjectIndex, int32_t tUniqueNumber,
                      const G_OBJECT_FOR_AVATAR& avatar, bool isNameLabelActive) {
    mValidState = true;
    Object().SetActive(true);
    ClientIndex = tClientIndex;
    ObjectIndex = tObjectIndex;
    UniqueNumber = tUniqueNumber;
    AvatarInfo.Assign(avatar);
    Init_AvatarSetEffect();

    // Refers to the actor's own record, so the corrections below reach CHANGE_ACTION and later
    // readers while the caller's record stays as it is.
    G_ACTION_INFO& present = AvatarInfo.mG_ACTION_INFO;
    const bool dead = PlayerAction::IsDeath(present.mIndex);
    // The record may still hold the speed from before the death, and a body must not move on.
    if (dead)
        present.mSpeed = 0;
    mShadowHideFlag = 0;
    ResetShadowCastingMode();
    CreateModel();
    if (!UtilitySetting::IsBattleFieldZone())
        SetWristGameObject();
    SerBattleFieldBuffObject();

    // Who appears on water skips the appearing: 1 becomes FloatOnWater, and 102, which is riding,
    // becomes StandRiding.
    if ((present.mIndex == 1 || present.mIndex == 102) && OnWater()) {
        present.mIndex = present.mIndex == 1 ? PlayerAction::FloatOnWater : PlayerAction::StandRiding;
        Global().PLAY_UI_EFFECT_SOUND(401);
    }
    // Must follow the check for water, which may just have chosen StandRiding. Without an animal
    // the riding actions have nothing to sit on.
    if ((present.mIndex == PlayerAction::StandRiding || present.mIndex == PlayerAction::RunRiding) && !mVehicleActor)
        present.mIndex = PeaceIdle(); // the animal was left behind on the way
    CHANGE_ACTION(present.mIndex, false, true, false, !dead, 0);
    // Works on the motion that CHANGE_ACTION has just started, so it has to come after it.
    if (dead)
        SetAnimEndTime(); // it lies there since long
    mAUTO_HUNT_POST_COORD = GetCoord1();
    // Still 1 only for who appears on dry land, as the check for water has replaced it otherwise.
    if (present.mIndex == 1 && !IsYoungJa())
        CreateEffect(5, 0);
    mPostTimeForLifeCoolTime = mTargetTimeForLifeCoolTime = -1;
    mPostTimeForBulletCoolTime = mTargetTimeForBulletCoolTime = -1;
    manaBanLeft = manaBanLength = -1;
    mUIInfoHideFlag = 0;
    MakeNamePlate(isNameLabelActive);
    if (IsOwn())
        Data().RefreshEquipmentMoveSpeed();
}

void PlayerActor::Off() {
    // Routines end first, so that none goes on with a model that is about to be taken away.
    StopRoutines();
    Leave();
    AvatarInfo.mBattleRoyalRankRewardEffectViewState = 0;
    DespawnModelObj();
    mUIInfo = nullptr; // it waits with the model
    Object().SetActive(false);
    Reset_AvatarSetInfo();
}

void PlayerActor::Leave() {
    mValidState = false;
    // With -1 here, a comparison with its former numbers, as in IsMatchPartner, no longer matches.
    ClientIndex = ObjectIndex = UniqueNumber = -1;
}

// Outside a battle field the object is destroyed; inside, it is loaded once and then reused, moved
// to the player and given the name again.
void PlayerActor::SerBattleFieldBuffObject() {
    if (!UtilitySetting::IsBattleFieldZone()) {
        if (battleFieldBuffObject)
            Destroy(Ref<SceneObject>(battleFieldBuffObject->Object()));
        return;
    }
    if (!battleFieldBuffObject)
        LoadBattleFieldBuffObject();
    // Asked a second time, because loading may have brought nothing.
    if (!battleFieldBuffObject)
        return;
    SceneObject& swords = battleFieldBuffObject->Object();
    swords.SetActive(true);
    swords.SetPosition(Object().Position());
    swords.SetRotation(Object().Rotation());
    battleFieldBuffObject->SetObject(AvatarInfo.mAvatarName, *this);
}

bool PlayerActor::IsYoungJa() const {
    return AvatarInfo.mGMState != 0;
}

bool PlayerActor::IsYoungJaVisible() const {
    // State 1 is visible and 2 is not; IsYoungJa holds for both, and for any other value but 0.
    return AvatarInfo.mGMState == 1;
}

bool PlayerActor::IsYoungJaButIsInvisible() const {
    return AvatarInfo.mGMState == 2;
}

Vec3 PlayerActor::GetCoord1() const {
    return AvatarInfo.mG_ACTION_INFO.Place();
}

float PlayerActor::GetObjectHeight() const {
    // A rider is taller, which also counts in the checks for water and obstacles in
    // GetTargetSkillLocate.
    return mVehicleActor ? 2.5f : 1.8f;
}

int32_t PlayerActor::GetAvatarTribe() const {
    return UtilitySetting::TribeOnField(AvatarInfo.mTribe[0]);
}

bool PlayerActor::IsCostumeVisible() const {
    return AvatarInfo.mCostumeViewState == 1;
}

bool PlayerActor::IsCastleCostumeVisible() const {
    // The other way round from the common costume: here 0 means visible and there 1 does.
    return AvatarInfo.mCastleCostumeViewState == 0;
}

bool PlayerActor::IsCastleCostumeEquipped() const {
    return AvatarInfo.mCastleCostumeState == 1;
}

Vec3 PlayerActor::GetTargetLocate(int32_t mTargetObjectSort, int32_t mTargetObjectServerIndex,
                                  int32_t mTargetObjectUniqueNumber) const {
    // Without a manager the player's own place is the answer, so callers get a usable point in any
    // case.
    const Ref<InGameManager> manager = InGameManager::Instance();
    return manager
               ? manager->WhereIs(mTargetObjectSort, mTargetObjectServerIndex, mTargetObjectUniqueNumber, GetCoord1())
               : GetCoord1();
}

// Finds the ground point that a skill aims at: the target's own place, or for skills 143 to 145 a
// spot 1.5 units beside it, unless that spot is ruled out.
Vec3 PlayerActor::GetTargetSkillLocate(int32_t skillIndex) const {
    const S04_UTILITY_OBJECT& world = S04_UTILITY_OBJECT::Instance();
    const auto onGround = [&](const Vec3& point) {
        return Vec3(point.x, world.GET_Y_COORD(point.x, point.y, point.z), point.z);
    };
    const G_ACTION_INFO& present = AvatarInfo.mG_ACTION_INFO;
    const Vec3 own = GetCoord1();
    const Vec3 target =
        GetTargetLocate(present.mTargetObjectSort, present.mTargetObjectServerIndex, present.mTargetObjectUniqueNumber);
    // The direction from the target to the player, in the plane. If both stand on one spot, atan2
    // gives 0 and the direction is still a proper one, along x.
    const float angle = std::atan2(own.z - target.z, own.x - target.x);
    const Vec3 towardOwn{std::cos(angle), 0, std::sin(angle)};
    const bool moves = skillIndex >= 143 && skillIndex <= 145;
    const bool behind = skillIndex == 144 || UtilitySetting::IsBattleFieldZone();
    // With the player at x = 10 and the target at x = 0, skill 143 leads to x = 1.5, on the near
    // side. Skill 144 leads to x = -1.5, on the far side, and so do all three on a battle field.
    const Vec3 goal = onGround(moves ? target + towardOwn * (behind ? -1.5f : 1.5f) : target);

    // If the spot lies on water, or CheckCanMoveObject answers true for the way there, the
    // target's own place is used instead.
    if (world.IsCurrCheckOnWater(goal, GetObjectHeight()) ||
        world.CheckCanMoveObject(own, Direction(target - own), glm::length(own - goal), GetObjectHeight()))
        return onGround(target);
    return goal;
}

bool PlayerActor::IsInMatch() const {
    constexpr int32_t Match = 3;
    return AvatarInfo.mCommunityObjectInfo[0] == Match;
}

bool PlayerActor::IsMatchPartner(const PlayerActor& player) const {
    const Array<int32_t>& community = AvatarInfo.mCommunityObjectInfo;
    // Entries 2 and 3 name the partner, and both the index and the unique number must agree.
    return player.ObjectIndex == community[2] && player.UniqueNumber == community[3];
}

void PlayerActor::PetLevelUpFX() {
    // Without a pet the effect is not even created, since there is no place to put it.
    if (mPetActor)
        UtilitySetting::SetPosObj(AssetLoad::CreateCommonNameEffect("PET_levelupFX"),
                                  mPetActor->Object().WorldPosition(), mPetActor->Object().WorldRotation());
}

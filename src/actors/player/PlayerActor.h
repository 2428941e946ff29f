#pragma once

#include "engine/Engine.h"
#include "engine/base/Keeper.h"

#include <array>
#include <map>
#include <string>
#include <vector>

class AnimalActor;
class MonsterUIInfo;
class PCCacheInfo;
class PetActor;
class PlayerCharSkeleton;
class SwordBuffEffect;
class VDActorLOD;
class VehicleActor;
class VehicleEffect;
class WeaponEnhanceEffectPosition;
struct G_ACTION_INFO;
struct G_AVATAR_SET_INFO;
struct G_OBJECT_FOR_AVATAR;
struct ITEM_FACTOR;

/// How far a player's model is built: the part whose loader ran last.
enum class EModelLoadState : int32_t {
    None,
    Skeleton,
    Face,
    Head,
    Body,
    Foot,
    Cape,
    Weapon,
    Deco1,
    Deco2,
    Costume,
    CastleCostume,
    Pet,
    Animal,
    Vehicle_Saddle,
    Vehicle_Effect,
    Mask,
    Complete,
};

/// A player in the zone: the own character or somebody else's.
///
/// The play scene makes a place for each player that it can show, and uses them again and again. The server says
/// what a player does; between two of its messages the place goes on with that action by itself. The own
/// character asks before it does anything, and does it at once when the request went out.
class PlayerActor : public Component {
    engine::Keeper kept; // of everything that is a reference below

public:
    PlayerActor();
    ~PlayerActor() override;
    static void Describe(Description& d);

    // Who has this place (PlayerActor.cpp)

    bool mValidState = false;                    // a player has it
    int32_t ClientIndex = -1;                    // the place; 0 is the own character's
    int32_t ObjectIndex = -1, UniqueNumber = -1; // what the server calls it
    G_OBJECT_FOR_AVATAR& AvatarInfo;             // as the server last told

    /// Prepares the place, once.
    bool Initialize();
    /// Takes it for a player.
    void Set(int32_t tClientIndex, int32_t tObjectIndex, int32_t tUniqueNumber, const G_OBJECT_FOR_AVATAR& avatar,
             bool isNameLabelActive);
    /// Frees it.
    void Off();

    // Game masters are shown (1) or hidden (2); everybody else is 0.
    bool IsYoungJa() const;
    bool IsYoungJaVisible() const;
    bool IsYoungJaButIsInvisible() const;
    bool CheckModelVisible() const { return !IsYoungJa() || IsYoungJaVisible(); }

    Vec3 GetCoord1() const; // where it is
    float GetObjectRadius() const { return 0.3f; }
    float GetObjectHeight() const; // more while it rides
    int32_t GetAvatarTribe() const;

    /// Where an object of the zone is; its own place when that object is gone.
    Vec3 GetTargetLocate(int32_t mTargetObjectSort, int32_t mTargetObjectServerIndex,
                         int32_t mTargetObjectUniqueNumber) const;
    /// Where a skill that moves its user puts it.
    Vec3 GetTargetSkillLocate(int32_t skillIndex) const;

    void ChangeChannel(int32_t toZoneIndex);
    void PetLevelUpFX();

    // Seconds left and in full, negative when there is none; the hot keys start them.
    bool isCoolTime = false, isBulletCoolTime = false;
    float mPostTimeForLifeCoolTime = -1, mTargetTimeForLifeCoolTime = -1;
    float mPostTimeForBulletCoolTime = -1, mTargetTimeForBulletCoolTime = -1;
    bool CombatMode = false;             // the place of its duel is marked
    bool rollDice = false;               // the dice still roll
    Vec3 mAUTO_HUNT_POST_COORD{0, 0, 0}; // automatic hunting stays near it

    // What it does (Motions.cpp)

    /// As the server says.
    void R_G_ACTION_INFO_OK(const G_ACTION_INFO& action);
    void CHANGE_ACTION(int32_t tActionIndex, bool tCheckCrossFadeAnimation, bool tCheckStopAnimation,
                       bool tCheckMotionEffect, bool tCheckMotionSound, int32_t tEffectPriority);
    /// The clip of an action, without its ending. On horseback, it depends on who rides what.
    static std::string GetMotionName(int32_t tribe, int32_t gender, int32_t motionIndex, int32_t weaponIndex,
                                     int32_t vehicleType);
    float GetMotionSpeed() const; // of running fast
    /// To the last pose of its present clip.
    void SetAnimEndTime();
    void HitEffect(int32_t tDamage);
    void BulletHitEffect();
    /// Ends its buffs that lock a target and that make skills free.
    void ResetLockAndFreeSkill();

    // Each frame (Logic.cpp, Actions.cpp, Jumps.cpp)

    /// One step in real seconds; the driver places the scene object afterwards.
    void Logic(float tTime);

    // Moving (Movement.cpp, OthersMovement.cpp). Only the own character listens to the player.

    /// Whether a new order may interrupt what it does; more may when the order is a skill.
    bool CHECK_ACTION_COMMAND_POSSIBLE(bool tCheckDoSkill) const;
    bool CHECK_MOVE_ACTION_STATE() const; // alive and on the way
    bool IsLJumping() const;
    /// Toward an object or a point, in degrees; tPostFront when there is no such direction.
    float GET_FRONT_ANGLE(float tPostFront, int32_t tObjectSort, int32_t tObjectServerIndex,
                          int32_t tObjectUniqueNumber) const;
    float GET_FRONT_ANGLE(float tPostFront, const Vec3& tDestCoord) const;
    /// Whether the current character can take the item.
    static bool CHECK_INVENTORY_SPACE(const ITEM_FACTOR& item);
    /// To the stance with a drawn weapon.
    void SetChangeWEAPONIDLE();
    /// Stops it on the ground, whatever it does.
    void ForceIdle();
    int32_t mForeceIdleBeforeAction() const { return forceIdleBeforeAction; } // what it did then

    // What the player orders: true when the request went out

    bool DO_SKILL(int32_t tSkillIndex, bool tCheckMessageState, bool tCheckPresentTarget,
                  int32_t tLimitAttackObjectNum);
    bool DO_REGION_ATTACK_SKILL(int32_t tSkillIndex);
    bool DO_NORMAL_ATTACK(bool tCheckMessageState, bool tCheckPresentTarget);
    bool DO_S_JUMP();
    bool DO_SITDOWN_AND_STAND();
    bool DO_GREET();
    bool DO_CHARGESIGN();
    bool DO_CHEER();
    bool DO_DRINK();
    bool DO_DICE();
    /// The learned grade, or what the weapon grants; 0 without the skill.
    int32_t GetSkillGrade(int32_t tSkillIndex) const;
    int32_t FreeIdleIndex() const; // how it stands when nothing is about
    bool IsAnimalValid() const { return bool(mAnimalActor); }

    // How it looks (Model.cpp)

    /// Builds one part of the model; true when there is nothing left to do.
    bool LoadModel();
    /// Shows anew what belongs to an equipment slot.
    void ResetForceEquipment(int32_t tEquipInfoIndex);
    /// A game master has hidden or shown himself.
    void OnYoungJaVisibleChange();
    bool IsCostumeVisible() const;
    bool IsCastleCostumeVisible() const;
    bool IsCastleCostumeEquipped() const;

    Ref<SceneObject> mMODEL;     // holds everything below
    Ref<SceneObject> mPartsBase; // holds the parts
    Ref<PlayerCharSkeleton> mSKELETON;
    Ref<ClipPlayer> mModelAnim; // missing until there is a skeleton

    // Parts of the model, each loaded from the record and freed again

    void LoadFaceSkin();
    void LoadHeadSkin();
    void LoadBodySkin();
    void LoadFootSkin();
    void LoadCapeSkin();
    void LoadWeapon();
    void LoadDeco1();
    void LoadDeco2();
    void LoadMask();
    void LoadCostume();
    void LoadCastleCostume();
    void LoadEventCostume();
    void LoadBattleFieldTopRankCostume();
    void FreeBodySkin();
    void FreeFootSkin();
    void FreeCapeSkin();
    void FreeDeco1();
    void FreeDeco2();
    void FreeMask();
    void FreeCostume();
    void FreeCastleCostume();
    void FreeEventCostume();
    void FreeBattleFieldTopRankCostume();

    // Companions, mount and what shines on it

    Ref<PetActor> mPetActor;
    Ref<AnimalActor> mAnimalActor;
    Ref<VehicleActor> mVehicleActor; // it rides while there is one
    void LoadPet();
    void FreePet();
    void LoadAnimal();
    void LoadVehicle();
    void LoadVehicle_Saddle();
    void LoadVehicle_EquipImproveEffect();
    void ConditionalSummonAnimal();
    void VanishAnimal();
    void RefreshVehicleEffect_AvatarEquipment();
    void OnVehicleShowChange(int32_t show);
    void SetSuperPowerEffect();
    void SetWeaponEffect();
    void LoadBulletEffect(bool isActive);
    std::string GetMotionEffectName_Common() const; // of the way home

    // By distance from the camera. A thing may be hidden for several reasons at once; val says that the reason in
    // flag is gone.

    static constexpr int32_t UIHF_YOUNGJA = 1, UIHF_CAMERA = 2;             // name plate
    static constexpr int32_t VSF_ACTION = 1;                                // mount
    static constexpr int32_t BAF_MOTION = 1, BAF_DIST = 2, BAF_YOUNGJA = 4; // auras
    static constexpr int32_t SHF_OPTION = 1, SHF_DIST = 2;                  // shadow
    void ActivateBuffEffects(int32_t flag, bool val);
    void ActivateUIInfo(int32_t flag, bool val);
    void UpdateShadowCastingMode(int32_t flag, bool val);
    void ResetShadowCastingMode();
    void SetLODLevel(int32_t level);
    void ActivatePartsBase(bool val);

    // Over its head

    Ref<MonsterUIInfo> mUIInfo; // the name plate
    void updateForRootEffectFollowing();
    void updateForOutLawStateForNameLabel();
    void updateForHeadHudFollowing();
    void VisibleUIInfo(bool isVisible);
    void Set_GuildIcon();
    void SetActiveLockOnIcon(bool isActive);
    bool IsActiveLockOnIcon() const;

    // Item sets that it wears (ItemSets.cpp)

    static constexpr int32_t MAX_SETS = 16;
    Array<G_AVATAR_SET_INFO> avatarSetInfoList;
    /// Counts the pieces that it wears, from an empty list.
    void Init_AvatarSetEffect();
    void Reset_AvatarSetInfo();
    // Around the change of an equipment slot: before it, and after it. setInfoChange says that the old and the new
    // item belong to different sets.
    void UnEquipItem(int32_t unEquipSlot, bool setInfoChange);
    void EquipItem(int32_t equipSlot, bool setInfoChange);
    /// One piece more of the set to which the item in the slot belongs; for another type than 0, one less.
    void AdjustSetEffectAmount(int32_t equipSlot, int32_t type);

private:
    // Requests. False when nothing went out: then nothing may change here either.
    bool Request(const G_ACTION_INFO& action) const;
    bool Report(int32_t action) const;
    /// Its present action with another number and speed, and nothing aimed at.
    G_ACTION_INFO Next(int32_t action, float speed) const;
    /// Takes what has been requested for its present action, and moves accordingly.
    void Take(const G_ACTION_INFO& requested, bool effect = false, bool sound = false);
    void Change(int32_t action, bool effect = false, bool sound = false);
    void ClearTarget();
    void ClearOrder();
    int32_t CombatIdle() const;
    int32_t PeaceIdle() const;
    bool IsOwn() const { return ClientIndex == 0; }
    bool OnWater() const;

    void PLAY_MOTION(bool tCheckCrossFadeAnimation, bool tCheckStopAnimation, bool tCheckMotionEffect,
                     bool tCheckMotionSound, int32_t tEffectPriority);
    bool FindClip(const std::string& name, int32_t vehicleType);
    void CHANGE_VEHICLE_ACTION(float syncTime);
    void CreateEffect(int32_t kind, int32_t variant, int32_t priority = 0);
    void ShowOwnAction(const G_ACTION_INFO& action);
    bool NearOwnPlayer() const;
    bool ChangeSwimIDLEState();
    bool ChangeSwimMOVEState();
    bool ChangeToSwimming(int32_t action, float speed);

    float mTimeForMotion = 0; // since the motion began
    float mTotalMotionTimeLength = 0;
    bool mHIT_STATE = false; // what happens once in a motion has happened
    float mT_COORD_TIME = 0, mT_FAST_RUN_CHK_TIME = 0;
    float mJumpPresentSpeed = 0; // up while it rises, down while it falls
    int32_t mAttackSkillIndex = 0;
    int32_t forceIdleBeforeAction = 0;

    // What each kind of action does in a frame

    using ActionStep = void (PlayerActor::*)(float tTime);
    static ActionStep StepOf(int32_t action);
    bool MotionOver() const { return mTimeForMotion >= mTotalMotionTimeLength; }
    void Stand(float);
    void Hold(float);
    void Lock(float);
    void Run(float tTime);
    void Swim(float tTime);
    void PlayOnce(float);
    void AskToRepeat(float);
    void Drink(float);
    void Occupy(float);
    void Attack(float);
    void Slide(float tTime);
    void TakeOff(float);
    void Rise(float tTime);
    void Top(float);
    void Fall(float tTime);
    void Land(float);

    void RunTimers(float tTime);
    void ReportPlace(float tTime);
    void ShowBuffs();
    void SetBuffEffect(bool val);
    void SetGangGiEffect(bool val);
    void CheckDuelDistance();
    bool CHECK_FAST_RUN_CHK_TIME(float deltaTime);
    void CheckZoneMove();
    void CheckLifeAutoDrinkPotion();

    bool INPUT_FOR_STOP();
    bool INPUT_FOR_MOVE();
    void CHECK_AUTO_MOVE_STOP();
    void set_FastRun(G_ACTION_INFO& action) const;
    float GetPlusMovementStat() const;
    void check_invalidCoord(float x, float y, float z) const;
    void PROCESS_FOR_IDLE();
    void PROCESS_FOR_RUN(float tTime);
    void NoneSyncOtherAvatarMove(float tTime);
    void MoveAhead(float tTime);
    void T_Idle();
    void T_Normal_Attack();

    void CreateModel();
    void CreateModelObj();
    void LoadSkeleton();
    void DestroyModelObj();
    void DespawnModelObj();
    void InitModelVariables();
    void DestroyBuffEffects();
    void SetWristGameObject(const G_OBJECT_FOR_AVATAR& avatarInfo);
    void SerBattleFieldBuffObject();

    EModelLoadState mModelLoadState = EModelLoadState::None;
    Ref<PCCacheInfo> mPCCacheInfo;
    std::vector<Ref<SkinnedRenderer>> mModelRenderers;
    Ref<SceneObject> mFACE, mHEAD, mBODY, mFOOT, mCAPE, mWEAPON, mDECO_1, mDECO_2, mMask;
    Ref<SceneObject> mCOSTUME, mCASTLE_COSTUME, mEventCostume, mBattleFieldTopRankCostume, mBattleFieldTopRankHair;
    Ref<SceneObject> mDeco1FxObj, mMaskFxObj;
    std::vector<Ref<SceneObject>> mCostumeEffectObjects;
    Ref<VDActorLOD> mFaceLOD, mHeadLOD, mBodyLOD, mFootLOD, mCapeLOD, mWeaponLOD, mDeco1LOD, mDeco2LOD, mMaskLOD,
        mCostumeLOD, mCastleCostumeLOD, mVehicleLOD, mEventCostumeLOD, mBattleFieldTopRankCostumeLOD;
    Ref<VehicleEffect> mVehicleEffect;
    Ref<SceneObject> mVehicleSaddle;
    Ref<WeaponEnhanceEffectPosition> mWeaponEffectPos;
    Ref<SceneObject> mSuperPowerEffectObj, mSuperWeaponEffectObj;
    std::array<Ref<SceneObject>, 2> mBuffEffectObj; // a buff, and the aura of protection
    Ref<SceneObject> mRightHand, mWristR, mWristL;
    std::map<std::string, Ref<SceneObject>> mDicWristEffectObj;
    Ref<SwordBuffEffect> battleFieldBuffObject;
    int32_t mUIInfoHideFlag = 0, mBuffEffectHideFlag = 0, mVehicleHideFlag = 0, mShadowHideFlag = 0;
    float outLawReadyStateDeltaT = 0;
    Color nameLabelColor;
};

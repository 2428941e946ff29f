#pragma once

#include "engine/Engine.h"
#include "engine/base/Keeper.h"
#include "rules/Costumes.h"

#include <array>
#include <map>
#include <string>
#include <vector>

class AnimalActor;
class ItemActor;
class MonsterUIInfo;
class MoveController;
class NPCActor;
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
struct PORTAL_DATA;
namespace UtilitySetting {
struct PortalAnswer;
}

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
    int32_t mPathTestValue = 0;                  // 1 once the search for a target has given it up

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

    bool IsInMatch() const; // against one other player
    bool IsMatchPartner(const PlayerActor& player) const;

    bool ChangeChannel(int32_t toZoneIndex); // false when it could not be asked for
    bool ArriveAnew();                       // where he is
    /// Asks to go on to the zone; slotNumber says by which way, 0 for a portal's. False when nothing went out.
    bool MovePortalZone(int32_t toZoneIndex, int32_t slotNumber);
    static void SaveCamera(); // for the next zone
    void PetLevelUpFX();
    void LevelUpAndDown(int32_t type); // 0 up

    // Seconds left and in full, negative when there is none; the hot keys start them.
    bool isCoolTime = false, isBulletCoolTime = false;
    float mPostTimeForLifeCoolTime = -1, mTargetTimeForLifeCoolTime = -1;
    float mPostTimeForBulletCoolTime = -1, mTargetTimeForBulletCoolTime = -1;
    float manaBanLeft = -1, manaBanLength = -1; // of mana potions, by the server
    bool CombatMode = false;                    // the place of its duel is marked
    bool rollDice = false;                      // the dice still roll
    Vec3 mAUTO_HUNT_POST_COORD{0, 0, 0};        // automatic hunting stays near it

    // What it does (Motions.cpp)

    /// As the server says.
    void R_G_ACTION_INFO_OK(const G_ACTION_INFO& action);
    void CHANGE_ACTION(int32_t tActionIndex, bool tCheckCrossFadeAnimation, bool tCheckStopAnimation,
                       bool tCheckMotionEffect, bool tCheckMotionSound, int32_t tEffectPriority);
    float GetMotionSpeed() const; // of running fast
    /// To the last pose of its present clip.
    void SetAnimEndTime();
    void HitEffect(int32_t tDamage);
    void BulletHitEffect();
    /// Ends its buffs that lock a target and that make skills free.
    void ResetLockAndFreeSkill();
    static void RefreshOwnBuffs(); // on the screen

    // Each frame (Logic.cpp, Actions.cpp, Jumps.cpp)

    /// One step in real seconds; the driver places the scene object afterwards. An action goes on by at most a second:
    /// where people went while the program slept, only the server knows.
    void Logic(float tTime);

    /// What an action does in each frame; missing for those that nobody does.
    using ActionStep = void (PlayerActor::*)(float tTime);
    static ActionStep StepOf(int32_t action);

    // Moving (Input.cpp, Moving.cpp). Only the own character listens to the player.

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
    void StandOnGround();
    void ForceIdle();
    int32_t mForeceIdleBeforeAction() const { return forceIdleBeforeAction; } // what it did then
    void ForgetForcedIdle() { forceIdleBeforeAction = 0; }
    /// The skill that it runs up to its target for; 0 for a plain attack.
    void SetAttackSkillIndex(int32_t skill) { mAttackSkillIndex = skill; }
    void clear_AttackSkillIndex() { mAttackSkillIndex = 0; }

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
    // The hot key to drink from, counted from 0, and the mana after that; -1 when neither holds such a potion, or the
    // server bans those for mana
    int32_t GetUseLifePotionSlotIndex() const;
    int32_t GetUseManaPotionSlotIndex() const;
    int32_t GetNextManaSize(int32_t tSlotIndex) const;

    // Its skills

    bool CheckSkillExist(int32_t tSkillIndex) const;
    bool CheckLockSkill(int32_t tSkillIndex) const; // locks a target
    bool CheckFreeSkill(int32_t tSkillIndex) const; // frees somebody locked
    bool CheckAttackSkill(int32_t tSkillIndex) const;
    bool CheckBulletSkill(int32_t tSkillIndex) const; // shoots
    /// Whether the special skill can move it to its target.
    bool CheckVaildTargetState(int32_t motionIndex, int32_t targetSort, int32_t targetServerNum,
                               int32_t targetUniqueNum) const;
    /// What the server is told: the negative number when the skill fails by chance.
    int32_t GetSkillActiveIndex(int32_t skillIndex) const;
    /// Whether a blow all around would reach so many monsters.
    bool REGION_ATTACK_POSSIBLE_FOR_AUTO_HUNT(float tAttackRadius, int32_t tLimitAttackObjectNum) const;
    /// The learned grade, or what the weapon grants; 0 without the skill.
    int32_t GetSkillGrade(int32_t tSkillIndex) const;
    /// The action in which it uses the skill; 0 when it cannot.
    int32_t GetSkillMotionIndex(int32_t tSkillIndex) const;
    int32_t FreeIdleIndex() const; // how it stands when nothing is about
    bool IsAnimalValid() const { return bool(mAnimalActor); }

    // How it looks (Model.cpp)

    /// Builds one part of the model; true when there is nothing left to do.
    bool LoadModel();
    bool IsModelComplete() const { return mModelLoadState == EModelLoadState::Complete; }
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
    void ShowWeapon(); // unless he needs both hands
    void LoadDeco1();
    void LoadDeco2();
    void LoadMask();
    void LoadCostume();
    void LoadCastleCostume();
    void LoadEventCostume();
    void LoadBattleFieldTopRankCostume();
    void FreeFaceSkin();
    void FreeHeadSkin();
    void FreeBodySkin();
    void FreeFootSkin();
    void FreeCapeSkin();
    void FreeWeapon();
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
    void LoadAnimal(); // that walks beside it
    void FreeAnimal();
    Ref<AnimalActor> GetAnimal() const { return mAnimalActor; }
    void LoadVehicle();
    void FreeVehicle();
    void LoadVehicle_Saddle();
    void LoadVehicle_Saddle(const ITEM_FACTOR& animal);
    void FreeVehicle_Saddle();
    void LoadVehicle_EquipImproveEffect();
    void FreeVehicle_EquipImproveEffect();
    /// The soul animal was summoned, or is another one now: it comes, and a rider mounts.
    void ConditionalSummonAnimal();
    /// It was dismissed.
    void VanishAnimal();
    void RefreshVehicleEffect_AvatarEquipment();
    void ShowVehicle(int32_t flag, bool val);
    void OnVehicleShowChange(int32_t show);
    void InitVehicleHideFlag() { mVehicleHideFlag = 0; }
    void SetSuperPowerEffect();
    void SetWeaponEffect();
    void LoadBulletEffect(bool isActive);
    std::string GetMotionEffectName_Common() const; // of the way home

    // By distance from the camera. A thing may be hidden for several reasons at once; val says that the reason in
    // flag is gone.

    static constexpr int32_t UIHF_YOUNGJA = 1, UIHF_CAMERA = 2;             // name plate
    static constexpr int32_t VSF_ACTION = 1, VSF_LOADING = 2;               // mount
    static constexpr int32_t BAF_MOTION = 1, BAF_DIST = 2, BAF_YOUNGJA = 4; // auras
    static constexpr int32_t SHF_OPTION = 1, SHF_DIST = 2;                  // shadow
    void ActivateBuffEffects(int32_t flag, bool val);
    void ActivateUIInfo(int32_t flag, bool val);
    void UpdateShadowCastingMode(int32_t flag, bool val);
    void ResetShadowCastingMode();
    void SetLODLevel(int32_t level);
    void ActivatePartsBase(bool val);

    void updateForRootEffectFollowing(); // of its auras

    // Over its head (NamePlate.cpp)

    Ref<MonsterUIInfo> mUIInfo; // the name plate
    void updateForOutLawStateForNameLabel();
    void updateForHeadHudFollowing();
    void VisibleUIInfo(bool isVisible);
    void Set_GuildIcon();
    void SetBattleFieldIcon();
    void RefreshSiegeHUDUI();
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
    void Leave();
    bool IsOwn() const { return ClientIndex == 0; }
    bool OnWater() const;
    void PutAt(const Vec3& place);

    // Requests. False when nothing went out: then nothing may change here either.

    bool Request(const G_ACTION_INFO& action) const;
    bool Report(int32_t action) const;
    /// The server is told of the own character's next action; others need not ask.
    bool EndWith(int32_t action) const;
    /// Requests an action, and does it at once.
    bool Begin(const G_ACTION_INFO& action, bool effect = false, bool sound = false);
    /// The same, and nothing moves the character automatically any more.
    bool BeginByHand(const G_ACTION_INFO& action, bool effect = false, bool sound = false);
    /// A record of its own, with what it does now.
    G_ACTION_INFO Present() const;
    /// The same with another action, which uses no skill and has no target.
    G_ACTION_INFO Next(int32_t action, float speed) const;
    void ClearTarget();
    void ClearOrder();

    // Motions

    void Change(int32_t action, bool effect = false, bool sound = false);
    void PLAY_MOTION(bool tCheckCrossFadeAnimation, bool tCheckStopAnimation, bool tCheckMotionEffect,
                     bool tCheckMotionSound, int32_t tEffectPriority);
    bool FindClip(const std::string& name, int32_t vehicleType);
    void CHANGE_VEHICLE_ACTION(float syncTime);
    void CreateEffect(int32_t kind, int32_t variant, int32_t priority = 0);
    float ToOwnPlayerSquared() const;
    void ShowOwnAction();
    bool ChangeSwimIDLEState();
    bool ChangeSwimMOVEState();
    bool BeginsToSwim() const;
    bool MotionOver() const { return mTimeForMotion >= mTotalMotionTimeLength; }
    float mTimeForMotion = 0; // since it began
    float mTotalMotionTimeLength = 0;
    bool mHIT_STATE = false; // what happens once in a motion has happened

    // A frame

    void RunTimers(float tTime);
    void ReportPlace(float tTime);
    void ShowBuffs();
    void SetBuffEffect(bool val);
    void SetGangGiEffect(bool val);
    Ref<SceneObject> Wear(const Ref<SceneObject>& effect, const Vec3& place) const;
    void CheckZoneMove();
    void WalkInto(const PORTAL_DATA& portal, const UtilitySetting::PortalAnswer& answer);
    bool ChangeZone(int32_t way, int32_t zone);
    /// What has happened since it walked into the portal in which it stands.
    struct PortalVisit {
        int32_t portal = 0;
        bool asked = false;
        int32_t told = 0; // the text of the last refusal
    } portalVisit;
    void CheckLifeAutoDrinkPotion();
    void CheckDuelDistance();
    void CalmDown();
    float mT_COORD_TIME = 0; // towards the next report of its place

    // What each kind of action does in it

    void Stand(float);
    void Hold(float);
    void Lock(float);
    void Run(float tTime);
    void Swim(float tTime);
    void PlayOnce(float);
    void Arrive(float);
    void Repeat(float);
    void Drink(float);
    void Mount(float);
    void Occupy(float);
    void NormalAttack(float);
    void SkillAttack(float);
    void Shoot(float);
    void PickUp(float);
    void LockOrFree(float);
    void CastBuff(float);
    void CastSpecial(float);
    void StrikeSpecial(float);
    void CallParty(float);
    void Gather(float);
    void CastTogether(float);
    void Slide(float tTime);
    void TakeOff(float);
    void Rise(float tTime);
    void Hover(float);
    void Fall(float tTime);
    void Land(float);
    int32_t PeaceIdle() const;
    int32_t CombatIdle() const;
    int32_t AlertIdle() const; // the same, unless it rides
    /// False when something is in the way.
    bool Fly(float up, float tTime);
    /// Down to the ground, from so high at most.
    void Settle(float depth);
    float mJumpPresentSpeed = 0; // up while it rises, down while it falls

    // Fighting (Attacks.cpp, Skills.cpp, Fighting.cpp, Hits.cpp)

    struct Aim;
    struct SkillUse;
    /// At the target of its present action, or else at the chosen one.
    Aim AimAtTarget(bool present) const;
    bool CanWalkTo(const Aim& aim) const;
    G_ACTION_INFO Toward(const Aim& aim, int32_t action) const;
    /// There, the run turns into the skill, or for 0 into the plain attack.
    bool RunUpTo(const Aim& aim, int32_t skill, bool effect);
    /// Requests an action that begins with the server's answer.
    bool Ask(const G_ACTION_INFO& action);
    int32_t AnyNormalAttack() const;
    bool IsGranted(int32_t skill) const;       // by the weapon
    int32_t AttackNumber(int32_t skill) const; // of its weapon's ten attack skills; 0 for none
    void FaceTarget();
    int32_t IdleAfter() const; // an attack or skill
    void EndOrder();
    template <class Tell> bool OnceHalfway(Tell tell);
    void ShowSpecial(bool works);
    bool RequestSpecialStrike() const;
    bool CHECK_NORMAL_ATTACK_HIT_FRAME(int32_t tNormalAttackSort) const;
    bool CHECK_SKILL_ATTACK_HIT_FRAME(int32_t tSkillIndex) const;
    void PROCESS_FOR_NORMAL_ATTACK_HIT(int32_t tNormalAttackSort);
    void PROCESS_FOR_SKILL_ATTACK_HIT(int32_t tSkillIndex, int32_t tCheckBulletExist, int32_t tCheckRegionAttack);
    /// Whether a blow lands now: once for each time that its motion comes into the window.
    bool Lands(bool inWindow);
    bool Hit(int32_t sort, int32_t index, int32_t unique, int32_t skill) const;
    bool HitTarget(int32_t skill) const;
    void HitAllAround(int32_t skill) const;

    // Party skills (PartySkill.cpp)

    void CreatePartySkillEffect(int32_t sort, int32_t value);
    bool SharesParty(const PlayerActor& other) const;
    void MarkPlaces();
    bool IsPartyComplete() const;
    bool IsTaken(const Vec3& place) const;
    /// Stands at a free place around somebody who needs the party. True when it asks for that.
    bool JoinPartySkill();
    bool IsCasterReleasing() const;
    void Release();

    // Moving

    bool INPUT_FOR_STOP();
    bool INPUT_FOR_MOVE();
    void CHECK_AUTO_MOVE_STOP();
    bool Perform(int32_t action, float speed = 0);
    void CanRoll() { rollDice = false; }
    bool Move(int32_t action, float heading, float speed, bool effect = false, bool sound = false);
    bool StopByHand();
    void RiseByHand(const MoveController& stick);
    float GetPlusMovementStat();
    float SpeedOf(float base, bool onFoot);
    float RunSpeed();
    float JumpSpeed();
    float FastRunSpeed();
    float RidingSpeed();
    float SwimmingSpeed();
    int32_t RunSkill() const;
    bool CanRunFast() const;
    /// Makes a prepared run a fast one, when the player wants that and it can.
    void set_FastRun(G_ACTION_INFO& action);
    void check_invalidCoord(float x, float y, float z) const;
    void CheckPlace() const; // the own one, in the same way
    void NoneSyncOtherAvatarMove(float tTime);
    void MoveAhead(float tTime);
    void SlideAlong(float front, float way);
    /// Whatever a body touches no longer stops it, so it keeps that far from what lies ahead.
    static constexpr float WallClearance = 0.01f;
    bool StepAlong(const Vec3& way);
    /// False when it cannot go there.
    bool StepTo(const Vec3& next, float clearance = 0);
    bool CHECK_FAST_RUN_CHK_TIME(float deltaTime);
    void T_Idle();
    void T_Normal_Attack();
    float mT_FAST_RUN_CHK_TIME = 0;
    int32_t mAttackSkillIndex = 0;
    int32_t forceIdleBeforeAction = 0;

    // By itself: what it does next while it stands and while it runs (Orders.cpp)

    void PROCESS_FOR_IDLE();
    void PROCESS_FOR_RUN(float tTime);
    bool MayStay() const;
    void FindOrder();
    void TakeChosenTarget();
    bool BuffItself();
    void Hunt(bool presentTarget);
    bool StrikeAllAround(bool presentTarget);
    bool StrikeOne(bool presentTarget);
    void StrikeTarget();
    bool IsOrderGood(const Aim& aim) const;
    bool IsInReach(const Aim& aim, int32_t skill) const;
    void Strike(const Aim& aim, int32_t skill); // standing, too: plainly when there is no mana for the skill
    Ref<ItemActor> TargetItem(const Aim& aim) const;
    void PickUpTarget();
    void RunToTarget(float tTime);
    void RunToItem(const Aim& aim, bool turns);
    void StandArmed();
    bool IsFarFromPost() const;

    // To a place or a person, also in other zones (AutoMove.cpp)

    void PlanAutoMove();
    void EndAutoMove(int32_t text = 0); // which tells why
    void AskForNextZone();
    void Meet(const NPCActor& npc);
    G_ACTION_INFO RunTo(const Vec3& goal, int32_t action);
    bool StandInPeace();
    bool HasArrived() const; // where the present run leads
    /// False when something is in the way.
    bool RunOn(float tTime);
    void FollowRoute(float tTime);
    void BeginNextLeg();
    void ChangePace(float tTime);
    int32_t askedZone = 0; // by an automatic move

    // The model

    struct LoadStep {
        EModelLoadState next;
        void (PlayerActor::*load)();
    };
    LoadStep NextLoadStep() const;
    LoadStep ChooseDress() const;
    bool ShowsTopRankCostume() const;
    void CreateModel();
    void CreateModelObj();
    void LoadSkeleton();
    void TakeSkeleton(SceneObject& skeleton);
    void CompleteModel();
    void DestroyModelObj();
    void DespawnModelObj();
    void DestroyBuffEffects();
    /// What hangs on the model but does not wait with it.
    void DestroyAdditions();
    void InitModelVariables();
    void HoldWeapon();
    void SetWristGameObject();
    Ref<SceneObject> CreateWristObject(const std::string& name, const Ref<SceneObject>& parent);
    void SetWristData(const Ref<SceneObject>& parent, int32_t itemIndex);
    Ref<SceneObject> GetWristEffectObject(bool isR, const Ref<SceneObject>& parent, int32_t itemIndex);
    void SerBattleFieldBuffObject();
    void LoadBattleFieldBuffObject();
    void MakeNamePlate(bool isActive);
    const char* NameColour(); // as a tag
    void updateForHeadHudFollowingSub(int32_t type);

    // Its companions (Companions.cpp)

    void InitPetTransform(SceneObject& pet) const;
    void InitAnimalTransform(SceneObject& animal) const;
    void InitVehicleTransform(SceneObject& vehicle) const;
    void TakePet(const Ref<SceneObject>& pet);
    void TakeAnimal(const Ref<SceneObject>& animal, int32_t type, bool isNew);
    void TakeVehicle(const Ref<SceneObject>& vehicle, int32_t type);
    void OnVehicleActiveChange();
    void GetOnOrOff(int32_t action);

    // Its parts (Outfit.cpp, Parts.cpp)

    struct Part; // where to find what belongs to one
    int32_t Worn(int32_t slot) const;
    Ref<SceneObject> LoadSkin(int32_t kind, int32_t number) const;
    /// The part shows this item: the model of before, if it did so already, or else a new one.
    void Wear(const Part& part, int32_t item, int32_t kind, int32_t number);
    /// The same for a hat or a mask, some of which glow.
    void WearOnHead(const Part& part, int32_t item, bool (*glows)(int32_t model));
    bool Reuse(const Part& part, int32_t item);
    void PutOn(const Part& part, int32_t item, const Ref<SceneObject>& made);
    void Free(const Part& part);
    /// Puts on a costume for the whole body, in place of others and the clothes. False when there is none.
    bool Dress(const Part& costume, int32_t item, int32_t number);
    bool IsDressed() const; // in one of those
    UtilitySetting::HeadWear ShownOnHead() const;
    void LoadClothes();
    void LoadHeadgear();
    void ReloadWeapon();
    /// By what is on the head, whatever the record says that it wears.
    void SetHair();
    void SetHeadActive(bool val);
    void SetCapeActive(bool val);

    // What the model's record of its parts has of one: false when it shows another item
    bool PCCache_CheckItem(int32_t partIdx, int32_t chkID, Ref<SceneObject>& partObj, Ref<SceneObject>& fxObj);
    void PCCache_EquipItem(int32_t partIdx, int32_t id, const Ref<SceneObject>& go, const Ref<SceneObject>& fxObj);
    void PCCache_DestroyItem(int32_t partIdx);
    static void ResetObjectLOD(const Ref<SceneObject>& obj, Ref<VDActorLOD>& outLOD);
    void InitShadowMode(const Ref<SceneObject>& obj) const;
    void CastShadow() const; // with all of the model, or none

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

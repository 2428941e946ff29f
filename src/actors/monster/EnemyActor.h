#pragma once

#include "actors/model/CastsShadow.h"
#include "engine/Engine.h"
#include "engine/base/Keeper.h"

#include <array>
#include <initializer_list>
#include <string>
#include <vector>

class EnemyMeshObject;
class MonsterUIInfo;
struct G_ACTION_INFO;
struct G_OBJECT_FOR_MONSTER;

/// A monster in the zone. Doors and walls of castles are monsters too.
///
/// The play scene makes a place for each monster that it can show, and uses them again and again. The server says
/// what a monster does; between two of its messages the place goes on with that action by itself. A monster asks
/// the server for nothing.
class EnemyActor : public Component, public CastsShadow {
    engine::Keeper kept; // of everything that is a reference below

public:
    EnemyActor();
    static void Describe(Description& d);

    // Who has this place (EnemyActor.cpp)

    bool mValidState = false; // a monster has it
    int32_t ClientIndex = -1;
    int32_t ObjectIndex = -1, UniqueNumber = -1; // what the server calls it
    G_OBJECT_FOR_MONSTER& MonsterInfo;           // as the server last told
    float ObjectRadius = 0, ObjectHeight = 0;
    int32_t mPathTestValue = 0; // 1 once the search for a target has given it up

    /// Prepares the place, once.
    bool Initialize();
    /// Takes it for a monster.
    void Set(int32_t tClientIndex, int32_t tObjectIndex, int32_t tUniqueNumber, const G_OBJECT_FOR_MONSTER& monster);
    /// Takes over what the server tells, and puts right in it first what cannot be true of a door or a wall.
    void SetMonsterInfo(G_OBJECT_FOR_MONSTER& monster);
    /// Frees it. The model stays for a while, in case another monster of its kind comes.
    void Off();
    /// Where it is.
    Vec3 GetCoord1() const;

    bool CanPicking() const;
    bool CheckDoorCanInteract() const; // false for a door that opens
    bool Check_Door() const;
    bool Check_Wall() const;
    bool Check_Raid6thDoor() const;

    // What it does (Motions.cpp, Actions.cpp)

    /// As the server says.
    void R_G_ACTION_INFO_OK(const G_ACTION_INFO& action);
    /// One step in real seconds; the driver places the scene object afterwards.
    void Logic(float tTime);
    void CHANGE_ACTION(int32_t tActionIndex, bool tCheckCrossFadeAnimation, bool tCheckMotionEffect,
                       bool tCheckMotionSound);
    float GetMotionTime() const { return mTimeForMotion; } // since it began
    /// Toward an object, in degrees; tPostFront when there is no such direction.
    float GET_FRONT_ANGLE(float tPostFront, int32_t tObjectSort, int32_t tObjectServerIndex,
                          int32_t tObjectUniqueNumber) const;
    void HitEffect(int32_t tDamage);
    void BulletHitEffect();

    // How it looks (Model.cpp)

    Ref<MonsterUIInfo> mUIInfo; // the name plate of one that a player has summoned
    /// After its life has changed: some show by their look how much is left.
    void ChangeEnemyMesh();
    /// Shows the parts for less than half of its life, or those for more.
    void SetEnemyMesh(bool isHalf);

    // Bosses of raids (Bosses.cpp)

    // Two that fight together, in the early raids and in the late ones
    bool IsElderBrother() const;
    bool IsYoungerBrother() const;
    bool GetPhase() const { return isRaidBossPhaseSecond; } // whether it is in its second one
    void SetPhase_1();
    /// What two brothers do while they are close together.
    void SetRaidBossBrotherhoodSkillActive(bool isActive);
    static bool CheckrRcoveryHPEffect(int32_t index); // whether a kind shows that its life rises
    /// Whether a point lies in front of a monster, so far ahead and so far to each side.
    static bool IsInsideMonsterRectangle(float fTargetX, float fTargetZ, float fMonsterX, float fMonsterZ, float fFront,
                                         float mDirectionRadius, float mSideRadius);
    // For the effects that mark them
    Vec3 raidBossJumpAttackDestinationPos{0, 0, 0}; // where it comes down
    Vec3 mChargingCourseVDir{0, 0, 0};              // the way of the last mark on its course
    Vec3 GetRaidBossJumpAttackDestinationPos() const { return raidBossJumpAttackDestinationPos; }
    Vec3 GetPathAngle() const { return mChargingCourseVDir; }
    Vec3 GetRaidBossMultiAtkAREA_EFFECT(int32_t index) const; // a place that it attacks
    Vec3 GetRaidBossChargingPATH_EFFECT(int32_t index) const; // a mark on its course

private:
    G_ACTION_INFO& Action() const;
    int32_t Kind() const; // its number in the table of monsters
    bool Is(std::initializer_list<int32_t> kinds) const;
    int32_t ModelNumber() const;
    float LifeLeft() const; // of 1
    bool IsOwnSummon() const;
    void Forget();
    static void ShowRaidArea(int32_t kind, const Vec3& place, bool visible);
    void CountRaidBuff(int32_t kind, bool stands) const;

    // Motions

    static constexpr int32_t SpecialSkill = 867; // changes the attack of a raid's last ruler
    static void Banish(G_ACTION_INFO& action);
    static std::string MotionToString(int32_t MotionIndex);
    static bool LoadAnimation(ClipPlayer& player, int32_t model, int32_t nAniIndex);
    static bool PlayClip(ClipPlayer& player, int32_t model, int32_t motion, bool crossFade);
    void PreLoadAnimation();
    void PLAY_MOTION(bool tCheckCrossFadeAnimation, bool tCheckMotionEffect, bool tCheckMotionSound);
    void PlayMotionEffect();
    void PlayMotionSound(int32_t model, int32_t motion) const;
    bool MotionOver() const { return mTimeForMotion >= mTotalMotionTimeLength; }
    float MotionFrame() const { return mTimeForMotion * 30; }
    float mTimeForMotion = 0;
    float mTotalMotionTimeLength = 0; // 0 without a clip
    bool mHIT_STATE = false;          // it strikes just now

    // Effects and shots

    void CreateEffect(int32_t kind, int32_t variant, int32_t priority, bool allowDuplicate = true) const;
    void ShowOnce(int32_t kind, int32_t variant = 0) const; // one at a time
    void CreateRaidEffect(int32_t variant) const;           // lasts until it is taken away
    void DeleteRaidEffects(std::initializer_list<int32_t> variants) const;
    void Shoot(const G_ACTION_INFO& action) const;
    void ShootLine() const;
    void setDieEffect();
    void HideIdleEffect();
    bool isDieEffectInitiated = false, idleEffectAniInit = false;

    // What each action does in a frame

    using Frames = std::array<float, 5>; // of a motion, 30 a second, up to the first 0
    struct Step {
        void (EnemyActor::*run)(const Frames& hits, float time);
        Frames hits{};
    };
    static const Step* StepOf(int32_t action); // null for those that do nothing
    void Appear(const Frames&, float);
    void Stand(const Frames&, float);
    void Walk(const Frames&, float time);
    void Run(const Frames&, float time);
    void Attack(const Frames&, float);
    void FlyBack(const Frames&, float time);
    void Die(const Frames&, float time);
    void PlayOnce(const Frames&, float);
    void Strike(const Frames& window, float);
    void StrikeTarget(const Frames& window, float time);
    void StrikeTargetTwice(const Frames& hits, float);
    void Combo(const Frames& hits, float);
    void RepeatCombo(const Frames& hits, float);
    void NormalCombo(const Frames&, float time);
    void UseSkill(const Frames&, float time);
    void RepeatSkill(const Frames&, float time);
    void UseOpenSkill(const Frames&, float);
    // Those of bosses
    void ChangePhase(const Frames&, float);
    void BeginSecondPhase(const Frames&, float);
    void BeginSpecialSkill(const Frames&, float);
    void AttackOtherTribes(const Frames& hits, float);
    void Crouch(const Frames&, float);
    void Leap(const Frames&, float time);
    void Land(const Frames& window, float);
    void CallDown(const Frames& window, float);
    void MarkPlaces(const Frames&, float);
    void StrikePlaces(const Frames&, float);
    void MarkCourse(const Frames&, float);
    void Charge(const Frames&, float time);
    void Vanish(const Frames& from, float);
    void Hide(const Frames&, float);
    void Show(const Frames&, float);
    void ComeBack(const Frames& window, float);
    void ShowAndCombo(const Frames& hits, float time);
    void StrikeAndRest(const Frames& window, float);
    void ChangeBody(const Frames&, float);
    void StrikeInOtherBody(const Frames& window, float);
    void RunInOtherBody(const Frames&, float time);
    void ChangeBodyBack(const Frames&, float);

    // What they are made of. Where a motion comes to its blow, the answer is true once.

    void ToIdle();
    void Next(int32_t action);
    void Rest();
    bool ComesInto(const Frames& window);
    bool ComesTo(const Frames& hits, float end = 0);
    bool Strikes(bool now);
    void AttackProcess(const Frames& tHitFrame, int32_t nextAni, float end = 0);
    Frames NormalHits() const;
    Frames SkillHits(int32_t skill) const;
    bool Throws() const;
    void Face();
    Vec3 WayToGoal() const;
    void MoveTo(const Vec3& place, float above = 0); // the ground
    bool Advance(float time, bool leaps = false);    // true once it is there
    void Slide(float time);
    void RunCourse(float time);

    // Bosses of raids

    bool isRaidBossPhaseSecond = false, isRaidBossBrotherHoodSkillActivated = false;
    float mJUMP_POST_LENGTH = 0, mJUMP_MAX_HEIGHT = 0; // half of its way, and how high it is there
    float HeightOfLeap(float left) const;
    std::vector<Vec3> mBossChargingPos;     // the marks of its course
    bool mIsCalculatingChargingPos = false; // the course holds until it has run it
    void setChargingCoursePathEffect();
    void MarkLeg(Vec3 from, const Vec3& to);
    void ForgetCourse();

    // The model

    void ShowModel();
    void BuildModel();
    void TakeModel();
    void LieDown();
    int32_t SkinOfLife() const;
    bool BreaksVisibly() const;
    void TellFireZone();
    void DestroyCachedObj(float delay);
    void DestroyCachedObjInner();
    Ref<SceneObject> mObject; // missing while the place is free
    Ref<SceneObject> mCachedObject;
    int32_t mCachedObjIndex = -1; // the kind of monster that it shows
    int32_t skinIndex = 0;
    Ref<ClipPlayer> mAnim;
    Ref<EnemyMeshObject> enemyMeshObject;
    void MakeNamePlate();
    void ShowMonsterName(bool val);

    // The second body of one boss

    static constexpr int32_t OtherBody = 319; // the number of its model
    bool InOtherBody() const;
    void PrepareOtherBody();
    void ShowOtherBody(bool other);
    void PlaySubAnimation(bool tCheckCrossFadeAnimation, int32_t monster3dDataIndex, int32_t actionIndex);
    void set12RaidBossRendererEnabler(bool isActive);
    void set23RaidBossSubRendererEnabler(bool isActive);
    Ref<SceneObject> mSubCachedObject;
    Ref<ClipPlayer> mSubAnim;
    std::vector<Ref<SkinnedRenderer>> mRaidBossSubRenderers;
};

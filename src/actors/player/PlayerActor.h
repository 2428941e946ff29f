#pragma once

#include "engine/base/Array.h"
#include "engine/base/Keeper.h"
#include "engine/base/Maths.h"
#include "engine/scene/Component.h"

class MonsterUIInfo;
struct G_ACTION_INFO;
struct G_AVATAR_SET_INFO;
struct G_OBJECT_FOR_AVATAR;

/// A player in the zone: the own character or somebody else's.
class PlayerActor : public engine::Component {
    engine::Keeper kept; // of everything that is a reference below

public:
    PlayerActor();
    ~PlayerActor() override;
    static void Describe(engine::Description& d);

    bool mValidState = false;                    // a player has this place
    int32_t ClientIndex = -1;                    // the place; 0 is the own character's
    int32_t ObjectIndex = -1, UniqueNumber = -1; // what the server calls it
    G_OBJECT_FOR_AVATAR& AvatarInfo;             // as the server last told
    engine::Ref<MonsterUIInfo> mUIInfo;          // the name plate

    // What the play scene calls. A place is prepared once, and then taken and freed as players come and go.

    bool Initialize();
    void Set(int32_t tClientIndex, int32_t tObjectIndex, int32_t tUniqueNumber, const G_OBJECT_FOR_AVATAR& avatar,
             bool isNameLabelActive);
    void Off();
    void R_G_ACTION_INFO_OK(const G_ACTION_INFO& action);
    /// To the last pose of its present clip.
    void SetAnimEndTime();
    void Logic(float deltaTime);
    void ForceIdle();
    int32_t mForeceIdleBeforeAction() const { return forceIdleBeforeAction; } // what it did then
    void PetLevelUpFX();

    // The same, by distance from the camera. A flag is the reason to hide something.

    void SetLODLevel(int32_t level);
    engine::Ref<engine::SceneObject> mPartsBase; // holds the parts of the model
    void ActivatePartsBase(bool val);
    void ActivateBuffEffects(int32_t flag, bool val);
    void UpdateShadowCastingMode(int32_t flag, bool val);
    void ResetShadowCastingMode();
    void updateForRootEffectFollowing();
    void updateForOutLawStateForNameLabel();
    void updateForHeadHudFollowing();
    void VisibleUIInfo(bool isVisible);
    void SetActiveLockOnIcon(bool isActive);
    bool IsActiveLockOnIcon() const;

    static constexpr int32_t MAX_SETS = 16;
    engine::Array<G_AVATAR_SET_INFO> avatarSetInfoList; // the item sets that it wears
    /// Counts the pieces that it wears, from an empty list.
    void Init_AvatarSetEffect();
    void Reset_AvatarSetInfo();
    // Around the change of an equipment slot: before it, and after it. setInfoChange says that the old and the new
    // item belong to different sets.
    void UnEquipItem(int32_t unEquipSlot, bool setInfoChange);
    void EquipItem(int32_t equipSlot, bool setInfoChange);
    /// One piece more of the set to which the item in the slot belongs; for another type than 0, one less.
    void AdjustSetEffectAmount(int32_t equipSlot, int32_t type);

    /// Shows anew what belongs to an equipment slot.
    void ResetForceEquipment(int32_t tEquipInfoIndex);

    /// Where it is.
    engine::Vec3 GetCoord1() const;
    /// Ends its buffs that lock a target and that make skills free.
    void ResetLockAndFreeSkill();

    /// The clip of an action, without its ending. On horseback, it depends on who rides what.
    static std::string GetMotionName(int32_t tribe, int32_t gender, int32_t motionIndex, int32_t weaponIndex,
                                     int32_t vehicleType);

private:
    int32_t forceIdleBeforeAction = 0;
};

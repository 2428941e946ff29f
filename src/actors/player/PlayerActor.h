#pragma once

#include "engine/base/Array.h"
#include "engine/base/Keeper.h"
#include "engine/base/Maths.h"
#include "engine/scene/Component.h"

struct G_AVATAR_SET_INFO;
struct G_OBJECT_FOR_AVATAR;

/// A player in the zone: the own character or somebody else's.
class PlayerActor : public engine::Component {
    engine::Keeper kept; // of everything that is a reference below

public:
    PlayerActor();
    ~PlayerActor() override;

    bool mValidState = false;        // a player has this place
    G_OBJECT_FOR_AVATAR& AvatarInfo; // as the server last told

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
};

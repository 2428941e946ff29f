#pragma once

#include "actors/model/Skeleton.h"

class PlayerActor;

/// The animal that a player rides. Its saddle moves with its bones.
class VehicleActor : public Skeleton {
public:
    enum EAnimIdx : int32_t { Unknown, Idle, Run, Die };

    int32_t VehicleType = 0; // which animal
    int32_t VehicleLevel = 0;
    Vec3 OwnerCharOffset{0, 0, 0}; // where its rider sits

    void On(PlayerActor& ownerPlayer, int32_t vehicleType, int32_t vehicleLevel);
    void Off();
    bool IsOwnerValid() const;

    /// From this second on, or from where it is when that is negative. Gives the clip's length, 0 when there is none.
    float PlayAnim(int32_t animIndex, float syncTime);
    void EnableAnim(bool val);
    /// Shows or hides it; false when it already was so.
    bool CheckVehicleShowChange(bool show);

    /// Puts a saddle on, under an object of the vehicle.
    void AddLimb(const Ref<SceneObject>& srcObj, const Ref<SceneObject>& parentObj) const;
    void RemoveLimb(const Ref<SceneObject>& srcObj) const;

    static void Describe(Description& d);

private:
    void Created() override;
    void Shown() override;

    Ref<ClipPlayer> _Anim;
    Ref<PlayerActor> _OwnerPlayer;
};

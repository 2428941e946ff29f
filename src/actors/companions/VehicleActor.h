#pragma once

#include "engine/Engine.h"

/// The animal that a player rides.
class VehicleActor : public Component {
public:
    enum EAnimIdx : int32_t { Unknown, Idle, Run, Die };

    int32_t VehicleType = 0;         // which animal
    Vec3 OwnerCharOffset{0, 0, 0};   // where its rider sits

    void Off();
    /// From this second on, or from where it is when that is negative. Gives the clip's length, 0 when there is none.
    float PlayAnim(int32_t animIndex, float syncTime);
    void EnableAnim(bool val);
    /// Shows or hides it; false when it already was so.
    bool CheckVehicleShowChange(bool show);
};

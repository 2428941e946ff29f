#include "actors/companions/VehicleActor.h"

#include "engine/base/Log.h"

void VehicleActor::Off() {
    NOT_BUILT();
}

float VehicleActor::PlayAnim(int32_t, float) {
    NOT_BUILT();
}

void VehicleActor::EnableAnim(bool) {
    NOT_BUILT();
}

bool VehicleActor::CheckVehicleShowChange(bool) {
    NOT_BUILT();
}

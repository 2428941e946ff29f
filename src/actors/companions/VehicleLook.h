#pragma once

#include "engine/Engine.h"

class PlayerActor;
struct ITEM_FACTOR;

/// What a ridden animal looks like.
namespace UtilitySetting {

int32_t GetVehicleModelType(const PlayerActor& actor);
int32_t Get_VehicleModelItemIndex(const PlayerActor& actor);
ITEM_FACTOR Get_VehicleModelITEM_FACTOR(const PlayerActor& actor);
ITEM_FACTOR Get_VehicleModelITEM_FACTOR(); // of the current character
/// What it carries: when it is fully equipped the saddle of its rider's tribe, else its plain harness. Some have none.
Ref<SceneObject> MakeSaddle(const ITEM_FACTOR& animal, int32_t tribe);
/// Whether what it wears turns its animal into a war horse.
bool HasWarHorseEffect(const PlayerActor& rider);

} // namespace UtilitySetting

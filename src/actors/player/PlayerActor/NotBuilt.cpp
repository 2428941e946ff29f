// Operations of players whose own work comes later.

#include "actors/player/PlayerActor.h"
#include "engine/base/Log.h"

using namespace engine;

void PlayerActor::LoadPet() {
    NOT_BUILT();
}

void PlayerActor::FreePet() {
    NOT_BUILT();
}

void PlayerActor::LoadAnimal() {
    NOT_BUILT();
}

void PlayerActor::LoadVehicle() {
    NOT_BUILT();
}

void PlayerActor::LoadVehicle_Saddle() {
    NOT_BUILT();
}

void PlayerActor::LoadVehicle_EquipImproveEffect() {
    NOT_BUILT();
}

void PlayerActor::ConditionalSummonAnimal() {
    NOT_BUILT();
}

void PlayerActor::VanishAnimal() {
    NOT_BUILT();
}

void PlayerActor::RefreshVehicleEffect_AvatarEquipment() {
    NOT_BUILT();
}

void PlayerActor::SetSuperPowerEffect() {
    NOT_BUILT();
}

// LoadWeapon calls this both after putting on a new weapon and when it keeps the present one.
void PlayerActor::SetWeaponEffect() {
    NOT_BUILT();
}

void PlayerActor::LoadBulletEffect(bool) {
    NOT_BUILT();
}

// There is no return statement, so NOT_BUILT itself has to leave the function: running off the end
// of a function that returns a value is undefined behaviour. The same macro serves the void
// functions around it, where this does not matter.
Ref<SceneObject> PlayerActor::CreateWristObject(const std::string&, const Ref<SceneObject>&) {
    NOT_BUILT();
}

void PlayerActor::SetWristData(const Ref<SceneObject>&, int32_t) {
    NOT_BUILT();
}

void PlayerActor::LoadBattleFieldBuffObject() {
    NOT_BUILT();
}

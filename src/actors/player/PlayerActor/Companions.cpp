/*
 * Brings the models that accompany a player in line with his record: pet, walking animal, mount,
 * saddle and the mount's effects. The Load methods for pet, animal and mount ask the cache first
 * and take a hit as it is; otherwise they free the old model, make a new one, place it and enter
 * it in the cache. Saddle and effects depend on mVehicleActor, so the mount has to be loaded
 * before them. ConditionalSummonAnimal clears everything but the pet and builds either the walking
 * animal or the mount; GetOnOrOff then fits the player's action to the change.
 */
#include "actors/Steps.h"
#include "actors/companions/AnimalActor.h"
#include "actors/companions/PetActor.h"
#include "actors/companions/VehicleActor.h"
#include "actors/companions/VehicleEffect.h"
#include "actors/companions/VehicleHorseEffect.h"
#include "actors/companions/VehicleLook.h"
#include "actors/effects/EffectKind.h"
#include "actors/player/PlayerAction.h"
#include "actors/player/PlayerActor.h"
#include "assets/AssetLoad.h"
#include "data/S03_DATA_OBJECT.h"
#include "data/S15_GAME_DEF.h"
#include "engine/base/Log.h"
#include "engine/base/Random.h"
#include "engine/base/Text.h"
#include "engine/scene/SceneObject.h"
#include "records/G_OBJECT_FOR_AVATAR.h"
#include "rules/ItemUse.h"
#include "rules/RidingAnimals.h"
#include "world/services/PCCacheInfo.h"
#include "world/services/S04_UTILITY_OBJECT.h"

using namespace engine;

// The pet and the soul animal of a player. One that is full grown carries him. They wait with his model; game masters
// have none.

namespace {

// Both numbers serve twice, as the slot in mEquipInfo and as the slot in the cache.
constexpr int32_t Pet = S15_GAME_DEF::EQUIP_SLOT_00_PET, Animal = S15_GAME_DEF::EQUIP_SLOT_07_SOUL_ANIMAL;
constexpr int32_t Vehicle = 15, Saddle = 17; // in the record of what the model shows
constexpr int32_t Walking = 1, Ridden = 2;   // levels of an animal's model

} // namespace

// Pet

void PlayerActor::LoadPet() {
    if (IsYoungJa())
        return;
    Ref<SceneObject> pet, effect;
    const ITEM_FACTOR& item = AvatarInfo.mEquipInfo[Pet];
    if (PCCache_CheckItem(Pet, item.mIndex, pet, effect))
        return TakePet(pet);
    // Before the test for an empty slot, so that taking the pet off also removes the model still
    // shown.
    FreePet();
    if (item.mIndex == 0)
        return;
    // The same item can have different models, for the name is chosen by growth, which comes from
    // the experience.
    const double growth = Data().GetPetGrowthDouble(item.mIndex, item.mExperience);
    pet = AssetLoad::CreatePetSkinLoad(Data().GET_3D_DATA_NUMBERE_WITH_ITEM_DATA(item.mIndex),
                                       UtilitySetting::GetMysticModelName(item, growth));
    if (!pet)
        return;
    InitShadowMode(pet);
    TakePet(pet);
    PCCache_EquipItem(Pet, item.mIndex, pet, nullptr);
}

void PlayerActor::TakePet(const Ref<SceneObject>& pet) {
    InitPetTransform(*pet);
    mPetActor = pet->Get<PetActor>();
    if (!mPetActor)
        return;
    mPetActor->On(*this);
    mPetActor->ShowModel(CheckModelVisible());
}

void PlayerActor::FreePet() {
    if (mPetActor)
        Destroy(Ref<SceneObject>(mPetActor->Object()));
    mPetActor = nullptr;
    PCCache_DestroyItem(Pet);
}

void PlayerActor::InitPetTransform(SceneObject& pet) const {
    constexpr float distance = 0.45f;
    const float front = AvatarInfo.mG_ACTION_INFO.mFront;
    // Beside the player in the scene, not beneath him: his later moves and turns do not carry the
    // pet along by themselves. With a front of 30 it starts out in direction 120, at the height of
    // his head or thereabouts as GetObjectHeight gives it.
    pet.SetParent(Object().Parent());
    pet.SetPosition(GetCoord1() + Ahead(front + 90) * distance + Vec3(0, GetObjectHeight(), 0));
    pet.SetAngles({0, front, 0});
}

// Soul animal

void PlayerActor::LoadAnimal() {
    if (IsYoungJa())
        return;
    const int32_t item = Worn(Animal), type = UtilitySetting::GetAnimalModelType(item);
    // A type of -1 means that what is worn has no walking model; a mount is left to LoadVehicle.
    if (AvatarInfo.mAnimalSummonState == 0 || type == -1)
        return FreeAnimal();
    Ref<SceneObject> animal, effect;
    if (PCCache_CheckItem(Animal, item, animal, effect))
        return TakeAnimal(animal, type, false);
    FreeAnimal();
    animal = AssetLoad::CreateAnimalSkinLoad(type, Walking);
    if (!animal)
        return;
    // TakeAnimal uses the component without a test, so a model lacking it has to be dropped here,
    // before it reaches the field or the cache.
    if (!animal->Get<AnimalActor>()) {
        Destroy(animal);
        return Log(Format("PlayerActor.LoadAnimal> Invalid animal({0}, {1})!!", type, Walking));
    }
    InitShadowMode(animal);
    TakeAnimal(animal, type, true);
    PCCache_EquipItem(Animal, item, animal, nullptr);
}

void PlayerActor::TakeAnimal(const Ref<SceneObject>& animal, int32_t type, bool isNew) {
    InitAnimalTransform(*animal);
    mAnimalActor = animal->Get<AnimalActor>();
    // The last argument tells a newly made animal (0) from one out of the cache (1).
    mAnimalActor->On(*this, type, Walking, isNew ? 0 : 1);
    mAnimalActor->ShowModel(CheckModelVisible());
}

void PlayerActor::FreeAnimal() {
    if (mAnimalActor)
        Destroy(Ref<SceneObject>(mAnimalActor->Object()));
    mAnimalActor = nullptr;
    PCCache_DestroyItem(Animal);
}

void PlayerActor::InitAnimalTransform(SceneObject& animal) const {
    constexpr float distance = 1.05f;
    Vec3 place = GetCoord1() + Ahead(float(RandomInt(0, 359))) * distance;
    // Looked up for the new x and z, since the ground there may be higher or lower than under the
    // player.
    place.y = S04_UTILITY_OBJECT::Instance().GET_Y_COORD_FOR_ANIMAL(place.x, place.y, place.z);
    animal.SetParent(Object().Parent());
    animal.SetPosition(place);
    animal.SetAngles({0, AvatarInfo.mG_ACTION_INFO.mFront, 0});
}

// Mount

void PlayerActor::LoadVehicle() {
    if (IsYoungJa())
        return;
    const int32_t type = UtilitySetting::GetVehicleModelType(*this);
    if (AvatarInfo.mAnimalSummonState == 0 || type == -1)
        return FreeVehicle();
    // The type chooses the model, but the cache knows the mount by its item.
    const int32_t item = UtilitySetting::Get_VehicleModelItemIndex(*this);
    Ref<SceneObject> vehicle, effect;
    if (PCCache_CheckItem(Vehicle, item, vehicle, effect))
        return TakeVehicle(vehicle, type);
    FreeVehicle();
    vehicle = AssetLoad::CreateAnimalSkinLoad(type, Ridden);
    if (!vehicle)
        return;
    // As with the animal: TakeVehicle relies on the component being there.
    if (!vehicle->Get<VehicleActor>()) {
        Destroy(vehicle);
        return Log(Format("PlayerActor.LoadVehicle> Invalid vehicle({0}, {1})!!", type, Ridden));
    }
    InitShadowMode(vehicle);
    TakeVehicle(vehicle, type);
    PCCache_EquipItem(Vehicle, item, vehicle, nullptr);
}

void PlayerActor::TakeVehicle(const Ref<SceneObject>& vehicle, int32_t type) {
    InitVehicleTransform(*vehicle);
    ResetObjectLOD(vehicle, mVehicleLOD);
    mVehicleActor = vehicle->Get<VehicleActor>();
    mVehicleActor->On(*this, type, Ridden);
    // Reasons for hiding that were gathered for an earlier mount do not hold for this one.
    mVehicleHideFlag = 0;
    // Only after mVehicleActor is set, for the rider's seat is read from it.
    OnVehicleActiveChange();
    RefreshVehicleEffect_AvatarEquipment();
}

void PlayerActor::FreeVehicle() {
    SetSuperPowerEffect(); // which only those on foot have
    if (mVehicleActor)
        Destroy(Ref<SceneObject>(mVehicleActor->Object()));
    mVehicleActor = nullptr;
    mVehicleLOD = nullptr;
    // With the field already empty, this puts the rider's model back to offset 0.
    OnVehicleActiveChange();
    PCCache_DestroyItem(Vehicle);
}

void PlayerActor::InitVehicleTransform(SceneObject& vehicle) const {
    // Unlike pet and animal it hangs beneath the player himself, at his origin, and so moves and
    // turns with him.
    vehicle.SetParent(Object());
    vehicle.SetPosition({0, 0, 0});
    vehicle.SetAngles({0, 0, 0});
}

void PlayerActor::ShowVehicle(int32_t flag, bool val) {
    // Each bit is one reason to hide, and the mount shows only when none is left. Hidden for 1 and
    // for 2 the flag is 3; showing for 1 leaves 2, still hidden, and showing for 2 leaves 0.
    mVehicleHideFlag = val ? mVehicleHideFlag & ~flag : mVehicleHideFlag | flag;
    if (mVehicleActor && mVehicleActor->CheckVehicleShowChange(mVehicleHideFlag == 0))
        OnVehicleActiveChange();
}

void PlayerActor::OnVehicleShowChange(int32_t show) {
    // Leaves mVehicleHideFlag as it is, so the next ShowVehicle decides by its bits again,
    // whatever was set here.
    if (mVehicleActor && mVehicleActor->CheckVehicleShowChange(show != 0))
        OnVehicleActiveChange();
}

/// The rider sits on it, or stands on the ground.
void PlayerActor::OnVehicleActiveChange() {
    // A mount that is there but not active counts as none, so the rider does not hover over an
    // invisible back.
    if (mMODEL)
        mMODEL->SetPosition(mVehicleActor && mVehicleActor->Object().Active() ? mVehicleActor->OwnerCharOffset
                                                                              : Vec3(0));
}

// What the mount wears

void PlayerActor::LoadVehicle_Saddle() {
    LoadVehicle_Saddle(UtilitySetting::Get_VehicleModelITEM_FACTOR(*this));
}

void PlayerActor::LoadVehicle_Saddle(const ITEM_FACTOR& animal) {
    if (IsYoungJa())
        return;
    if (!mVehicleActor)
        return FreeVehicle_Saddle();
    const bool allowed = UtilitySetting::IsCanUseSaddle(animal);
    // The saddle is cached by the animal's model type, not by its item: animals of one type share
    // the entry. One that may not bear a saddle is looked up as 0.
    const int32_t known = allowed ? UtilitySetting::GetVehicleModelType(animal.mIndex) : 0;
    Ref<SceneObject> effect;
    // A hit fills mVehicleSaddle directly, and nothing has to be attached anew.
    if (PCCache_CheckItem(Saddle, known, mVehicleSaddle, effect))
        return;
    FreeVehicle_Saddle();
    mVehicleSaddle = UtilitySetting::MakeSaddle(animal, AvatarInfo.mTribe[0]);
    if (!mVehicleSaddle)
        return;
    mVehicleActor->AddLimb(mVehicleSaddle, mVehicleActor->Object());
    InitShadowMode(mVehicleSaddle);
    PCCache_EquipItem(Saddle, known, mVehicleSaddle, nullptr);
}

void PlayerActor::FreeVehicle_Saddle() {
    Destroy(std::exchange(mVehicleSaddle, nullptr));
    PCCache_DestroyItem(Saddle);
}

void PlayerActor::LoadVehicle_EquipImproveEffect() {
    if (IsYoungJa())
        return;
    if (!mVehicleActor)
        return FreeVehicle_EquipImproveEffect();
    // TakeVehicle has normally fetched it already; this is for when the field is still empty.
    if (!mVehicleEffect)
        mVehicleEffect = mVehicleActor->Object().Get<VehicleEffect>();
    const int32_t improve =
        UtilitySetting::GetSoulAnimalMinimumEquipImprove(UtilitySetting::Get_VehicleModelITEM_FACTOR(*this));
    if (improve < VehicleEffect::MINIMUM_IMPROVE)
        FreeVehicle_EquipImproveEffect();
    else if (mVehicleEffect)
        mVehicleEffect->ActiveEffect(improve, AvatarInfo.mTribe[0], true);
}

void PlayerActor::FreeVehicle_EquipImproveEffect() {
    // The component stays with the mount and the field keeps it, so ActiveEffect can switch the
    // effects on again later.
    if (mVehicleEffect)
        mVehicleEffect->DeactiveEffects();
}

void PlayerActor::RefreshVehicleEffect_AvatarEquipment() {
    if (!mVehicleActor)
        return;
    // Fetched anew even when the field is filled, because the old component may belong to the
    // mount before this one.
    mVehicleEffect = mVehicleActor->Object().Get<VehicleEffect>();
    if (mVehicleEffect && mVehicleEffect->vehicleHorseEffect)
        mVehicleEffect->vehicleHorseEffect->RefreshHorseEffect(*this);
}

// Coming and going

void PlayerActor::ConditionalSummonAnimal() {
    FreeAnimal();
    FreeVehicle();
    FreeVehicle_Saddle();
    FreeVehicle_EquipImproveEffect();
    if (AvatarInfo.mAnimalSummonState == 0)
        return;
    // The walking animal goes first: where the worn item has such a model, no mount is looked for.
    if (UtilitySetting::GetAnimalModelType(Worn(Animal)) != -1)
        return LoadAnimal();
    if (UtilitySetting::GetVehicleModelType(*this) == -1)
        return;
    LoadVehicle();
    LoadVehicle_Saddle();
    LoadVehicle_EquipImproveEffect();
    // After loading, since for a dead player GetOnOrOff chooses the death motion by whether
    // mVehicleActor is set.
    GetOnOrOff(PlayerAction::StandRiding);
}

void PlayerActor::VanishAnimal() {
    // The walking animal is not destroyed here but sent into its Vanish state, and mAnimalActor
    // still refers to it. The mount below goes at once.
    if (mAnimalActor)
        mAnimalActor->GotoState(AnimalActor::EState::Vanish);
    FreeVehicle_Saddle();
    // Who was not riding keeps his present action.
    if (!mVehicleActor)
        return;
    FreeVehicle();
    // This strike goes on without the mount, so neither the action nor the post for hunting is
    // changed.
    if (AvatarInfo.mG_ACTION_INFO.mIndex == PlayerAction::SpecialStrikeRiding)
        return;
    GetOnOrOff(PeaceIdle());
    mAUTO_HUNT_POST_COORD = GetCoord1();
}

/// It ends whatever the player did, except being dead; who was in the air stands on the ground.
void PlayerActor::GetOnOrOff(int32_t action) {
    constexpr int32_t getsOnOrOff = 1;
    G_ACTION_INFO& present = AvatarInfo.mG_ACTION_INFO;
    // Only the way of lying dead changes, between mounted and on foot. Target, speed and skill
    // stay, and no effect is shown.
    if (PlayerAction::IsDeath(present.mIndex))
        return CHANGE_ACTION(mVehicleActor ? PlayerAction::DieRiding : PlayerAction::Die, false, false, false, false,
                             0);
    // Has to be asked before CHANGE_ACTION, for present refers to the record itself and not to a
    // copy.
    if (PlayerAction::IsFlight(present.mIndex))
        StandOnGround();
    present.mSpeed = 0;
    present.mSkillIndex = 0;
    ClearTarget();
    CHANGE_ACTION(action, false, false, false, false, 0);
    CreateEffect(EffectKind::Mount, getsOnOrOff);
}

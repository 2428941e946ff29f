/*
 * Loads the model of a soul animal, places it under this object and plays its standing motion.
 * SetActive loads first and shows the window only if that succeeded. Cache remembers which animal
 * is loaded, so the same one is not built twice, while the saddle and glow of a mount are renewed
 * at every load, because its equipment may have changed.
 */
#include "ui/menu/companions/AnimalCam.h"

#include "actors/companions/AnimalMotions.h"
#include "actors/companions/VehicleActor.h"
#include "actors/companions/VehicleEffect.h"
#include "actors/companions/VehicleHorseEffect.h"
#include "actors/companions/VehicleLook.h"
#include "actors/model/VDAutomaticLOD.h"
#include "assets/AssetLoad.h"
#include "engine/scene/Description.h"
#include "engine/scene/SceneObject.h"
#include "engine/space/ClipPlayer.h"
#include "records/G_AVATAR_INFO.h"
#include "rules/CurrentCharacter.h"
#include "rules/InventorySearch.h"
#include "rules/RidingAnimals.h"
#include "world/InGameManager.h"

using namespace engine;
using namespace UtilitySetting;

DESCRIBE(AnimalCam, Component, ModelCenter, ModelAngle);

namespace {

constexpr int32_t Walking = 1, Ridden = 2; // levels of models

/// How large a model stands in the window, whose lengths are finer than the metres of models.
float SizeOf(int32_t item) {
    constexpr float metre = 2400, best = 1100, warHorse = 1300;
    // The fixed ranges come before the general rule: 2636 gives 1100 and 2622 gives 1300. Any
    // other animal gets 1200 if it has no walking model, else 2400.
    if (item >= 2634 && item <= 2638)
        return best;
    if (item >= 2621 && item <= 2624)
        return warHorse;
    return GetAnimalModelType(item) == -1 ? metre / 2 : metre;
}

} // namespace

void AnimalCam::SetActive(bool isActive, int32_t slotIndex) {
    ShowLoaded(isActive && LoadModel(slotIndex));
}

void AnimalCam::SetActive(bool isActive, const ITEM_FACTOR& item) {
    ShowLoaded(isActive && LoadModel(item));
}

// Also the way to hide: a failed load and a plain "off" both arrive as false, and the motion stops
// with the window.
void AnimalCam::ShowLoaded(bool isLoaded) {
    Object().SetActive(isLoaded);
    isLoaded ? PlayAnim() : PauseAnim();
}

// Any negative slot stands for the worn animal; others are looked up in the bag, never among worn
// items.
bool AnimalCam::LoadModel(int32_t slotIndex) {
    return LoadModel(slotIndex < 0 ? Get_VehicleModelITEM_FACTOR() : GET_SELECT_ITEM_FACTOR(slotIndex, false));
}

bool AnimalCam::LoadModel(const ITEM_FACTOR& item) {
    // The order of the tests matters: an index below 1 never reaches MakeModel, and an animal that
    // is already loaded skips it and keeps its model.
    if (item.mIndex < 1 || (item.mIndex != Cache.animalIndex && !MakeModel(item.mIndex)))
        return false;
    if (Cache.actor) {
        const int32_t tribe = GET_CURRENT_AVATAR().mTribe[0];
        SetSaddleModel(item, tribe);
        SetImproveEffect(item, tribe);
    }
    PlayAnim();
    return true;
}

// Clears the old model first, so after a failure nothing is left of it and animalIndex is 0. The
// next request for the same animal then tries again.
bool AnimalCam::MakeModel(int32_t item) {
    constexpr int32_t standing = 1;
    ClearModel();
    const int32_t walks = GetAnimalModelType(item);
    // A type of -1 among the walking models means that the animal is ridden; its type is then
    // looked up among the vehicles. If that is -1 too, no model is created and the load fails.
    Cache.isVehicle = walks == -1;
    Cache.modelType = Cache.isVehicle ? GetVehicleModelType(item) : walks;
    Cache.animalLv = Cache.isVehicle ? Ridden : Walking;
    if (Cache.modelType != -1)
        model = AssetLoad::CreateAnimalSkinLoad(Cache.modelType, Cache.animalLv);
    if (!model)
        return false;
    if (const Ref<VDAutomaticLOD> detail = model->Get<VDAutomaticLOD>())
        detail->SetEnabled(false);
    Place(*model, item);
    ModelAnim = model->Get<ClipPlayer>();
    PlayAnimalMotion("AnimalCam", ModelAnim, Cache.modelType, Cache.animalLv, standing);
    if (Cache.isVehicle)
        Cache.actor = model->Get<VehicleActor>();
    // Set only once the model stands, as LoadModel takes a matching index as proof that it is
    // there.
    Cache.animalIndex = item;
    return true;
}

void AnimalCam::Place(SceneObject& made, int32_t item) const {
    made.SetParent(Object());
    made.SetPosition(ModelCenter);
    made.SetAngles(ModelAngle);
    made.SetScale(SizeOf(item));
    made.SetLayerOfAll(Object().Layer());
}

// Needs Cache.actor, which LoadModel checks. The old saddle goes before the new one is made, or a
// reused mount would collect several.
void AnimalCam::SetSaddleModel(const ITEM_FACTOR& item, int32_t userTribe) {
    Cache.actor->RemoveLimb(Cache.saddle);
    Cache.saddle = MakeSaddle(item, userTribe);
    if (!Cache.saddle)
        return;
    // Place gave the window's layer to the model before this saddle existed, so the saddle needs
    // it separately.
    Cache.saddle->SetLayerOfAll(Object().Layer());
    Cache.actor->AddLimb(Cache.saddle, Cache.actor->Object());
}

void AnimalCam::SetImproveEffect(const ITEM_FACTOR& item, int32_t userTribe) const {
    const Ref<VehicleEffect> glow = Cache.actor->Object().Get<VehicleEffect>();
    if (!glow)
        return;
    if (const Ref<PlayerActor> own = InGameManager::OwnPlayer(); own && glow->vehicleHorseEffect)
        glow->vehicleHorseEffect->RefreshHorseEffect(*own);
    // Below the minimum the glow is switched off explicitly, since a reused model may still carry
    // that of its former equipment.
    const int32_t improve = GetSoulAnimalMinimumEquipImprove(item);
    if (improve < VehicleEffect::MINIMUM_IMPROVE)
        glow->DeactiveEffects();
    else
        glow->ActiveEffect(improve, userTribe, true);
}

void AnimalCam::PlayAnim() const {
    if (ModelAnim)
        ModelAnim->Play();
}

void AnimalCam::PauseAnim() const {
    if (ModelAnim)
        ModelAnim->Stop();
}

/// With it goes what is known of it, so that the same animal is loaded again.
void AnimalCam::ClearModel() {
    SafeDestroy(model);
    model = nullptr;
    ModelAnim = nullptr;
    Cache = {};
}

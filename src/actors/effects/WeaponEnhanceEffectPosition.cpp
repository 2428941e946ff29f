#include "actors/effects/WeaponEnhanceEffectPosition.h"

#include "engine/base/Log.h"
#include "engine/scene/Description.h"

using namespace engine;

void WeaponEnhanceEffectPosition::SetWeaponTransform(const WeaponEnhanceEffectPosition&, int32_t, int32_t) {
    NOT_BUILT();
}

void WeaponEnhanceEffectPosition::WeaponEffect(int32_t, int32_t, int32_t, int32_t, bool, int32_t) {
    NOT_BUILT();
}

void WeaponEnhanceEffectPosition::ActivateAttachTrans(bool val) {
    for (const Ref<SceneObject>& place : AttachTrans)
        if (place)
            place->SetActive(val);
}

DESCRIBE(WeaponEnhanceEffectPosition, Component, AttachTrans);

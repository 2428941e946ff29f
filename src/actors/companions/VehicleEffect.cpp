/*
 * Shows the one effect that fits an improvement and a tribe after switching the others off, and
 * remembers it so that asking again for what already shows changes nothing.
 */
#include "actors/companions/VehicleEffect.h"

#include "actors/companions/VehicleHorseEffect.h"
#include "engine/scene/Description.h"

#include <algorithm>

using namespace engine;

namespace {

Ref<SceneObject> Entry(const Array<Ref<SceneObject>>& list, int32_t place) {
    return place >= 0 && place < list.Length() ? list[place] : nullptr;
}

} // namespace

void VehicleEffect::ActiveEffect(int32_t improve, int32_t tribe, bool isActive) {
    if (Effects.Length() == 0)
        return;
    // CurrentTribe counts from 0 but tribe from 1, hence the + 1.
    if (CurrentActive && CurrentActive->Active() == isActive && improve == CurrentImprove && tribe == CurrentTribe + 1)
        return;
    DeactiveEffects();
    if (improve < MINIMUM_IMPROVE)
        return;
    CurrentImprove = improve;
    CurrentTribe = tribe - 1;
    CurrentActive = EffectFor(improve, tribe);
    if (CurrentActive)
        CurrentActive->SetActive(isActive);
    if (!isActive)
        CurrentActive = nullptr;
}

Ref<SceneObject> VehicleEffect::EffectFor(int32_t improve, int32_t tribe) const {
    if (improve != MAXIMUM_IMPROVE)
        return Entry(Effects, std::min(improve, MAXIMUM_IMPROVE + 1) - MINIMUM_IMPROVE);
    return EffectsForLimit.Length() == 0 ? CurrentActive : Entry(EffectsForLimit, tribe - 1);
}

void VehicleEffect::DeactiveEffects() {
    for (const Array<Ref<SceneObject>>& list : {EffectsForLimit, Effects})
        for (const Ref<SceneObject>& effect : list)
            if (effect)
                effect->SetActive(false);
}

DESCRIBE(VehicleEffect, Component, vehicleHorseEffect, Effects, EffectsForLimit);

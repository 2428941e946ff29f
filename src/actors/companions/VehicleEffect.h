#pragma once

#include "engine/Engine.h"

class VehicleHorseEffect;

/// How a mount glows whose equipment is enhanced: one of its effects at a time.
class VehicleEffect : public Component {
public:
    static constexpr int32_t MINIMUM_IMPROVE = 6, MAXIMUM_IMPROVE = 15;

    Ref<VehicleHorseEffect> vehicleHorseEffect;

    void ActiveEffect(int32_t improve, int32_t tribe, bool isActive);
    void DeactiveEffects();

    static void Describe(Description& d);

private:
    Ref<SceneObject> EffectFor(int32_t improve, int32_t tribe) const;

    Array<Ref<SceneObject>> Effects;         // from the lowest improvement on
    Array<Ref<SceneObject>> EffectsForLimit; // of the highest, for each tribe
    Ref<SceneObject> CurrentActive;
    int32_t CurrentImprove = 0, CurrentTribe = 0; // counted from 0
};

/*
 * Finds the particle effects under its object, takes the longest duration unless Lifttime is
 * already set, and destroys the object when that time is up.
 */
#include "actors/effects/EffectDestroy.h"

#include "engine/scene/Description.h"
#include "engine/scene/SceneObject.h"
#include "engine/space/ParticleEffect.h"

using namespace engine;

DESCRIBE(EffectDestroy, Component, Lifttime);

void EffectDestroy::TimeSetting() {
    EffectInterval = Object().All<ParticleEffect>();
    if (Lifttime == 0)
        for (const Ref<ParticleEffect>& effect : EffectInterval)
            Lifttime = std::max(Lifttime, effect->Duration());
    ResetDestroy();
}

void EffectDestroy::ResetDestroy() {
    // The pending call must go first, or the earlier count would still end the object.
    CancelCalls(&EffectDestroy::CallDestroy);
    CallLater(&EffectDestroy::CallDestroy, Lifttime);
}

void EffectDestroy::CallDestroy() {
    Destroy(Object());
}

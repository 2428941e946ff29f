/*
 * Hands its renderOrder to the particles of the same object when it starts; without particles it
 * does nothing.
 */
#include "actors/world/ParticleRenderOrder.h"

#include "engine/scene/Description.h"
#include "engine/space/ParticleEffect.h"

using namespace engine;

void ParticleRenderOrder::Started() {
    if (const Ref<ParticleEffect> particles = Object().Get<ParticleEffect>())
        particles->order = renderOrder;
}

DESCRIBE(ParticleRenderOrder, Component, renderOrder);

/*
 * Swaps the flag before raising the callback, so a repeated or nested call raises nothing twice.
 */
#include "core/VDPooledObject.h"

#include "core/VDObjectPool.h"
#include "engine/scene/Description.h"

REGISTER_COMPONENT(VDPooledObject);

void VDPooledObject::Spawned() {
    if (!std::exchange(IsSpawned, true))
        OnSpawn();
}

void VDPooledObject::Despawned() {
    if (std::exchange(IsSpawned, false))
        OnDespawn();
}

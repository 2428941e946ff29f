#pragma once

#include "engine/Engine.h"
#include "engine/scene/Callback.h"

class VDObjectPool;

/// Marks the template of a pool and each of its copies, and tells the copy's other parts when it comes
/// into use and when it goes back.
class VDPooledObject : public Component {
public:
    Callback OnSpawn, OnDespawn;
    bool IsSpawned = false;
    Ref<VDObjectPool> OwnerPool;

    // Called by the pool; repeated calls do nothing.
    virtual void Spawned();
    virtual void Despawned();
};

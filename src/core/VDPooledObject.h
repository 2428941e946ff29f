#pragma once

#include "engine/scene/Callback.h"

class VDObjectPool;

/// Marks the template of a pool and each of its copies, and tells the copy's other parts when it comes
/// into use and when it goes back.
class VDPooledObject : public engine::Component {
public:
    engine::Callback OnSpawn, OnDespawn;
    bool IsSpawned = false;
    engine::Ref<VDObjectPool> OwnerPool;

    // Called by the pool; repeated calls do nothing.
    virtual void Spawned();
    virtual void Despawned();
};

#pragma once

#include "core/VDPooledObject.h"
#include "engine/Engine.h"

#include <map>
#include <vector>

/// What a pool does when its stock is empty and as many copies as it may have are in use.
enum class EPoolExceededMode : uint8_t {
    Ignore = 0,       // makes more
    StopSpawning = 1, // gives none
    ReUse = 2,        // takes back the one that has been in use longest
};

/// Keeps copies of one template ready, so that what appears and disappears often is not made anew each time.
/// Pools are found by number.
class VDObjectPool : public Component {
public:
    struct Settings {
        int32_t _PoolID = 0;
        Ref<VDPooledObject> _Prefab;
        int32_t _AllocationBlockSize = 2; // copies made at a time; also the most that one automatic cull destroys
        int32_t _MinPoolSize = 1;         // copies made in advance
        int32_t _MaxPoolSize = 5;         // culling leaves so many in stock; two modes allow so many in use
        EPoolExceededMode _OnMaxPoolSize = EPoolExceededMode::Ignore;
        bool _AutoCull = true;
        float _CullingSpeed = 1;     // seconds between two automatic culls
        bool _HideOnDespawn = false; // moves what is in stock far away instead of switching it off

        static void Describe(Description& d);
    };

    /// A new pool on this object, prepared; missing when the template is.
    static Ref<VDObjectPool> NewPool(SceneObject& owner, const Settings& settings);
    static Ref<VDObjectPool> GetPool(int32_t poolID);
    /// Missing when there is no such pool, or it gives none.
    static Ref<VDPooledObject> SpawnObject(int32_t poolID);
    /// Back to its pool. An object without one is destroyed.
    static void DespawnObject(const Ref<SceneObject>& object);
    static void DespawnAllObjects(int32_t poolID);

    /// Starts over: all earlier copies end, also those in use. Throws Failure when another pool has the number.
    void Prepare(const Settings& settings);
    void Prepare();
    void Release();
    void Reset();

    Ref<VDPooledObject> Spawn();
    void Despawn(const Ref<VDPooledObject>& object);
    void DespawnAll();
    /// Makes so many copies for the stock.
    void Populate(int32_t count);
    /// Destroys what the stock has too many; a smart cull does so in small portions.
    void Cull(bool smartCull);

    static void Describe(Description& d);

private:
    void Created() override;
    void Destroyed() override;
    void LeaveRegistry();
    void CullSmartly() { Cull(true); }
    void PutIntoStock(VDPooledObject& object);
    Ref<VDPooledObject> TakeOldest();

    static std::map<int32_t, Ref<VDObjectPool>> _PoolDic;

    Settings settings;
    std::string templateName;                  // outlives the template
    std::vector<Ref<VDPooledObject>> _Stock;   // the last is taken first
    std::vector<Ref<VDPooledObject>> _Spawned; // the oldest first
};

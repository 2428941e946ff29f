/*
 * Hands out copies of a template and takes them back for later use. Prepare enters the pool in a
 * shared registry under its number and fills the stock. Spawn moves a copy from _Stock to
 * _Spawned, first making more or taking back an old one as the mode allows, and Despawn moves it
 * back. A copy that somebody destroys leaves an empty reference in these lists, so the steps that
 * walk them must expect one. Each copy knows its pool through OwnerPool, so it can be returned
 * without the pool's number.
 */
#include "core/VDObjectPool.h"

#include "core/Debug.h"
#include "engine/scene/Description.h"
#include "engine/space/MeshRenderer.h"

using namespace engine;

std::map<int32_t, Ref<VDObjectPool>> VDObjectPool::_PoolDic;

namespace {

constexpr Vec3 FarAway(-99999);

/// Sends the textures to the graphics card now, and not when the first copy appears.
void SendTextures(const SceneObject& object) {
    Renderer* renderer = Renderer::Present();
    if (!renderer)
        return;
    for (const Ref<MeshRenderer>& part : object.All<MeshRenderer>())
        for (int piece = 0; part->shape && piece < int(part->shape->pieces.size()); ++piece)
            renderer->Prepare(part->Wears(piece).texture);
}

} // namespace

DESCRIBE_RECORD(VDObjectPool::Settings, _PoolID, _Prefab, _AllocationBlockSize, _MinPoolSize, _MaxPoolSize,
                _OnMaxPoolSize, _AutoCull, _CullingSpeed, _HideOnDespawn);

DESCRIBE(VDObjectPool, Component, settings);

Ref<VDObjectPool> VDObjectPool::NewPool(SceneObject& owner, const Settings& settings) {
    // Tested before the component is added, so a refusal leaves nothing behind on the owner.
    if (!settings._Prefab)
        return {};
    VDObjectPool& pool = owner.Add<VDObjectPool>();
    pool.Prepare(settings);
    return pool;
}

Ref<VDObjectPool> VDObjectPool::GetPool(int32_t poolID) {
    const auto found = _PoolDic.find(poolID);
    return found == _PoolDic.end() ? Ref<VDObjectPool>() : found->second;
}

Ref<VDPooledObject> VDObjectPool::SpawnObject(int32_t poolID) {
    const Ref<VDObjectPool> pool = GetPool(poolID);
    return pool ? pool->Spawn() : Ref<VDPooledObject>();
}

void VDObjectPool::DespawnObject(const Ref<SceneObject>& object) {
    const Ref<VDPooledObject> pooled = object ? object->Get<VDPooledObject>() : Ref<VDPooledObject>();
    // Covers both an object that was never pooled and a copy whose pool is gone.
    if (pooled && pooled->OwnerPool)
        pooled->OwnerPool->Despawn(pooled);
    else
        SafeDestroy(object);
}

void VDObjectPool::DespawnAllObjects(int32_t poolID) {
    if (const Ref<VDObjectPool> pool = GetPool(poolID))
        pool->DespawnAll();
}

void VDObjectPool::Created() {
    // A pool described with its template prepares itself here. One from NewPool has no template
    // yet or is already registered, so it is not prepared a second time.
    if (settings._Prefab && GetPool(settings._PoolID) != this)
        Prepare();
}

void VDObjectPool::Destroyed() {
    LeaveRegistry();
}

void VDObjectPool::LeaveRegistry() {
    // Searches by pool and not by number, so an entry that another pool holds under the same
    // number stays.
    std::erase_if(_PoolDic, [this](const auto& entry) { return entry.second == this; });
}

// Drops the template and the number too. Existing copies and the registry entry are left alone.
void VDObjectPool::Reset() {
    settings = {._MinPoolSize = 2, ._MaxPoolSize = 2};
}

void VDObjectPool::Prepare(const Settings& settings) {
    Release(); // under the old number
    this->settings = settings;
    Prepare();
}

void VDObjectPool::Prepare() {
    // Takes out this pool's own entry, so that the test below can find another pool alone. When
    // that test throws, this pool is left empty and unregistered.
    Release();
    if (GetPool(settings._PoolID))
        throw Failure(Format("there is a pool {0} already", settings._PoolID));
    _PoolDic[settings._PoolID] = this;
    templateName = settings._Prefab ? settings._Prefab->Object().Name() : "";
    Populate(settings._MinPoolSize);
    // One copy is enough, as all come from the same template. With a minimum size of 0 nothing is
    // sent ahead.
    if (!_Stock.empty())
        SendTextures(_Stock.back()->Object());
    if (settings._AutoCull)
        CallEvery(&VDObjectPool::CullSmartly, settings._CullingSpeed, settings._CullingSpeed);
}

void VDObjectPool::Release() {
    CancelCalls(&VDObjectPool::CullSmartly);
    // Each list is emptied before its copies are destroyed, so a call back into the pool meanwhile
    // cannot disturb the walk.
    for (auto* copies : {&_Stock, &_Spawned})
        for (const Ref<VDPooledObject>& copy : std::exchange(*copies, {}))
            if (copy)
                Destroy(copy->Object());
    LeaveRegistry();
}

void VDObjectPool::Populate(int32_t count) {
    if (!settings._Prefab)
        return Debug::Log("VDObjectPool.Populate> Prefab is null!!");
    for (int32_t i = 0; i < count; ++i) {
        VDPooledObject& copy = *Copy(settings._Prefab->Object(), Object()).Get<VDPooledObject>();
        // Without this, DespawnObject would destroy the copy instead of returning it.
        copy.OwnerPool = this;
        PutIntoStock(copy);
    }
}

void VDObjectPool::PutIntoStock(VDPooledObject& object) {
    object.Object().SetName(templateName + "_stock");
    // A hidden copy stays active, only far off.
    if (settings._HideOnDespawn)
        object.Object().SetPosition(FarAway);
    else
        object.Object().SetActive(false);
    _Stock.push_back(object);
}

Ref<VDPooledObject> VDObjectPool::Spawn() {
    // An empty reference at the end of the stock would otherwise be taken, and the caller would
    // get nothing although good copies were left.
    std::erase_if(_Stock, [](const Ref<VDPooledObject>& copy) { return !copy; });
    // In the mode Ignore the number in use does not hold back new copies.
    const bool mayGrow =
        settings._OnMaxPoolSize == EPoolExceededMode::Ignore || int32_t(_Spawned.size()) < settings._MaxPoolSize;
    if (_Stock.empty() && mayGrow)
        Populate(settings._AllocationBlockSize);

    Ref<VDPooledObject> object;
    if (!_Stock.empty()) {
        object = _Stock.back();
        _Stock.pop_back();
    } else if (settings._OnMaxPoolSize == EPoolExceededMode::ReUse) {
        object = TakeOldest();
    }
    if (!object)
        return {};
    _Spawned.push_back(object);
    object->Object().SetActive(true);
    object->Object().SetPosition({0, 0, 0});
    object->Object().SetName(templateName + "_clone");
    // Comes last, so that the copy finds itself active, renamed and at position zero.
    object->Spawned();
    return object;
}

Ref<VDPooledObject> VDObjectPool::TakeOldest() {
    while (!_Spawned.empty()) {
        const Ref<VDPooledObject> oldest = _Spawned.front();
        // Leaves the front of the list; Spawn then adds it at the end, where it counts as the
        // newest.
        _Spawned.erase(_Spawned.begin());
        if (!oldest)
            continue; // somebody destroyed it
        // A reused copy gets the same notice as one returned in the ordinary way, before Spawned
        // is called again.
        oldest->Despawned();
        return oldest;
    }
    return {};
}

void VDObjectPool::Despawn(const Ref<VDPooledObject>& object) {
    if (!object)
        return;
    // A copy in use goes back to the stock. One already in stock is left alone, so returning it
    // twice does not enter it twice. One in neither list is destroyed.
    if (std::erase(_Spawned, object)) {
        object->Despawned();
        // While in use, the copy may have been hung under something else.
        object->Object().SetParent(Object());
        PutIntoStock(*object);
    } else if (std::ranges::find(_Stock, object) == _Stock.end()) {
        Destroy(object->Object());
    }
}

void VDObjectPool::DespawnAll() {
    // Works on a copy of the list, because Despawn erases from _Spawned. Going backwards puts the
    // oldest into stock last, so it is the first to be spawned again.
    const auto all = _Spawned;
    for (auto object = all.rbegin(); object != all.rend(); ++object)
        Despawn(*object);
    // Removes the empty references, which Despawn passes over.
    _Spawned.clear();
}

void VDObjectPool::Cull(bool smartCull) {
    // Counts the stock alone, not the copies in use. With 9 in stock, a maximum of 5 and a block
    // size of 2, the surplus is 4: a smart cull takes 2 now and 2 at the next call, a full one
    // takes all 4.
    int32_t surplus = int32_t(_Stock.size()) - settings._MaxPoolSize;
    if (smartCull)
        surplus = std::min(surplus, settings._AllocationBlockSize);
    for (; surplus > 0 && !_Stock.empty(); --surplus) {
        if (_Stock.back())
            Destroy(_Stock.back()->Object());
        _Stock.pop_back();
    }
}

/*
 * Holds the models of players who left in a queue ordered by the time they came in.
 * DespawnPCObject puts a model at the back, hidden and with its parts marked stale; SpawnPCObject
 * takes it out and shows it, its parts still stale. Models that nobody fetches leave at the front,
 * by age or when the queue is too long, and End takes them apart.
 */
#include "world/services/PCCacheManager.h"

#include "actors/effects/WeaponEnhanceEffectPosition.h"
#include "actors/world/MonsterUIInfo.h"
#include "core/VDObjectPool.h"
#include "engine/base/Clock.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Stage.h"
#include "engine/space/MeshRenderer.h"

using namespace engine;

namespace {

constexpr Vec3 FarAway{-99999, -99999, -99999};

// The model's own object stays active and is only moved far off; its render object and its UI are
// what gets switched off.
void Show(PCCacheInfo& model, bool shown) {
    model.Object().SetPosition(shown ? Vec3(0) : FarAway);
    if (model.RenderObj)
        model.RenderObj->SetActive(shown);
    if (model.UIInfo)
        model.UIInfo->Object().SetActive(shown);
}

void End(PCCacheInfo& model) {
    for (int32_t part = 0; part < PCCacheInfo::EQUIP_ITEM_SIZE; ++part)
        if (part != PCCacheInfo::Skeleton)
            model.DestroyItem(part); // some have effects on the skeleton, which others will use
    // The skeleton goes back to the pool instead of being destroyed, so its renderers are switched
    // on and its weapon effects removed for the next user.
    if (const Ref<SceneObject> skeleton = model.GetEquipItemInfo(PCCacheInfo::Skeleton)->ItemObj) {
        for (const Ref<MeshRenderer>& renderer : skeleton->All<MeshRenderer>(false))
            renderer->SetEnabled(true);
        if (const Ref<WeaponEnhanceEffectPosition> light = skeleton->Get<WeaponEnhanceEffectPosition>()) {
            light->DestroyAllWeaponEfffect();
            light->ActivateAttachTrans(true);
        }
        VDObjectPool::DespawnObject(skeleton);
    }
    if (model.UIInfo)
        Destroy(Ref<SceneObject>(model.UIInfo->Object()));
    Destroy(Ref<SceneObject>(model.Object()));
}

} // namespace

PCCacheManager& PCCacheManager::Instance() {
    return OfScene<PCCacheManager>("PCCacheManager");
}

bool PCCacheManager::IsValid() {
    return bool(FindInScenes<PCCacheManager>());
}

void PCCacheManager::Created() {
    CallEvery(&PCCacheManager::DestroyOldPCObject, DESTROY_OLD_PC_INTERVAL, DESTROY_OLD_PC_INTERVAL);
}

Ref<PCCacheInfo> PCCacheManager::SpawnPCObject(int32_t objectIdx, int32_t uniqueNo) {
    // Drops entries whose model is gone, because the search reads through each one.
    std::erase(mPCCIList, nullptr);
    // Searches from the back, so that the latest model wins if the same player has several
    // waiting.
    const auto newest = std::find_if(mPCCIList.rbegin(), mPCCIList.rend(), [&](const Ref<PCCacheInfo>& model) {
        return model->ObjectIndex == objectIdx && model->UniqueNumber == uniqueNo;
    });
    if (newest == mPCCIList.rend())
        return nullptr;
    const Ref<PCCacheInfo> model = *newest;
    // The base of a reverse iterator lies one place behind its element, hence the next: for the
    // last model, newest.base() would be end().
    mPCCIList.erase(std::next(newest).base());
    Show(*model, true);
    return model;
}

void PCCacheManager::DespawnPCObject(const Ref<SceneObject>& go, const Ref<SceneObject>& renderObj,
                                     const Ref<MonsterUIInfo>& uiInfo) {
    if (!go)
        return;
    const Ref<PCCacheInfo> model = go->Get<PCCacheInfo>();
    if (!model) {
        Destroy(go);
        if (uiInfo)
            Destroy(Ref<SceneObject>(uiInfo->Object()));
        return;
    }
    // Makes room from the front, so that those who have waited longest go first.
    while (mPCCIList.size() > MAX_CACHE_SIZE) {
        if (mPCCIList.front())
            End(*mPCCIList.front());
        mPCCIList.pop_front();
    }
    mPCCIList.push_back(model);
    go->SetParent(Object());
    model->Invalidate();
    model->RenderObj = renderObj;
    model->UIInfo = uiInfo;
    Show(*model, false);
    model->CacheTime = float(RealTime());
}

void PCCacheManager::DestroyOldPCObject() {
    const double now = RealTime();
    while (!mPCCIList.empty()) {
        const Ref<PCCacheInfo> oldest = mPCCIList.front();
        // The queue is ordered by time, so the first model younger than 300 seconds ends the
        // search.
        if (oldest && now - oldest->CacheTime < OLD_PC_TIME_TH)
            return;
        if (oldest)
            End(*oldest);
        mPCCIList.pop_front();
    }
}

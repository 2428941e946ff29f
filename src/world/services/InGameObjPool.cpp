/*
 * Builds one pool of character skeletons for each of three tribes and two genders when the
 * component is created. MakePool loads a skeleton, adds the motions named in
 * S10_LOADING_LOGIC::prevLoadAnimIndex and hands it to VDObjectPool as the prefab. This happens
 * only in asset bundle mode; otherwise the component stays without pools.
 */
#include "world/services/InGameObjPool.h"

#include "assets/AssetLoad.h"
#include "boot/S10_LOADING_LOGIC.h"
#include "core/S00_APP_DEF.h"
#include "core/VDObjectPool.h"
#include "data/S03_DATA_OBJECT.h"
#include "engine/base/Text.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Stage.h"
#include "engine/space/Clip.h"
#include "engine/space/ClipPlayer.h"

using namespace engine;

namespace {

void AddMotions(ClipPlayer& player, int32_t tribe, int32_t gender) {
    for (const int32_t motion : S10_LOADING_LOGIC::prevLoadAnimIndex) {
        // Three digits at least: motion 7 becomes A_007. A name the player already has is skipped,
        // and so is a motion without a clip.
        const std::string name = Format("A_{0:D3}", motion);
        if (player.Has(name))
            continue;
        if (const Ref<Clip> clip = S03_DATA_OBJECT::GET_CHARACTER_ANIM_CLIP(tribe, gender, motion, 0, 0))
            player.Add(clip, name);
    }
}

void MakePool(const Ref<SceneObject>& holder, int32_t tribe, int32_t gender, float cullingSeconds) {
    const Ref<SceneObject> skeleton = AssetLoad::CreateCharacterSkinLoad(tribe, gender, 0, 0);
    if (!skeleton)
        return;
    // Switched off before it is attached, since it serves only as a pattern and should not be
    // seen.
    skeleton->SetActive(false);
    skeleton->Attach(holder);
    // The motions must be on before the pool is made from this skeleton.
    AddMotions(skeleton->GetOrAdd<ClipPlayer>(), tribe, gender);
    // Tribe 2 and gender 1 give the holder PC_002_001 and the pool number 2001.
    VDObjectPool::NewPool(Create(Format("PC_{0:D3}_{1:D3}", tribe, gender), holder),
                          {._PoolID = tribe * 1000 + gender,
                           ._Prefab = skeleton->GetOrAdd<VDPooledObject>(),
                           ._AllocationBlockSize = 2,
                           ._MinPoolSize = 2,
                           ._MaxPoolSize = 4,
                           ._CullingSpeed = cullingSeconds,
                           ._HideOnDespawn = true});
}

} // namespace

InGameObjPool& InGameObjPool::Instance() {
    return OfScene<InGameObjPool>("InGameObjPool");
}

bool InGameObjPool::IsValid() {
    return bool(FindInScenes<InGameObjPool>());
}

void InGameObjPool::Created() {
    if (!S00_APP_DEF::ASSET_BUNDLE_MODE)
        return;
    const Ref<SceneObject> holder = Create("PC", Object());
    float cullingSeconds = 2; // not all in the same frame
    for (const int32_t tribe : {1, 2, 3})
        for (const int32_t gender : {1, 2}) {
            MakePool(holder, tribe, gender, cullingSeconds);
            // The six pools get about 2.0 to 2.5 seconds, also when one in between could not be
            // made.
            cullingSeconds += 0.1f;
        }
}

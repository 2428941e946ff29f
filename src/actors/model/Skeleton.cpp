/*
 * Maps bone names to the scene objects below this one and binds the skins of added parts to them.
 * Created fills the map; bones that come later are found only after AddBone or another
 * BuildBoneDic.
 */
#include "actors/model/Skeleton.h"

#include "actors/model/VDActorLOD.h"
#include "engine/scene/SceneObject.h"
#include "engine/space/ClipPlayer.h"
#include "engine/space/SkinnedRenderer.h"

using namespace engine;

void Skeleton::BuildBoneDic() {
    _BoneDic.clear();
    // The object itself is not entered, only what hangs below it.
    for (const Ref<SceneObject>& bone : Object().Children())
        AddBone(bone);
}

void Skeleton::AddBone(const Ref<SceneObject>& bone) {
    if (!bone)
        return;
    _BoneDic[bone->Name()] = bone;
    for (const Ref<SceneObject>& child : bone->Children())
        AddBone(child);
}

Ref<SceneObject> Skeleton::FindBone(const std::string& name) const {
    const auto found = _BoneDic.find(name);
    return found == _BoneDic.end() ? nullptr : found->second;
}

void Skeleton::AddLimb(SceneObject& part, bool keepOthers) const {
    // All skins first: they may still need what ends.
    std::vector<Ref<SceneObject>> others;
    // Takes itself as an argument, as a lambda cannot call itself by name.
    const auto bind = [&](const auto& bind, const SceneObject& parent) -> void {
        for (const Ref<SceneObject>& child : parent.Children()) {
            const Ref<SkinnedRenderer> skin = child->Get<SkinnedRenderer>();
            if (!skin) {
                // A child without a skin is noted with all that is below it; the search for skins
                // does not go on there.
                others.push_back(child);
                continue;
            }
            skin->Bind([&](const std::string& name) { return FindBone(name); }, keepOthers);
            if (child->Get<VDActorLOD>())
                bind(bind, *child); // the simpler ones hang below
        }
    };
    bind(bind, part);
    for (const Ref<SceneObject>& other : others)
        Destroy(other);
    if (const Ref<ClipPlayer> own = part.Get<ClipPlayer>())
        Destroy(Ref<Component>(own));
}

#include "actors/model/PlayerCharSkeleton.h"

#include "actors/model/PCPartsFx.h"
#include "actors/model/VDActorLOD.h"
#include "engine/base/Text.h"
#include "engine/scene/Description.h"
#include "engine/scene/SceneObject.h"
#include "engine/space/ClipPlayer.h"
#include "engine/space/SkinnedRenderer.h"

using namespace engine;

void PlayerCharSkeleton::BuildBoneDic() {
    _BoneDic.clear();
    for (const Ref<SceneObject>& bone : Object().Children())
        AddBone(bone);
}

void PlayerCharSkeleton::AddBone(const Ref<SceneObject>& bone) {
    if (!bone)
        return;
    _BoneDic[bone->Name()] = bone;
    for (const Ref<SceneObject>& child : bone->Children())
        AddBone(child);
}

Ref<SceneObject> PlayerCharSkeleton::FindBone(const std::string& name) const {
    const auto found = _BoneDic.find(name);
    return found == _BoneDic.end() ? nullptr : found->second;
}

void PlayerCharSkeleton::AddLimb(SceneObject& part, bool keepOthers) const {
    // All skins first: they may still need what ends.
    std::vector<Ref<SceneObject>> others;
    const auto bind = [&](const auto& bind, const SceneObject& parent) -> void {
        for (const Ref<SceneObject>& child : parent.Children()) {
            const Ref<SkinnedRenderer> skin = child->Get<SkinnedRenderer>();
            if (!skin) {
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

bool PlayerCharSkeleton::Hang(SceneObject& object, const std::string& bone, const Vec3& angles) const {
    const Ref<SceneObject> place = FindBone(bone);
    if (!place)
        return false;
    object.SetParent(place, true);
    object.SetPosition(Vec3(0));
    object.SetAngles(angles);
    return true;
}

Ref<SceneObject> PlayerCharSkeleton::HangEffect(const SceneObject& part) const {
    const Ref<PCPartsFx> effect = part.GetBelow<PCPartsFx>();
    if (!effect || !effect->ParentBone || !Hang(effect->Object(), effect->ParentBone->Name()))
        return nullptr;
    return effect->Object();
}

std::vector<Ref<SceneObject>> PlayerCharSkeleton::HangEffects(const Ref<SceneObject>& costume, bool hiddenToo) const {
    std::vector<Ref<SceneObject>> below{costume}, hung;
    for (size_t i = 0; i < below.size(); ++i) // grows by what hangs below
        for (const Ref<SceneObject>& child : below[i]->Children())
            below.push_back(child);
    for (const Ref<SceneObject>& object : below) {
        const std::vector<std::string> words = Split(object->Name(), '_');
        if (words.size() > 1 && words[0] == "EFFECT" && (hiddenToo || object->Visible()) &&
            Hang(*object, words[1], {-90, 90, 0}))
            hung.push_back(object);
    }
    return hung;
}

DESCRIBE(PlayerCharSkeleton, Component, Bip01);

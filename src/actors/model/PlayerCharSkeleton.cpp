#include "actors/model/PlayerCharSkeleton.h"

#include "engine/scene/Description.h"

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

DESCRIBE(PlayerCharSkeleton, Component, Bip01);

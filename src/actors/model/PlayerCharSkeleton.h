#pragma once

#include "engine/Engine.h"

#include <string>
#include <unordered_map>

/// The skeleton that a character's parts share. Bones are found by name: of several, the last in tree order.
class PlayerCharSkeleton : public Component {
public:
    Ref<SceneObject> Bip01; // the root bone

    void BuildBoneDic();
    /// With all that hangs below it.
    void AddBone(const Ref<SceneObject>& bone);
    /// Missing when there is none.
    Ref<SceneObject> FindBone(const std::string& name) const;

    static void Describe(Description& d);

private:
    void Created() override { BuildBoneDic(); }

    std::unordered_map<std::string, Ref<SceneObject>> _BoneDic;
};

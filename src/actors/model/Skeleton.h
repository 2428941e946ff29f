#pragma once

#include "engine/Engine.h"

#include <string>
#include <unordered_map>

/// The bones below an object, which the parts of a model share. They are found by name: of several, the last in tree
/// order.
class Skeleton : public Component {
public:
    void BuildBoneDic();
    /// With all that hangs below it.
    void AddBone(const Ref<SceneObject>& bone);
    /// Missing when there is none.
    Ref<SceneObject> FindBone(const std::string& name) const;

    /// Lets a part move with this skeleton. Its skins take the bones of the same names; without a match they go
    /// without one, or keep their own. All else in the part ends: its own skeleton, its clips, places on it.
    void AddLimb(SceneObject& part, bool keepOthers = false) const;

protected:
    void Created() override { BuildBoneDic(); }

private:
    std::unordered_map<std::string, Ref<SceneObject>> _BoneDic;
};

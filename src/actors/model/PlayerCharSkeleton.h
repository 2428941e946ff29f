#pragma once

#include "engine/Engine.h"

#include <string>
#include <unordered_map>
#include <vector>

/// The skeleton that a character's parts share. Bones are found by name: of several, the last in tree order.
class PlayerCharSkeleton : public Component {
public:
    Ref<SceneObject> Bip01; // the root bone

    void BuildBoneDic();
    /// With all that hangs below it.
    void AddBone(const Ref<SceneObject>& bone);
    /// Missing when there is none.
    Ref<SceneObject> FindBone(const std::string& name) const;

    /// Lets a part move with this skeleton. Its skins take the bones of the same names; without a match they go
    /// without one, or keep their own. All else in the part ends: its own skeleton, its clips, places on it.
    void AddLimb(SceneObject& part, bool keepOthers = false) const;
    /// Puts an object onto a bone's own place, at the size that it has. False when there is no such bone.
    bool Hang(SceneObject& object, const std::string& bone, const Vec3& angles = Vec3(0)) const;
    /// Moves the effect of a hat or mask to where it belongs; missing when it has none.
    Ref<SceneObject> HangEffect(const SceneObject& part) const;
    /// Moves the effects of a costume that are named EFFECT_BONE to those bones.
    std::vector<Ref<SceneObject>> HangEffects(const Ref<SceneObject>& costume, bool hiddenToo = true) const;

    static void Describe(Description& d);

private:
    void Created() override { BuildBoneDic(); }

    std::unordered_map<std::string, Ref<SceneObject>> _BoneDic;
};

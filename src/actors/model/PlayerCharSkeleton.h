#pragma once

#include "actors/model/Skeleton.h"

#include <vector>

/// The skeleton that a character's parts share.
class PlayerCharSkeleton : public Skeleton {
public:
    Ref<SceneObject> Bip01; // the root bone

    /// Puts an object onto a bone's own place, at the size that it has. False when there is no such bone.
    bool Hang(SceneObject& object, const std::string& bone, const Vec3& angles = Vec3(0)) const;
    /// Moves the effect of a hat or mask to where it belongs; missing when it has none.
    Ref<SceneObject> HangEffect(const SceneObject& part) const;
    /// Moves the effects of a costume that are named EFFECT_BONE to those bones.
    std::vector<Ref<SceneObject>> HangEffects(const Ref<SceneObject>& costume, bool hiddenToo = true) const;

    static void Describe(Description& d);
};

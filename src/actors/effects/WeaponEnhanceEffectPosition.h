#pragma once

#include "engine/Engine.h"

/// Where an enhanced weapon glows: on a weapon the places themselves, on a skeleton those that carry the effects.
class WeaponEnhanceEffectPosition : public Component {
public:
    Array<Ref<SceneObject>> AttachTrans;

    /// Takes the places of a weapon's model.
    void SetWeaponTransform(const WeaponEnhanceEffectPosition& origin, int32_t tribe, int32_t weapontype);
    /// Shows or hides the places with all that they carry.
    void ActivateAttachTrans(bool val);
    void WeaponEffect(int32_t tribe, int32_t weapontype, int32_t weaponid, int32_t improve, bool isSet,
                      int32_t vagabond);

    static void Describe(Description& d);
};

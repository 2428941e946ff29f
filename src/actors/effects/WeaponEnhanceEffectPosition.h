#pragma once

#include "engine/Engine.h"

class EnhanceMaterials;
struct G_AVATAR_INFO;
struct G_OBJECT_FOR_AVATAR;

/// Where an enhanced weapon glows: on a weapon the places themselves, on a skeleton those that carry the effects.
class WeaponEnhanceEffectPosition : public Component {
public:
    Array<Ref<SceneObject>> AttachTrans;
    Ref<EnhanceMaterials> WeaponEnhance_1, WeaponEnhance_2; // what glows now; the second on the other hand's weapon

    void WeaponEffect(const G_OBJECT_FOR_AVATAR& avatar);
    void WeaponEffect(const G_AVATAR_INFO& avatar);
    void WeaponEffect(int32_t tribe, int32_t weapontype, int32_t weaponid, int32_t improve, bool isSet,
                      int32_t vagabond);
    void DestroyAllWeaponEfffect();

    /// Takes the places of a weapon's model.
    void SetWeaponTransform(const WeaponEnhanceEffectPosition& origin, int32_t tribe, int32_t weapontype);
    void CopyValueAttachTran(const Ref<SceneObject>& copyTran, int32_t attachIndex);
    /// Shows or hides the places with all that they carry.
    void ActivateAttachTrans(bool val);
    void AttackObject(const Ref<SceneObject>& targetTrans, int32_t attackIndex);

    // Of the weapon that glows

    int32_t WeaponID() const { return shown.id; }
    int32_t WeaponImprove() const { return shown.improve; }
    int32_t WeaponType() const { return shown.type; }
    int32_t WeaponTribe() const { return shown.tribe; }
    int32_t WeaponEffectIndex() const { return shown.effect; }

    static void Describe(Description& d);

private:
    struct Weapon {
        int32_t tribe = 0, type = 0, effect = 0, id = 0, improve = 0, vagabond = 0;
    };
    template <class Avatar> void ShowWeaponOf(const Avatar& avatar);
    void CreateEnhanceEffect(bool isSet);
    void SetEnhanceEffect(bool isSet);
    Ref<EnhanceMaterials> CreateEnhanceMaterial(int32_t place, bool isSet);
    bool OtherHandGlows() const;
    Ref<SceneObject> Place(int32_t index) const;

    Weapon shown;
};

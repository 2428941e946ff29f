#pragma once

#include "engine/Engine.h"

/// Shows the three ways of fighting that the character's tribe has, and which one it follows.
class UIWeaponPreset : public Component {
public:
    Array<Ref<Sprite>> CheckMarkSpr, WeaponSpr, SelectWeaponSpr, defaultWeaponSpr; // one a way

    void Initialize() { initialize(); }
    void SelectWeaponPresetData(int32_t currSelectWeaponPresetIndex);
    // The way is that of the weapon: a tap changes nothing.
    void OnClickWeaponPreset_1() {}
    void OnClickWeaponPreset_2() {}
    void OnClickWeaponPreset_3() {}

    static void Describe(Description& d);

private:
    void initialize();
    void setDefaultWeaponSprSet();
};

#pragma once

#include "engine/Engine.h"

/// The button that changes the weapon in hand for the other one.
class UISecondaryWeaponSet : public Component {
public:
    Ref<Sprite> itemIconSpr;
    Ref<Atlas> weaponAtlas;

    void Initialize() { UpdateSlot(); }
    void UpdateSlot();
    /// Another weapon is in hand: it has other skills.
    void Reset();
    void OnClickSecondaryWeaponSet();

    static void Describe(Description& d);

private:
    void setItemIconSpr(bool isActive);
};

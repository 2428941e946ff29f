#pragma once

#include "ui/hud/UIItemHotBtn.h"

class UISecondaryWeaponSet;

/// The keys that use items. Requests and replies count them from 1.
class UIInGameUseItem : public Component {
public:
    Array<Ref<UIItemHotBtn>> ItemHotkeyBtns; // life, mana, darts
    Ref<UISecondaryWeaponSet> uiSecondaryWeaponSet;
    int32_t currHpAmount = 0, currHpIndex = 0;
    int32_t currMpAmount = 0, currMpIndex = 0;
    int32_t currBulletAmount = 0, currBulletIndex = 0;

    void InitializeSetData();
    /// Something else lies on a key, counted from 0.
    void ShowKey(int32_t key);
    /// One has been used, from the key of this number.
    void Reset(int32_t sortIndex);
    void Server_R_UpdatePotionData(int32_t potionType, int32_t potionItemIndex);
    void SetEnable(bool isEnable);
    void Use(int32_t slotIndex);
    void ClosePotionPopups();
    void Decrease_PotionAmount() {}

    static void Describe(Description& d);

private:
    void Shown() override;
    void Hidden() override;

    /// What is on a key, and how many of it there are.
    struct Kept {
        int32_t &amount, &item;
    };
    Kept KeptFor(int32_t key);
    void initialize();
    Ref<UIItemHotBtn> Key(int32_t key) const;
};

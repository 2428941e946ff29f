#pragma once

#include "engine/Engine.h"

class PlayerActor;
class UIIngamePotionOption;

/// A key that uses an item, which the character keeps on one of its hot keys. Held for half a second, it opens the
/// popup to choose the item.
class UIItemHotBtn : public Component {
public:
    Ref<Sprite> ItemSpr;
    Ref<Label> ItemCntLabel;
    Ref<Sprite> bgSpr; // lies over the icon while the item cannot be used again
    Ref<UIIngamePotionOption> PotionOption;
    float PotionPressTime = 0.5f;
    Ref<SceneObject> LockUsePotion;      // shown while it may not be used
    Ref<SceneObject> DimmedObject;       // there is none left
    Ref<SceneObject> ButtonEffectObject; // darts fly by themselves

    int32_t CurrHotKeyItemIndex() const { return currHotKeyItemIndex; } // 0: none

    void Init();
    void SetHotKeyItem(bool isActivate, int32_t itemIndex, int32_t itemAmount);
    void Reset(int32_t itemAmount, int32_t itemIdx);
    void UseItem(int32_t itemAmount);
    void SetEnable(bool isEnable);
    /// For so many seconds.
    void CantUsePotion(float fTime);
    void SetActiveLockUsePoionIcon(bool isActive);
    void SetActiveLockUsePoionIcon2(bool isActive);
    /// The key of this number, from 1, was used.
    void ServerRecv_UseHotKey(int32_t hotkeyIndex);
    void UpdateBGSPrite();

    void OnPressedButton();
    void OnReleaseButton();
    void OnClickUseHotKeyItem();
    void OnClickUseBulletHotKey();
    void OnClickCloseChangePotion();

    static void Describe(Description& d);

private:
    void Shown() override;
    void Hidden() override;
    void Frame() override;

    void ShowItem(int32_t itemIndex, int32_t itemAmount);
    void setHotKeyItemSpr(int32_t itemIndex);
    void setHotKeyItemAmount(int32_t itemAmount);
    void setHotKeyItemActivate(bool isActive);
    void setCoolTimeBgSpr(bool isActive);
    void Shade(bool isActive, float amount);
    bool Holds(int32_t kind) const;
    /// Drains the shade of a key for this kind of item.
    void CoolDown(int32_t kind, bool& cools, float& left, float full);
    void LiftBan(const PlayerActor& own);
    bool IsForMana() const;
    void OpenWhenHeld();
    bool IsOtherPopupOpen() const;
    bool HasOthers() const; // that the player could lay on the key
    int32_t KeyNumber();    // from 1; 0: on none

    int32_t currHotKeyItemIndex = 0, amount = 0, slotIndex = -1;
    double pressStartTime = 0;
    bool isPressButton = false;
    bool banned = false; // by the server, for a while
};

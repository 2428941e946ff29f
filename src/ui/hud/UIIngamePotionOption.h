#pragma once

#include "engine/Engine.h"
#include "engine/scene/SceneObject.h"

/// The popup of an item key: what lies on it, and below which life or mana the character drinks it by itself.
class UIIngamePotionOption : public Component {
public:
    static constexpr int32_t LifePotion = 1, ManaPotion = 2, BulletePotion = 3;

    int32_t PotionType = -1;
    Color disableColor{72 / 255.f, 72 / 255.f, 72 / 255.f};
    // One a choice; the name of its button holds its number, from 0
    Array<Ref<Label>> ArrLb_Potion;
    Array<Ref<Sprite>> Sp_PotionIcon, Sp_PotionSelect;
    Ref<Slider> Slider_AutoGuage;
    Ref<Label> Label_AutoGuage;

    int32_t POTION_KINDS = 5;
    Array<int32_t> potionIndex; // the items to choose from
    int32_t hotkeyIndex = 0;    // the key that it is about, from 0
    int32_t gaugeValue = 0;

    void Init();
    void ActivateUI();
    void SetActivate(bool isActive) { Object().SetActive(isActive); }
    void Close() { SetActivate(false); }
    void Server_Recv_SetPotion() { SetActivate(false); }
    void Reset_PotionOption();
    void Set_Gauge();
    void InitGauge() { Set_Gauge(); }

    int32_t Get_ItemAmount(int32_t itemIndex) const;
    Array<int32_t> Get_ItemAmount() const; // of each choice
    int32_t Get_ArrayPotionIndex(int32_t itemIndex) const;

    void OnValueChange_Gauge();
    void Onclick_Potion();
    void OnClickCloseButton();
    void Onclick_Close() { OnClickCloseButton(); }

    void SetItemHotkey(int32_t type, int32_t itemIdx);
    void UpdatePotion(int32_t itemIdx);

    static void Describe(Description& d);

private:
    void Shown() override;
    void Hidden() override;
    int32_t GaugePercent() const;
    void ShowChoice(int32_t choice);
};

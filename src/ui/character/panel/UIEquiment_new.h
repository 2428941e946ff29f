#pragma once

#include "engine/Engine.h"

class UICharacterItemScrollView_new;
class UIChar_Enhance;
class UIChar_Melt;
class UIChar_Upward;
class UIInven_Calculater;
class UIItemThrowAway;
struct ITEM_FACTOR;

/// The equipment tab of the character screen.
class UIEquiment_new : public Component {
public:
    Ref<UIChar_Enhance> EnhanceInfo;
    Ref<UIChar_Upward> UpwardInfo;
    Ref<UIChar_Melt> MeltInfo;
    Ref<UICharacterItemScrollView_new> ItemScrollView; // what the bag holds
    Ref<UIItemThrowAway> ItemThrowAwayInfo;
    Ref<UIInven_Calculater> CalculaterInfo;
    Array<Ref<SceneObject>> BtnBottomBlock;        // covers its buttons while items are sold
    int32_t currSelectItemEquipInfoSlotIndex = -1; // where the chosen item is worn, or would be

    /// That of the character screen; missing where there is none.
    static Ref<UIEquiment_new> Instance();

    /// An item of the bag was tapped. Its row may be -1.
    void OnSelectInvenItem(int32_t row, int32_t equipSlot, int32_t invenSlot);
    /// Shows the equipped items anew.
    void UpdateEquipmentItem();
    void RefreshBottomStatUpdate(); // the numbers below them
    void UnSelectSelectdItem(); // the same tap again
    void ReceiveActiveWeaponCostume();
    bool IsEnhancing() const; // it shows the page for that

    // Selling (Selling.cpp). Meanwhile taps in the list tick what is to be sold.

    bool IsSelling() const;
    void OnClickSellButton();
    void SetBottomBtnBlockActive(bool isActive);
    void SelectForSale(int32_t row, int32_t invenSlot);
    void SetItemThrowAwayInfoData(int32_t itemAmount, int32_t itemIndex, int32_t invenInfoSlotIndex);
    void SetThrowAwaySilver();
    void SelectAllEqualItems(ITEM_FACTOR selectedItemInfo);

private:
    void AskAmountForSale(int32_t row, int32_t item, int32_t invenSlot);
};

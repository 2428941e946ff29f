#pragma once

#include "engine/Engine.h"

class UICharacterItemScrollView_new;
class UIChar_Enhance;
class UIChar_Melt;
class UIChar_Upward;
class UIItemThrowAway;

/// The equipment tab of the character screen.
class UIEquiment_new : public Component {
public:
    Ref<UIChar_Enhance> EnhanceInfo;
    Ref<UIChar_Upward> UpwardInfo;
    Ref<UIChar_Melt> MeltInfo;
    Ref<UICharacterItemScrollView_new> ItemScrollView; // what the bag holds
    Ref<UIItemThrowAway> ItemThrowAwayInfo;
    int32_t currSelectItemEquipInfoSlotIndex = -1; // where the chosen item is worn, or would be

    /// An item of the bag was tapped. Its row may be -1.
    void OnSelectInvenItem(int32_t row, int32_t equipSlot, int32_t invenSlot);
    /// Shows the equipped items anew.
    void UpdateEquipmentItem();
    void RefreshBottomStatUpdate(); // the numbers below them
    void ReceiveActiveWeaponCostume();
    bool IsEnhancing() const; // it shows the page for that
};

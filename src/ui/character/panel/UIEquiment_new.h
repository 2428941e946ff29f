#pragma once

#include "engine/Engine.h"
#include "ui/character/upgrade/UIChar_Enhance.h"
#include "ui/character/upgrade/UIChar_Melt.h"
#include "ui/character/upgrade/UIChar_Upward.h"

/// The equipment tab of the character screen.
class UIEquiment_new : public Component {
public:
    Ref<UIChar_Enhance> EnhanceInfo;
    Ref<UIChar_Upward> UpwardInfo;
    Ref<UIChar_Melt> MeltInfo;
    int32_t currSelectItemEquipInfoSlotIndex = -1; // where the chosen item is worn, or would be

    /// An item of the bag was tapped. Its row may be -1.
    void OnSelectInvenItem(int32_t row, int32_t equipSlot, int32_t invenSlot);
    /// Shows the equipped items anew.
    void UpdateEquipmentItem();
    void RefreshBottomStatUpdate(); // the numbers below them
    bool IsEnhancing() const;       // it shows the page for that
};

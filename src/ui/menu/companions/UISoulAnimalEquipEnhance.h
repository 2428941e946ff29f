#pragma once

#include "ui/framework/UIObj.h"

/// Where a soul animal's equipment is enhanced.
class UISoulAnimalEquipEnhance : public UIObj {
public:
    bool ForceCloseFlag = false; // it closes although something is under way

    using UIObj::ActivateUI;
    void ActivateUI(int32_t animalSlot, int32_t invenSlot, int32_t itemIndex);
    void OnClickButton_Close();
    /// The server has tried it: without success for results below 1.
    void OnEnhanceResult(int32_t result, int32_t animalIndex, int32_t equipIndex, int32_t enhancedIndex);
    void SetNextEquipIndex(int32_t invenSlot);
};

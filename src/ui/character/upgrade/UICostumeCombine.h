#pragma once

#include "records/ITEM_FACTOR.h"
#include "ui/framework/UIObj.h"

/// Gives a costume the options of another.
class UICostumeCombine : public UIObj {
public:
    int32_t MainCostumeInvenIndex = -1, MaterialCostumeInvenIndex = -1; // the two chosen, in the bag

    void SetSelectItem(int32_t row, int32_t itemIndex, int32_t invenSlot);
    void SetClearSelectItem(int32_t slot);
    void UpdateCostumeDataInfo(const ITEM_FACTOR& item);
};

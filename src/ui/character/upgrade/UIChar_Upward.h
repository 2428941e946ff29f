#pragma once

#include "ui/framework/UIObjContents.h"

/// Raises the level of an item, on the equipment tab.
class UIChar_Upward : public UIObjContents {
public:
    void OnSelectInvenItem_Material(int32_t itemIndex, int32_t row, int32_t invenSlot, const Ref<Atlas>& atlas);
};

#pragma once

#include "engine/Engine.h"

/// Enhances and enchants an item, on the equipment tab.
class UIChar_Enhance : public Component {
public:
    void OnSelectInvenItem_Material(int32_t itemIndex, int32_t row, int32_t invenSlot, const Ref<Atlas>& atlas);
};

#pragma once

#include "engine/Engine.h"

/// Enhances and enchants an item, on the equipment tab.
class UIChar_Enhance : public Component {
public:
    void Reset(int32_t type);
    void OnSelectInvenItem(int32_t itemIndex, int32_t slot, const Ref<Atlas>& atlas, bool isEquip);
    void OnSelectInvenItem_Sub(const Ref<Atlas>& atlas);
    void OnSelectInvenItem_Material(int32_t itemIndex, int32_t row, int32_t invenSlot, const Ref<Atlas>& atlas);
};

#pragma once

#include "ui/framework/UIObjContents.h"

/// Chooses items of the bag for a trade.
class UIInven_Trade : public UIObjContents {
public:
    void OnSelectInvenItem(int32_t itemIndex, int32_t row, int32_t invenSlot, const Ref<Atlas>& atlas);
};

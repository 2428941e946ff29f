#pragma once

#include <cstdint>

/// Potions in a slot of the bag.
struct tempPotionItemData {
    int32_t InvenItemSlotIndex = 0;
    int32_t InvenItemSlotItemIndex = 0;
    int32_t Amount = 0;
};

#pragma once

#include <cstdint>

struct ITEM_FACTOR;

/// One of the current character's slots: of its equipment or of its inventory.
struct SELECT_ITEM_DATA {
    bool isEquip = false;
    int32_t itemSlotIndex = 0;

    SELECT_ITEM_DATA() = default;
    SELECT_ITEM_DATA(int32_t slotIndex, bool isEquip) : isEquip(isEquip), itemSlotIndex(slotIndex) {}

    ITEM_FACTOR GET_ITEM_FACTOR() const;
};

#pragma once

#include <cstdint>

struct ITEM_FACTOR;

/// One of the current character's items: worn, in the bag, or in a socket of one of these.
struct SELECT_ITEM_DATA {
    bool isEquip = false;
    int32_t itemSlotIndex = 0; // -1 for none
    int32_t socket = -1;       // -1 for the item in the slot itself

    SELECT_ITEM_DATA() = default;
    SELECT_ITEM_DATA(int32_t slotIndex, bool isEquip, int32_t socket = -1)
        : isEquip(isEquip), itemSlotIndex(slotIndex), socket(socket) {}

    // As requests name it: the slot in the one place, -1 for the other
    int32_t EquipSlot() const { return isEquip ? itemSlotIndex : -1; }
    int32_t BagSlot() const { return isEquip ? -1 : itemSlotIndex; }

    ITEM_FACTOR GET_ITEM_FACTOR() const;
};

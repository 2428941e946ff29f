#pragma once

#include "ui/items/lists/BagInGroups.h"

/// The bag on the equipment tab. It marks what would make the character stronger.
class UICharacterItemScrollView_new : public BagInGroups {
public:
    UICharacterItemScrollView_new() : BagInGroups(E_UI_DETAIL_TYPE::E_CHARACTER_EQUIPMENT) {}

    void SetInvenScrollView(INVEN_TYPE invenType) { ShowGroup(invenType); }
    /// The group of what is worn in this slot.
    void SetInvenScrollView(int32_t selectEquipSlotIndex);

    static void Describe(Description& d);

private:
    bool Admits(const ITEM_FACTOR& item, INVEN_TYPE group) const override;
    void FillMore(UIInvenItem& cell, const ITEM_FACTOR& item) const override;
};

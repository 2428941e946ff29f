/*
 * Fits the grouped bag to the equipment tab by turning an equipment slot into a group, sorting
 * items by wear or kind, and marking the stronger ones as rows are filled.
 */
#include "ui/items/lists/UICharacterItemScrollView_new.h"

#include "core/N_Equip.h"
#include "engine/scene/Description.h"
#include "ui/character/stats/UIStatMinimum.h"
#include "ui/items/slots/UIInvenItem.h"

DESCRIBE(UICharacterItemScrollView_new, BagInGroups);

void UICharacterItemScrollView_new::SetInvenScrollView(int32_t selectEquipSlotIndex) {
    // The cast takes the number as it is, so it must follow the order of INVEN_TYPE, from WEAPON
    // as 0 to NONE as 5.
    ShowGroup(INVEN_TYPE(N_Equip::Utility::GetInvenType_SlotIndex(selectEquipSlotIndex)));
}

bool UICharacterItemScrollView_new::Admits(const ITEM_FACTOR& item, INVEN_TYPE group) const {
    using enum INVEN_TYPE;
    // The ranges don't overlap, so their order is free. Kind 41 gives ARMOR; 43 is in none, so
    // such an item enters only by how it is worn.
    static constexpr Range kinds[] = {{2, 5, ETC},       {23, 26, ETC},     {30, 39, ETC},      {46, 46, ETC},
                                      {48, 48, ETC},     {62, 62, ETC},     {100, 100, ETC},    {40, 42, ARMOR},
                                      {45, 45, JEWELRY}, {52, 52, JEWELRY}, {53, 58, PROTECTOR}};
    return Belongs(item.mIndex, group, kinds);
}

void UICharacterItemScrollView_new::FillMore(UIInvenItem& cell, const ITEM_FACTOR& item) const {
    cell.SetBetter(IsStronger(item));
}

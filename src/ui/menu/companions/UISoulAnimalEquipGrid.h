#pragma once

#include "ui/items/lists/BagInGroups.h"
#include "ui/menu/companions/SoulAnimalTypes.h"

#include <functional>

/// What the bag holds for soul animals: pieces of one kind, or, where the layout asks for them, the stones that enhance
/// these.
class UISoulAnimalEquipGrid : public BagInGroups {
public:
    using TempItemData = TempInvenItemData;
    using OnSelectItemDelegate = std::function<void(ANIMAL_EQUIP_TYPE tab, SLOT_TYPE slot, int32_t itemID,
                                                    int32_t invenIndex, const Ref<Atlas>& atlas)>;
    bool SelectDisable = false; // taps don't count
    int32_t CurSlotIndex = 0;   // the chosen row, to which the list leads when it is made anew
    ANIMAL_EQUIP_TYPE CurTabType = ANIMAL_EQUIP_TYPE::HELMET;

    UISoulAnimalEquipGrid() : BagInGroups(E_UI_DETAIL_TYPE::E_SOUL_ANIMAL_EQUIP) {}

    /// The kind of a piece, which is also its socket; None for all else.
    static ANIMAL_EQUIP_TYPE GetEquipType(int32_t itemIndex);
    static ANIMAL_EQUIP_TYPE GetEquipTypeFromItemID(int32_t itemIndex); // ENHANCE for a stone

    void Initialize(OnSelectItemDelegate onSelectItem);
    /// As the bag is now, with nothing chosen.
    void SetCurrSelectItemTypeSort(ANIMAL_EQUIP_TYPE tab);
    /// Marks what lies in that slot, and tells nobody; false when the list does not have it.
    bool Choose(int32_t invenIndex);
    void DeselectAllItems();

    static void Describe(Description& d);

private:
    bool Admits(const ITEM_FACTOR& item, INVEN_TYPE) const override;
    std::array<int32_t, 3> Rank(const TempItemData& row) const override;
    void OnSelectItem(const UIInvenItem& row);

    OnSelectItemDelegate OnSelectItemEvent;
};

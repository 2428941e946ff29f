#pragma once

#include "ui/items/lists/ItemSlots.h"

/// A material of the bag: a stack, or all stacks of a kind together, from the first of them.
struct TempInvenItemFactor_Material {
    int32_t invenItemSlotIndex_Material = 0;
    int32_t InvenItemSlotItemIndex_Material = 0; // the item's number
    int32_t Amount = 0;                          // less what a page has set aside
    int32_t rank = 0;                            // the grade, for smelting
};

/// The materials of the bag for one page of upgrades. Those for enhancing and for raising levels show one slot a
/// kind, those for smelting one a stack.
class UICharacterEnhanceScrollView : public Component {
public:
    using Materials = std::vector<TempInvenItemFactor_Material>;

    UIListView ListView;
    SlotTapped tapped;
    Materials invenItemList_Melt_Material; // a row a stack

    /// 0 enhancing, 1 levels, 2 smelting
    void Initialize(int32_t type);
    /// Lists what the bag holds now: 0 all stones for enhancing, 3 the strong and 4 the weak ones, 5 what enchants the
    /// item in a slot, 1 stones for levels, 2 what smelts, but not the item in a slot of the bag.
    void Reset(int32_t type, int32_t invenIndex, bool isEquip);
    void ReFreshScrollView() { ListView.Refresh(); }

    int32_t RowOf(int32_t itemIndex) const; // the first with this item; -1 for none
    int32_t RowAt(int32_t slot) const;      // which begins with this slot of the bag; -1 for none
    int32_t SlotOf(int32_t row) const { return ShownNow()[size_t(row)].invenItemSlotIndex_Material; }

    // Marks, by the rows' places

    void OnCurrSelectItem(int32_t index) { SelectOnly(ListView, index); }
    void OnCurrCheckerItem(int32_t index, bool isActive) { Tick(ListView, index, isActive); }
    bool OnCurrSwitchCheckerItem(int32_t index) const { return IsTicked(ListView, index); }

    // What a page sets aside counts as gone, and comes back with a positive amount. Shown at the next refresh.

    void TempChange_Enhance_Material_Amount(int32_t itemIndex, int32_t amount);
    void TempChange_UpDown_Material_Amount(int32_t itemIndex, int32_t amount);
    int32_t GetEhanceMaterialAmount(int32_t itemIndex) const; // -1 when there is none
    int32_t GetUpwardMaterialAmount(int32_t itemIndex) const;

    static void Describe(Description& d);

private:
    const Materials& ShownNow() const;
    void OnUpdateItem(int32_t index, const Ref<SceneObject>& row);
    void resetInvenItemDatas(int32_t type, int32_t invenIndex, bool isEquip);
    void ListForSmelting(int32_t smelted);

    Materials displayMaterialList_Enhance, displayMaterialList_Upward; // a row a kind
};

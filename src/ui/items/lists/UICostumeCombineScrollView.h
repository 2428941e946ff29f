#pragma once

#include "records/ITEM_FACTOR.h"
#include "ui/items/lists/ItemSlots.h"

class UICostumeCombine;

/// An item of the own character's bag, by its slot.
struct tempInvenItemData {
    int32_t scrollViewUIIndex = 0;                              // its place in a list
    int32_t inventoryInfoIndex = 0, inventoryInfoItemIndex = 0; // slot and item number; -1 for none

    void Init() { inventoryInfoIndex = inventoryInfoItemIndex = -1; }
    /// As it is there now; an empty one for none.
    ITEM_FACTOR Get_ITEM_FACTOR() const;
};

/// The costumes of the bag for combining two of them: combined ones first. Those chosen are ticked.
class UICostumeCombineScrollView : public Component {
public:
    Ref<UICostumeCombine> combine;
    UIListView ListView;

    void Initialize(const Ref<UICostumeCombine>& tCostumeCombine);
    void ResetSortItemListData();
    void Reset();
    /// Back to its beginning, with the same rows.
    void refresh_ListView();

    // By the rows' places

    void OnCurrSelectItem(int32_t index) { SelectOnly(ListView, index); }
    void OnCurrCheckItem(bool isActive, int32_t index) { Tick(ListView, index, isActive); }
    /// Where the item of that slot shows; -1 while it is out of view.
    int32_t FindCurrSelectedItemIndex(int32_t itemIndex, int32_t invenInfoSlotIndex) const;

    static void Describe(Description& d);

private:
    void setSortItemListData();
    void OnUpdateItem(int32_t index, const Ref<SceneObject>& row);
    bool isRegistItem(int32_t slot) const;

    std::vector<tempInvenItemData> sortItemList;
    ListStart start;
};

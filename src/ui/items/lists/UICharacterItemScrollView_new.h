#pragma once

#include "records/ITEM_FACTOR.h"
#include "ui/items/lists/ItemSlots.h"

/// The items of the bag on the equipment tab, a group at a time, the most precious first.
class UICharacterItemScrollView_new : public Component {
public:
    enum class INVEN_TYPE : int32_t { WEAPON, ARMOR, JEWELRY, ETC, PROTECTOR, NONE };

    struct TempInvenItemData {
        TempInvenItemData(int32_t slot, int32_t equipType, const ITEM_FACTOR& item)
            : inventoryInfoIndex(slot), inventoryInfoItemIndex(item.mIndex), equipType(equipType), itemInfo(item) {}

        int32_t inventoryInfoIndex;     // the slot
        int32_t inventoryInfoItemIndex; // the item's number
        int32_t equipType;
        bool isSelectItem = false;
        bool isSelectSellItem = false; // ticked
        ITEM_FACTOR itemInfo;
    };

    UIListView ListView;
    const std::vector<TempInvenItemData>& SortItemList() const { return sortItemList; }

    void Initialize();
    void SetInvenScrollView(INVEN_TYPE invenType);
    /// The group of what is worn in this slot.
    void SetInvenScrollView(int32_t selectEquipSlotIndex);
    void Reset_ScrollView() { SetInvenScrollView(currInvenType); }
    /// Shows empty slots until the next group.
    void Reset();
    /// A slot of the bag has changed to this.
    void Update_ScrollView(const ITEM_FACTOR& item, int32_t invenIndex);

    // Marks, by the rows' places; one that does not exist is ignored.

    void OnCurrSelectItem(int32_t index, int32_t invenIndex);
    void OnDeselectAll();
    void OnCurrCheckerItem(int32_t index, bool isActive);
    bool OnCurrSwitchCheckerItem(int32_t index) const;

    static void Describe(Description& d);

private:
    void OnUpdateItem(int32_t index, const Ref<SceneObject>& row);
    void Refresh();

    std::vector<TempInvenItemData> sortItemList;
    int32_t currSkillItemMaxCnt = 0; // rows; they stay when the list is emptied
    INVEN_TYPE currInvenType = INVEN_TYPE::ETC;
    ListStart start;
};

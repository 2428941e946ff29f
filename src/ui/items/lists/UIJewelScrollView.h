#pragma once

#include "ui/items/lists/ItemSlots.h"

struct TempInvenJewelData {
    int32_t itemInvenSlotIndex = 0;
    int32_t itemTableIndex = 0; // the item's number
    int32_t itemAmount = 0;
    bool isSelect = false;
};

/// The jewels of the bag, the most precious first.
class UIJewelScrollView : public Component {
public:
    static constexpr int32_t All = 0, None = -1;

    UIListView ListView;

    void Initialize();
    /// Jewels of one type, or All or None.
    void SetSelectJewelType(int32_t requestType);
    void Reset_ScrollView() { SetSelectJewelType(currentJewelType); }
    void Reset();
    int32_t GetListCount() const { return int32_t(sortJewelList.size()); }
    void OnCurrSelectItem(int32_t index, int32_t invenIndex);

    static void Describe(Description& d);

private:
    void OnUpdateItem(int32_t index, const Ref<SceneObject>& row);

    std::vector<TempInvenJewelData> sortJewelList;
    int32_t currentJewelType = All;
    ListStart start;
};

#pragma once

#include "ui/framework/lists/UIListView.h"

#include <vector>

/// One row: a thing for silver, or (type 1) an amount of gold.
struct shopItemData {
    int32_t shopType = 0;
    int32_t itemIndex = 0;
};

/// What the shop sells on one tab, in the order in which it is added.
class UIShopScrollView : public Component {
public:
    UIListView ListView;
    std::vector<shopItemData> sortingOrderShopItemList;

    UIShopScrollView() { ListView.E_UI_DetilType = E_UI_DETAIL_TYPE::E_SHOP; }

    void Initialize();
    void ClearSortOrderShopItemList() { sortingOrderShopItemList.clear(); }
    void AddSortOrderShopSilverItemList(int32_t itemIndex) { sortingOrderShopItemList.push_back({0, itemIndex}); }
    void AddSortOrderShopGoldItemList(int32_t itemIndex) { sortingOrderShopItemList.push_back({1, itemIndex}); }
    void SortOrderRefresh() { ListView.Refresh(); }

    // The mark of the chosen row

    void Reset() { OnCurrSelectItem(-1); }
    void OnCurrSelectItem(int32_t index);

    static void Describe(Description& d);

private:
    void OnUpdateItem(int32_t index, const Ref<SceneObject>& row);
};

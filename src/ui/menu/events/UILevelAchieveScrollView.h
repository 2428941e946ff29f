#pragma once

#include "records/LEVEL_EVENT_INFO_SHOP.h"
#include "ui/framework/lists/UIListView.h"

#include <array>

/// What the points of reached levels can be exchanged for, on three tabs.
class UILevelAchieveScrollView : public Component {
public:
    UIListView ListView;
    int32_t sortIndex = 0; // the tab: 0 equipment, 1 recipes, 2 others

    void Initialize();
    void Reset() { ListView.Reset(); }
    void RefreshEventCount(const Array<LEVEL_EVENT_INFO_SHOP>& _levelEventShopInfo);

    static void Describe(Description& d);

private:
    using Offers = std::vector<int32_t>; // their numbers in the table

    void Init_SortTypeList();
    const Offers* Offered() const;
    void OnUpdateItem(int32_t index, const Ref<SceneObject>& row);

    Offers equipment, recipe, other;
    Array<LEVEL_EVENT_INFO_SHOP> levelEventInfoShop; // what has been bought
};

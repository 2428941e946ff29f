#pragma once

#include "ui/items/lists/UICostumeCombineScrollView.h"

class UIImproveTrans;

/// The items of the bag that can give or take an improvement. What can be chosen next stands first, the rest is dark.
class UIImproveTransScrollView : public Component {
public:
    Ref<UIImproveTrans> improveTrans;
    UIListView ListView;
    SlotTapped tapped;

    void Initialize();
    /// After the bag or the choice has changed.
    void Reset();
    void Refresh_CurrentList(); // after the choice alone

    static void Describe(Description& d);

private:
    void OnUpdateItem(int32_t index, const Ref<SceneObject>& row);
    /// The item that gives, once it is chosen; 0 before.
    int32_t Giving() const;
    bool IsNext(int32_t item) const;

    std::vector<tempInvenItemData> sortItemList;
};

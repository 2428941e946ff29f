#pragma once

#include "ui/framework/lists/UIListView.h"

#include <string>

class UIFriends;
class UIParty_Friends_Item;

/// The rows of the page of friends.
class UIFriendScrollView : public Component {
public:
    UIListView ListView;

    UIFriendScrollView() { ListView.E_UI_DetilType = E_UI_DETAIL_TYPE::E_FRIENDS; }

    void Initialize(const Ref<UIFriends>& friends);
    void Reset() { ListView.Refresh(); }
    /// Marks this row, and no other.
    void OnCurrSelectItem(int32_t index);
    /// Empty when the row is out of view.
    std::string OnGetItemNickName(int32_t index) const;

    static void Describe(Description& d);

private:
    Ref<UIFriends> friendPanel;
};

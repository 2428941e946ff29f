/*
 * Ties the rows of the friends page to the data in UIFriends. The callbacks given to StartList
 * read the panel each time they run, so a changed list needs only a refresh.
 */
#include "ui/social/friends/UIFriendScrollView.h"

#include "engine/scene/Description.h"
#include "ui/framework/lists/Rows.h"
#include "ui/social/friends/UIFriends.h"
#include "ui/social/friends/UIParty_Friends_Item.h"

DESCRIBE(UIFriendScrollView, Component, ListView);

void UIFriendScrollView::Initialize(const Ref<UIFriends>& friends) {
    friendPanel = friends;
    StartList<UIParty_Friends_Item>(
        ListView, [this] { return friendPanel ? friendPanel->GetFriendDataMaxCnt() : 0; },
        [this](UIParty_Friends_Item& row, int32_t index) {
            const tempFriendItemData* data = friendPanel ? friendPanel->GetFriendData(index) : nullptr;
            // An index past the end of the list leaves the row as it was.
            if (!data)
                return;
            row.SetFriendsData(index, *data);
            row.SetActiveSelectSpr(index == friendPanel->selectedFriensItemIndex);
        });
}

void UIFriendScrollView::OnCurrSelectItem(int32_t index) {
    ForEachRow<UIParty_Friends_Item>(
        ListView, [&](UIParty_Friends_Item& row, int32_t place) { row.SetActiveSelectSpr(place == index); });
}

std::string UIFriendScrollView::OnGetItemNickName(int32_t index) const {
    // The name is read from the row, not from the data, so a chosen friend who is scrolled out of
    // view gives an empty string. UIFriends then neither whispers nor deletes.
    const Ref<UIParty_Friends_Item> row = RowAt<UIParty_Friends_Item>(ListView, index);
    return row && row->Object().Active() ? row->userName : "";
}

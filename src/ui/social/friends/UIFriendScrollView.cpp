#include "ui/social/friends/UIFriendScrollView.h"

#include "engine/scene/Description.h"
#include "ui/social/friends/UIFriends.h"
#include "ui/social/friends/UIParty_Friends_Item.h"

DESCRIBE(UIFriendScrollView, Component, ListView);

void UIFriendScrollView::Initialize(const Ref<UIFriends>& friends) {
    friendPanel = friends;
    ListView.OnUpdateItem = std::bind_front(&UIFriendScrollView::OnUpdateItem, this);
    ListView.OnGetItemCount = [this] { return friendPanel ? friendPanel->GetFriendDataMaxCnt() : 0; };
    ListView.Init(0);
}

void UIFriendScrollView::OnUpdateItem(int32_t index, const Ref<SceneObject>& row) {
    const tempFriendItemData* data = friendPanel ? friendPanel->GetFriendData(index) : nullptr;
    const Ref<UIParty_Friends_Item> item = row->Get<UIParty_Friends_Item>();
    if (!data || !item)
        return;
    item->SetFriendsData(index, *data);
    item->SetActiveSelectSpr(index == friendPanel->selectedFriensItemIndex);
}

void UIFriendScrollView::OnCurrSelectItem(int32_t index) {
    for (const ListViewItem& row : ListView.GetList())
        if (const Ref<UIParty_Friends_Item> item = row.m_RowObject->Get<UIParty_Friends_Item>())
            item->SetActiveSelectSpr(row.m_Index == index);
}

std::string UIFriendScrollView::OnGetItemNickName(int32_t index) const {
    const Ref<SceneObject> row = ListView.GetItem(index);
    const Ref<UIParty_Friends_Item> item = row ? row->Get<UIParty_Friends_Item>() : nullptr;
    return item && row->Active() ? item->userName : "";
}

/*
 * Keeps the page of friends, whose names come from the character's own record and whose details
 * are filled in later. ActivateUI rebuilds tfidList from mFriendInfo, shows it and asks the server
 * who is here; UpdateFriendList and RemoveFriendData then change single entries and draw the page
 * again through Show. The choice is an index into tfidList, so whatever moves the entries has to
 * clear it. Deleting only sends a request: the row stays until RemoveFriendData is called.
 */
#include "ui/social/friends/UIFriends.h"

#include "core/VDStringTable.h"
#include "engine/scene/Description.h"
#include "engine/ui/Button.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/G_AVATAR_INFO.h"
#include "rules/CurrentCharacter.h"
#include "rules/Parties.h"
#include "ui/framework/UIController.h"
#include "ui/framework/Widgets.h"
#include "ui/hud/UIInGame.h"
#include "ui/hud/UI_LEFT_MENU.h"
#include "ui/hud/chat/UIChat.h"
#include "ui/menu/hub/UIMainMenu.h"
#include "ui/social/friends/UIFriendScrollView.h"

using namespace UtilitySetting;

DESCRIBE(UIFriends, UIObj, MenuLabel, BtnFriendDeleteLabel, BtnFriendWisperLabel, CurrFriendCntLabel,
         FriendsNickNameLabel, FriendsCurrZoneLabel, FriendsGuildNameLabel, scrollView, headings, nobody, forChosen,
         OnClickWispterFriends, OnClickRemoveFriends, OnClickFindCompany);

namespace {

// Kinds of T_COMMUNITY request. Forget is sent with a slot of mFriendInfo, SeeWhoIsHere with
// zeros.
enum Request : int32_t { Forget = 13, SeeWhoIsHere = 14 };

} // namespace

void UIFriends::Initialize(int32_t depth) {
    setData(E_SCENE_TYPE::PLAY, Object());
    if (scrollView)
        scrollView->Initialize(this);
    SET_LABEL(MenuLabel, VDStringTable::Get(100115));
    SET_LABEL_FIXCOLOR(BtnFriendDeleteLabel, VDStringTable::Get(100156));
    SET_LABEL_FIXCOLOR(BtnFriendWisperLabel, VDStringTable::Get(100157));
    SET_LABEL(FriendsNickNameLabel, VDStringTable::Get(100158));
    SET_LABEL(FriendsCurrZoneLabel, VDStringTable::Get(100159));
    SET_LABEL(FriendsGuildNameLabel, VDStringTable::Get(100160));
    UIObj::Initialize(depth);
}

void UIFriends::ActivateUI() {
    UIObj::ActivateUI();
    selectedFriensItemIndex = -1;
    tfidList.clear();
    // AddFriendData skips blank slots, so an index here need not be the slot in the record. From
    // "A", "", "B" the list gets A at 0 and B at 1, though B has slot 2.
    for (const std::string& name : GET_CURRENT_AVATAR().mFriendInfo)
        AddFriendData({.Name = name, .ZoneNumber = -1});
    // The names show at once, before the server has told anything about them.
    Show();
    Network().T_COMMUNITY(SeeWhoIsHere, 0, 0);
}

void UIFriends::Reset() {
    selectedFriensItemIndex = -1;
    if (scrollView)
        scrollView->Reset();
}

void UIFriends::Show() {
    for (const Ref<SceneObject>& list : {headings, scrollView ? Ref<SceneObject>(scrollView->Object()) : nullptr})
        SET_ACTIVE_GAMEOBJECT(!tfidList.empty(), list);
    if (scrollView)
        scrollView->Reset();
    SET_LABEL(CurrFriendCntLabel,
              engine::Format("{0} {1}/{2}", VDStringTable::Get(100115), GetFriendDataMaxCnt(), LIMIT_FRIENDS_LIST));
    SET_ACTIVE_GAMEOBJECT(tfidList.empty(), nobody);
    ShowChoice();
}

void UIFriends::ShowChoice() {
    // GetFriendData gives null for -1 and for an index past the end, so the buttons work only
    // while a friend is chosen.
    for (const Ref<Button>& button : forChosen)
        if (button)
            button->SetEnabled(GetFriendData(selectedFriensItemIndex));
}

void UIFriends::AddFriendData(const tempFriendItemData& tfid) {
    if (tfid.Name.empty())
        return;
    // The name is the key. A known friend is replaced as a whole and keeps his place, even when
    // the list is full. A new one goes to the end, or is left out once LIMIT_FRIENDS_LIST is
    // reached.
    const auto known = std::ranges::find(tfidList, tfid.Name, &tempFriendItemData::Name);
    if (known != tfidList.end())
        *known = tfid;
    else if (GetFriendDataMaxCnt() < LIMIT_FRIENDS_LIST)
        tfidList.push_back(tfid);
}

/// The server tells where he is only when it is asked.
void UIFriends::UpdateFriendList(const tempFriendItemData& tfid) {
    AddFriendData(tfid);
    Show();
    // Zone -1 marks an entry whose place is not known, and asking is worthwhile only while the
    // page is open. ActivateUI calls AddFriendData rather than this method, so filling the list
    // sends one request and not one for each name.
    if (tfid.ZoneNumber == -1 && Object().Active())
        Network().T_COMMUNITY(SeeWhoIsHere, 0, 0);
}

void UIFriends::RemoveFriendData(const std::string& nickName) {
    const auto known = std::ranges::find(tfidList, nickName, &tempFriendItemData::Name);
    if (known == tfidList.end())
        return;
    tfidList.erase(known);
    // Erasing moves the later friends up by one. With index 2 chosen and index 0 erased, 2 would
    // now mean the friend who was at 3.
    selectedFriensItemIndex = -1;
    Show();
}

const tempFriendItemData* UIFriends::GetFriendData(int32_t index) const {
    // The pointer leads into the vector, so it must not be kept past the next change of the list.
    return index >= 0 && index < GetFriendDataMaxCnt() ? &tfidList[size_t(index)] : nullptr;
}

void UIFriends::SetSelectFriendItem(int32_t index) {
    selectedFriensItemIndex = index;
    if (scrollView)
        scrollView->OnCurrSelectItem(index);
    ShowChoice();
}

void UIFriends::OnClickWispterFriends() {
    // An empty name stands for no choice as well as for a row out of view, and then no chat is
    // opened.
    const std::string name = scrollView ? scrollView->OnGetItemNickName(selectedFriensItemIndex) : "";
    const Ref<UIChat> chat = name.empty() ? nullptr : UIController::Find<UIChat>("UIChatting");
    if (!chat)
        return;
    if (const Ref<UIInGame> play = UIInGame::Instance(); play && play->Mainmenu)
        play->Mainmenu->SetMenuClose(); // whose pages would cover the chat
    chat->ActivateUI();
    chat->OnOpenFromTrade(name);
}

void UIFriends::OnClickFindCompany() {
    UI_LEFT_MENU::OpenAt(UI_LEFT_MENU::Party);
}

void UIFriends::OnClickRemoveFriends() {
    if (scrollView)
        RemoveFriend(scrollView->OnGetItemNickName(selectedFriensItemIndex));
}

void UIFriends::RemoveFriend(const std::string& nickName) {
    const Array<std::string>& friends = GET_CURRENT_AVATAR().mFriendInfo;
    // The server is told the slot in the record, which can differ from the row on the page, so the
    // name is looked up there again.
    const auto slot = std::ranges::find(friends, nickName);
    // An empty name could match a blank slot, hence the check before the request.
    if (!nickName.empty() && slot != friends.end())
        Network().T_COMMUNITY(Forget, int32_t(slot - friends.begin()), 0);
}

#pragma once

#include "ui/framework/UIObj.h"
#include "ui/social/friends/tempFriendItemData.h"

class UIFriendScrollView;

/// The main menu's page of friends. It lists the names that the own character keeps; the server then tells of those who
/// are here.
class UIFriends : public UIObj {
public:
    Ref<Label> MenuLabel, BtnFriendDeleteLabel, BtnFriendWisperLabel, CurrFriendCntLabel;
    Ref<Label> FriendsNickNameLabel, FriendsCurrZoneLabel, FriendsGuildNameLabel;
    Ref<UIFriendScrollView> scrollView;

    std::vector<tempFriendItemData> tfidList; // in the order in which they show
    int32_t selectedFriensItemIndex = -1;     // -1 none

    void Initialize(int32_t depth) override;
    void ActivateUI() override;
    void Reset();

    /// Replaces what was known of this friend, or adds him.
    void UpdateFriendList(const tempFriendItemData& tfid);
    void RemoveFriendData(const std::string& nickName);
    const tempFriendItemData* GetFriendData(int32_t index) const; // null when there is none
    int32_t GetFriendDataMaxCnt() const { return int32_t(tfidList.size()); }
    void SetSelectFriendItem(int32_t index);

    void OnClickWispterFriends();
    void OnClickRemoveFriends(); // the one selected
    void OnClickFindCompany();   // in a party
    /// Asks the server to forget him.
    void RemoveFriend(const std::string& nickName);

    static void Describe(Description& d);

private:
    void AddFriendData(const tempFriendItemData& tfid);
    void Show();
    void ShowChoice();

    Ref<SceneObject> headings, nobody; // what shows with friends, and without
    Array<Ref<Button>> forChosen;      // what they do, they do to the one selected
};

/*
 * Declares one row of a friends list, which is filled from a record and remembers the friend's
 * name and index for its click handlers.
 */
#pragma once

#include "engine/Engine.h"

#include <string>

// A declaration is enough here, because the methods take the record by reference alone.
struct tempFriendItemData;

/// A friend in the list of friends.
class UIParty_Friends_Item : public Component {
public:
    Ref<Sprite> USTribeIcon; // or the mark of his guild
    Ref<Label> LBLevel, LBName, LBConectionArea, LBGuldName;
    Ref<SceneObject> USPartyQuitBtn;
    Ref<Sprite> UISelectSpr;

    int32_t currIndex = 0;
    std::string userName;

    void SetFriendsData(int32_t index, const tempFriendItemData& data);
    void SetActiveSelectSpr(bool isActive);
    void OnClickSelectItem();
    void OnClickRemoveFriend();

    static void Describe(Description& d);

private:
    void ShowMark(const tempFriendItemData& data);
    void ShowPlace(int32_t zoneNumber);
};

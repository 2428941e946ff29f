/*
 * Draws one friend as a row and passes its clicks on to the UIFriends window. SetFriendsData fills
 * the row from one entry and keeps the index and the name for later: the index serves to choose
 * the friend, the name to delete him. The selection mark is set from outside, by the scroll view.
 */
#include "ui/social/friends/UIParty_Friends_Item.h"

#include "core/VDStringTable.h"
#include "engine/scene/Description.h"
#include "engine/ui/Label.h"
#include "engine/ui/Sprite.h"
#include "engine/ui/TextLayout.h"
#include "rules/Colours.h"
#include "rules/CurrentCharacter.h"
#include "rules/LevelTexts.h"
#include "rules/TribesAndMaps.h"
#include "ui/framework/UIController.h"
#include "ui/framework/Widgets.h"
#include "ui/social/friends/UIFriends.h"

using namespace UtilitySetting;

DESCRIBE(UIParty_Friends_Item, Component, USTribeIcon, LBLevel, LBName, LBConectionArea, LBGuldName, USPartyQuitBtn,
         UISelectSpr, OnClickSelectItem, OnClickRemoveFriend);

void UIParty_Friends_Item::SetFriendsData(int32_t index, const tempFriendItemData& data) {
    currIndex = index;
    // Kept as it came, while the label gets the text from AsWritten, because RemoveFriend compares
    // this name with those in the record.
    userName = data.Name;
    ShowMark(data);
    SET_LABEL(LBLevel, data.Lv == 0 ? "-" : GET_LEVEL_STRING(data.Lv), Colours::Yellow);
    SET_LABEL(LBName, engine::AsWritten(data.Name));
    ShowPlace(data.ZoneNumber);
    SET_LABEL(LBGuldName, data.GuildName.empty() ? VDStringTable::Get(10536) : engine::AsWritten(data.GuildName),
              data.GuildName.empty() ? Colours::Grey : Colours::White);
    SET_ACTIVE_GAMEOBJECT(true, USPartyQuitBtn);
}

/// Of whoever is away no guild is known: he has mark 0, in black.
void UIParty_Friends_Item::ShowMark(const tempFriendItemData& data) {
    // Being away makes this false even with an empty guild name, so such a friend takes the guild
    // branch with the mark in his data. Only someone who is here and has no guild gets the icon of
    // his tribe.
    const bool hasNoGuild = data.IsLogin && data.GuildName.empty();
    SET_SPRITE(USTribeIcon, hasNoGuild ? Get_TribeSpriteName(data.Tribe[0]) : Get_GuildIconSpriteName(data.MarkSort));
    // White has to be set too, or the row would keep the guild colour of a friend it showed
    // before.
    if (USTribeIcon)
        USTribeIcon->SetTint(hasNoGuild ? Colours::White : Get_GuildColor(data.MarkColor));
}

void UIParty_Friends_Item::ShowPlace(int32_t zoneNumber) {
    // A zone for which no map name is found gets text 100161 in grey.
    const std::string name = FindMapName(zoneNumber);
    SET_LABEL(LBConectionArea, name.empty() ? VDStringTable::Get(100161) : name,
              name.empty() ? Colours::Grey : Colours::Yellow);
}

void UIParty_Friends_Item::SetActiveSelectSpr(bool isActive) {
    SET_ACTIVE_GAMEOBJECT(isActive, UISelectSpr);
}

void UIParty_Friends_Item::OnClickSelectItem() {
    // The window takes the choice, since the other rows must lose their marks and its buttons
    // depend on it.
    if (const Ref<UIFriends> window = UIController::Find<UIFriends>("UIFriend"))
        window->SetSelectFriendItem(currIndex);
}

void UIParty_Friends_Item::OnClickRemoveFriend() {
    // Deletes the friend of this row whether or not he is selected, unlike OnClickRemoveFriends of
    // the window.
    if (const Ref<UIFriends> window = UIController::Find<UIFriends>("UIFriend"))
        window->RemoveFriend(userName);
}

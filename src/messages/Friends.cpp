/*
 * News about a friend is kept in two places: by slot in the own character's mFriendInfo, and by
 * name in the friends window if it is open. R_FRIEND_INFO reads kind, slot and name, and then
 * picks the change. The login handler concerns the chat alone.
 */
#include "core/VDStringTable.h"
#include "messages/Objects.h"
#include "messages/Windows.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "rules/Colours.h"
#include "ui/economy/store/AppsFlyerManager.h"
#include "ui/hud/UIInGame.h"
#include "ui/hud/chat/UIInGameChat.h"
#include "ui/social/friends/UIFriends.h"

using namespace engine;

namespace {

// Counting on from 1, Removed is 3, RemovedToo 4 and Present 5. These are the numbers in the
// message, so a new entry in between would shift the rest.
enum News : int32_t { Added = 1, AddedToo, Removed, RemovedToo, Present };

tempFriendItemData ReadPresence(wire::WireReader& message, const std::string& name) {
    constexpr int32_t Zones = 1000; // the channel counts in thousands
    tempFriendItemData data{.Name = name, .IsLogin = true};
    // A sent 3012 gives zone 12; the thousands are dropped.
    data.ZoneNumber = message.Read<int32_t>() % Zones;
    for (int32_t& tribe : data.Tribe)
        message(tribe);
    message(data.Lv);
    data.GuildName = message.Read(wire::Text(21));
    message(data.MarkSort);
    message(data.MarkColor);
    return data;
}

template <class Change> void ChangeList(const Change& change) {
    Guard("the list of friends", [&] {
        if (const Ref<UIFriends> window = UIController::Find<UIFriends>("UIFriend"))
            change(*window);
    });
}

void Show(const tempFriendItemData& data) {
    ChangeList([&](UIFriends& window) { window.UpdateFriendList(data); });
}

/// False, and nothing changes, for a slot that there is not.
bool Keep(int32_t slot, const std::string& name) {
    // The list keeps its length, and a slot is overwritten in place, so the other friends keep
    // their slots.
    Array<std::string>& friends = OwnCharacter().mFriendInfo;
    const bool exists = slot >= 0 && slot < friends.Length();
    if (exists)
        friends[slot] = name;
    return exists;
}

} // namespace

void S02_NETWORK_OBJECT::R_FRIEND_INFO(wire::WireReader& message) {
    const auto news = message.Read<int32_t>(), slot = message.Read<int32_t>();
    const std::string name = message.Read(wire::Text(21));
    if (news == Added || news == AddedToo) {
        if (Keep(slot, name))
            Show({.Name = name, .ZoneNumber = -1}); // where he is comes later
    } else if (news == Removed || news == RemovedToo) {
        // The window goes by the name, so the friend disappears from it even if the slot turns out
        // not to exist.
        ChangeList([&](UIFriends& window) { window.RemoveFriendData(name); });
        Keep(slot, "");
    } else if (news == Present) {
        // Only this kind carries more fields behind the name, so only here is the message read
        // further.
        Show(ReadPresence(message, name));
    }
}

/// The own character's login begins the chat anew.
void S02_NETWORK_OBJECT::R_LOGIN_INFO(wire::WireReader& message) {
    const std::string name = message.Read(wire::Text(21));
    // Logins of others end here, as does one that comes before the chat exists.
    if (!UI_InGame || !UI_InGame->UIIngameChat || name != OwnCharacter().mAvatarName)
        return;
    UI_InGame->UIIngameChat->InitTextList();
    AppsFlyerManager::Instance().TrackLogin();
    UI_InGame->UIIngameChat->AddLoginMessage(0, UtilitySetting::CHAT_ALARM_CLOLOR, VDStringTable::Get(10235), "");
}

void S02_NETWORK_OBJECT::R_LOGOUT_INFO(wire::WireReader&) {}

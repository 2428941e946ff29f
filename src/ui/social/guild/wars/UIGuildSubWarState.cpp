#include "ui/social/guild/wars/UIGuildSubWarState.h"

#include "core/BroadCastMessenger.h"
#include "engine/scene/Description.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/G_GUILD_INFO.h"
#include "rules/GuildMembers.h"
#include "ui/social/guild/AskOnceFree.h"
#include "ui/social/guild/GuildCover.h"
#include "ui/social/guild/wars/UIGuildWarStateItem.h"

using namespace UtilitySetting;

DESCRIBE(UIGuildSubWarState, Component, Arr_WarStateItem);

void UIGuildSubWarState::Shown() {
    using Id = BCMsgID;
    using Page = UIGuildSubWarState;
    BroadCastMessenger::AddListener(Id::SERVER_R_GUILD_SEARCH_RESULT, this, &Page::Server_R_Search_Success);
    BroadCastMessenger::AddListener(Id::SERVER_R_GUILD_SEARCH_RESULT_ITEM, this, &Page::Server_GuildSearchInfo);
    BroadCastMessenger::AddListener(Id::SERVER_R_GUILD_CHANGE_WAR_POINT, this, &Page::Server_R_ChangeWarPoint);
}

void UIGuildSubWarState::Hidden() {
    BroadCastMessenger::RemoveListeners(this);
    if (std::exchange(asks, false)) // the answer will find nobody
        UncoverGuild();
}

void UIGuildSubWarState::OpenSubTab() {
    Object().SetActive(true);
    Set_WarState();
    enemies.clear();
    for (const std::string& enemy : OwnGuild().mWarName)
        if (!enemy.empty())
            enemies.push_back(enemy);
    AskForNext();
}

void UIGuildSubWarState::Set_WarState() {
    const Array<std::string>& names = OwnGuild().mWarName;
    for (int32_t war = 0; war < std::min(names.Length(), Arr_WarStateItem.Length()); ++war)
        if (Arr_WarStateItem[war])
            Arr_WarStateItem[war]->Set_WarStateItem(names[war], war);
}

void UIGuildSubWarState::AskForNext() {
    asking.Stop();
    asks = false; // what is still to come answers an earlier opening
    if (!enemies.empty())
        asking = Run(AskOnceFree([this] {
            const int32_t sent = Network().T_GUILD_SEARCH(enemies.front(), 2, 1);
            asks = sent == 1;
            CoverGuildFor(sent);
            return sent;
        }));
}

/// This answer comes even when the guild has ended. Its record, if there is one, follows.
void UIGuildSubWarState::Server_R_Search_Success(int32_t result, int32_t) {
    if (result == 0)
        Set_WarState();
    UncoverGuild();
    if (!asks)
        return;
    enemies.erase(enemies.begin());
    AskForNext();
}

void UIGuildSubWarState::Server_GuildSearchInfo(G_GUILD_INFO info) {
    const Array<std::string>& names = OwnGuild().mWarName;
    for (int32_t war = 0; war < std::min(names.Length(), Arr_WarStateItem.Length()); ++war)
        if (Arr_WarStateItem[war] && !info.mGuildName.empty() && names[war] == info.mGuildName)
            Arr_WarStateItem[war]->Set_WarStateItemGuildInfo(info, war);
}

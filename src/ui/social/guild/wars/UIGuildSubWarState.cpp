/*
 * Shows the own guild's wars, with details of the enemies once they are known. Opening draws the
 * names from the own guild's record at once and then asks for those guilds; the answers fill in
 * the rest. While the page is shown, a broadcast about changed war points redraws the rows.
 */
#include "ui/social/guild/wars/UIGuildSubWarState.h"

#include "core/BroadCastMessenger.h"
#include "engine/scene/Description.h"
#include "rules/GuildMembers.h"
#include "ui/social/guild/AskGuilds.h"
#include "ui/social/guild/wars/UIGuildWarStateItem.h"

using namespace UtilitySetting;

DESCRIBE(UIGuildSubWarState, Component, Arr_WarStateItem);

void UIGuildSubWarState::Shown() {
    BroadCastMessenger::AddListener(BCMsgID::SERVER_R_GUILD_CHANGE_WAR_POINT, this,
                                    &UIGuildSubWarState::Server_R_ChangeWarPoint);
}

void UIGuildSubWarState::Hidden() {
    BroadCastMessenger::RemoveListeners(this);
}

void UIGuildSubWarState::OpenSubTab() {
    Object().SetActive(true);
    Set_WarState();
    AskFor(OwnGuild().mWarName);
}

void UIGuildSubWarState::AskFor(std::span<const std::string> guilds) {
    AskGuilds(ForEachGuild(guilds, {.sort = 2, .covers = true}), this, &UIGuildSubWarState::Server_GuildSearchInfo);
}

void UIGuildSubWarState::Set_WarState() {
    const Array<std::string>& names = OwnGuild().mWarName;
    // The place in mWarName is also the row's, and the shorter of the two arrays sets the end.
    for (int32_t war = 0; war < std::min(names.Length(), Arr_WarStateItem.Length()); ++war)
        if (Arr_WarStateItem[war])
            Arr_WarStateItem[war]->Set_WarStateItem(names[war], war);
}

void UIGuildSubWarState::Server_GuildSearchInfo(const FoundGuilds& found) {
    // The wars may have changed since the question was sent, so the rows are drawn from the
    // current names first. Details then go to the row whose enemy has the name found, whatever the
    // order of the answer.
    Set_WarState();
    const Array<std::string>& names = OwnGuild().mWarName;
    for (int32_t war = 0; war < std::min(names.Length(), Arr_WarStateItem.Length()); ++war)
        if (const G_GUILD_INFO* enemy = found.Named(names[war]); enemy && Arr_WarStateItem[war])
            Arr_WarStateItem[war]->Set_WarStateItemGuildInfo(*enemy, war);
}

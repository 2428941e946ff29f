/*
 * Keeps the guilds that a search list shows and hands them to its rows. Init connects the list
 * view to listSearchGuildInfo, either Reset replaces the content, and ShowAll then refreshes the
 * view and the note for an empty list. The same code serves joining and war declaration: the row's
 * component decides how a guild is drawn.
 */
#include "ui/social/guild/joining/UIGuildSearchScrollview.h"

#include "engine/draw/Atlas.h"
#include "engine/scene/Description.h"
#include "records/CopyOf.h"
#include "records/G_GUILD_INFO.h"
#include "rules/GuildMembers.h"
#include "ui/framework/Widgets.h"
#include "ui/framework/lists/Rows.h"
#include "ui/social/guild/joining/UIGuildJoin.h"
#include "ui/social/guild/joining/UIGuildSearchItem.h"
#include "ui/social/guild/wars/UIGuildWarSearchItem.h"

using namespace UtilitySetting;

DESCRIBE(UIGuildSearchScrollview, Component, Obj_EmptyList, ListView, Guild_Atlas);

namespace {

/// It is large enough, or fights already.
bool IsOpponent(const G_GUILD_INFO& guild) {
    // One name in any of the three war lists is enough, so a guild already involved in a war stays
    // listed even below the member limit. The own guild is left out in either case.
    const bool fights =
        CountNames(guild.mRecvWarName) + CountNames(guild.mSendWarName) + CountNames(guild.mWarName) > 0;
    return guild.mGuildName != OwnGuild().mGuildName &&
           (fights || CountNames(guild.mMemberName) >= GUILD_WAR_MEMBER_LIMIT);
}

bool Belongs(const G_GUILD_INFO& guild, E_UI_DETAIL_TYPE list) {
    return list == E_UI_DETAIL_TYPE::E_GUILD_SEARCH ||
           (list == E_UI_DETAIL_TYPE::E_GUILD_DECLARE_LIST && IsOpponent(guild));
}

} // namespace

// Defined here because the header only forward declares G_GUILD_INFO, and the vector needs the
// complete type to destroy its elements.
UIGuildSearchScrollview::UIGuildSearchScrollview() = default;
UIGuildSearchScrollview::~UIGuildSearchScrollview() = default;

void UIGuildSearchScrollview::Init(const Ref<UIGuildJoin>& owner) {
    ownerJoin = owner;
    // Both callbacks read the vector when called, so replacing its content needs no new Init.
    ListView.OnGetItemCount = [this] { return int32_t(listSearchGuildInfo.size()); };
    ListView.OnUpdateItem = [this](int32_t index, const Ref<SceneObject>& object) {
        const G_GUILD_INFO& guild = listSearchGuildInfo[size_t(index)];
        if (const Ref<UIGuildSearchItem> row = object->Get<UIGuildSearchItem>())
            row->SetItem(guild, index);
        else if (const Ref<UIGuildWarSearchItem> opponent = object->Get<UIGuildWarSearchItem>())
            opponent->Set_SearchItem(guild, index);
    };
    ListView.Init(0);
}

void UIGuildSearchScrollview::Reset(const std::vector<G_GUILD_INFO>& listItem) {
    listSearchGuildInfo.clear();
    for (const G_GUILD_INFO& guild : listItem)
        if (Belongs(guild, ListView.E_UI_DetilType))
            listSearchGuildInfo.push_back(CopyOf(guild));
    ShowAll();
}

void UIGuildSearchScrollview::Reset() {
    // Takes the owner's result as it is, without Belongs; with no owner the former guilds stay.
    if (ownerJoin)
        listSearchGuildInfo = ownerJoin->ListGuildInfo();
    ShowAll();
}

void UIGuildSearchScrollview::ShowAll() {
    ListView.Refresh();
    SET_ACTIVE_GAMEOBJECT(listSearchGuildInfo.empty(), Obj_EmptyList);
}

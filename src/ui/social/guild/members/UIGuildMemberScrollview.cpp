/*
 * Keeps a guild's members in listMember and shows them through a list view that reads the vector
 * by index. Init ties the two together, Reset and Renew replace the vector and then refresh the
 * whole list, and a connect message marks a member and refreshes just that row.
 */
#include "ui/social/guild/members/UIGuildMemberScrollview.h"

#include "core/BroadCastMessenger.h"
#include "engine/scene/Description.h"
#include "ui/framework/lists/Rows.h"
#include "ui/social/guild/members/UIGuildMemberItem.h"

DESCRIBE(UIGuildMemberScrollview, Component, ListView);

void UIGuildMemberScrollview::Shown() {
    BroadCastMessenger::AddListener(BCMsgID::SERVER_R_GUILD_CONNECT_MEMBER, this, &UIGuildMemberScrollview::ShowAsHere);
}

void UIGuildMemberScrollview::Hidden() {
    BroadCastMessenger::RemoveListeners(this);
}

void UIGuildMemberScrollview::Init() {
    ListView.E_UI_DetilType = E_UI_DETAIL_TYPE::E_GUILD_MEMBER;
    StartList<UIGuildMemberItem>(
        ListView, [this] { return int32_t(listMember.size()); },
        [this](UIGuildMemberItem& row, int32_t index) { row.SetItem(&listMember[size_t(index)]); });
}

void UIGuildMemberScrollview::Reset(const G_GUILD_INFO& info) {
    MemberReset(info);
    ListView.Refresh();
}

void UIGuildMemberScrollview::Renew(const G_GUILD_INFO& info) {
    // Copied first, because Reset replaces listMember. Marks are carried over by name, so a member
    // who moves from row 4 to row 2 keeps his, and one who is gone is passed over.
    const std::vector<GuildMemberData> before = listMember;
    Reset(info);
    for (const GuildMemberData& member : before)
        if (member.IsConnect)
            ShowAsHere({}, member.Nickname);
}

void UIGuildMemberScrollview::MemberReset(const G_GUILD_INFO& info) {
    listMember = MembersByRank(info);
}

void UIGuildMemberScrollview::ShowAsHere(std::string, std::string name) {
    for (size_t i = 0; i < listMember.size(); ++i)
        if (listMember[i].Nickname == name) {
            listMember[i].IsConnect = true;
            ListView.RefreshRow(int32_t(i));
        }
}

/*
 * Lists the guild's members with their powers so that roles and rights can be managed.
 * SetGuildAuthorityInfos rebuilds the whole list from the own guild, and the wrapped rows take
 * their data from it by place. Server messages drive the rest: a changed role or power rebuilds
 * the list, a member reported as connected gets his flag, and a completed handover closes the
 * popup.
 */
#include "ui/social/guild/members/UIGuildAuthorityPopup.h"

#include "core/BroadCastMessenger.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "core/VDStringTable.h"
#include "engine/scene/Description.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "rules/GuildMembers.h"
#include "rules/GuildRoles.h"
#include "ui/framework/lists/Wrapping.h"
#include "ui/social/guild/members/MemberRows.h"
#include "ui/social/guild/members/UIGuildAuthorityItem.h"

#include <algorithm>

using namespace UtilitySetting;

DESCRIBE(UIGuildAuthorityPopup, UISubPopupBase, InfoTrans, scrollView, wrapContent, OnClickCloseButton);

namespace {

void ReadPowers(GuildPlayerAuthorityInfo& member) {
    const std::vector<int32_t> powers = GuildPowersOf(OwnGuild(), member.Nickname);
    // The order is that of the values from GuildPowersOf: the first goes to IsNotice, the tenth to
    // GuildTempAvailable. If there are fewer values, the remaining fields keep their 0.
    int32_t* const fields[] = {&member.IsNotice,
                               &member.IsAccept,
                               &member.IsBan,
                               &member.IsExtendGuild,
                               &member.IsExtendGuildShop,
                               &member.IsChangeSubTitle,
                               &member.DeclarationWarAvailable,
                               &member.GuildWarSurrender,
                               &member.GuildWarItemAvailable,
                               &member.GuildTempAvailable};
    for (size_t power = 0; power < std::min(powers.size(), std::size(fields)); ++power)
        *fields[power] = powers[power];
}

} // namespace

void UIGuildAuthorityPopup::Shown() {
    using Id = BCMsgID;
    using Popup = UIGuildAuthorityPopup;
    UISubPopupBase::Shown();
    BroadCastMessenger::AddListener(Id::SERVER_R_GUILD_CONNECT_MEMBER, this, &Popup::UpdateLoginMembers);
    BroadCastMessenger::AddListener(Id::SERVER_R_GUILD_MEMBER_ROLE_SUCCESS, this, &Popup::ServerGuildMemberRoleSuccess);
    BroadCastMessenger::AddListener(Id::SERVER_R_GUILD_MEMBER_POWER_SUCCESS, this, &Popup::SetGuildAuthorityInfos);
    BroadCastMessenger::AddListener(Id::SERVER_R_GUILD_MASTER_DELEGATION_SUCCESS, this, &Popup::Close);
}

void UIGuildAuthorityPopup::Hidden() {
    BroadCastMessenger::RemoveListeners(this);
}

void UIGuildAuthorityPopup::Init() {
    // The rows are set up before there is any data. Both lambdas read the member list when called,
    // so it can be replaced later without connecting them again.
    StartWrapping<UIGuildAuthorityItem>(
        wrapContent, "GuildAuthority/UIGuildAuthorityItem", [this] { return GuildPlayerAuthorityInfos.size(); },
        [this](UIGuildAuthorityItem& row, int32_t place) {
            row.SetIteminfo(GuildPlayerAuthorityInfos[size_t(place)]);
        });
    SetGuildAuthorityInfos();
}

// The order matters: the powers need the names, the count needs all the grades, and the rows are
// drawn from the finished list. Rebuilding also resets each IsConnect to false, which is why the
// request for connected members follows every time.
void UIGuildAuthorityPopup::SetGuildAuthorityInfos() {
    GuildPlayerAuthorityInfos = MembersAs<GuildPlayerAuthorityInfo>(OwnGuild());
    std::ranges::for_each(GuildPlayerAuthorityInfos, ReadPowers);
    SetSubMasterCount();
    UpdateUI();
    Network().T_GUILD_MEMBER(); // who is here
}

// Each member carries the same total, so a row can check the limit of deputies without knowing the
// list.
void UIGuildAuthorityPopup::SetSubMasterCount() {
    const auto count =
        std::ranges::count(GuildPlayerAuthorityInfos, int32_t(GuildDeputy), &GuildMemberData::MemeberGrade);
    for (GuildPlayerAuthorityInfo& member : GuildPlayerAuthorityInfos)
        member.SubMasterCount = int32_t(count);
}

void UIGuildAuthorityPopup::UpdateUI() {
    UIGuildAuthorityItem::PlaceInfo(InfoTrans);
    ShowWrapping(wrapContent, scrollView, GuildPlayerAuthorityInfos.size());
}

void UIGuildAuthorityPopup::UpdateLoginMembers(std::string, std::string charName) {
    // Each message names one character, so the flag is only ever added: after messages for A and
    // then B, both stay connected. A plain assignment would clear A again.
    for (GuildPlayerAuthorityInfo& member : GuildPlayerAuthorityInfos)
        member.IsConnect |= member.Nickname == charName;
    // The rows hold copies of the members, so the new flag has to be passed to them again.
    if (wrapContent)
        wrapContent->WrapAgain();
}

void UIGuildAuthorityPopup::ServerGuildMemberRoleSuccess() {
    Global().SHOW_MESSAGE_1(10582);
    // Rebuilt in full because one new role changes the sorting, the number of deputies in every
    // row and the crowns.
    SetGuildAuthorityInfos();
}

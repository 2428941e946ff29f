/*
 * Keeps one member's data and draws the labels from it, so that a row can be given another member
 * as the list scrolls.
 */
#include "ui/social/guild/alliances/UIGuildAllianceMemberItem.h"

#include "engine/scene/Description.h"
#include "rules/GuildMembers.h"
#include "ui/framework/Widgets.h"
#include "ui/social/guild/members/MemberRows.h"

DESCRIBE(UIGuildAllianceMemberItem, Component, nameLabel, levelLabel, bossIcon, gradeLabel, logoutTimeLabel);

void UIGuildAllianceMemberItem::SetItemInfo(const GuildMemberData& data) {
    memberData = data;
    UpdateUI();
}

void UIGuildAllianceMemberItem::UpdateUI() {
    ShowMember(memberData, nameLabel, levelLabel, gradeLabel, bossIcon);
    // Worked out when the row is drawn; the text stands still until the next draw.
    UtilitySetting::SET_LABEL_FIXCOLOR(logoutTimeLabel,
                                       UtilitySetting::GetLogoutTimeStr(memberData.IsConnect, memberData.LogoutTime));
}

#pragma once

#include "rules/Colours.h"
#include "ui/social/guild/members/GuildMemberData.h"

// What lists of members have in common.

/// The members as rows that keep something more about each.
template <class Row> std::vector<Row> MembersAs(const G_GUILD_INFO& guild) {
    std::vector<Row> rows;
    for (const GuildMemberData& member : MembersByRank(guild))
        static_cast<GuildMemberData&>(rows.emplace_back()) = member;
    return rows;
}

/// The colours of those that leaders have.
struct Crowns {
    Color master = Colours::Yellow, deputy = Colours::White;
};
/// Who a member is.
void ShowMember(const GuildMemberData& member, const Ref<Label>& name, const Ref<Label>& level, const Ref<Label>& rank,
                const Ref<Sprite>& crown, const Crowns& crowns = {});

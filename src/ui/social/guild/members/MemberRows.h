#pragma once

#include "engine/Engine.h"
#include "ui/social/guild/members/GuildMemberData.h"

// What lists of members have in common that let somebody lead his guild.

/// The members as rows that keep something more about each.
template <class Row> std::vector<Row> MembersAs(const G_GUILD_INFO& guild) {
    std::vector<Row> rows;
    for (const GuildMemberData& member : MembersByRank(guild))
        static_cast<GuildMemberData&>(rows.emplace_back()) = member;
    return rows;
}

/// Who a member is. Those who lead have a crown.
void ShowMember(const GuildMemberData& member, const Ref<Label>& name, const Ref<Label>& level, const Ref<Label>& rank,
                const Ref<Sprite>& crown);

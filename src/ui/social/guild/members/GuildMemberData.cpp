/*
 * Turns the parallel member arrays of a guild into one sorted list, skipping empty places.
 */
#include "ui/social/guild/members/GuildMemberData.h"

#include "records/G_GUILD_INFO.h"
#include "rules/GuildMembers.h"

#include <algorithm>

std::vector<GuildMemberData> MembersByRank(const G_GUILD_INFO& guild) {
    const bool leads = UtilitySetting::IsMasterOf(guild);
    std::vector<GuildMemberData> members;
    for (int32_t i = 0; i < guild.mMemberName.Length(); ++i)
        if (!guild.mMemberName[i].empty())
            members.push_back({.Nickname = guild.mMemberName[i],
                               .MemeberGrade = guild.mMemberRole[i],
                               .Level = guild.mMemberLevel[i],
                               .Tribe = guild.mTribe,
                               .LogoutTime = guild.mMemberLoginTime[i],
                               .IsBoss = leads,
                               .BiddingContribution = guild.mMemberBidMoney[i]});
    // Smaller grades rank higher, and the negated level puts higher levels first: deputies of
    // level 50 and 40 get (2, -50) and (2, -40). Equal members keep the guild's order.
    std::ranges::stable_sort(members, {}, [](const GuildMemberData& member) {
        return std::pair(member.MemeberGrade, -int64_t(member.Level));
    });
    return members;
}

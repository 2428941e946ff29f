#pragma once

#include <cstdint>
#include <string>
#include <vector>

struct G_GUILD_INFO;

/// A guild's member as lists show him.
struct GuildMemberData {
    std::string Nickname;
    int32_t MemeberGrade = 0; // 1 master, 2 deputy
    int32_t Level = 0;
    int32_t Tribe = 0; // the guild's
    int32_t LogoutTime = 0;
    bool IsConnect = false; // known only once he has been heard of
    bool IsBoss = false;    // the own character is the guild's master
    int32_t BiddingContribution = 0;
};

/// Those of a guild, the highest rank and level first.
std::vector<GuildMemberData> MembersByRank(const G_GUILD_INFO& guild);

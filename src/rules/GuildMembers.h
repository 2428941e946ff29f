#pragma once

#include <cstdint>
#include <string>

struct G_GUILD_INFO;

/// Members of guilds, labels of names.
namespace UtilitySetting {

// Guilds, from the first grade (DAN) over the second (HOE) to the last (MOON)

constexpr int32_t GUILD_DAN_MEMBERAMOUNT = 10;
constexpr int32_t GUILD_HOE_MEMBERAMOUNT = 30;
constexpr int32_t GUILD_MOON_MEMBERAMOUNT = 50;
constexpr int32_t GUILD_CREATE_LV = 51;
constexpr int32_t GUILD_CREATE_SILVER = 100000;
constexpr int32_t GUILD_TO_HOE_SCORE = 100;
constexpr int32_t GUILD_TO_HOE_SILVER = 1000000;
constexpr int32_t GUILD_TO_MOON_SCORE = 500;
constexpr int32_t GUILD_TO_MOON_SILVER = 3000000;
constexpr int32_t GUILD_WAR_MEMBER_LIMIT = 10; // members that a guild needs for war
constexpr int32_t GUILD_SEARCH_COUNT = 5;      // results a page

const G_GUILD_INFO& OwnGuild();
/// What the current character may do for its guild: 0 edit the notice, 1 decide on who joins, 2 act on
/// members, 3 enlarge the guild, 4 its shop, 5 give titles, 6 declare war, 7 surrender.
bool HasGuildMemberPower(int32_t index);
bool Check_IsGuildMaster(const std::string& avatarName);
bool Check_IsGuildMaster(); // the current character
/// Whether the time has come at which another member becomes master.
bool GuildDeclereAvailable();
std::string GetLogoutTimeStr(bool isConnect, int32_t logoutTime);
// The colour is a whole tag.
std::string GetName(const std::string& nameHexColor, const std::string& avatarName);
std::string GetTitle(const std::string& nameHexColor, const std::string& guildName, const std::string& callName);
int32_t GetMaxGuildStep();

} // namespace UtilitySetting

#pragma once

#include "engine/base/Array.h"

#include <cstdint>
#include <string>
#include <vector>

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
/// In all its letters: the record holds it twice, and one of them has no Korean.
const std::string& NoticeOf(const G_GUILD_INFO& guild);
/// In the guild's lists, an empty name is a free place.
int32_t CountNames(const engine::Array<std::string>& names);
/// Never for an empty name.
bool HasName(const engine::Array<std::string>& names, const std::string& name);
/// How many belong to it, of how many: 27/50.
std::string GetMemberAmount(const G_GUILD_INFO& guild);
std::string GetMemberAmount(int32_t members, int32_t grade);

/// What members may be allowed to do for their guild.
enum GuildPower : int32_t {
    EditNotice,
    AnswerApplications,
    ExpelMembers,
    EnlargeGuild,
    EnlargeGuildShop,
    GiveCallNames,
    DeclareWar,
    SurrenderWar,
    UseWarItems,
    GivablePowers, // how many a master can give
};
/// All of a member, 1 for each that he has; none for who is no member.
std::vector<int32_t> GuildPowersOf(const G_GUILD_INFO& guild, const std::string& member);
/// Of the current character.
bool HasGuildMemberPower(int32_t index);
/// The guild's master may do all of that.
bool MayForGuild(GuildPower power);
bool Check_IsGuildMaster(const std::string& avatarName);
bool Check_IsGuildMaster(); // the current character
bool IsMasterOf(const G_GUILD_INFO& guild);
/// Whether the time has come at which another member becomes master.
bool GuildDeclereAvailable();
/// Then asks the server to make him master.
void LetHeirFollow();
/// Of somebody in a guild of this tribe, for showing only: to others, a vagabond has no name.
std::string GetGuildMemberName(const std::string& name, int32_t tribe);
std::string GetLogoutTimeStr(bool isConnect, int32_t logoutTime);
// The colour is a whole tag.
std::string GetName(const std::string& nameHexColor, const std::string& avatarName);
std::string GetTitle(const std::string& nameHexColor, const std::string& guildName, const std::string& callName);
int32_t GetMaxGuildStep();
/// The guild's points that the next step of its shop costs; 0 when it has the highest.
int32_t GetGuildShopStepCost();

} // namespace UtilitySetting

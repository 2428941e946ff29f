/*
 * Answers questions about guilds and their members: who is master, what a member may do, and how
 * names, titles and absences are shown. Most answers come from the own guild's global record
 * together with the current avatar's name. Rights run through MayForGuild, which lets the master
 * pass and otherwise looks up the member's row of powers. LetHeirFollow is the one function that
 * sends a request to the server.
 */
#include "rules/GuildMembers.h"

#include "core/S01_GLOBAL_OBJECT.h"
#include "core/VDStringTable.h"
#include "data/CONTENTS_DATA.h"
#include "data/Contents.h"
#include "engine/base/Text.h"
#include "engine/ui/TextLayout.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/G_AVATAR_INFO.h"
#include "records/G_GUILD_INFO.h"
#include "rules/CurrentCharacter.h"
#include "rules/Times.h"
#include "rules/TribeZones.h"
#include "rules/TribesAndMaps.h"

#include <algorithm>

using namespace engine;

const G_GUILD_INFO& UtilitySetting::OwnGuild() {
    return Global().mG_GUILD_INFO;
}

int32_t UtilitySetting::CountNames(const Array<std::string>& names) {
    return int32_t(std::ranges::count_if(names, [](const std::string& name) { return !name.empty(); }));
}

bool UtilitySetting::HasName(const Array<std::string>& names, const std::string& name) {
    return !name.empty() && std::ranges::count(names, name) > 0;
}

std::string UtilitySetting::GetMemberAmount(const G_GUILD_INFO& guild) {
    return GetMemberAmount(CountNames(guild.mMemberName), guild.mGrade);
}

std::string UtilitySetting::GetMemberAmount(int32_t members, int32_t grade) {
    return Format("{0}/{1}", members, Get_GuildMemberMaxAmount(grade));
}

std::vector<int32_t> UtilitySetting::GuildPowersOf(const G_GUILD_INFO& guild, const std::string& member) {
    const auto* found = std::ranges::find(guild.mMemberName, member);
    std::vector<int32_t> powers;
    // An unknown name leaves the iterator at the end, so the loop never starts and the list stays
    // empty. Otherwise the name's position is the row in mMemberPower.
    for (int32_t power = 0; found != guild.mMemberName.end() && power < guild.mMemberPower.Length(1); ++power)
        powers.push_back(guild.mMemberPower(int32_t(found - guild.mMemberName.begin()), power));
    return powers;
}

bool UtilitySetting::HasGuildMemberPower(int32_t index) {
    const std::vector<int32_t> powers = GuildPowersOf(OwnGuild(), GET_CURRENT_AVATAR().mAvatarName);
    // The bounds test also covers someone who is no member, whose list is empty.
    return index >= 0 && index < std::ssize(powers) && powers[size_t(index)] == 1;
}

bool UtilitySetting::Check_IsGuildMaster(const std::string& avatarName) {
    return OwnGuild().mMaster == avatarName;
}

bool UtilitySetting::Check_IsGuildMaster() {
    return IsMasterOf(OwnGuild());
}

bool UtilitySetting::IsMasterOf(const G_GUILD_INFO& guild) {
    return guild.mMaster == GET_CURRENT_AVATAR().mAvatarName;
}

bool UtilitySetting::MayForGuild(GuildPower power) {
    return Check_IsGuildMaster() || HasGuildMemberPower(power);
}

const std::string& UtilitySetting::NoticeOf(const G_GUILD_INFO& guild) {
    return guild.mNoticeUnicode.empty() ? guild.mNotice : guild.mNoticeUnicode;
}

bool UtilitySetting::GuildDeclereAvailable() {
    const G_GUILD_INFO& guild = OwnGuild();
    // A guild, a named heir other than the master and a delegation time already past are all
    // needed.
    return !guild.mGuildName.empty() && !guild.mDelegationName.empty() && guild.mDelegationName != guild.mMaster &&
           SetRemainTime(guild.mDelegationTime) < TimeSpan();
}

void UtilitySetting::LetHeirFollow() {
    if (GuildDeclereAvailable())
        Network().T_GUILD_MASTER_CHANGE();
}

std::string UtilitySetting::GetGuildMemberName(const std::string& name, int32_t tribe) {
    // On the extension server the real name is kept, whatever the tribe.
    return CanViewVegabond(tribe) && !Contents().OnExtensionServer() ? VDStringTable::Get(12192) : name;
}

std::string UtilitySetting::GetLogoutTimeStr(bool isConnect, int32_t logoutTime) {
    if (isConnect)
        return "[9FFF42]ONLINE[-]";
    // Just the largest unit is shown: 26 hours read as 1 day, 40 minutes as 40 minutes, and 30
    // seconds get text 10164.
    const TimeSpan since = Get_PastTime(logoutTime);
    if (since.Days() >= 1)
        return VDStringTable::Get(10161, since.Days());
    if (since.Hours() >= 1)
        return VDStringTable::Get(10162, since.Hours());
    return VDStringTable::Get(since.Minutes() < 1 ? 10164 : 10163, since.Minutes());
}

std::string UtilitySetting::GetName(const std::string& nameHexColor, const std::string& avatarName) {
    return nameHexColor + AsWritten(avatarName) + "[-]";
}

std::string UtilitySetting::GetTitle(const std::string& nameHexColor, const std::string& guildName,
                                     const std::string& callName) {
    // The guild's name is not shown; it only decides whether there is a title.
    return guildName.empty() || callName.empty() ? "" : GetName(nameHexColor, callName);
}

int32_t UtilitySetting::GetMaxGuildStep() {
    const std::vector<int32_t>& scales = Contents().GET_CONTENTS_DATA(11).mScales;
    // A missing or zero scale falls back to 7 steps.
    return scales.empty() || scales[0] == 0 ? 7 : scales[0];
}

int32_t UtilitySetting::GetGuildShopStepCost() {
    constexpr int32_t costs[] = {500, 1000, 1500, 2000, 2500, 3000, 3500}; // by step
    const int32_t step = OwnGuild().mShopStep;
    // The smaller limit guards the table: step 2 costs 1500, and step 7 gives 0 even if the
    // configured maximum is 10.
    return step >= 0 && step < std::min(GetMaxGuildStep(), int32_t(std::size(costs))) ? costs[step] : 0;
}

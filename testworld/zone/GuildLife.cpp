#include "testworld/zone/GuildLife.h"

#include "testworld/Names.h"
#include "testworld/zone/Guilds.h"
#include "testworld/zone/Zone.h"

namespace testworld {
namespace {

using namespace UtilitySetting;

/// About as strong as the player. False when there is no room for another application, or he has applied already.
bool Apply(Zone& zone, const std::string& name) {
    constexpr int32_t levels = 3;
    G_GUILD_INFO* guild = OwnGuild(zone);
    const auto place = guild ? std::ranges::find(guild->mPermitNameInfo, "") - guild->mPermitNameInfo.begin() : 0;
    const bool possible = guild && place < guild->mPermitNameInfo.Length() && RowOf(*guild, name) < 0 &&
                          std::ranges::count(guild->mPermitNameInfo, name) == 0;
    if (possible) {
        guild->mPermitNameInfo[int32_t(place)] = name;
        guild->mPermitLevelInfo[int32_t(place)] = std::max(zone.own.mLevel - int32_t(zone.chance() % levels), 1);
        TellGuild(zone, *guild, GuildNews::Changed);
    }
    return possible;
}

std::string Somebody(Zone& zone) {
    return Beside(zone, NameOfMember(zone.chance()));
}

/// To a guild whose player may answer.
void LetSomebodyApply(Zone& zone, const G_GUILD_INFO& guild) {
    constexpr int32_t most = 2;
    if (May(zone, &guild, AnswerApplications) && !IsFull(guild) && CountNames(guild.mPermitNameInfo) < most)
        Apply(zone, Somebody(zone));
}

/// By a level, until they are as strong as the player.
void Grow(const Zone& zone, G_GUILD_INFO& guild) {
    for (int32_t row = 0; row < guild.mMemberName.Length(); ++row)
        if (!guild.mMemberName[row].empty() && guild.mMemberLevel[row] < zone.own.mLevel)
            ++guild.mMemberLevel[row];
    guild.mMemberLevel[RowOf(guild, zone.own.mAvatarName)] = zone.own.mLevel;
}

/// A point and a raid ticket from each, and a ticket for bids from one in five.
void Contribute(G_GUILD_INFO& guild) {
    constexpr int32_t fewBid = 5;
    const int32_t others = guild.mPerson - 1;
    guild.mScore[1] += others;
    guild.mMoneySafe[1] += others;
    guild.mBidMoney += others / fewBid;
}

constexpr double GuildDay = 90; // seconds

void PassDay(Zone& zone) {
    zone.guildDay = zone.now;
    zone.In(GuildDay, PassDay);
    G_GUILD_INFO* guild = OwnGuild(zone);
    if (!guild)
        return;
    Grow(zone, *guild);
    Contribute(*guild);
    NoteVisits(zone, *guild);
    TellGuild(zone, *guild, GuildNews::Changed);
    LetSomebodyApply(zone, *guild);
}

/// However often the player travels, each day comes.
void Greet(Zone& zone) {
    constexpr double soon = 5;
    zone.In(std::max(zone.guildDay + GuildDay - zone.now, soon), PassDay);
}

void ApplyByScript(Zone& zone, const app::Arguments& with) {
    if (!Apply(zone, with.Has(0) ? with[0] : Somebody(zone)))
        throw engine::Failure("nobody can apply to the player's guild");
}

void HonourByScript(Zone& zone, const app::Arguments& with) {
    Honour(zone, int32_t(with.Number(0)));
}

} // namespace

const Topic GuildLife{.commands = {{"apply [NAME]", ApplyByScript, "somebody wants to join the player's guild"},
                                   {"honour N", HonourByScript, "the player earns so many contribution points"}},
                      .greet = Greet};

void Honour(Zone& zone, int32_t points) {
    zone.Tell(ContributionIs, zone.character.mContributionPoint += points);
}

} // namespace testworld

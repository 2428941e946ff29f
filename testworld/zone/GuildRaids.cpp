/*
 * Runs the raid on a boss that the player's guild has paid for. Call checks the right and the
 * price, fills zone.guildRaid and puts the boss; Tick then follows the raid each second until the
 * boss is gone or the hour is over, and End clears the state. The raid goes on across zones, so
 * Greet picks it up again on each arrival.
 */
#include "testworld/zone/GuildRaids.h"

#include "engine/base/Text.h"
#include "records/G_OBJECT_FOR_NPC.h"
#include "rules/GuildRaids.h"
#include "testworld/zone/Bag.h"
#include "testworld/zone/Guilds.h"
#include "testworld/zone/News.h"
#include "testworld/zone/Zone.h"

namespace testworld {
namespace {

using namespace UtilitySetting;

constexpr int32_t Done = 0, Refused = 1, Master = 1;
constexpr double Lasts = 3600, GuildsOwn = 600; // seconds: in all, and until everybody may fight him

enum GuildRaidNews : int32_t { Called = 29, TimeLeft = 30, Defeated = 32, TimeIsUp = 33 };

// Guild and zone are read from the raid's state, so this must be called while that is still
// filled. End and GiveTicketsBack therefore tell first and clear afterwards.
template <class... Fields> void Tell(Zone& zone, GuildRaidNews news, const Fields&... fields) {
    zone.Tell(NewsAre, news, Name{zone.guildRaid.guild}, PlaceInNews(zone, zone.guildRaid.zone),
              GuildBossOf(zone.guildRaid.zone), fields...);
}

double Left(const Zone& zone) {
    return zone.guildRaid.called + Lasts - zone.now;
}

void PutBoss(Zone& zone) {
    zone.guildRaid.boss = Summon(zone, GuildBossOf(zone.number), {0, -30}).index;
}

void End(Zone& zone, GuildRaidNews news) {
    Tell(zone, news);
    if (Monster* boss = FindMonster(zone, zone.guildRaid.boss))
        SendAway(zone, *boss);
    zone.guildRaid = {};
}

void Tick(Zone& zone) {
    constexpr int32_t prize = 2032;
    const double left = Left(zone);
    // With no raid left the tick does not order another one, which ends the chain.
    if (zone.guildRaid.zone == 0)
        return;
    // A boss of 0 means that he was not put where the player is, so his absence is no victory.
    // Only one who was put and can no longer be found has been defeated.
    if (zone.guildRaid.boss != 0 && !FindMonster(zone, zone.guildRaid.boss)) {
        Give(zone, Item(prize));
        return End(zone, Defeated);
    }
    if (left <= 0)
        return End(zone, TimeIsUp);
    // The second number is the time that the guild has him to itself: with 3500 seconds left it is
    // 500, and from 3000 downwards it is 0 or less.
    Tell(zone, TimeLeft, int32_t(left), int32_t(left - (Lasts - GuildsOwn)));
    zone.In(1, Tick);
}

void Call(Zone& zone, const Request&) {
    G_GUILD_INFO* guild = OwnGuild(zone);
    // The guild is tested first because the tests after it read from it. Only one raid can run at
    // a time, whichever zone it is in.
    const bool allowed = guild && guild->mMemberRole[RowOf(*guild, zone.own.mAvatarName)] == Master &&
                         guild->mMoneySafe[1] >= GuildRaidCost && zone.guildRaid.zone == 0 &&
                         GuildBossOf(zone.number) != -1;
    if (allowed) {
        guild->mMoneySafe[1] -= GuildRaidCost;
        TellWhatItOwns(zone, *guild);
        // Filled before the boss is put and the news told: assigning the whole state sets the boss
        // to 0, and Tell reads the guild and zone from it.
        zone.guildRaid = {.zone = zone.number, .guild = guild->mGuildName, .called = zone.now};
        PutBoss(zone);
        Tell(zone, Called);
        zone.In(1, Tick);
    }
    zone.Tell(GuildRaidBegun, allowed ? Done : Refused);
}

/// His time has run out while nobody was there to fight him.
void GiveTicketsBack(Zone& zone) {
    Tell(zone, TimeIsUp);
    // Takes the payer's name and empties the state in one step, so that a new raid can be called.
    const std::string payer = std::exchange(zone.guildRaid, {}).guild;
    G_GUILD_INFO* guild = FindGuild(zone, payer);
    if (!guild)
        return;
    guild->mMoneySafe[1] += GuildRaidCost;
    // The player may belong to another guild by now. The payer still gets its tickets, but the
    // player hears of it only if it is his own.
    if (guild != OwnGuild(zone))
        return;
    TellWhatItOwns(zone, *guild);
    LetMemberTell(zone, *guild, engine::Format("레이드 증표 · Raid tickets: +{0}", GuildRaidCost));
}

/// Somebody waits there to call the boss.
void PutCaller(Zone& zone) {
    constexpr int32_t caller = 5, stands = 1, index = 450;
    auto seen = Fresh<G_OBJECT_FOR_NPC>();
    seen.mIndex = caller;
    seen.mG_ACTION_INFO.mIndex = stands;
    Put(seen.mG_ACTION_INFO, {-6, -54}, 150);
    zone.Tell(NpcComes, index, NumberOf(index), seen);
}

void Greet(Zone& zone) {
    constexpr double looksAround = 5;
    // The index from before the arrival no longer counts. Were it kept, Tick could miss that
    // monster and hand out the prize.
    zone.guildRaid.boss = 0;
    if (GuildBossOf(zone.number) != -1)
        PutCaller(zone);
    if (zone.guildRaid.zone == 0)
        return;
    // Tick is not started in this case, for it would end the raid through End before the tickets
    // are given back.
    if (Left(zone) <= 0)
        return zone.In(looksAround, GiveTicketsBack);
    if (zone.guildRaid.zone == zone.number)
        PutBoss(zone);
    zone.In(1, Tick);
}

} // namespace

const Topic GuildRaiding{.answers = {{98, Call}}, .greet = Greet};

} // namespace testworld

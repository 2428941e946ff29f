#pragma once

#include "testworld/zone/Bodies.h"

#include <cstddef>
#include <cstdint>
#include <set>

struct G_GUILD_INFO;

namespace testworld {

struct Topic;
struct Zone;

/// How the siege of the first castle stands. It goes on while the player is elsewhere.
struct SiegeState {
    size_t stage = 0;
    double since = 0;         // that stage
    int32_t ways = 0;         // how many gates the attackers have behind them
    std::set<int32_t> broken; // gates, in this war
    double taken = 0;         // when the player will have taken the standard; 0 while he does not try to
    double prisonShut = 0;    // when the prison shuts again
};

/// Guilds bid for the right to attack a castle, then fight for it for ten minutes, at its gates and walls. Whoever
/// holds it gets its taxes, and keeps it if he still stands at its standard in the end.
extern const Topic Besieging;

bool IsCastle(int32_t zone);
/// True for every zone without a castle.
bool AdmitsToCastle(const Zone& zone, int32_t next);
/// Where the player arrives at his side of a castle.
Spot ArrivalAtCastle(const Zone& zone, int32_t next);

/// What the player's guild bids, in tickets, which only the attackers pay. False when it cannot.
bool BidForCastle(Zone& zone, const G_GUILD_INFO& guild, int32_t tickets, int32_t castle);
bool GiveBidUp(Zone& zone, const G_GUILD_INFO& guild, int32_t castle);
/// For those who hold a castle.
bool PutOnCastleCostume(Zone& zone);
/// Those who storm the castle with the player rise and come to him; false unless he leads them.
bool GatherAttackers(Zone& zone);
/// One guard of the castle, called by an item.
bool CallGuard(Zone& zone, int32_t item);

} // namespace testworld

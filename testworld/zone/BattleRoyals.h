#pragma once

#include <array>
#include <cstdint>
#include <map>
#include <string>
#include <vector>

namespace testworld {

struct Stroller;
struct Topic;
struct Zone;

/// The battle royal that is in the world, wherever the player is.
struct BattleRoyalState {
    size_t stage = 0;
    double since = 0;         // that stage
    std::vector<bool> stands; // each of the others who have come, by his place
    bool playerFights = false;
    int32_t kills = 0;                                 // the player's
    double circleSince = 0;                            // the circle waits, or moves
    std::map<int32_t, double> buffs;                   // the player's, by their skills, and when they end
    std::map<std::string, int32_t> fame;               // points of all battles, by name
    std::vector<std::string> lastWinners{"Heukryong"}; // the latest first
};

/// Now and then thirty players fight on an island, zone 78, until one of them or one party is left. A circle closes in
/// on them. Who comes again finds those who still stand, unless he has fallen.
extern const Topic BattleRoyals;

/// What the battle adds to the player's own, in percent.
struct ArenaGifts {
    int32_t attack = 0, defense = 0, critical = 0;
};
ArenaGifts GiftsOfArena(const Zone& zone);
/// Those who stand on the island now.
std::vector<Stroller> FightersOnIsland(Zone& zone);
/// Whether the way there is open; true for every other zone.
bool AdmitsFighters(const Zone& zone, int32_t next);

} // namespace testworld

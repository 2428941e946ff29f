#pragma once

#include <cstddef>
#include <cstdint>
#include <set>
#include <string>

namespace testworld {

struct Monster;
struct Topic;
struct Zone;

/// How the present raid stands. It goes on while the player is elsewhere.
struct RaidState {
    size_t raid = 0;              // one takes place at a time
    size_t stage = 0;             // of it
    double since = 0;             // that one
    int32_t boss = 0;             // his index; 0 while there is none
    int32_t points = 0;           // for what the player has done to him
    int32_t earned = 0;           // with those before him
    std::set<std::string> heroes; // who have opened its door
};

/// The raids that all tribes share: the fortress, zone 76, with three bosses behind five gates; and the blood hall,
/// zone 181. Each tribe has two for itself: the court of the wardens, zones 70 to 72, and that below it, zones 73 to
/// 75. Those for the player's level open now and then, in turn.
extern const Topic Raiding;

/// Whether the player may go there now; true for every zone without a raid.
bool AdmitsRaiders(const Zone& zone, int32_t next);
/// What a monster takes of a blow, in percent: flowers protect the lord of the blood hall.
int32_t ShareOfHarm(const Zone& zone, const Monster& monster);
/// Who goes to a raid comes to the channel where it takes place. So does who follows its sign to the dungeon before it:
/// on other channels the gate there stays shut. Nothing for other zones.
void ComeToRaid(Zone& zone, int32_t next, bool bySign);
/// Takes what opens its door, if it asks for something.
void PayForRaid(Zone& zone, int32_t next);

} // namespace testworld

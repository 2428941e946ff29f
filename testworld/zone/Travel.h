#pragma once

#include "testworld/zone/Bodies.h"

namespace testworld {

struct Topic;

/// Coming into a zone and going on to the next.
extern const Topic Travelling;

/// Lets the player come again to where he is kept to be.
void ComeAnew(Zone& zone);
/// Lets the player go there, whatever the way. Whoever is on his way already arrives where he was told first.
void SendTo(Zone& zone, int32_t next);

void SendHome(Zone& zone);
/// From a place where nothing goes on any more, once he has seen that.
void SendHomeSoon(Zone& zone);

/// Moves him within the zone.
void PutPlayer(Zone& zone, Spot spot);
/// Keeps where he stands, unless he is on his way to another zone: a last step may still be told then.
void KeepStand(Zone& zone);

/// What is kept of where the character was, and how.
enum LogoutInfo { ZoneNumber, X, Z, Front, LifeLeft, ManaLeft };
/// The life of whoever lies there still. 0 stands for all of it: newcomers have that, and those of earlier versions.
constexpr float Fallen = -1;

int32_t ZoneOf(const G_AVATAR_INFO& character); // 0 before it has been anywhere
void KeepPlace(G_AVATAR_INFO& character, int32_t zone, Spot spot, float front);
/// By its look. Zones of one land have the same people, monsters and ways.
enum Land : int32_t { Town = 1, Field = 4, Cave = 13, CastleLand = 65, BloodHall = 181, SharedField = 191 };
Land LandOf(int32_t zone);
/// In raids and battles nobody is led, and castles, whose gates are shut, have points by hand.
std::vector<int32_t> ZonesWithWays();
/// Zones of one land differ in where their middle lies; the land's spots count from there.
Spot FromMiddle(int32_t zone, Spot spot);
/// Where newcomers to the zone stand.
Spot ArrivalIn(int32_t zone);
void ArriveIn(G_AVATAR_INFO& character, int32_t zone);
/// The town of its tribe, or the vagabonds' camp once that is open to it.
int32_t HomeOf(const G_AVATAR_INFO& character);

} // namespace testworld

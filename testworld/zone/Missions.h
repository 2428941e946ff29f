#pragma once

#include <cstdint>

namespace testworld {

struct Topic;
struct Zone;

/// What is to be done beside the story: each day's mission, the way of the vagabonds, and the tribes' event.
extern const Topic Missions;

/// A new day has begun. Whoever has not done the last one goes on with it.
void OpenNextMission(Zone& zone);
void TellDailyMission(Zone& zone);
/// One of that kind has fallen to the player.
void CountForMissions(Zone& zone, int32_t monster);

} // namespace testworld

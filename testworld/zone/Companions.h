#pragma once

#include <cstdint>

namespace testworld {

struct Topic;
struct Zone;

/// The player's pet, and the soul animal that follows or carries him.
extern const Topic Companions;

/// Both learn from what the player defeats.
void GrowCompanions(Zone& zone, int32_t petGain, int32_t animalGain);

/// When it is exchanged, or changes itself; nothing when none is there.
void SendAnimalAway(Zone& zone);

/// A dumpling for each; false when there is nobody to eat it.
bool FeedCompanions(Zone& zone, int32_t growth);

} // namespace testworld

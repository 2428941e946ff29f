#pragma once

#include <cstdint>

namespace testworld {

struct Topic;
struct Zone;

/// The story of the player's tribe, step by step.
extern const Topic Questing;

/// One of that kind has fallen to the player.
void CountDefeat(Zone& zone, int32_t monster);

} // namespace testworld

#pragma once

#include <cstdint>

struct G_AVATAR_INFO;

namespace testworld {

struct Topic;
struct Zone;

/// Each new level of an account's leader brings points, which he exchanges for things.
extern const Topic GivingForLevels;

/// The levels that he has reached count, too.
void BecomeLeader(G_AVATAR_INFO& character);
void GainLevelPoints(Zone& zone);
/// As the shops do; false when he cannot have it.
bool SellForPoints(Zone& zone, int32_t offer);

} // namespace testworld

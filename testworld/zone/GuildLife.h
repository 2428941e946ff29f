#pragma once

#include <cstdint>

namespace testworld {

struct Topic;
struct Zone;

/// What the members of the player's guild do by themselves: others want to join them, all grow with the player, and
/// each day they bring points and tickets. A day of theirs passes in a minute and a half.
extern const Topic GuildLife;

/// For a deed that helps everybody: points that the player may give to his guild.
void Honour(Zone& zone, int32_t points);

} // namespace testworld

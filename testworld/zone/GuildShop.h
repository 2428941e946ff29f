#pragma once

#include <cstdint>

namespace testworld {

struct Zone;

/// Sells what the shop of the player's guild has at its present step, for whatever it costs there. False when he cannot
/// have it.
bool BuyFromGuild(Zone& zone, int32_t item);

} // namespace testworld

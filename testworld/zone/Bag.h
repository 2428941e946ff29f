#pragma once

#include <cstdint>

struct ITEM_FACTOR;

namespace testworld {

struct Zone;

/// Puts something into the player's bag, coins into the purse; false when there is no room.
bool Give(Zone& zone, const ITEM_FACTOR& item);
/// Takes one of these items out of it; false when there is none.
bool Take(Zone& zone, int32_t item);

} // namespace testworld

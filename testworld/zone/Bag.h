#pragma once

#include <cstdint>

struct ITEM_FACTOR;

namespace testworld {

struct Zone;

/// Puts something into the player's bag, coins into the purse; false when there is no room.
bool Give(Zone& zone, const ITEM_FACTOR& item);

} // namespace testworld

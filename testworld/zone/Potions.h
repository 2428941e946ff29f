#pragma once

#include <cstdint>

namespace testworld {

struct Topic;
struct Zone;

/// Potions and the two keys that they lie on.
extern const Topic Drinking;

/// False when the item is no potion.
bool Drink(Zone& zone, int32_t item);

} // namespace testworld

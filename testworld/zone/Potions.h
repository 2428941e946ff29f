#pragma once

#include <cstdint>

namespace testworld {

struct Topic;
struct Zone;

/// Potions and the two keys that they lie on.
extern const Topic Drinking;

/// When the last of a drink has left its key, the best in the bag that gives back the same takes its place.
void RefillKeys(Zone& zone);
/// False when the item is no potion.
bool Drink(Zone& zone, int32_t item);

} // namespace testworld

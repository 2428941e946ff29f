#pragma once

#include <cstdint>

namespace testworld {

struct Topic;
struct Zone;

/// Potions and the two keys that they lie on.
extern const Topic Drinking;

/// When the last of a drink has left its key, the nearest in the bag that gives back the same takes its place, unless
/// the gold shop sells it. So it is with darts, whose key counts anew when they have changed.
void RefillKeys(Zone& zone, int32_t changed = 0);
/// What darts add to the player's blow, in percent; 0 when none fly. A pouch lasts for some twenty.
int32_t ThrowDart(Zone& zone);
/// False when the item is no potion.
bool Drink(Zone& zone, int32_t item);

} // namespace testworld

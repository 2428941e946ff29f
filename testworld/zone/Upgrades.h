#pragma once

#include <cstdint>
#include <optional>

struct ITEM_FACTOR;

namespace testworld {

struct Topic;
struct Zone;

/// Making items better: enhancing, raising, smelting and what goes with it. The chances are those of the tables, or the
/// world's own; scripts may set them.
extern const Topic Upgrading;

// What all crafts share

/// Whether something succeeds that does so this often, in millionths.
bool Succeeds(Zone& zone, int32_t millionths);
/// Takes silver; false when the player has too little.
bool Pay(Zone& zone, int32_t silver);

/// An item as requests name it: a slot in the one place, -1 for the other.
struct Held {
    int32_t worn, bag;
};
/// Null when there is none.
ITEM_FACTOR* Find(Zone& zone, const Held& held);
/// The player sees what it has become.
void TellChange(Zone& zone, const Held& held);

/// The use of an item that begins a craft: slots, or a number that names the craft. `use` tells the player more.
struct Craft {
    int32_t first, second, worn;
};
struct Outcome {
    int32_t result = 0, use = 0;
};
/// Nothing when no craft begins so.
std::optional<Outcome> BeginCraft(Zone& zone, const Craft& craft);

} // namespace testworld

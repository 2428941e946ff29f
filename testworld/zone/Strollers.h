#pragma once

#include "records/G_OBJECT_FOR_AVATAR.h"

namespace testworld {

struct Topic;

/// Another player, played by the world.
struct Stroller {
    int32_t index = 0;
    G_OBJECT_FOR_AVATAR look;
    size_t spot = 0;   // where it is, or goes
    bool runs = false; // there
};

/// A handful of others stroll, rest, greet and jump in every zone.
extern const Topic Strolling;

} // namespace testworld

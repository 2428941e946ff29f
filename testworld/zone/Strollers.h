#pragma once

#include "records/G_OBJECT_FOR_AVATAR.h"
#include "testworld/zone/Bodies.h"

namespace testworld {

struct Topic;

/// Another player, played by the world.
struct Stroller {
    int32_t index = 0;
    G_OBJECT_FOR_AVATAR look;
    int32_t power = 0; // of its blows
    Spot place;        // where it is when it decides again
    size_t spot = 0;   // where it strolls
    bool runs = false;
};

/// A handful of others stroll, rest, greet and jump in every zone. They hunt beside the player whose party they are in,
/// and fight him in a duel.
extern const Topic Strolling;

/// Null when nobody here has that name, or that index.
Stroller* FindStroller(Zone& zone, const std::string& name);
Stroller* FindStroller(Zone& zone, int32_t index);

} // namespace testworld

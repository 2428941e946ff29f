#pragma once

#include "records/G_OBJECT_FOR_ITEM.h"
#include "testworld/zone/Bodies.h"

namespace testworld {

struct Topic;

/// Something on the ground.
struct Thing {
    int32_t index = 0;
    G_OBJECT_FOR_ITEM seen;
    int32_t find = -1; // which of those that come again
};

/// What lies around. Where something lies at first, there is something again soon after it was taken.
extern const Topic Things;

/// Leaves something for the player, and for everybody after a while; it vanishes later.
void Drop(Zone& zone, const ITEM_FACTOR& item, Spot spot);
/// The player takes it, if he may and it is still there.
void PickUp(Zone& zone, int32_t index);

} // namespace testworld

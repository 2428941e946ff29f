#pragma once

struct ITEM_DATA;

namespace testworld {

struct Topic;
struct Zone;

/// What things from the bag do when they are used.
extern const Topic Using;

/// The player gets what a box holds; false when his bag has no room for it.
bool OpenBox(Zone& zone, const ITEM_DATA& box);

} // namespace testworld

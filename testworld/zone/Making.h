#pragma once

#include "records/ITEM_FACTOR.h"

#include <vector>

namespace testworld {

struct Zone;

// What somebody has put into a piece of equipment is never lost on the way: whatever makes something else of it goes
// through here. Jewels that find no socket come into the bag.

/// Its attempts count only from some enhancement on: what stands lower, has spent none.
void ForgetAttempts(ITEM_FACTOR& item);
/// It becomes another, and keeps that.
void Become(Zone& zone, ITEM_FACTOR& item, int32_t other);
/// It gets that from the other, as far as it hasn't more itself.
void PassOn(Zone& zone, const ITEM_FACTOR& from, ITEM_FACTOR& to);
/// What comes of things that are used up for it.
ITEM_FACTOR MadeOf(Zone& zone, const std::vector<ITEM_FACTOR>& things, ITEM_FACTOR made);

} // namespace testworld

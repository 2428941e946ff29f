#pragma once

#include <cstdint>

struct G_AVATAR_INFO;
struct ITEM_DATA;
struct ITEM_FACTOR;

namespace testworld {

struct Topic;
struct Zone;

/// Putting things on, as everybody sees, and taking them off.
extern const Topic Wearing;

/// Many things are for one tribe alone.
bool IsForTribeOf(const G_AVATAR_INFO& character, const ITEM_DATA& item);
/// What the character wears in a slot, from 0 to 37.
ITEM_FACTOR& WornIn(G_AVATAR_INFO& character, int32_t slot);
/// Everybody sees what is there now.
void TellWorn(Zone& zone, int32_t slot);

} // namespace testworld

#pragma once

#include "testworld/zone/Bodies.h"

namespace testworld {

struct Topic;

/// Coming into a zone and going on to the next.
extern const Topic Travelling;

/// Where the character is kept to be.
int32_t ZoneOf(const G_AVATAR_INFO& character); // 0 before it has been anywhere
/// Puts it where newcomers to the zone stand.
void ArriveIn(G_AVATAR_INFO& character, int32_t zone);
void KeepPlace(G_AVATAR_INFO& character, int32_t zone, Spot spot, float front);

} // namespace testworld

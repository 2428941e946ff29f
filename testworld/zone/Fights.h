#pragma once

#include "testworld/zone/Bodies.h"

namespace testworld {

struct Monster;
struct Topic;

/// Blows that the player deals and takes, death and revival.
extern const Topic Fighting;

void Die(Zone& zone);
void TellLife(Zone& zone, int32_t sort, int32_t index, const engine::Array<int32_t>& life);
/// How near it must come to strike the player.
float Reach(const Monster& monster);
bool CanReach(const Zone& zone, const Monster& monster);
/// Whether its blows are shots, which fly there before they hit.
bool Shoots(const Monster& monster);
/// The monster's blow lands, or misses.
void HurtPlayer(Zone& zone, const Monster& monster, int32_t action);

} // namespace testworld

#pragma once

#include "rules/Fights.h"
#include "testworld/zone/Bodies.h"

#include <utility>

namespace testworld {

struct Monster;
struct Topic;

/// Blows that the player deals and takes, death and revival.
extern const Topic Fighting;

using UtilitySetting::HitKind;
struct Side {
    int32_t sort, index;
};
/// What decides about a blow.
struct Blow {
    int32_t power = 0, element = 0, success = 0, critical = 0; // of the one; the last in tenths of a percent
    int32_t defense = 0, elementDefense = 0, block = 0;        // of the other
};
/// Its kind and the damage, once the player's own part is known.
std::pair<int32_t, int32_t> RollForPlayer(Zone& zone, int32_t skill, Blow blow);
std::pair<int32_t, int32_t> RollAgainstPlayer(Zone& zone, Blow blow);
/// Opponents suit the player as he is without what strengthens him for a while, so that this helps him.
int32_t PlainAttack(const Zone& zone);
/// With this power they fell him by so many blows.
int32_t PowerToFell(const Zone& zone, int32_t blows);
void TellHit(Zone& zone, Side target, int32_t kind, Side attacker, int32_t action, int32_t damage);

void Die(Zone& zone);
/// The player may choose how to rise in a moment.
void AwaitRevival(Zone& zone);
void TellLife(Zone& zone, int32_t sort, int32_t index, const engine::Array<int32_t>& life);
/// How near it must come to strike the player.
float Reach(const Monster& monster);
bool CanReach(const Zone& zone, const Monster& monster);
/// Whether its blows are shots, which fly there before they hit.
bool Shoots(const Monster& monster);
/// The monster's blow lands, or misses.
void HurtPlayer(Zone& zone, const Monster& monster, int32_t action);

} // namespace testworld

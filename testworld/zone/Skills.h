#pragma once

#include "records/G_ACTION_INFO.h"

namespace testworld {

struct Topic;
struct Zone;

/// What skills cost and do, learning them, and their hot keys.
extern const Topic Skills;

/// What the character has learned of it, or his weapon knows; 0 for nothing.
int32_t GradeOf(const Zone& zone, int32_t skill);
/// What each of its blows takes, in percent of a plain one.
struct Strength {
    float attack = 100;
    int32_t element = 100;
};
Strength StrengthOf(const Zone& zone, int32_t skill);
/// What the next blow that lands takes besides, in percent. Then it is spent.
int32_t GatheredForce(const Zone& zone);
void SpendGatheredForce(Zone& zone);
/// Learns it, or more of it, for its points; false when that cannot be.
bool LearnSkill(Zone& zone, int32_t skill);
/// Whether the player may do this now. Then he has paid for its skill, which needs time to cool down.
bool PayFor(Zone& zone, const G_ACTION_INFO& action);
/// A motion has come to the point at which it works.
void Work(Zone& zone, int32_t action);

} // namespace testworld

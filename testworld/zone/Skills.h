#pragma once

#include "records/G_ACTION_INFO.h"

namespace testworld {

struct Topic;
struct Zone;

/// What skills cost and do, learning them, and their hot keys.
extern const Topic Skills;

/// What the character has learned of it; 0 for nothing.
int32_t GradeOf(const Zone& zone, int32_t skill);
/// Learns it, or more of it, for its points; false when that cannot be.
bool LearnSkill(Zone& zone, int32_t skill);
/// Whether the player may do this now. Then he has paid for its skill, which needs time to cool down.
bool PayFor(Zone& zone, const G_ACTION_INFO& action);
/// A motion has come to the point at which it works.
void Work(Zone& zone, int32_t action);

} // namespace testworld

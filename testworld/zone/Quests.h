#pragma once

#include "engine/base/Fixed.h"

#include <cstdint>

namespace testworld {

struct Topic;
struct Zone;

/// The story of the player's tribe, step by step.
extern const Topic Questing;

/// Whether the running step, or else the next one, has to do with a person.
bool StoryLeadsTo(const Zone& zone, int32_t person);
/// Whether the story of any tribe has to do with him.
bool IsInAStory(int32_t person);
/// Five rewards, each a kind, a value and an amount.
void Reward(Zone& zone, const engine::Fixed<int32_t, 15>& rewards);
/// One of that kind has fallen to the player.
void CountDefeat(Zone& zone, int32_t monster);

} // namespace testworld

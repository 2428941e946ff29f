#pragma once

namespace testworld {

struct Topic;

/// The guilds of the world, and the player's among them. Their lists are in order of their points.
extern const Topic Guilding;

} // namespace testworld

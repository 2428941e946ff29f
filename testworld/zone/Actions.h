#pragma once

namespace testworld {

struct Topic;

/// What the player's own character does and where it stands.
extern const Topic Acting;

} // namespace testworld

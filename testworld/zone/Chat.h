#pragma once

namespace testworld {

struct Topic;

/// What players say to each other. A line that begins with "/" steers the world.
extern const Topic Chatting;

} // namespace testworld

#pragma once

namespace testworld {

struct Topic;

/// What goes on in the world for a time.
extern const Topic Events;

} // namespace testworld

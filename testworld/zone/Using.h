#pragma once

namespace testworld {

struct Topic;

/// What things from the bag do when they are used.
extern const Topic Using;

} // namespace testworld

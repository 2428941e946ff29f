#pragma once

namespace testworld {

struct Topic;

/// What soul animals wear: put on, taken off, and reinforced.
extern const Topic AnimalGear;

} // namespace testworld

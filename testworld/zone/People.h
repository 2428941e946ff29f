#pragma once

namespace testworld {

struct Topic;

/// People who have their place, and serve whoever comes.
extern const Topic People;

} // namespace testworld

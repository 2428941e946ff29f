#pragma once

namespace testworld {

struct Topic;

/// Those who attack whom they like.
extern const Topic Outlaws;

} // namespace testworld

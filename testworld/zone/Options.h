#pragma once

namespace testworld {

struct Topic;

/// The settings that are kept with the character.
extern const Topic Options;

} // namespace testworld

#pragma once

#include <cstdint>

struct G_AVATAR_INFO;

namespace testworld {

/// Lets a character join a tribe, 1 to 4, with the skills that it has, and brings it to the tribe's town. Gives 0, or
/// why it cannot be.
int32_t ChangeTribe(G_AVATAR_INFO& character, int32_t tribe);

} // namespace testworld

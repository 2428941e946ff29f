#pragma once

#include <cstdint>

namespace testworld {

struct Topic;

/// What stands guard somewhere, and how often it has fallen. It stays away for a while, wherever the player is.
struct GuardianState {
    int32_t index = 0; // 0 while it is away
    int32_t falls = 0;
    int32_t damage = 0; // that the player has been told
    double returns = 0; // not before
};

/// The bosses of the plain and the isles, whom everybody may fight, and the towers beside the wanderers' western gate.
extern const Topic Guarding;

} // namespace testworld

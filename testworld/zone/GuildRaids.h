#pragma once

#include <cstdint>
#include <string>

namespace testworld {

struct Topic;

/// The boss that the player's guild has called. He waits while the player is elsewhere.
struct GuildRaidState {
    int32_t zone = 0;  // 0 while there is none
    std::string guild; // that has paid for him
    double called = 0;
    int32_t boss = 0; // 0 while the player is elsewhere
};

/// Bosses that guilds call for their tickets, each in zones of his own, where somebody stands who calls them.
extern const Topic GuildRaiding;

} // namespace testworld

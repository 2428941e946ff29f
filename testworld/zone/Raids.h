#pragma once

#include <cstddef>
#include <cstdint>
#include <string>

namespace testworld {

struct Topic;
struct Zone;

/// How the raid of all tribes stands. It goes on while the player is elsewhere.
struct RaidState {
    size_t stage = 0;
    double since = 0;   // the stage
    int32_t boss = 0;   // his index; 0 while there is none
    int32_t points = 0; // for what the player has done to him
    int32_t earned = 0; // with those before him

    // What is auctioned
    size_t lot = 0;
    int32_t price = 0; // 0 until somebody bids
    std::string bidder;
    int32_t seconds = 0; // left to bid
};

/// The raid of the fortress, zone 76: three bosses behind five gates, and what they leave. It opens now and then.
extern const Topic Raiding;

/// Whether players may go there now; true for every other zone.
bool AdmitsRaiders(const Zone& zone, int32_t next);

} // namespace testworld

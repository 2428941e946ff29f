#pragma once

#include <cstddef>
#include <cstdint>
#include <map>
#include <string>

namespace testworld {

struct Topic;
struct Zone;

struct AuctionState {
    size_t lot = 0;
    int32_t price = 0; // 0 until somebody bids
    std::string bidder;
    int32_t seconds = 0; // left to bid
    int32_t pause = 0;   // until the next one is offered
};
/// Gold of those who have bid, by their names. Whoever is outbid gets it back.
using SetAside = std::map<std::string, int32_t>;

/// What the bosses of a raid leave goes to those who pay most. Others bid, too.
extern const Topic Auctioning;

/// Beforehand, after a boss has fallen.
void ShowSpoils(Zone& zone);
void BeginAuction(Zone& zone);
/// For who comes later: what is left, and the highest bid.
void JoinAuction(Zone& zone);
/// A second passes; false once all is sold.
bool RunAuction(Zone& zone);

} // namespace testworld

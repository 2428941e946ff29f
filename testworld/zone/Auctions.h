#pragma once

#include <cstddef>
#include <cstdint>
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

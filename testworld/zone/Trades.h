#pragma once

#include "records/ITEM_FACTOR.h"

#include <string>
#include <vector>

namespace testworld {

struct Stroller;
struct Topic;
struct Zone;

/// A trade with another player. What the player offers lies in his record, where it also waits for the next trade.
struct Trade {
    struct Side {
        bool locked = false, agrees = false;
    };

    int32_t partner = 0; // 0 for nobody
    std::string trader;  // the player's character; empty when he does not trade
    int32_t number = 0;  // of all trades
    Side own, other;
    std::vector<ITEM_FACTOR> offers; // the partner's, by their places
    int32_t silver = 0;              // his, too
};

/// What lies ready for trades, and the trades themselves. Partners pay what the smith does, and agree to everything.
extern const Topic Trading;

void BeginTrade(Zone& zone, Stroller& other);
/// Somebody strikes the player: nobody trades meanwhile.
void InterruptTrade(Zone& zone);

// What the player does in it

void LeaveTrade(Zone& zone, Stroller& other);
void LockOffer(Zone& zone, Stroller& other);
void AgreeToTrade(Zone& zone, Stroller& other);

} // namespace testworld

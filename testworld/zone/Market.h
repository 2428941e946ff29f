#pragma once

#include "records/MARKET_ITEMINFO.h"

#include <vector>

namespace testworld {

struct Topic;
struct Zone;

/// What everybody offers for sale. Sold things of the player stay until he has collected their money.
struct Market {
    std::vector<MARKET_ITEMINFO> offers;
    int32_t last = 0;      // number of an offer
    int32_t savings = 300; // gold that others have for what the player offers
    int32_t looked = 0;    // when they looked at it last
};

/// The market of the players. Those who stroll here have 300 things for sale, buy now and then what the player offers,
/// and what others do.
extern const Topic Marketing;

/// What the cheapest dealer asks for such goods, and others pay at most.
double GoldOnMarket(const ITEM_FACTOR& goods);

/// Whether the player offers something there, or has money to collect.
bool HasOffers(const Zone& zone);

} // namespace testworld

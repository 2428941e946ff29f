#pragma once

#include "data/MARKET_CLASS_TYPE.h"

/// Where the market lists an item.
class MarketClassification {
public:
    static MARKET_CLASS_TYPE GetMarketInvenType(int32_t itemIndex);
    /// Counted from 1 in each class: see MarketSubClasses.h. 0 for an item that belongs to none.
    static int32_t GetMarketSubClass(int32_t itemIndex);
};

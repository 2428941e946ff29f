#pragma once

#include <cstdint>

/// What a shop takes for an item.
enum class SHOP_ITEM_TYPE : int32_t {
    SILVER_ITEM,
    GOLD_ITEM,
    PAY_ITEM, // real money
};

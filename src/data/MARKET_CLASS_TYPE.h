#pragma once

#include <cstdint>

/// The classes by which players search the market.
enum class MARKET_CLASS_TYPE : int32_t {
    WEAPON = 1,
    ARMOR = 2,
    JEWELRY = 3,
    CONSUMABLE = 4,
    SKILL = 5,
    MATERIAL = 6,
    STATPOTION = 7,
    ETC = 8,
    MAKE_MATERIAL = 9,
    RECIPE = 10,
};

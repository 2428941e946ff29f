#pragma once

#include <cstdint>

/// An item that an enhancement can use up.
struct ITEM_ENHANCED_RESOURCE_ITEM_INFO {
    bool isProteced = false; // it keeps the enhanced item from harm
    int32_t resourceItemIndex = 0;
    int32_t resourceItemCost = 0; // how many
};

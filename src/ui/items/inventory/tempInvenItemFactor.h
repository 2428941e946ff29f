#pragma once

#include "records/ITEM_FACTOR.h"

/// A slot of the bag that holds something.
struct tempInvenItemFactor {
    int32_t invenItemSlotIndex = 0;
    ITEM_FACTOR invenItemFactor;
};

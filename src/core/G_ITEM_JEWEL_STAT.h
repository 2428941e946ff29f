#pragma once

#include "core/E_STAT_TYPE.h"

/// What a jewel in one of an item's sockets raises.
struct G_ITEM_JEWEL_STAT {
    E_STAT_TYPE key = E_STAT_TYPE(0);
    float value = 0;
    bool itemHave = false; // the item has that ability itself
};

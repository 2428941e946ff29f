#pragma once

#include "records/ITEM_FACTOR.h"

#include <vector>

/// What was used last, and what it has given so far. The request alone begins the note, whatever is used; its things
/// arrive one by one, and the answer takes the note out.
struct ItemUse {
    int32_t item = 0;  // none, for what is done without one
    int32_t slot = -1; // of the bag
    std::vector<ITEM_FACTOR> gave;
};

ItemUse& LastItemUse();

constexpr int32_t HatchedEgg = -3; // in place of a slot of the bag

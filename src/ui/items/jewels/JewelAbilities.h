#pragma once

#include "ui/items/slots/AbilityRows.h"

struct ITEM_FACTOR;

// What an item can do with jewels, as the screen of its sockets tells it.

/// As it is, or with one more jewel.
AbilityRows AbilitiesWithJewels(const ITEM_FACTOR& item, int32_t addedJewel = 0);
/// Of a pet with this jewel; the sockets hold the jewel's own options.
AbilityRows AbilitiesOfPet(const ITEM_FACTOR& pet, int32_t jewel, const Array<int32_t>& sockets);

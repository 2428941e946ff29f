#pragma once

#include <cstdint>

/// What the item table calls the kinds of potions.
struct PotionKind {
    enum : int32_t { SmallLife = 1, Life = 2, SmallMana = 3, Mana = 4, GreatLife = 5, Darts = 21 };
};

#pragma once

#include <cstdint>

/// What the item table calls the kinds of potions.
struct PotionKind {
    enum : int32_t { SmallLife = 1, Life = 2, SmallMana = 3, Mana = 4, GreatLife = 5, Darts = 21 };

    // What lies on the keys for life and for mana, is drunk by itself, and followed by another
    static constexpr bool GivesLife(int32_t kind) { return kind == Life || kind == GreatLife; }
    static constexpr bool GivesMana(int32_t kind) { return kind == SmallMana || kind == Mana; }
};

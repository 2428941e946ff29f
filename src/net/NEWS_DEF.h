#pragma once

#include <cstdint>

/// Values of the announcements that a player's news become.
struct NEWS_DEF {
    static constexpr int32_t SORT1_EXP_ENCHANT_BROADCAST = -2; // the experience of a news of kind 1: an enchantment
    static constexpr int32_t SORT4_TRANSCEBDENCE = 4;          // the kind for a transcended item
};

#pragma once

#include <cstdint>

/// The kinds of parts that make a character, as the content numbers them.
struct SkinPart {
    static constexpr int32_t Skeleton = 0, Hair = 1, Face = 2, Body = 3, Legs = 4;
    static constexpr int32_t Weapon = 5; // the first of three kinds
    static constexpr int32_t Cape = 10;
    static constexpr int32_t Hat = 15; // and masks
    static constexpr int32_t Costume = 16;
    static constexpr int32_t Decoration2 = 17;

    // What the best of a battle field wears: a number among the costumes, and one among the hats
    static constexpr int32_t TopRankCostume = 10, TopRankHair = 21;
};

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

    static constexpr int32_t GlowingHat = 14;  // the number of a hat with an effect
    static constexpr int32_t OpenCapeStep = 4; // the step of capes that leave room for a decoration

    // Numbers that belong to no item

    /// Of the costume for who holds a castle, by the role in the guild: the master has one of his own.
    static constexpr int32_t CastleCostume(int32_t role) { return role == 1 ? 6 : 7; }
    // Of the best of a battle field: a costume, and a hat that is his hair
    static constexpr int32_t TopRankCostume = 10, TopRankHair = 21;
};

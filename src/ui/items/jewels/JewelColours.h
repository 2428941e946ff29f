/*
 * Looks up the colours that go with a kind of jewel in a fixed table, with the last entry standing
 * in for a kind that is not listed.
 */
#pragma once

#include "core/E_ITEM_TYPE.h"
#include "engine/base/Maths.h"

#include <algorithm>

/// The light around a jewel, which is stronger from step 7 on, and the dust that is left of one: RGBA.
struct JewelColours {
    E_ITEM_TYPE kind;
    // Two hex digits a channel: 0x98282877 is red 0x98, green 0x28, blue 0x28 and alpha 0x77.
    uint32_t light, strongLight, dust;
};

inline const JewelColours& ColoursOfJewel(int32_t kind) {
    using enum E_ITEM_TYPE;
    static constexpr JewelColours table[] = {
        {E_32_JEWEL_RED, 0x98282877, 0x9F1E1ED3, 0xFF4637FF},
        {E_33_JEWEL_PERPLE, 0x153DDA77, 0x1536B0D3, 0x3D89D8FF},
        {E_34_JEWEL_GREEN, 0x4E940B77, 0x447E12D3, 0xC4D849FF},
        {E_35_JEWEL_TOPAZ, 0x966C0077, 0x816510D3, 0xFFB844FF},
        {E_36_JEWEL_JASPER, 0x5C626B77, 0x555967D3, 0xA9ABBFFF},
        {E_37_JEWEL_ONYX, 0x963B1277, 0x9E3C0FD3, 0xFF773CFF},
        {E_38_JEWEL_LAZURITE, 0x0B7C9677, 0x1393AED3, 0x55CCBFFF},
        {E_39_JEWEL_AMETHYST, 0x7712A177, 0x8D17C1D3, 0x9E61C8FF},
        {E_45_JEWEL_PET, 0xFFFFFF32, 0xFFFFFF32, 0xFFFFFFFF},
        {E_46_JEWEL_DARKSTONE, 0xFFFFFF77, 0xFFFFFFD3, 0xFFFFFFFF},
        {E_NONE, 0x98282877, 0x98282877, 0xFFFFFFFF}, // any other
    };
    // The search ends before the last entry and returns that end when nothing matches, so E_NONE
    // must stay last.
    const JewelColours* last = std::end(table) - 1;
    return *std::ranges::find(std::begin(table), last, E_ITEM_TYPE(kind), &JewelColours::kind);
}

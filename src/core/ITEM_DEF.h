#pragma once

#include <cstdint>

/// Numbers in the tables of items that rules know by name.
struct ITEM_DEF {
    static constexpr int32_t ITEM_CAP_UJA_3D_NUM_51 = 51; // the model of caps that bring abilities
    static constexpr int32_t USE_ENCHANT_TABLE = 4;       // checks of improving: another table has the steps
};

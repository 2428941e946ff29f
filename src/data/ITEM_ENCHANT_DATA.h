#pragma once

#include "data/ITEM_ENCHANT_MAT_DATA.h"

/// The materials that can enchant an item.
struct ITEM_ENCHANT_DATA {
    int32_t mIndex = 0;
    Table<ITEM_ENCHANT_MAT_DATA> enchantMaterialData; // by the material's item number

    std::vector<int32_t> GetMaterials() const;
    /// Whether all players hear of it when enchanting gives this item.
    bool IsBoardCastResult(int32_t resultItemIndex) const;
};

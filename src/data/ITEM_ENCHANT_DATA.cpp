/*
 * Answers questions about one item's enchanting by going through its materials.
 */
#include "data/ITEM_ENCHANT_DATA.h"

std::vector<int32_t> ITEM_ENCHANT_DATA::GetMaterials() const {
    std::vector<int32_t> materials;
    // A negative mIndex gives an empty list, whatever the table holds.
    if (mIndex >= 0)
        for (const auto& [number, material] : enchantMaterialData)
            materials.push_back(number);
    return materials;
}

bool ITEM_ENCHANT_DATA::IsBoardCastResult(int32_t resultItemIndex) const {
    return std::ranges::any_of(enchantMaterialData, [&](const auto& entry) {
        const ITEM_ENCHANT_MAT_DATA& material = entry.second;
        // With type 1, a match on mSuccessItem2 alone does not count.
        return (material.mBroadcastingType == 1 && material.mSuccessItem1 == resultItemIndex) ||
               (material.mBroadcastingType == 2 && material.mSuccessItem2 == resultItemIndex);
    });
}

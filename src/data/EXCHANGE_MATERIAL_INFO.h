#pragma once

#include <cstdint>
#include <vector>

/// One material of an exchange.
struct EXCHANGE_MATERIAL_INFO {
    int32_t mMaterial_Icon_Index = 0;               // the item that is shown for it
    std::vector<int32_t> mMaterial_Duplicate_Index; // all items that count as it
    int32_t mMaterialNeedAmount = 0;
};

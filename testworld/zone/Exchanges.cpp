#include "testworld/zone/Exchanges.h"

#include "data/EXCHANGE_DATA.h"
#include "data/S03_DATA_OBJECT.h"
#include "rules/UpgradeMaterials.h"
#include "testworld/zone/Bag.h"
#include "testworld/zone/Zone.h"

namespace testworld {
namespace {

bool Serves(const EXCHANGE_MATERIAL_INFO& material, const ITEM_FACTOR& item) {
    return item.mIndex != 0 && std::ranges::count(material.mMaterial_Duplicate_Index, item.mIndex) > 0;
}

int32_t AmountOf(const Zone& zone, const EXCHANGE_MATERIAL_INFO& material) {
    int32_t amount = 0;
    for (int32_t slot = 0; slot < zone.character.mInventoryInfoSize; ++slot)
        if (Serves(material, zone.character.mInventoryInfo[slot]))
            amount += AmountIn(zone, slot);
    return amount;
}

/// From this slot first.
void TakeMaterial(Zone& zone, const EXCHANGE_MATERIAL_INFO& material, int32_t first) {
    int32_t left = material.mMaterialNeedAmount;
    const auto take = [&](int32_t slot) {
        if (left > 0 && Serves(material, zone.character.mInventoryInfo[slot])) {
            const int32_t amount = std::min(left, AmountIn(zone, slot));
            TakeFrom(zone, slot, amount);
            left -= amount;
        }
    };
    take(first);
    for (const int32_t slot : UtilitySetting::SlotsToGive(material, zone.character))
        take(slot);
}

} // namespace

const EXCHANGE_DATA* FindExchange(const Zone& zone, int32_t slot, int32_t number) {
    if (AmountIn(zone, slot) == 0)
        return nullptr;
    for (const auto& [index, exchange] : Data().mEXCHANGE_DATA)
        if (exchange.mExchangeIndex == number && !exchange.mMaterialInfo.empty() &&
            Serves(exchange.mMaterialInfo[0], zone.character.mInventoryInfo[slot]))
            return &exchange;
    return nullptr;
}

bool Exchange(Zone& zone, const EXCHANGE_DATA& exchange, int32_t slot) {
    const bool possible = std::ranges::all_of(exchange.mMaterialInfo, [&](const EXCHANGE_MATERIAL_INFO& material) {
        return AmountOf(zone, material) >= material.mMaterialNeedAmount;
    });
    if (!possible || FreeSlots(zone) == 0)
        return false;
    for (const EXCHANGE_MATERIAL_INFO& material : exchange.mMaterialInfo)
        TakeMaterial(zone, material, slot);
    ITEM_FACTOR result = Item(exchange.mResultItemIndex, exchange.mResultAmount);
    result.mImprove = exchange.mResultImprove;
    Give(zone, result);
    return true;
}

} // namespace testworld

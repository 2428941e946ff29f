/*
 * Turns materials from the bag into a result. FindExchange picks the exchange by its number and
 * the slot that the player chose; Exchange checks everything, then takes the materials and gives
 * the result. Finding, counting and taking all ask SlotsToGive, so they agree on what counts as
 * material.
 */
#include "testworld/zone/Exchanges.h"

#include "data/EXCHANGE_DATA.h"
#include "data/S03_DATA_OBJECT.h"
#include "rules/UpgradeMaterials.h"
#include "testworld/zone/Bag.h"
#include "testworld/zone/Making.h"
#include "testworld/zone/Zone.h"

namespace testworld {
namespace {

int32_t AmountOf(const Zone& zone, const EXCHANGE_MATERIAL_INFO& material) {
    int32_t amount = 0;
    for (const int32_t slot : UtilitySetting::SlotsToGive(material, zone.character))
        amount += AmountIn(zone, slot);
    return amount;
}

/// From this slot first, if it has some.
std::vector<ITEM_FACTOR> TakeMaterial(Zone& zone, const EXCHANGE_MATERIAL_INFO& material, int32_t first) {
    std::vector<int32_t> slots = UtilitySetting::SlotsToGive(material, zone.character);
    // The other slots keep their order: 4, 7, 9 with 7 first become 7, 4, 9. A slot that is not
    // among them changes nothing.
    std::ranges::stable_partition(slots, [&](int32_t slot) { return slot == first; });
    return TakeInTurn(zone, slots, material.mMaterialNeedAmount);
}

} // namespace

const EXCHANGE_DATA* FindExchange(const Zone& zone, int32_t slot, int32_t number) {
    // The number alone does not decide: the slot must also suit the first material. An exchange
    // without materials is passed over, as it has no first.
    for (const auto& [index, exchange] : Data().mEXCHANGE_DATA)
        if (exchange.mExchangeIndex == number && !exchange.mMaterialInfo.empty() &&
            std::ranges::count(UtilitySetting::SlotsToGive(exchange.mMaterialInfo[0], zone.character), slot) > 0)
            return &exchange;
    return nullptr;
}

bool Exchange(Zone& zone, const EXCHANGE_DATA& exchange, int32_t slot) {
    const bool possible = std::ranges::all_of(exchange.mMaterialInfo, [&](const EXCHANGE_MATERIAL_INFO& material) {
        return AmountOf(zone, material) >= material.mMaterialNeedAmount;
    });
    // Nothing has been taken yet when this fails. A free slot is asked for even if the materials
    // would leave one.
    if (!possible || FreeSlots(zone) == 0)
        return false;
    ITEM_FACTOR result = Item(exchange.mResultItemIndex, exchange.mResultAmount);
    result.mImprove = exchange.mResultImprove;
    // Each round hands its result to the next, so every material can leave its mark on the item.
    for (const EXCHANGE_MATERIAL_INFO& material : exchange.mMaterialInfo)
        result = MadeOf(zone, TakeMaterial(zone, material, slot), result);
    Give(zone, result);
    return true;
}

} // namespace testworld

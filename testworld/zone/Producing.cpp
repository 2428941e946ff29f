#include "testworld/zone/Producing.h"

#include "data/ITEM_PRODUCT_INFO.h"
#include "data/ITEM_PRODUCT_INFO_RATE.h"
#include "data/ITEM_PRODUCT_INFO_RES.h"
#include "data/RECIPE_INFO.h"
#include "data/S03_DATA_OBJECT.h"
#include "testworld/zone/Bag.h"
#include "testworld/zone/Zone.h"

namespace testworld {
namespace {

bool Serves(const ITEM_PRODUCT_INFO_RES& material, const ITEM_FACTOR& item) {
    return item.mIndex == material.mRes_Index && item.mImprove >= material.mRes_Improve &&
           item.mMelt >= material.mRes_Melt;
}

int32_t AmountOf(const Zone& zone, const ITEM_PRODUCT_INFO_RES& material) {
    int32_t amount = 0;
    for (int32_t slot = 0; slot < zone.character.mInventoryInfoSize; ++slot)
        if (Serves(material, zone.character.mInventoryInfo[slot]))
            amount += AmountIn(zone, slot);
    return amount;
}

void TakeMaterial(Zone& zone, const ITEM_PRODUCT_INFO_RES& material, int32_t left) {
    for (int32_t slot = 0; left > 0 && slot < zone.character.mInventoryInfoSize; ++slot)
        if (Serves(material, zone.character.mInventoryInfo[slot])) {
            const int32_t amount = std::min(left, AmountIn(zone, slot));
            TakeFrom(zone, slot, amount);
            left -= amount;
        }
}

/// The tables list what may come of a product from plain to precious.
ITEM_FACTOR Make(Zone& zone, const std::vector<ITEM_PRODUCT_INFO_RATE>& results) {
    const ITEM_PRODUCT_INFO_RATE* made = &results.front();
    for (size_t i = results.size() - 1; i > 0 && made == &results.front(); --i)
        if (Succeeds(zone, results[i].mProductRate))
            made = &results[i];
    const int32_t more = made->mResult_Max_Count - made->mResult_Min_Count;
    ITEM_FACTOR item = Item(made->mResult_Index, made->mResult_Min_Count + int32_t(zone.chance() % uint32_t(more + 1)));
    item.mImprove = made->mResult_Improve;
    item.mMelt = made->mResult_Melt;
    return item;
}

/// Only who produces needs these tables.
void LoadProducts() {
    if (!Data().GetItemProductInfoRate().empty())
        return;
    Data().LOAD_ITEM_PRODUCT_INFO_RES_FROM_CSV();
    Data().LOAD_ITEM_PRODUCT_INFO_RATE_FROM_CSV();
}

template <class Row> std::vector<Row> RowsOf(const std::vector<Row>& rows, int32_t product) {
    std::vector<Row> own;
    std::ranges::copy_if(rows, std::back_inserter(own), [&](const Row& row) { return row.mProduct_Index == product; });
    return own;
}

void Produce(Zone& zone, const Request& request) {
    constexpr int32_t made = 1, refused = 0, most = 99;
    const int32_t product = request.At<int32_t>(4), count = request.At<int32_t>(8);
    LoadProducts();
    const auto materials = RowsOf(Data().GetItemProductInfoRes(), product);
    const auto results = RowsOf(Data().GetItemProductInfoRate(), product);
    const bool possible = count > 0 && count <= most && !results.empty() && FreeSlots(zone) >= count &&
                          std::ranges::all_of(materials, [&](const ITEM_PRODUCT_INFO_RES& material) {
                              return AmountOf(zone, material) >= int64_t(material.mRes_Count) * count;
                          });
    if (!possible)
        return zone.Tell(ProductionEnds, refused, product, count);
    for (const ITEM_PRODUCT_INFO_RES& material : materials)
        TakeMaterial(zone, material, material.mRes_Count * count);
    engine::Array<ITEM_FACTOR> things(most);
    for (int32_t i = 0; i < most; ++i) {
        things[i] = i < count ? Make(zone, results) : Item(0, 0);
        if (i < count)
            Give(zone, things[i], Exchanged);
    }
    zone.Tell(ProductsAre, things);
    zone.Tell(ProductionEnds, made, product, count);
}

int32_t AmountOf(const Zone& zone, int32_t item) {
    return AmountOf(zone, ITEM_PRODUCT_INFO_RES{.mRes_Index = item});
}

} // namespace

const Topic Producing{.answers = {{131, Produce}}};

/// Everything is used up, whatever comes of it. A piece of equipment is named by the player.
std::optional<Outcome> Combine(Zone& zone, const Craft& craft) {
    constexpr int32_t failure = 1, success = 2;
    const ITEM_FACTOR* const used = Find(zone, {-1, craft.first});
    if (!used || !Data().mRECIPE_INFO.Has(used->mIndex))
        return {};
    const RECIPE_INFO recipe = Data().GET_RECIPE_INFO(used->mIndex);
    for (int32_t i = 0; i < recipe.mRecipeRes.Length(); ++i)
        if (recipe.mRecipeRes[i] != 0 && AmountOf(zone, recipe.mRecipeRes[i]) < recipe.mRecipeResCount[i])
            return Outcome{1};
    TakeFrom(zone, craft.first);
    for (int32_t i = 0; i < recipe.mRecipeRes.Length(); ++i)
        if (recipe.mRecipeRes[i] != 0)
            TakeMaterial(zone, {.mRes_Index = recipe.mRecipeRes[i]}, recipe.mRecipeResCount[i]);
    const bool succeeds = Succeeds(zone, recipe.mRate) && Give(zone, Item(recipe.mItemIndex), Exchanged);
    zone.Tell(RecipeEnds, succeeds ? success : failure, zone.character.mInventoryInfo,
              succeeds ? SlotOf(zone, recipe.mItemIndex) : -1);
    return Outcome{};
}

} // namespace testworld

/*
 * Turns materials into products in two ways, both of which check everything before they take
 * anything. Produce makes up to 99 pieces from the product tables, rolling each result by its
 * rate. Combine uses up a recipe from the bag and rolls once for success; its ingredients are
 * described by Ingredient, which finds, checks and takes them. In both, what was taken passes
 * through MadeOf together with the new item, and the client is told at the end.
 */
#include "testworld/zone/Producing.h"

#include "data/ITEM_PRODUCT_INFO.h"
#include "data/ITEM_PRODUCT_INFO_RATE.h"
#include "data/ITEM_PRODUCT_INFO_RES.h"
#include "data/RECIPE_INFO.h"
#include "data/S03_DATA_OBJECT.h"
#include "rules/TribeChange.h"
#include "rules/UpgradeMaterials.h"
#include "testworld/zone/Bag.h"
#include "testworld/zone/Making.h"
#include "testworld/zone/Zone.h"

namespace testworld {
namespace {

/// The tables list what may come of a product from plain to precious.
ITEM_FACTOR Make(Zone& zone, const std::vector<ITEM_PRODUCT_INFO_RATE>& results) {
    // The plainest result is the fallback, and its own rate is not rolled. The list must not be
    // empty, which Produce checks beforehand.
    const ITEM_PRODUCT_INFO_RATE* made = &results.front();
    // Rolls from the last row down to the second and stops at the first success. With three rows
    // the third is tried, then the second, and if both fail the first is made.
    for (size_t i = results.size() - 1; i > 0 && made == &results.front(); --i)
        if (Succeeds(zone, results[i].mProductRate))
            made = &results[i];
    const int32_t more = made->mResult_Max_Count - made->mResult_Min_Count;
    // Both ends are included: from 2 to 5, more is 3 and the remainder 0 to 3, giving 2 to 5.
    ITEM_FACTOR item = Item(made->mResult_Index, made->mResult_Min_Count + int32_t(zone.chance() % uint32_t(more + 1)));
    item.mImprove = made->mResult_Improve;
    item.mMelt = made->mResult_Melt;
    return item;
}

ITEM_FACTOR MakeOf(Zone& zone, const std::vector<ITEM_PRODUCT_INFO_RES>& materials,
                   const std::vector<ITEM_PRODUCT_INFO_RATE>& results) {
    ITEM_FACTOR made = Make(zone, results);
    for (const ITEM_PRODUCT_INFO_RES& material : materials) {
        // Looked up anew for each piece, because the pieces before may have emptied some slots.
        const std::vector<int32_t> slots = UtilitySetting::SlotsToGive(material, zone.character);
        made = MadeOf(zone, TakeInTurn(zone, slots, material.mRes_Count), made);
    }
    return made;
}

/// Only who produces needs these tables.
void LoadProducts() {
    // The table of rates stands for both, as they are loaded together.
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
    // The count is tested first, so the later terms work with 1 to 99. A free slot is asked for
    // each piece, and the need is computed in 64 bits: 3 of a material for 10 pieces are 30.
    const bool possible =
        count > 0 && count <= most && !results.empty() && FreeSlots(zone) >= count &&
        std::ranges::all_of(materials, [&](const ITEM_PRODUCT_INFO_RES& material) {
            return UtilitySetting::AmountFor(material, zone.character) >= int64_t(material.mRes_Count) * count;
        });
    if (!possible)
        return zone.Tell(ProductionEnds, refused, product, count);
    engine::Array<ITEM_FACTOR> things(most);
    // All pieces are made before the first is given, so a product cannot be used up as material
    // for the next one. The message has 99 places, and those beyond count hold empty items.
    for (int32_t i = 0; i < most; ++i)
        things[i] = i < count ? MakeOf(zone, materials, results) : Item(0, 0);
    for (int32_t i = 0; i < count; ++i)
        Give(zone, things[i], Exchanged);
    zone.Tell(ProductsAre, things);
    zone.Tell(ProductionEnds, made, product, count);
}

/// What a place of a recipe takes: one piece of equipment, or enough of the rest.
struct Ingredient {
    // A reference, so the recipe must outlive its ingredients.
    const RECIPE_INFO& recipe;
    int32_t place, named; // a slot; -1 when the player leaves the choice to the server

    bool Serves(const ITEM_FACTOR& item) const { return UtilitySetting::ServesRecipe(recipe, place, item); }
    bool IsEquipment() const { return UtilitySetting::TakesEquipment(recipe, place); }
    // The slot that the player named, or else the first that serves. When none does, this is the
    // index just past the bag.
    int32_t SlotOfEquipment(const Zone& zone) const {
        const auto& bag = zone.character.mInventoryInfo;
        return named >= 0
                   ? named
                   : int32_t(std::ranges::find_if(bag, std::bind_front(&Ingredient::Serves, this)) - bag.begin());
    }
    std::vector<int32_t> Slots(const Zone& zone) const {
        std::vector<int32_t> slots;
        for (int32_t slot = 0; slot < zone.character.mInventoryInfoSize; ++slot)
            if (Serves(zone.character.mInventoryInfo[slot]))
                slots.push_back(slot);
        return slots;
    }
    bool IsThere(const Zone& zone) const {
        // AmountIn comes before the look into the slot, since the slot may be one past the bag or
        // one that the player named wrongly.
        if (const int32_t slot = SlotOfEquipment(zone); IsEquipment())
            return AmountIn(zone, slot) > 0 && Serves(zone.character.mInventoryInfo[slot]);
        // Several stacks count together: 4 and 3 are enough for 6.
        int32_t held = 0;
        for (const int32_t slot : Slots(zone))
            held += AmountIn(zone, slot);
        return held >= recipe.mRecipeResCount[place];
    }
    std::vector<ITEM_FACTOR> Take(Zone& zone) const {
        if (IsEquipment())
            return TakeInTurn(zone, {SlotOfEquipment(zone)}, 1);
        return TakeInTurn(zone, Slots(zone), recipe.mRecipeResCount[place]);
    }
};

} // namespace

const Topic Producing{.answers = {{131, Produce}}};

/// A failure takes all but the equipment.
std::optional<Outcome> Combine(Zone& zone, const Craft& craft) {
    constexpr int32_t failure = 1, success = 2;
    const ITEM_FACTOR* const used = Find(zone, {-1, craft.first});
    // No value means that the item is no recipe, which differs from the Outcome{1} below for
    // missing ingredients.
    if (!used || !Data().mRECIPE_INFO.Has(used->mIndex))
        return {};
    // A copy, so nothing depends on the used item once TakeFrom has changed the bag.
    const RECIPE_INFO recipe = Data().GET_RECIPE_INFO(used->mIndex);
    std::vector<Ingredient> ingredients;
    // A place with 0 asks for nothing.
    for (int32_t place = 0; place < recipe.mRecipeRes.Length(); ++place)
        if (recipe.mRecipeRes[place] != 0)
            ingredients.push_back({recipe, place, craft.second});
    if (!std::ranges::all_of(ingredients, [&](const Ingredient& needed) { return needed.IsThere(zone); }))
        return Outcome{1};
    // The recipe itself is gone whether or not the attempt succeeds.
    TakeFrom(zone, craft.first);
    const bool succeeds = Succeeds(zone, recipe.mRate);
    const int32_t made = UtilitySetting::ItemForTribe(zone.character, recipe.mItemIndex);
    ITEM_FACTOR result = Item(made);
    // The result is carried along here even on failure, when it is simply dropped.
    for (const Ingredient& needed : ingredients)
        if (succeeds || !needed.IsEquipment())
            result = MadeOf(zone, needed.Take(zone), result);
    if (succeeds)
        Give(zone, result, Exchanged);
    // The client gets the whole bag and the slot of the new item, or -1 after a failure.
    zone.Tell(RecipeEnds, succeeds ? success : failure, zone.character.mInventoryInfo,
              succeeds ? SlotOf(zone, made) : -1);
    return Outcome{};
}

} // namespace testworld

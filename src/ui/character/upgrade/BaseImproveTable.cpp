/*
 * Works out how many pieces of a bag slot can be offered as material. Enhancing offers a whole
 * stack or nothing, while composing goes through the recipes and first takes off what is set aside
 * in that slot. The checks for enough count the whole bag instead, whatever slots were chosen.
 */
#include "ui/character/upgrade/BaseImproveTable.h"

#include "records/ITEM_FACTOR.h"
#include "rules/InventorySearch.h"

#include <algorithm>

using UtilitySetting::Get_inventoryItemTotalAmount;

std::vector<int32_t> EnhanceTable::Offers(int32_t, const ITEM_FACTOR& item) const {
    const ITEM_ENHANCED_RESOURCE_ITEM_INFO* material = enhancedData.dicResourceItemInfo.Find(item.mIndex);
    return material && item.mDuplication >= material->resourceItemCost ? std::vector{item.mDuplication}
                                                                       : std::vector<int32_t>();
}

std::vector<int32_t> ItemComposeTable::Offers(int32_t slot, const ITEM_FACTOR& item) const {
    std::vector<int32_t> offers;
    // With no recipe chosen, a main stack of 5 that is also the material offers 4; a stack of 1
    // offers nothing.
    for (const ITEM_COMPOSE_INFO& recipe : itemComposeInfo)
        if (const int32_t left = item.mDuplication - SetAside(slot, item.mIndex, recipe);
            recipe.mRes_2 == item.mIndex && left > 0)
            offers.push_back(left);
    return offers;
}

/// Until a recipe is chosen, one piece of the main item is.
int32_t ItemComposeTable::SetAside(int32_t slot, int32_t item, const ITEM_COMPOSE_INFO& recipe) const {
    const bool isChosen = selectedComposeInfo.mRes_1 > 0;
    int32_t amount = 0;
    if (slot == mainInvenIndex && (isChosen ? selectedComposeInfo : recipe).mRes_1 == item)
        amount += isChosen ? selectedComposeInfo.mRes_1Count : 1;
    // Adds to the main share, because one stack can serve as both: 2 as main and 3 as material set
    // 5 aside.
    if (slot == materialInvenIndex && selectedComposeInfo.mRes_2 == item)
        amount += selectedComposeInfo.mRes_2Count;
    return amount;
}

const ITEM_COMPOSE_INFO* ItemComposeTable::RecipeWith(int32_t material) const {
    const auto recipe = std::ranges::find(itemComposeInfo, material, &ITEM_COMPOSE_INFO::mRes_2);
    // Points into itemComposeInfo, so it must not be kept once that list changes.
    return recipe == itemComposeInfo.end() ? nullptr : &*recipe;
}

bool ItemComposeTable::HasEnoughMaterial() const {
    const ITEM_COMPOSE_INFO& recipe = selectedComposeInfo;
    // When both ingredients are the same item, one total has to cover both: 2 and 3 need 5.
    const int32_t alsoMain = recipe.mRes_1 == recipe.mRes_2 ? recipe.mRes_1Count : 0;
    return Get_inventoryItemTotalAmount(recipe.mRes_2) >= recipe.mRes_2Count + alsoMain;
}

bool ItemComposeTable::HasEnough() const {
    return HasEnoughMaterial() &&
           Get_inventoryItemTotalAmount(selectedComposeInfo.mRes_1) >= selectedComposeInfo.mRes_1Count;
}

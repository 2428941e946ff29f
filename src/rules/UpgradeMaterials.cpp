/*
 * Decides which items can be given up for recipes, products and exchanges, and whether the
 * materials of a jewel upgrade or a reset are there. Recipe checks turn a place into a list of
 * item numbers, widened by equal materials, equipment steps or the recipe's own list, and test an
 * item against it. Product and exchange checks filter the open bag slots with a predicate and sort
 * them through PlainestFirst, so amounts, giving order and refusals rest on the same walk. Nothing
 * here changes the bag.
 */
#include "rules/UpgradeMaterials.h"

#include "core/E_ITEM_TYPE.h"
#include "core/VDStringTable.h"
#include "data/CONTENTS_DATA.h"
#include "data/EXCHANGE_MATERIAL_INFO.h"
#include "data/ITEM_PRODUCT_INFO_RES.h"
#include "data/RECIPE_INFO.h"
#include "data/RECIPE_LIST_DATA.h"
#include "data/S03_DATA_OBJECT.h"
#include "records/G_AVATAR_INFO.h"
#include "rules/ITEM_EXTENSIONS.h"
#include "rules/InventorySearch.h"
#include "rules/ItemKinds.h"
#include "rules/ItemLook.h"
#include "rules/Times.h"

#include <algorithm>
#include <functional>

namespace {

constexpr int32_t Listed = -1; // any item of the recipe's list
constexpr int32_t Steps = 13;  // of a piece of equipment, each with a number of its own

/// Lock items go by rows of their own in the table: where those of a kind begin, less the steps that go before; 0 for
/// kinds without.
int32_t FirstOfLocked(int32_t item) {
    // Weapon kinds 13 to 21 have blocks of 50 numbers: kind 15 gives 33638 + 50 * 2 = 33738.
    // Clothes, gloves and boots have one such block per wearer 2 to 4, so boots of wearer 3 give
    // 33538; another wearer gives 0.
    const int32_t kind = ItemTable().GET_TYPE_INFO_2_WITH_ITEM_DATA(item);
    const int32_t wearer = ItemTable().GET_EQUIP_INFO_1_WITH_ITEM_DATA(item);
    constexpr int32_t none = 0, step = 50, firstWearer = 2, lastWearer = 4, firstWeapon = 13, lastWeapon = 21;
    const auto byWearer = [&](int32_t first) {
        return wearer >= firstWearer && wearer <= lastWearer ? first + step * (wearer - firstWearer) : none;
    };
    if (kind >= firstWeapon && kind <= lastWeapon)
        return 33638 + step * (kind - firstWeapon);
    switch (kind) {
    case 7: // necklace
        return 33088;
    case 9: // clothes
        return byWearer(33188);
    case 10: // gloves
        return byWearer(33338);
    case 11: // ring
        return 33138;
    case 12: // boots
        return byWearer(33488);
    default:
        return none;
    }
}

/// Of the open part of the bag; those first into which the player has put least, and among equals what a page shows.
template <class Test>
std::vector<int32_t> PlainestFirst(const G_AVATAR_INFO& character, const Test& serves, int32_t shown = 0) {
    const Array<ITEM_FACTOR>& bag = character.mInventoryInfo;
    std::vector<int32_t> slots;
    // The open size is capped by the array's length, so a larger size can't read past the end.
    for (int32_t slot = 0; slot < std::min(character.mInventoryInfoSize, bag.Length()); ++slot)
        if (bag[slot].mIndex > 0 && serves(bag[slot]))
            slots.push_back(slot);
    // False sorts before true: items without jewels come first however far improved, then the
    // smallest sum of mImprove and mMelt, then the shown number. With shown left at 0 the last key
    // is the same for all, since empty slots are already out. The stable sort keeps equals in bag
    // order.
    std::ranges::stable_sort(slots, {}, [&](int32_t slot) {
        return std::tuple(ITEM_EXTENSIONS::HaveSocketItem(bag[slot]), bag[slot].mImprove + bag[slot].mMelt,
                          bag[slot].mIndex != shown);
    });
    return slots;
}

bool IsOf(const EXCHANGE_MATERIAL_INFO& material, const ITEM_FACTOR& item) {
    return std::ranges::count(material.mMaterial_Duplicate_Index, item.mIndex) > 0;
}

/// What carries jewels does not.
bool ServesProduct(const ITEM_PRODUCT_INFO_RES& material, const ITEM_FACTOR& item) {
    if (item.mIndex != material.mRes_Index)
        return false;
    // Anything but equipment serves by its number alone. Equipment must reach both minimums, so a
    // high mImprove doesn't make up for a low mMelt.
    return !UtilitySetting::CHECK_IS_EQUIP_ITEM(item.mIndex) ||
           (item.mImprove >= material.mRes_Improve && item.mMelt >= material.mRes_Melt &&
            !ITEM_EXTENSIONS::HaveSocketItem(item));
}

/// Companions carry nothing away, and pets are given once they are grown.
int32_t RefusalOf(const ITEM_FACTOR& item) {
    // Experience is checked before jewels, so an ungrown pet with a jewel gets 12597, not 12596.
    // Items that are neither pets nor soul animals get 0.
    const bool isPet = UtilitySetting::IsKind(item.mIndex, E_ITEM_TYPE::E_MYSTIC);
    if (isPet && item.mExperience != Data().GetMaxPetExperience(item.mIndex))
        return 12597_text;
    if (isPet && ITEM_EXTENSIONS::HaveSocketItem(item))
        return 12596_text;
    const bool isSoulAnimal = UtilitySetting::IsKind(item.mIndex, E_ITEM_TYPE::E_SOUL_ANIMAL);
    return isSoulAnimal && ITEM_EXTENSIONS::HaveSocketItem(item) ? 12601_text : 0;
}

std::vector<int32_t> StepsOf(int32_t equipment, bool withLocked) {
    std::vector<int32_t> steps;
    for (int32_t step = 0; step < Steps; ++step)
        steps.push_back(equipment + step);
    // The locked loop starts at 13 because FirstOfLocked returns a base 13 below the first row: a
    // necklace's 33088 yields 33101 to 33113. A base of 0 means no such rows and must not be added
    // to.
    if (const int32_t locked = FirstOfLocked(equipment); withLocked && locked != 0)
        for (int32_t step = Steps; step < 2 * Steps; ++step)
            steps.push_back(locked + step);
    return steps;
}

/// Some materials are as good as others.
std::vector<int32_t> EqualsOf(int32_t material) {
    // This works one way: a recipe naming 1019 also takes 1042, but one naming 1042 takes just
    // that. The named material stands first because callers show the first entry.
    switch (material) {
    case 1019: // iron
        return {1019, 1042};
    case 1020: // dark iron
        return {1020, 1031, 1033};
    case 1515: // dragon ball
        return {1515, 1516};
    default:
        return {material};
    }
}

} // namespace

bool UtilitySetting::IsSelectAvailableEqualItem(const ITEM_FACTOR& item) {
    const E_ITEM_TYPE type{ITEM_EXTENSIONS::Get_TypeInfo2(item)};
    if (type == E_ITEM_TYPE::E_COSTUME || GetItemGrade(item.mIndex) == 4)
        return false;
    const bool animal = type == E_ITEM_TYPE::E_SOUL_ANIMAL;
    if (animal && item.mImprove > 1)
        return false;
    // Pets and soul animals are measured by experience, other items by mImprove. One point of it,
    // any mMelt or a stack of two or more rules the item out.
    const int32_t gained = animal || type == E_ITEM_TYPE::E_MYSTIC ? item.mExperience : item.mImprove;
    return gained < 1 && item.mMelt < 1 && item.mDuplication < 2;
}

bool UtilitySetting::Get_DownGradePosibleIndex(int32_t itemTableID) {
    // Both 0 and -1 stand for having no lower item.
    const int32_t lower = Data().GET_DOWNGRADE_NEXT_INDEX_WITH_ITEM_DATA(itemTableID);
    return lower != 0 && lower != -1;
}

bool UtilitySetting::Check_HaveDownGradeItem() {
    return Check_HaveItem(1115) || Check_HaveItem(1147);
}

bool UtilitySetting::Check_HaveImproveResetItem() {
    return Check_HaveItem(1122) || Check_HaveItem(1127);
}

int32_t UtilitySetting::Get_ImproveResetTime(const ITEM_FACTOR& item) {
    return Get_RemainTime(item.mImproveSafeDate);
}

int32_t UtilitySetting::Get_RemainTime(int32_t totalLeftTime) {
    return engine::ToInt(SetRemainTime(totalLeftTime).TotalSeconds());
}

bool UtilitySetting::Check_Is3Recipe(int32_t itemIndex) {
    return GetRecipeResourceCount(itemIndex) == 3;
}

int32_t UtilitySetting::GetRecipeResourceCount(int32_t itemIndex) {
    const RECIPE_INFO& recipe = Data().GET_RECIPE_INFO(itemIndex);
    // Places holding 0 are empty and are left out, while -1 still counts as a material: {-1, 1019,
    // 1020, 0} gives 4 - 1 = 3.
    return recipe.mRecipeRes.Length() - int32_t(std::ranges::count(recipe.mRecipeRes, 0));
}

std::vector<RECIPE_LIST_DATA> UtilitySetting::GET_RECIPE_LIST_DATA(int32_t recipeIndex) {
    std::vector<RECIPE_LIST_DATA> list;
    // Walks the whole table on each call and copies the matching rows, so keep the result rather
    // than asking again in a loop.
    for (const auto& [number, material] : Data().mRECIPE_LIST_INFO)
        if (material.mReceiptIndex == recipeIndex)
            list.push_back(material);
    return list;
}

bool UtilitySetting::TakesEquipment(const RECIPE_INFO& recipe, int32_t place) {
    // The marker -1 is tested first, so it is never looked up as an item number. The place must
    // lie within mRecipeRes.
    return recipe.mRecipeRes[place] == Listed || Check_IsEquipmentItem(recipe.mRecipeRes[place]);
}

std::vector<int32_t> UtilitySetting::AcceptedItems(const RECIPE_INFO& recipe, int32_t place) {
    const int32_t material = recipe.mRecipeRes[place];
    if (!TakesEquipment(recipe, place))
        return EqualsOf(material);
    if (material != Listed)
        return StepsOf(material, ITEM_EXTENSIONS::Check_ActiveLockIcon(recipe.mIndex));
    // This stays empty when the recipe has no rows, so check before taking the first entry.
    std::vector<int32_t> listed;
    for (const RECIPE_LIST_DATA& row : GET_RECIPE_LIST_DATA(recipe.mIndex))
        listed.push_back(row.mResourceItemIndex);
    return listed;
}

bool UtilitySetting::ServesRecipe(const RECIPE_INFO& recipe, int32_t place, const ITEM_FACTOR& item) {
    // Each row carries its own minimum, and one matching row is enough. An item with mImprove 30
    // passes a row that asks for 30, yet fails at a place for a fixed piece, where 40 is needed.
    if (recipe.mRecipeRes[place] == Listed)
        return std::ranges::any_of(GET_RECIPE_LIST_DATA(recipe.mIndex), [&](const RECIPE_LIST_DATA& row) {
            return row.mResourceItemIndex == item.mIndex && item.mImprove >= row.mImprove;
        });
    return std::ranges::count(AcceptedItems(recipe, place), item.mIndex) > 0 &&
           (!TakesEquipment(recipe, place) || item.mImprove >= RecipeEquipmentImprove);
}

int32_t UtilitySetting::AmountFor(const ITEM_PRODUCT_INFO_RES& material, const G_AVATAR_INFO& character) {
    int32_t amount = 0;
    // Sums the stacks, not the slots: two slots holding 5 and 3 give 8.
    for (const int32_t slot : SlotsToGive(material, character))
        amount += character.mInventoryInfo[slot].mDuplication;
    return amount;
}

std::vector<int32_t> UtilitySetting::SlotsToGive(const ITEM_PRODUCT_INFO_RES& material,
                                                 const G_AVATAR_INFO& character) {
    return PlainestFirst(character, std::bind_front(ServesProduct, std::cref(material)));
}

std::vector<int32_t> UtilitySetting::SlotsToGive(const EXCHANGE_MATERIAL_INFO& material,
                                                 const G_AVATAR_INFO& character) {
    // Refused items are dropped here without a word; ReasonNotToGive walks the same material
    // without this filter to find out why.
    const auto serves = [&](const ITEM_FACTOR& item) { return IsOf(material, item) && RefusalOf(item) == 0; };
    return PlainestFirst(character, serves, material.mMaterial_Icon_Index);
}

int32_t UtilitySetting::ReasonNotToGive(const EXCHANGE_MATERIAL_INFO& material, const G_AVATAR_INFO& character) {
    // The first refusal wins, even if other items of the material would do. An empty result of the
    // walk also gives 0, so 0 doesn't prove that there is something to give.
    for (const int32_t slot : PlainestFirst(character, std::bind_front(IsOf, std::cref(material))))
        if (const int32_t reason = RefusalOf(character.mInventoryInfo[slot]))
            return reason;
    return 0;
}

bool UtilitySetting::RisesWithScales(int32_t jewel) {
    constexpr int32_t open = 420;
    // The number must be in mScales while content 420 is active; otherwise the jewel doesn't count
    // as rising with scales.
    return Data().GET_CONTENTS_ACTIVE_DATA(open) &&
           std::ranges::count(Data().GET_CONTENTS_DATA(open).mScales, jewel) > 0;
}

bool UtilitySetting::LacksScales(int32_t jewel) {
    constexpr int32_t scales[] = {1515, 1516};
    // Either kind of scales will do. The jewel total must be at least 2, as the one being raised
    // is counted too: a single jewel still lacks its partner.
    return Get_InventoryInfoSlotIndex(scales) == -1 || Get_inventoryItemTotalAmount(jewel) < 2;
}

bool UtilitySetting::LacksJewelDust() {
    constexpr int32_t dusts[] = {1052, 1053};
    return Get_InventoryInfoSlotIndex(dusts) == -1;
}

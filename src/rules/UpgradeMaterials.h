#pragma once

#include <cstdint>
#include <vector>

struct EXCHANGE_MATERIAL_INFO;
struct G_AVATAR_INFO;
struct ITEM_FACTOR;
struct ITEM_PRODUCT_INFO_RES;
struct RECIPE_INFO;
struct RECIPE_LIST_DATA;

/// Materials of upgrades, resetting improvements, recipes, products, exchanges.
namespace UtilitySetting {

/// Whether it may be used up as a second item of its kind.
bool IsSelectAvailableEqualItem(const ITEM_FACTOR& item);
bool Get_DownGradePosibleIndex(int32_t itemTableID);
bool Check_HaveDownGradeItem();
bool Check_HaveImproveResetItem();
int32_t Get_ImproveResetTime(const ITEM_FACTOR& item);
bool Check_Is3Recipe(int32_t itemIndex);
int32_t GetRecipeResourceCount(int32_t itemIndex);
std::vector<RECIPE_LIST_DATA> GET_RECIPE_LIST_DATA(int32_t recipeIndex);

// A recipe has places for its materials. One may take a piece of equipment, which the player chooses; the others count.

constexpr int32_t RecipeEquipmentImprove = 40; // that it must have at least, unless the recipe's list says otherwise
bool TakesEquipment(const RECIPE_INFO& recipe, int32_t place);
/// The numbers of all items that a place accepts; the first is the one to show.
std::vector<int32_t> AcceptedItems(const RECIPE_INFO& recipe, int32_t place);
/// Whether it is one of these, and improved far enough.
bool ServesRecipe(const RECIPE_INFO& recipe, int32_t place, const ITEM_FACTOR& item);

// What carries jewels goes into no product.

int32_t AmountFor(const ITEM_PRODUCT_INFO_RES& material,
                  const G_AVATAR_INFO& character); // in the open slots of the bag

// The slots of the bag that do for this material of an exchange or a product, in the order in which they are given:
// those into which the player has put least go first.

std::vector<int32_t> SlotsToGive(const EXCHANGE_MATERIAL_INFO& material, const G_AVATAR_INFO& character);
std::vector<int32_t> SlotsToGive(const ITEM_PRODUCT_INFO_RES& material, const G_AVATAR_INFO& character);
/// Why something of this material doesn't do, as a text; 0 when all of it does.
int32_t ReasonNotToGive(const EXCHANGE_MATERIAL_INFO& material, const G_AVATAR_INFO& character);

// Jewels rise with dust, the highest with scales and a second one of their kind.
bool RisesWithScales(int32_t jewel);
bool LacksScales(int32_t jewel);
bool LacksJewelDust();

/// Seconds until the server's time reaches this one; negative once it has passed.
int32_t Get_RemainTime(int32_t totalLeftTime);

} // namespace UtilitySetting

#pragma once

#include <cstdint>
#include <vector>

struct ITEM_FACTOR;
struct RECIPE_LIST_DATA;

/// Materials of upgrades, resetting improvements, recipes.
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

// Jewels rise with dust, the highest with scales and a second one of their kind.
bool RisesWithScales(int32_t jewel);
bool LacksScales(int32_t jewel);
bool LacksJewelDust();

/// Seconds until the server's time reaches this one; negative once it has passed.
int32_t Get_RemainTime(int32_t totalLeftTime);

} // namespace UtilitySetting

#pragma once

#include "rules/ItemAbilities.h"

#include <cstdint>
#include <string>

enum class E_STAT_TYPE : int32_t;
struct ITEM_FACTOR;

/// The rows that describe an item's abilities.
namespace UtilitySetting {

/// The value of row i, with what improving, smelting and, if asked for, jewels add: "100(+20)". Kinds that only
/// jewels have are added to the list. A jewel that could be fitted counts, too; -1 for none.
std::string GetItemOption(const ITEM_FACTOR& itemFactor, Abilities& validAbilitiesIndex, int32_t i, bool showJewelStat,
                          int32_t addJewelID);
// What a sin item gains: one of step 3 by its tiers, one of the later steps by improving and by smelting
int32_t Get_3SinItemFixedAndImproveValue(E_STAT_TYPE findKey, const ITEM_FACTOR& itemfactor);
int32_t Get_4SinItemImprovedValue(E_STAT_TYPE findKey, const ITEM_FACTOR& itemfactor);
int32_t Get_4SinItemMeltValue(E_STAT_TYPE findKey, const ITEM_FACTOR& itemfactor);

} // namespace UtilitySetting

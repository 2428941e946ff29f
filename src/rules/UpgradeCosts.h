#pragma once

#include <cstdint>

struct ITEM_FACTOR;

/// What it takes to enhance an item, to raise it to its next level, and to smelt it. Prices are in silver.
namespace UtilitySetting {

/// Items that are not enhanced but enchanted.
bool IsEnchantable(int32_t itemIndex);
/// How many stones of a kind one step takes; -1 when that kind does not serve.
int32_t get_RequireStoneAmount(const ITEM_FACTOR& item, int32_t stoneIndex);
int32_t get_EnhanceCost(const ITEM_FACTOR& item);

// Raising follows the level that the next item is for.

int32_t TargetLevel(int32_t itemIndex); // 0 when there is no next
int32_t StonesToRaise(int32_t targetLevel);
int32_t CostToRaise(int32_t targetLevel);

int32_t CostToSmelt(int32_t melt);

} // namespace UtilitySetting

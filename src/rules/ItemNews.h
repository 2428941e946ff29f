#pragma once

#include <cstdint>

struct ITEM_FACTOR;

/// Which items are news for everybody.
namespace UtilitySetting {

/// Asks the server to tell everybody of an item gained (2) or made (3), if it is worth it.
void Check_T_NEWS(int32_t type, const ITEM_FACTOR& tItemFactor);
/// Whether what this item gave, when used, is told at once.
bool Check_InstantBroadCast(int32_t prevItemIndex);
bool CheckOneGacha(int32_t itemindex);
/// A box whose contents are collected, and then shown together.
bool ShowsAllItGives(int32_t itemIndex);
// After the use of an item
bool CheckInstantNewsItem(int32_t itemIndex);
bool CheckShowItemUseLabel(int32_t itemIndex);

} // namespace UtilitySetting

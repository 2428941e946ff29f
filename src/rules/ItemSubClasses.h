#pragma once

#include "engine/Engine.h"

#include <string>

struct ITEM_FACTOR;

/// Sub-classes of items, whether sockets forbid a sale.
namespace UtilitySetting {

// Four groups each, from 0. Of icons, row 0 has the atlases and row 1 the sprites.

Array<std::string> GetConsumeSubClassType(int32_t secondType);
Array<std::string> GetConsumeItemSprName(int32_t secondType);
Array<std::string> GetETCSubClassType(int32_t secondType);
Array<std::string> GetETCItemSpriteName(int32_t secondType);
/// Whether it may be sold on the market or traded: no jewel in it is bound.
bool Check_CanRegistItem(const ITEM_FACTOR& item);
/// Whether its sockets hold something other than jewels.
bool CheckSoketOtherUse(const ITEM_FACTOR& item);

} // namespace UtilitySetting

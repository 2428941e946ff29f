#pragma once

#include <cstdint>
#include <string>

struct ITEM_FACTOR;

/// The notice of items gained.
namespace UtilitySetting {

/// What the player reads when he gains an item; nothing for kinds that he cannot gain so.
std::string GetItemMsg(const ITEM_FACTOR& item, int32_t count);

} // namespace UtilitySetting

#pragma once

#include <cstdint>
#include <string>
#include <vector>

struct ITEM_FACTOR;

/// The notice of items gained.
namespace UtilitySetting {

/// What the player reads when he gains an item; nothing for kinds that he cannot gain so.
std::string GetItemMsg(const ITEM_FACTOR& item, int32_t count);
/// Tells of several things at once. False when there is nothing to name.
bool TellGains(const std::vector<ITEM_FACTOR>& gains);

} // namespace UtilitySetting

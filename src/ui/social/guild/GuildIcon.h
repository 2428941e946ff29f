#pragma once

#include <cstdint>

/// Changes of a guild's mark.
namespace UtilitySetting {

/// True when the guild's mark may be changed now. Tells the player why not.
bool IsNotChangeGuildIcon();

} // namespace UtilitySetting

#pragma once

#include "core/S01_GLOBAL_OBJECT.h"
#include "rules/Colours.h"

namespace UtilitySetting {

/// Tells the player, in red, why he may not do what he wants.
inline void Refuse(int32_t reason) {
    Global().SHOW_MESSAGE_2(reason, Colours::Red);
}

} // namespace UtilitySetting

#pragma once

#include "rules/AVATAR_EXTENSIONS.h"

#include <algorithm>
#include <iterator>

namespace UtilitySetting {

/// The flag for besieged castles: one item, in a version for each tribe.
constexpr int32_t SiegeFlags[] = {1533, 1534, 1535, 1556};

/// Nobody is offered the flags of other tribes. All other items are for everybody.
inline bool CheckGuildSiegeFlagItem(int32_t itemIndex) {
    const auto* flag = std::ranges::find(SiegeFlags, itemIndex);
    return flag == std::end(SiegeFlags) || flag - SiegeFlags + 1 == AVATAR_EXTENSIONS::GetTribe_Look();
}

} // namespace UtilitySetting

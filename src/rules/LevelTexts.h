#pragma once

#include <cstdint>
#include <string>

namespace UtilitySetting {

/// "Master Lv. 21": a level as players see it. Each tier begins anew.
std::string GetLevelText(int32_t lv);

} // namespace UtilitySetting

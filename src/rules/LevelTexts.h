#pragma once

#include <cstdint>
#include <string>

namespace UtilitySetting {

/// "Master Lv. 21": a level as players see it. Each tier begins anew.
std::string GetLevelText(int32_t lv);
/// "21 ★": the same where there is little room. Level 0 is none.
std::string GET_LEVEL_STRING(int32_t level);

} // namespace UtilitySetting

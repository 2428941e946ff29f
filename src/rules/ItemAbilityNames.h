#pragma once

#include "engine/Engine.h"

#include <string>

enum class E_STAT_TYPE : int32_t;

/// Names of item abilities.
namespace UtilitySetting {

/// Of the next tier of a third-step item, the name tells all.
std::string FindValidAbilitiesName(E_STAT_TYPE type, int32_t itemIndex, int32_t improve, int32_t labelIndex,
                                   const Array<int32_t>& mSocket);
std::string GetPercentStat(int32_t value); // tenths of a percent

} // namespace UtilitySetting

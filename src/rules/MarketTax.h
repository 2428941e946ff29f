#pragma once

#include <cstdint>

namespace UtilitySetting {

/// What the market keeps of a price, in whole coins.
int64_t MarketTax(int32_t itemIndex, int32_t price);

} // namespace UtilitySetting

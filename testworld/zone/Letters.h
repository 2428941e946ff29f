#pragma once

#include <cstdint>
#include <optional>

namespace testworld {

struct Zone;

// The words of the season: monsters leave their letters, and whoever has a whole one exchanges it for a reward. All of
// these tell how using something has ended.

/// For the item that a word begins with; none for any other.
std::optional<int32_t> ExchangeWord(Zone& zone, int32_t item);
/// A cap for everybody who has none.
int32_t GiveCap(Zone& zone);

} // namespace testworld

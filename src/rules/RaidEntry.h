#pragma once

#include <cstdint>

/// Why the current character cannot enter a raid: a text, or 0 when it can.
namespace UtilitySetting {

/// By the zone of the raid's entrance.
int32_t GetRaidRefusal(int32_t zone);
/// Of one that all tribes share, counted from 0, beside what holds for every raid.
int32_t GetSharedRaidRefusal(int32_t step);

} // namespace UtilitySetting

#pragma once

#include <cstdint>

/// Ways between zones, as the world map counts them. Some lead in one direction only.
namespace UtilitySetting {

/// The fewest steps from one zone to another; 0 where no way leads. Vagabonds have ways of their own.
int32_t StepsBetweenZones(int32_t from, int32_t to, int32_t tribe);

} // namespace UtilitySetting

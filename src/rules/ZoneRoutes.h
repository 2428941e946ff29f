#pragma once

#include <cstdint>

struct ZONE_DATA;

/// Ways between zones, as the world map counts them. Some lead in one direction only.
namespace UtilitySetting {

/// The fewest steps from one zone to another; 0 where no way leads. Vagabonds have ways of their own.
int32_t StepsBetweenZones(int32_t from, int32_t to, int32_t tribe);
/// What that way costs by the map, in silver.
int32_t CostOfWay(int32_t from, int32_t to, int32_t tribe);
/// What the map asks for the way from one zone to another: only fields cost something, and towers have one price.
int32_t CostByMap(const ZONE_DATA& from, const ZONE_DATA& to, int32_t tribe);

} // namespace UtilitySetting

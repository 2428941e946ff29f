#pragma once

#include <cstdint>

namespace UtilitySetting {

/// What each floor of the two towers costs, in silver.
constexpr int32_t FloorCosts[] = {100000, 300000};

/// The floor of a tower that a zone is: 0 for where keepers lead to the towers, -1 for any other.
int32_t FloorOfTower(int32_t zone);
/// What a keeper asks for the way from a zone to a floor, where each costs so much.
int32_t CostOfClimb(int32_t zone, int32_t floor, int32_t each);
/// The same to the zone of a floor; 0 for a zone without one.
int32_t CostOfClimb(int32_t zone, int32_t next);

} // namespace UtilitySetting

#pragma once

#include <cstdint>
#include <string>

/// The clip of a player's action, without its ending. On horseback, it depends on who rides what.
std::string GetMotionName(int32_t tribe, int32_t gender, int32_t motionIndex, int32_t weaponIndex, int32_t vehicleType);

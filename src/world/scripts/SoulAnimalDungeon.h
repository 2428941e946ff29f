#pragma once

#include <cstdint>

/// When and where soul-animal dungeons open.
namespace UtilitySetting {

/// By the server's clock. For type 0 which notice is due: 5 and 3 before and at the opening by day, 8 and 6
/// by night. For any other whether the current character may enter: 1 by day, 2 by night. Else -1.
int32_t CheckSoulAnimalDungeonEnterCondition(int32_t type);
/// 10 when, by the device's clock, players are to be warned that it closes; else -1.
int32_t CheckSoulAnimalDungeonKickOutCondition();
/// In the soul animals' zones, tells the screens that their boss is here.
void CheckAnimalSoulZones();
/// Whether the own character stands where the boss's rewards reach it.
bool Check_InSoulAnimalBossArea();

} // namespace UtilitySetting

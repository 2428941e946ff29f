#pragma once

#include <cstdint>

namespace UtilitySetting {

/// A battle of the tribes, for those of some levels.
struct LevelBattle {
    int32_t lowest, highest;
    int32_t index; // in the world's state
    int32_t zone;
};
constexpr LevelBattle LevelBattles[] = {{20, 50, 0, 80},   {51, 80, 1, 81},   {81, 112, 2, 82},  {113, 123, 3, 83},
                                        {124, 134, 4, 84}, {135, 145, 5, 85}, {146, 157, 6, 42}, {158, 169, 10, 198}};
/// Vagabonds have no part in those up to this one.
constexpr int32_t LastBattleOfTribes = 5;

} // namespace UtilitySetting

#pragma once

#include <cstdint>

/// How the boss in the wall of zone 192 is summoned.
enum class EZone192Action : int32_t {
    NONE,
    BOSS_RESET,
    BOSS_SUMMON_STEP_01,
    BOSS_SUMMON_STEP_02,
    BOSS_SUMMON_STEP_03,
    BOSS_SUMMON_STEP_04,
    BOSS_SUMMON_START,
    BOSS_SUMMON,
};

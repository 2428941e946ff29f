#pragma once

#include <cstdint>

/// What players do, as the server numbers it: the actions that more than one rule asks about.
struct PlayerAction {
    enum : int32_t {
        Locked = 32,
        Die = 33, // on foot
        RunFast = 50,
        StandRiding = 103,
        RunRiding = 104,
        DieRiding = 108,
        FloatOnWater = 109, // at rest
        Swim = 110,
        LockedRiding = 115,
    };
    static constexpr bool IsDeath(int32_t action) { return action == Die || action == DieRiding; }
    /// There is a run for each stance: at peace, and with each kind of weapon.
    static constexpr bool IsRun(int32_t action) { return action >= 6 && action <= 9; }
    static constexpr bool IsOnTheWay(int32_t action) {
        return IsRun(action) || action == RunFast || action == RunRiding || action == Swim;
    }
};

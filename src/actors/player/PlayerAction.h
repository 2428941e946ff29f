#pragma once

#include <cstdint>

/// What players do, as the server numbers it: the actions that more than one rule asks about.
struct PlayerAction {
    enum : int32_t {
        Appear = 1,
        Locked = 32,
        Die = 33, // on foot
        PickUp = 39,
        Drink = 40,
        Sit = 43,
        RunFast = 50,
        LongJump = 51,
        FallFromLongJump = 54,
        LandFromLongJump = 55,
        LockTarget = 56,
        GatherParty = 59,
        ReleasePartySkill = 60,
        Jump = 96,
        AppearRiding = 102,
        StandRiding = 103,
        RunRiding = 104,
        AttackRiding = 105,
        DieRiding = 108,
        FloatOnWater = 109, // at rest
        Swim = 110,
        LayHandOnThrone = 113,
        TakeThrone = 114,
        LockedRiding = 115,
        SpecialSkill = 131,
        SpecialSkillRiding = 132,
        SpecialStrike = 133,
        SpecialStrikeRiding = 134,
    };
    static constexpr bool IsLocked(int32_t action) { return action == Locked || action == LockedRiding; }
    static constexpr bool TakesCastle(int32_t action) { return action == LayHandOnThrone || action == TakeThrone; }
    /// Standing still: at peace, with each kind of weapon, and on horseback.
    static constexpr bool IsStanding(int32_t action) {
        return (action >= 2 && action <= 5) || action == 100 || action == 101 || action == StandRiding;
    }
    /// Drawing the weapon or putting it away, as it does now and then by itself.
    static constexpr bool HandlesWeapon(int32_t action) { return action >= 10 && action <= 15; }
    /// Striking, casting or picking up, on foot or riding: soon it rests again.
    static constexpr bool IsDeed(int32_t action) {
        return (action >= 16 && action <= 26) || action == PickUp || (action > ReleasePartySkill && action <= 95) ||
               action == AttackRiding || action == 106 || (action >= 117 && action <= 125) ||
               (action >= SpecialSkill && action <= SpecialStrikeRiding);
    }
    /// In the air: by the skill, and by any jump.
    static constexpr bool IsLongJump(int32_t action) { return action > RunFast && action < LandFromLongJump; }
    static constexpr bool IsFlight(int32_t action) { return IsLongJump(action) || action == 97 || action == 98; }
    /// Swimming, and drinking, which would lift the weapon to the face.
    static constexpr bool NeedsBothHands(int32_t action) {
        return action == FloatOnWater || action == Swim || action == Drink;
    }
    static constexpr bool IsDeath(int32_t action) { return action == Die || action == DieRiding; }
    /// There is a run for each stance: at peace, and with each kind of weapon.
    static constexpr bool IsRun(int32_t action) { return action >= 6 && action <= 9; }
    static constexpr bool IsOnTheWay(int32_t action) {
        return IsRun(action) || action == RunFast || action == RunRiding || action == Swim;
    }
};

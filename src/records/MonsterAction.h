#pragma once

#include <cstdint>

/// What monsters do, as the server numbers it: the actions that more than one rule asks about.
struct MonsterAction {
    enum : int32_t {
        Appear = 1,
        Idle = 2,
        Walk = 3,
        Run = 4,
        Attack = 5,
        KnockedBack = 6,
        Die = 7,
        Banished = 99, // a summoned one that is sent away
        ChangePhase = 202,
        Crouch = 302, // then it leaps, and lands
        Leap = 303,
        Land = 304,
    };
};

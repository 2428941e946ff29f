#pragma once

#include <cstdint>

/// What the play scene shows of actors. The variant says more; what it means differs from kind to kind.
struct EffectKind {
    enum : int32_t {
        PlayerMotion = 1,
        NpcState = 2,
        MonsterMotion = 3, // variant 2 while it stands idle
        ItemMotion = 4,
        Appearance = 5,
        LevelUp = 6,
        LevelKept = 7,
        PlayerHit = 9, // variants 1 small, 2 medium, 3 large, as with the next two
        NpcHit = 10,
        MonsterHit = 11,
        AtFeet = 13, // variants: AtFeetVariant
        Boss = 15,
        Portal = 17,
        ShotHit = 18, // variant: the sort of the one that was hit
        SoulAnimal = 30,
        RidingMotion = 40,
        Mount = 41, // variants 1 gets down, 2 teleports, 3 arrives
        SkillAtFeet = 43,
        BossAreaFirst = 542,
        BossAreaLast = 550,
        BossPointFirst = 552, // variant: the point
        BossPointLast = 555,
        BossSkill556 = 556,
        BossSkill562 = 562,
        BossChargeFirst = 564,
        BossChargeLast = 566,
        BossCourse = 567, // variant: the point of the course
        BossGrowth = 902,
    };
    enum BossVariant : int32_t {
        YoungerRage = 4, // of the younger brother in his second phase
        Impact = 304,
        Brotherhood = 901,
        LandingMark = 902,
        Rage = 903,
    };
    enum AtFeetVariant : int32_t {
        FallsIntoWater = 2,
        Swims = 3,
        Lands = 4,
        LandsToo = 5,
        Duel = 6,
        LandsFromSkill = 7,
        SkillFails = 8,
        SkillFailsToo = 9,
    };
};

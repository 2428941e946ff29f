#pragma once

#include "engine/base/Maths.h"

struct G_ACTION_INFO;

/// Answers about the ground and the places on it.
class S04_UTILITY_OBJECT {
public:
    /// Where a member of the party stands, 1 to 4, when this action's skill needs them all.
    static engine::Vec3 Get_SKILL_MEMBER_LOCATION(int32_t tLocationSort, const G_ACTION_INFO& tG_ACTION_INFO);
    /// Whether a member can stand there.
    static bool Is_Possible_Party_Skill_Active(engine::Vec3 destinyPos);
};

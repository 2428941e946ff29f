#pragma once

#include "engine/Engine.h"

struct G_ACTION_INFO;

/// Answers about the world by casting rays and spheres at its colliders: where the ground is, and what is in the way.
class S04_UTILITY_OBJECT : public Component {
public:
    static S04_UTILITY_OBJECT& Instance();

    static constexpr int32_t EFFECT_LAYER = 13; // of what only shines
    static constexpr float INVALID_Y_COORD = 1000000;
    static constexpr float DELTA_HEIGHT = 10; // above a place of a party skill, where the search for its ground begins

    // The ground's height there; y itself where there is none

    float GET_Y_COORD(float x, float y, float z) const;
    float GET_Y_COORD_FOR_ANIMAL(float x, float y, float z) const;
    float GET_Y_COORD_FOR_YJ(float x, float y, float z) const; // finds it from far below, too

    // A step on foot. The answer stands in the two fields until the next test.

    bool mIS_MOVABLE = false;
    float mY_COORD = 0; // of the ground there; INVALID_Y_COORD when the step is refused
    void SET_MOVEMENT_VARIABLES(const Vec3& current, const Vec3& next);
    /// Walls of the character's own tribe let it through. It may have to keep that far from what lies ahead.
    void SET_MOVEMENT_VARIABLES(const Vec3& current, const Vec3& next, int32_t tribe, float clearance = 0);
    /// Whether somebody can walk straight there, up to this distance from the end.
    bool CHECK_PATH_TEST(Vec3 start, Vec3 end, float radius);

    // Through the air: true when nothing is in the way

    bool CHECK_MOVE_POSSIBLE_FOR_BULLET(const Vec3& current, const Vec3& next, float radius) const;
    bool CHECK_MOVE_POSSIBLE_FOR_JUMP(const Vec3& current, const Vec3& next) const;
    /// True when the way is blocked.
    bool CheckCanMoveObject(const Vec3& position, const Vec3& direction, float distance, float height) const;

    // Where the members of a party stand, 1 to 4, when this action's skill needs them all

    Vec3 Get_SKILL_MEMBER_LOCATION(int32_t tLocationSort, const G_ACTION_INFO& tG_ACTION_INFO) const;
    /// On the ground; far away when nobody can stand there.
    Vec3 GET_PARTY_SKILL_MEMBER_LOCATION(int32_t tLocationSort, const G_ACTION_INFO& tG_ACTION_INFO) const;
    bool Is_Possible_Party_Skill_Active(const Vec3& destinyPos) const;

    // Water

    bool IsCurrCheckOnWater(const Vec3& position, float height) const; // in it, or just above
    bool IsAboveWater(const Vec3& position, float height) const;       // however high
};

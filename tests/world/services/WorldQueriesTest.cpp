/*
 * Asks S04_UTILITY_OBJECT and PlaceToStand where one can walk, stand and swim in a small world of
 * boxes. The fixture builds it anew along x, so a test picks its obstacle by x alone. Layers tell
 * ground, water and the gates of tribes apart.
 */
#include "actors/player/Route.h"
#include "engine/scene/Stage.h"
#include "engine/space/BoxCollider.h"
#include "world/services/S04_UTILITY_OBJECT.h"

#include <gtest/gtest.h>

using namespace engine;

namespace {

constexpr int GroundLayer = 9, WaterLayer = 11, FirstTribesLayer = 18;

/// A floor at height 0 from x = 0 on. Steps of different heights lie on it, each along z, then come a gate, a
/// wall and a pond.
class WorldQueriesTest : public testing::Test {
protected:
    WorldQueriesTest() {
        Box("floor", {50, -1, 0}, {100, 2, 100});
        // It reaches from x = 9 to 11 with its top at 0.4. The next rises to 0.8 and the last
        // falls back to 0.4, so no rise is above 0.4; the high step is 0.6 at once.
        Box("low step", {10, 0.2f, 0}, {2, 0.4f, 100});
        Box("next step", {11.5f, 0.4f, 0}, {1, 0.8f, 100});
        Box("last step", {12.5f, 0.2f, 0}, {1, 0.4f, 100});
        Box("high step", {20, 0.3f, 0}, {2, 0.6f, 100});
        Box("gate", {30, 2, 0}, {1, 4, 100}, FirstTribesLayer);
        Box("wall", {40, 2, 0}, {1, 4, 100});
        Box("pond", {60, 0.05f, 0}, {10, 0.1f, 100}, WaterLayer);
        Box("a Dummy", {70, 0, 0}, {4, 0.2f, 100});
    }

    // The place is the middle of the box: its top lies at place.y + size.y / 2, which for the
    // floor is -1 + 1 = 0.
    static void Box(const char* name, const Vec3& place, const Vec3& size, int layer = GroundLayer) {
        SceneObject& box = Create(name);
        box.SetLayer(layer);
        box.SetPosition(place);
        box.Add<BoxCollider>().SetSize(size);
    }

    S04_UTILITY_OBJECT& world = S04_UTILITY_OBJECT::Instance();
};

TEST_F(WorldQueriesTest, ALowStepIsClimbedAHighOneIsNot) {
    const struct {
        float from, height, to;
        int32_t tribe;
        float ground; // none when the way is closed
    } cases[] = {
        {8.9f, 0, 9.2f, 0, 0.4f},
        {9.2f, 0.4f, 8.9f, 0, 0},
        {18.9f, 0, 19.2f, 0, S04_UTILITY_OBJECT::INVALID_Y_COORD},
        {28.8f, 0, 29.2f, 1, 0}, // their own gate lets them through
        {28.8f, 0, 29.2f, 2, S04_UTILITY_OBJECT::INVALID_Y_COORD},
        {38.8f, 0, 39.2f, 1, S04_UTILITY_OBJECT::INVALID_Y_COORD},
        {0.2f, 0, -0.2f, 0, S04_UTILITY_OBJECT::INVALID_Y_COORD}, // into the void
    };
    for (const auto& [from, height, to, tribe, ground] : cases) {
        // The goal's height of 99 must not matter: the ground is looked for from the height of the
        // start.
        world.SET_MOVEMENT_VARIABLES({from, height, 0}, {to, 99, 0}, tribe);
        EXPECT_EQ(world.mIS_MOVABLE, ground != S04_UTILITY_OBJECT::INVALID_Y_COORD) << from;
        EXPECT_FLOAT_EQ(world.mY_COORD, ground) << from;
    }
}

TEST_F(WorldQueriesTest, AWalkGoesStepByStep) {
    EXPECT_TRUE(world.CHECK_PATH_TEST({5, 0, 0}, {14, 0, 7}, 0)); // over both low steps
    EXPECT_FALSE(world.CHECK_PATH_TEST({5, 0, 0}, {25, 0, 0}, 0));
    // The goal lies on the high step, which begins at 19; whoever stops before it is within the 3
    // that are allowed.
    EXPECT_TRUE(world.CHECK_PATH_TEST({5, 0, 0}, {20, 0, 0}, 3)); // near enough
    EXPECT_TRUE(world.CHECK_PATH_TEST({5, 0, 0}, {5, 0, 0}, 0));
    // Such a goal is never reached, so the walk must end by itself with false.
    EXPECT_FALSE(world.CHECK_PATH_TEST({5, 0, 0}, {NAN, 0, 0}, 0));
    EXPECT_FALSE(world.CHECK_PATH_TEST({5, 0, 0}, {INFINITY, 0, 0}, 1));
}

TEST_F(WorldQueriesTest, NobodyStaysOnAWallThatHeCannotLeave) {
    EXPECT_EQ(PlaceToStand({50, 0, 0}), Vec3(50, 0, 0));
    // This is the top of the wall, 4 above a floor it could not be left to.
    const Vec3 beside = PlaceToStand({40, 4, 0});
    EXPECT_FLOAT_EQ(beside.y, 0);
    EXPECT_GE(std::abs(beside.x - 40), 1) << "beside it, not in it";
    EXPECT_TRUE(world.CHECK_PATH_TEST(beside, beside + Vec3(beside.x > 40 ? 2 : -2, 0, 0), 0));
}

TEST_F(WorldQueriesTest, TheGroundBelow) {
    EXPECT_FLOAT_EQ(world.GET_Y_COORD(10, 0.1f, 0), 0.4f);
    EXPECT_FLOAT_EQ(world.GET_Y_COORD(-10, 7, 0), 7); // there is none
    // Too far below the ground, the given height comes back, whereas GET_Y_COORD_FOR_YJ finds the
    // step from there.
    EXPECT_FLOAT_EQ(world.GET_Y_COORD(10, -50, 0), -50);
    EXPECT_FLOAT_EQ(world.GET_Y_COORD_FOR_YJ(10, -50, 0), 0.4f);
    EXPECT_FLOAT_EQ(world.GET_Y_COORD_FOR_ANIMAL(60, 0, 0), 0.1f - 0.35f); // it swims

    // On the water means at its surface, 0.1; at 0.3 one is above it but not on it.
    EXPECT_TRUE(world.IsCurrCheckOnWater({60, 0.1f, 0}, 1));
    EXPECT_FALSE(world.IsCurrCheckOnWater({60, 0.3f, 0}, 1));
    EXPECT_TRUE(world.IsAboveWater({60, 0.3f, 0}, 1));
    EXPECT_FALSE(world.IsAboveWater({50, 0.3f, 0}, 1));

    EXPECT_TRUE(world.Is_Possible_Party_Skill_Active({50, 0, 0}));
    // The pond, the Dummy and the void, in this order.
    for (const float place : {60.f, 70.f, -10.f})
        EXPECT_FALSE(world.Is_Possible_Party_Skill_Active({place, 0, 0})) << place;
}

} // namespace

/*
 * Checks FindRoute and HasWayOut against boxes in the scene and way points written straight into
 * the global tables. FindRoute returns the first stop and leaves the later ones in
 * mAUTO_MOVE_POINTS; without a route it returns nothing and that list is empty.
 */
#include "actors/player/Route.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "engine/scene/Stage.h"
#include "engine/space/BoxCollider.h"

#include <gtest/gtest.h>

using namespace engine;

namespace {

constexpr int Ground = 9, Water = 11;

SceneObject& PutBox(const Vec3& place, const Vec3& size, int layer = Ground) {
    SceneObject& box = Create("box");
    box.SetLayer(layer);
    box.SetPosition(place);
    box.Add<BoxCollider>().SetSize(size);
    return box;
}

TEST(RouteTest, LeadsOverWayPointsAndLeavesThemAsTheyWere) {
    S01_GLOBAL_OBJECT& global = Global();
    // Two ways of the same length lead around a wall or a pool; behind the last point lies an island.
    const Vec3 points[] = {{-8, 0, 0}, {-8, 0, 10}, {8, 0, 0}, {8, 0, 10}, {0, 0, 60}};
    constexpr float none = 1000000;
    // The floor ends at z = 30 and the island starts at z = 50, so nothing bridges the gap.
    PutBox({0, -1, 0}, {100, 2, 60});
    PutBox({0, -1, 60}, {20, 2, 20});
    global.mWAY_POINT_INFO_NUM = 5;
    for (int a = 0; a < 5; ++a) {
        std::copy_n(&points[a].x, 3, &global.mWAY_POINT_INFO(a, 0));
        // Integer division pairs the points: 0 with 1 and 2 with 3. Point 4 on the island has no
        // partner, so the weight table links it to no other point.
        for (int b = 0; b < 5; ++b)
            global.mWAY_WEIGHT_INFO(a, b) = a == b ? 0 : a / 2 == b / 2 ? 10.9f : none;
    }
    const struct {
        const char* what;
        // From x = 0 both sides are 8 away and the tie goes to the lower points. From x = 1 the
        // right side is 7 away and the left 9, so points 2 and 3 win. A start or goal that lies on
        // a way point is not listed twice.
        Vec3 from, to;
        std::optional<Vec3> first;
        std::vector<Vec3> rest;
    } cases[] = {
        {"of equal ways the first", {0, 0, 0}, {0, 0, 10}, points[0], {points[1], {0, 0, 10}}},
        {"the shorter one", {1, 0, 0}, {1, 0, 10}, points[2], {points[3], {1, 0, 10}}},
        {"from point to point", points[2], points[3], points[3], {}},
        {"nothing in between", {0, 0, -3}, {3, 0, -3}, Vec3(3, 0, -3), {}},
        {"to where it stands", points[0], {-8, 1, 0}, Vec3(-8, 1, 0), {}},
        {"to the island", {0, 0, 0}, {0, 0, 58}, {}, {}},
        {"out of the world", {0, 0, 0}, {NAN, 0, 0}, {}, {}},
    };
    // The wall and the pool must turn the walker aside in just the same way, though the pool is
    // only 0.1 thick.
    for (const bool pool : {false, true}) {
        SceneObject& between = pool ? PutBox({0, 0, 5}, {12, 0.1f, 1}, Water) : PutBox({0, 1, 5}, {12, 2, 1});
        for (const auto& [what, from, to, first, rest] : cases) {
            EXPECT_EQ(FindRoute(from, to), first) << what;
            EXPECT_EQ(global.mAUTO_MOVE_POINTS, rest) << what;
            EXPECT_EQ(global.mWAY_POINT_INFO_NUM, 5) << what;
        }
        Destroy(between);
    }
}

TEST(RouteTest, AWayOutMayLeadAroundCorners) {
    S01_GLOBAL_OBJECT& global = Global();
    // The nook is closed on both sides and towards the way point at the origin, so its way out
    // first leads away from that point. The wall at z = 10 spans the whole floor and leaves no way
    // round.
    const Vec3 behindTheWall(0, 0, 20), inTheNook(0, 0, -17.5f);
    PutBox({0, -1, 0}, {100, 2, 100});
    PutBox({0, 2, 10}, {100, 4, 1});
    for (const float side : {-2.f, 2.f})
        PutBox({side, 2, -17}, {1, 4, 3});
    PutBox({0, 2, -16}, {5, 4, 1}); // it is open only away from the way point
    global.mWAY_POINT_INFO_NUM = 0;
    EXPECT_TRUE(HasWayOut(behindTheWall)) << "nobody has laid points here";
    global.mWAY_POINT_INFO_NUM = 1;
    std::fill_n(&global.mWAY_POINT_INFO(0, 0), 3, 0.f);
    EXPECT_TRUE(HasWayOut(inTheNook));
    EXPECT_FALSE(HasWayOut(behindTheWall));
}

} // namespace

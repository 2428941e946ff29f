/*
 * Moves an orbit camera frame by frame and checks where it settles around its target. The fixture
 * switches off edge movement and soft tracking and lets two seconds pass, so the tests start from
 * a settled distance of 5. They then change the camera, a wall, the mouse or the wheel, run frames
 * through Pass, and read the result from the camera's world position or its angle.
 */
#include "core/S01_GLOBAL_OBJECT.h"
#include "engine/scene/Stage.h"
#include "engine/space/BoxCollider.h"
#include "engine/space/Camera.h"
#include "engine/ui/Input.h"
#include "world/camera/S12_CAMERA_OBJECT.h"

#include <gtest/gtest.h>

using namespace engine;

namespace {

constexpr int WallLayer = 10;

/// A camera as the play scene has it, 5 behind a target that looks along z.
class OrbitCameraTest : public testing::Test {
protected:
    OrbitCameraTest() {
        Global().mPRESENT_DEVICE_STATE = 2;
        target = Create("target");
        SceneObject& object = Create("camera");
        object.Add<Camera>();
        camera = object.Add<S12_CAMERA_OBJECT>();
        camera->allowEdgeMovement = false;
        camera->softTracking = false;
        camera->collisionLayers = 1 << WallLayer;
        RunFrame(0);
        camera->SetTarget(target, 5, 0, 0);
        Pass(60);
    }

    void Pass(int frames) {
        for (int i = 0; i < frames; ++i) {
            RunFrame(1 / 30.f);
            camera->UPDATE_FOR_LOGIC();
        }
    }
    // The target keeps z 0 wherever this is read, so a camera at z -5 gives 5.
    float Behind() const { return -camera->Object().WorldPosition().z; }

    Ref<SceneObject> target;
    Ref<S12_CAMERA_OBJECT> camera;
};

TEST_F(OrbitCameraTest, ARiderIsSeenFromFartherAwayAndWhoWalksAsBefore) {
    camera->rides = true;
    Pass(90);
    EXPECT_NEAR(Behind(), 5 + camera->riderDistance, 0.01f);
    EXPECT_NEAR(camera->Object().WorldPosition().y, camera->riderHeight, 0.01f);
    EXPECT_EQ(camera->CurrentDistance(), 5) << "this is kept for the next zone";
    camera->rides = false;
    Pass(90);
    EXPECT_NEAR(Behind(), 5, 0.01f);
}

TEST_F(OrbitCameraTest, AWallBehindTheTargetHoldsItNear) {
    EXPECT_NEAR(Behind(), 5, 0.01f);
    SceneObject& wall = Create("wall");
    wall.SetLayer(WallLayer);
    // The wall is 1 thick, so its near face lies at z -2 and the camera stops 1 short of it. Moved
    // to -1.5 the face is at -1, which would leave 0, and minDistance takes over.
    wall.SetPosition({0, 0, -2.5f});
    wall.Add<BoxCollider>().SetSize({20, 20, 1});
    Pass(1);
    EXPECT_NEAR(Behind(), 1, 0.01f);
    wall.SetPosition({0, 0, -1.5f});
    Pass(1);
    EXPECT_NEAR(Behind(), camera->minDistance, 0.01f);
    wall.SetActive(false);
    Pass(1);
    EXPECT_LT(Behind(), 2); // it goes back smoothly
    Pass(60);
    EXPECT_NEAR(Behind(), 5, 0.01f);
    wall.SetActive(true);
    // Narrow in both directions it holds nothing. With a depth of 3 at z -3 the same width counts
    // again: the face at -1.5, less 1, gives 0.5.
    wall.Get<BoxCollider>()->SetSize({0.7f, 20, 0.7f});
    Pass(1);
    EXPECT_NEAR(Behind(), 5, 0.01f) << "past a trunk one sees";
    wall.SetPosition({0, 0, -3});
    wall.Get<BoxCollider>()->SetSize({0.7f, 20, 3});
    Pass(1);
    EXPECT_NEAR(Behind(), 0.5f, 0.01f) << "but not through a wall from its end";
}

TEST_F(OrbitCameraTest, TheRightMouseButtonTurnsItWithinItsLimits) {
    PutMouse({0, 0});
    Pass(1);
    PutKey("mouse1", true);
    Pass(1);
    // The mouse places are absolute and a pixel turns 0.15 degrees, so 100 gives 15 and 1200 gives
    // 180. The pitch stops at 70. Another 20 pixels make 183, which wraps to -177.
    const struct {
        Vec2 to, angle;
    } moves[] = {{{100, 0}, {15, 0}}, {{100, -100}, {15, 15}}, {{100, -9000}, {15, 70}}, {{1200, -9000}, {180, 70}}};
    for (const auto& [to, angle] : moves) {
        PutMouse(to);
        Pass(1);
        EXPECT_NEAR(camera->_angle.x, angle.x, 0.01f);
        EXPECT_NEAR(camera->_angle.y, angle.y, 0.01f);
    }
    PutMouse({1220, -9000});
    Pass(1);
    EXPECT_NEAR(camera->_angle.x, -177, 0.01f); // and around
    camera->SetFixCameraMode();
    PutMouse({1220, 0});
    Pass(1);
    EXPECT_NEAR(camera->_angle.y, 70, 0.01f);
    PutKey("mouse1", false);
    PutMouse({0, 0});
    Pass(1);
    EXPECT_NEAR(camera->_angle.x, -177, 0.01f);
}

TEST_F(OrbitCameraTest, ItTurnsNoFurtherThanItTakesToShowSomebody) {
    // The direction x is a yaw of 90. The yaw ends 20 to 25 degrees off it, on the side where it
    // already is unless onTheRight asks for the lower one: 120 comes in to 115, 85 goes to 70. It
    // takes the shorter way round, so -100 ends at -245, which is 115 less 360.
    const struct {
        float from;
        bool onTheRight;
        float to;
    } cases[] = {{90, false, 110}, {120, false, 115}, {-100, false, -245}, {85, false, 70},
                 {95, false, 110}, {95, true, 70},    {-200, true, -295}};
    for (const auto& [from, onTheRight, to] : cases) {
        camera->_angle.x = from;
        camera->ShowBeside({1, 0, 0}, 20, 25, onTheRight);
        EXPECT_NEAR(camera->_angle.x, to, 0.01f) << from;
    }
}

TEST_F(OrbitCameraTest, ItZoomsInStepsAndFollowsWhoLeaves) {
    PutWheel(3);
    Pass(60);
    EXPECT_NEAR(Behind(), 4, 0.01f);
    camera->SetFixCameraMode();
    PutWheel(-1);
    Pass(60);
    EXPECT_NEAR(Behind(), 4, 0.01f);

    camera->softTracking = true;
    target->SetPosition({2, 0, 0});
    Pass(30);
    EXPECT_EQ(camera->FocalPoint()->WorldPosition().x, 0); // near enough
    // One frame covers the offset times its duration, 6 * 1/30 = 0.2, whereas the offset of 2
    // above moved nothing.
    target->SetPosition({6, 0, 0});
    Pass(1);
    EXPECT_NEAR(camera->FocalPoint()->WorldPosition().x, 6 / 30.f, 0.001f);
    camera->SetTarget(target, 99, 0, 0);
    EXPECT_EQ(camera->distance, camera->maxDistance);
}

} // namespace

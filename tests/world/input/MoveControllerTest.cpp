#include "world/input/MoveController.h"
#include "actors/monster/EnemyActor.h"
#include "actors/player/PlayerActor.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "engine/scene/Stage.h"
#include "engine/space/BoxCollider.h"
#include "engine/space/Camera.h"
#include "engine/ui/Input.h"
#include "engine/ui/ScreenRoot.h"
#include "engine/ui/Sprite.h"
#include "net/records/G_OBJECT_FOR_AVATAR.h"
#include "net/records/G_OBJECT_FOR_MONSTER.h"
#include "ui/framework/UIController.h"
#include "world/InGameManager.h"
#include "world/camera/S12_CAMERA_OBJECT.h"

#include <gtest/gtest.h>

using namespace engine;

namespace {

constexpr int ScreenLayer = 8;

/// A phone's screen with a stick at the lower left, over a camera that looks along z.
class MoveControllerTest : public testing::Test {
protected:
    MoveControllerTest() {
        SetScreenSize({1280, 720});
        S01_GLOBAL_OBJECT::Instance().mPRESENT_DEVICE_STATE = 1;
        SceneObject& uiCamera = Create("ui camera");
        uiCamera.SetPosition({0, 0, -10});
        uiCamera.Add<Camera>().flat = true;
        uiCamera.Get<Camera>()->layers = 1 << ScreenLayer;
        Ref<SceneObject> ui = Create("ui");
        ui->SetLayer(ScreenLayer);
        ui->Add<ScreenRoot>();
        ui->Add<UIController>();

        play = Create("play").Add<InGameManager>();
        SceneObject& worldCamera = Create("world camera");
        play->WorldCam = worldCamera.Add<Camera>();
        play->WorldCam->layers = 1;
        play->MainCamObj = worldCamera.Add<S12_CAMERA_OBJECT>();

        SceneObject& hud = Create("InGameMainUIFourth", ui);
        hud.SetLayer(ScreenLayer);
        stick = hud.Add<MoveController>();
        RunFrame(0);
    }
    ~MoveControllerTest() override { CloseStage(); }

    Ref<InGameManager> play;
    Ref<MoveController> stick;
};

TEST_F(MoveControllerTest, OnlyADragTurnsTheCameraAndNeverFast) {
    stick->Initialize();
    PutTouch(3, {900, 400}, Touch::Began);
    RunFrame(1 / 30.f);
    play->MainCamObj->_angle.x = 0;
    PutTouch(3, {1200, 400}, Touch::Moved);
    RunFrame(1 / 30.f);
    ASSERT_TRUE(MoveController::RotationFinger());
    play->MainCamObj->UPDATE_FOR_LOGIC();
    EXPECT_FLOAT_EQ(play->MainCamObj->_angle.x, 9);
    PutTouch(3, {1200, 400}, Touch::Lifted);
    RunFrame(1 / 30.f);
    EXPECT_FALSE(MoveController::RotationFinger());
}

TEST_F(MoveControllerTest, KeysPushTheStickEachTheirWay) {
    S01_GLOBAL_OBJECT::Instance().mPRESENT_DEVICE_STATE = 2;
    stick->Initialize();
    const struct {
        std::vector<const char*> keys;
        float angle; // -1: at rest
    } cases[] = {{{"w"}, 90},           {{"d"}, 0}, {{"w", "d"}, 45}, {{"s", "a"}, 225}, {{"w", "s"}, -1},
                 {{"w", "s", "a"}, -1}, {{}, -1}};
    for (const auto& [keys, angle] : cases) {
        for (const char* key : keys)
            PutKey(key, true);
        RunFrame(1 / 30.f);
        EXPECT_FLOAT_EQ(stick->mMOVE_TOUCH_ANGLE, angle) << keys.size();
        EXPECT_EQ(stick->mMOVE_TOUCH_STATE, angle != -1);
        for (const char* key : keys)
            PutKey(key, false);
        RunFrame(1 / 30.f);
        EXPECT_FALSE(stick->mMOVE_TOUCH_STATE);
    }
}

} // namespace

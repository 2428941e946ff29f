/*
 * Puts touches, keys and mouse positions into a running scene and checks what the stick makes of
 * them: a walking angle, a turn or zoom of the camera, or a pick in the world. What a finger does
 * depends on where it went down, on the stick or beside it, and stays so until it is lifted. Input
 * is put first and a frame is run after it, because the effect shows only then.
 * mPRESENT_DEVICE_STATE chooses between the rules for a phone, 1, and for a computer, 2.
 */
#include "world/input/MoveController.h"
#include "actors/monster/EnemyActor.h"
#include "actors/player/PlayerActor.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "engine/content/Resources.h"
#include "engine/scene/Stage.h"
#include "engine/scene/Template.h"
#include "engine/space/BoxCollider.h"
#include "engine/space/Camera.h"
#include "engine/ui/Button.h"
#include "engine/ui/Input.h"
#include "engine/ui/Panel.h"
#include "engine/ui/ScreenRoot.h"
#include "engine/ui/Sprite.h"
#include "records/G_OBJECT_FOR_AVATAR.h"
#include "records/G_OBJECT_FOR_MONSTER.h"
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
        Global().mPRESENT_DEVICE_STATE = 1;
        SceneObject& uiCamera = Create("ui camera");
        uiCamera.SetPosition({0, 0, -10});
        uiCamera.Add<Camera>().flat = true;
        // The two cameras share no layer: this one sees only layer 8, and WorldCam, with a mask of
        // 1, only layer 0.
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

        SceneObject& own = Create("own");
        play->Players = {own.Add<PlayerActor>()};
        play->Players[0]->mValidState = true;
        play->Players[0]->AvatarInfo.mLifeInfo[1] = 1;

        // The stick's place counts from the middle of the screen: 640 - 440 and 360 - 160 put it
        // at pixel (200, 200), which is where the tests press it. At 200 wide it ends far from
        // (900, 400), the point they use for the world.
        const auto hud = Template::Read("hud", R"({ "name": "hud", "layer": 8,
            "MoveController": { "mUI_CONTROL_S_001": "stick", "mUI_CONTROL_S_002": "stick/thumb" }, "children": [
            { "name": "stick", "at": [-440, -160], "Sprite": { "width": 200, "height": 200 }, "children": [
              { "name": "thumb", "Sprite": { "width": 90, "height": 90 } } ] } ] })",
                                        Resources());
        stick = Copy(*hud, ui)->Get<MoveController>();
        RunFrame(0);
        stick->Initialize();
    }

    void Pass(int frames) {
        for (int i = 0; i < frames; ++i)
            RunFrame(1 / 30.f);
    }
    // Runs one frame for the touch, so that Began and Lifted of a tap fall into different frames.
    void Move(int finger, const Vec2& place, Touch::Phase phase = Touch::Moved) {
        PutTouch(finger, place, phase);
        Pass(1);
    }
    /// The box that looks for what lies below a tap is made for the first one.
    static bool HasPicked() { return bool(FindPath("picking box")); }

    Ref<InGameManager> play;
    Ref<MoveController> stick;
};

TEST_F(MoveControllerTest, AThumbThatRestsAndAQuestionLetTheCharacterStand) {
    Move(0, {200, 200}, Touch::Began);
    // 12 across and 6 up is about 13 pixels from the middle, too little to walk. The 40 pixels
    // below are enough.
    Move(0, {212, 206});
    EXPECT_FALSE(stick->mMOVE_TOUCH_STATE) << "near the middle";
    Move(0, {240, 200});
    EXPECT_TRUE(stick->mMOVE_TOUCH_STATE);
    Move(0, {200, 200}, Touch::Lifted);

    Global().mPRESENT_DEVICE_STATE = 2;
    PutKey("w", true);
    Pass(1);
    EXPECT_TRUE(stick->mMOVE_TOUCH_STATE);
    UIController::Instance()->objQuitPopup = Create("question");
    Pass(1);
    EXPECT_FALSE(stick->mMOVE_TOUCH_STATE) << "though the key is still held";
}

TEST_F(MoveControllerTest, OneThumbWalksWhileTheOtherLooksAround) {
    Move(0, {200, 200}, Touch::Began);
    // 500 pixels above the middle still give a plain angle of 90, while the thumb's picture stops
    // 60 from the centre.
    Move(0, {200, 700}); // far off the stick's ground
    EXPECT_FLOAT_EQ(stick->mMOVE_TOUCH_ANGLE, 90);
    EXPECT_NEAR(FindPath("ui/hud/stick/thumb")->Position().y, 60, 0.1f);

    Move(1, {900, 400}, Touch::Began);
    // A reference into the camera: it shows a turn without being read again, and writing 0 to it
    // resets the yaw.
    float& yaw = play->MainCamObj->_angle.x;
    yaw = 0;
    Move(1, {1200, 400});
    EXPECT_FLOAT_EQ(yaw, 9); // never faster
    EXPECT_TRUE(MoveController::TurnsCamera());
    EXPECT_FLOAT_EQ(stick->mMOVE_TOUCH_ANGLE, 90);

    Move(0, {200, 700}, Touch::Lifted);
    EXPECT_FALSE(stick->mMOVE_TOUCH_STATE);
    // A second of rest adds no turn. The yaw is still 9, so the 300 pixels back, limited to 9 like
    // those before, bring it to exactly 0.
    Pass(30); // the other one rests
    Move(1, {900, 400});
    EXPECT_FLOAT_EQ(yaw, 0);
    Move(1, {900, 400}, Touch::Lifted);
    EXPECT_FALSE(MoveController::TurnsCamera());
    EXPECT_FALSE(HasPicked());
}

TEST_F(MoveControllerTest, OnlyAShortTapOnTheWorldPicks) {
    // In turn: held too long, moved too far, begun on the stick, and a proper tap. With the frame
    // that Began takes, 6 frames make 7 from press to release, about 0.23 seconds, and 2 make 3,
    // or 0.1 seconds. Two pixels of drift are forgiven, 60 are not.
    const struct {
        Vec2 from, to;
        int frames;
        bool picks;
    } touches[] = {
        {{900, 400}, {900, 400}, 6, false},
        {{900, 400}, {960, 400}, 2, false},
        {{200, 200}, {200, 200}, 2, false},
        {{900, 400}, {902, 400}, 2, true},
    };
    // The picking box stays once it is made, so the touch that picks has to be the last row; any
    // row after it would find the box already there.
    for (const auto& [from, to, frames, picks] : touches) {
        Move(0, from, Touch::Began);
        Pass(frames);
        Move(0, to, Touch::Lifted);
        EXPECT_EQ(HasPicked(), picks) << from.x << " to " << to.x << " in " << frames;
    }
}

TEST_F(MoveControllerTest, ATapTooManyOnATalkPicksNobodyBehindIt) {
    constexpr Vec2 place{900, 400};
    const auto tap = [&] {
        Move(0, place, Touch::Began);
        Move(0, place, Touch::Lifted);
    };
    const Ref<SceneObject> talk = Create("talk", FindPath("ui"));
    talk->SetLayer(ScreenLayer);
    talk->Add<Panel>().SetDepth(8);
    talk->Add<Sprite>().SetSize(1280, 720);
    // The button fills the screen, so the first tap lands on it and closes the talk. The Ref then
    // reads as false, which is how the test knows that its object is gone.
    talk->Add<Button>().clicked.Add([&] { Destroy(talk); });
    tap();
    EXPECT_FALSE(talk);
    // The next tap comes about a third of a second after the talk has closed and is swallowed,
    // although nothing covers the world any more. After 24 further frames more than a second has
    // gone by, and a tap picks again.
    Pass(10);
    tap();
    EXPECT_FALSE(HasPicked());
    Pass(24);
    tap();
    EXPECT_TRUE(HasPicked());
}

TEST_F(MoveControllerTest, ATreeHidesTheMonsterBehindIt) {
    constexpr Vec2 middle{640, 360};
    // No frame runs from here on, so the camera stays where it is put and the middle of the screen
    // looks straight along z.
    play->WorldCam->Object().SetWorldPosition({0, 0, 0});
    play->WorldCam->Object().SetWorldRotation(FromAngles({0, 0, 0}));
    play->Players[0]->AvatarInfo.mG_ACTION_INFO.mCoord_1 = {0, 0, -5}; // behind the camera
    SceneObject& monster = Create("monster");
    play->Enemys = {monster.Add<EnemyActor>()};
    EnemyActor& enemy = *play->Enemys[0];
    enemy.mValidState = true;
    // With its foot at y -1 and a height of 2 the monster reaches from -1 to 1, so the ray through
    // the middle meets it halfway up, at a depth of 10. The tap 260 pixels to the right passes its
    // radius of 1.
    enemy.ObjectRadius = 1;
    enemy.ObjectHeight = 2;
    enemy.MonsterInfo.mG_ACTION_INFO.mCoord_1 = {0, -1, 10};
    EXPECT_EQ(stick->FindPicked(middle).object, &monster);
    EXPECT_EQ(stick->FindPicked(middle).sort, InGameManager::MonsterSort);
    EXPECT_FALSE(stick->FindPicked({900, 360}).object);

    SceneObject& tree = Create("tree");
    tree.Add<BoxCollider>();
    // At a depth of 5 the box stands before the monster at 10 and hides it. At 15 it is behind and
    // must not matter, so the nearest hit decides.
    tree.SetWorldPosition({0, 0, 5});
    EXPECT_FALSE(stick->FindPicked(middle).object);
    tree.SetWorldPosition({0, 0, 15});
    EXPECT_EQ(stick->FindPicked(middle).object, &monster);
}

TEST_F(MoveControllerTest, TwoFingersZoomAndTurnNothing) {
    PutMouse({200, 200}); // it was left over the stick
    for (const int32_t device : {1, 2}) {
        Global().mPRESENT_DEVICE_STATE = device;
        Move(1, {800, 400}, Touch::Began);
        Move(2, {900, 400}, Touch::Began);
        // Set after both fingers are down, so that either round of the loop starts from a distance
        // of 5 and a yaw of 0. The gap then grows from 100 to 140 pixels, which brings the camera
        // 1 nearer, and neither finger turns it.
        play->MainCamObj->SetTarget(play->Players[0]->Object(), 5, 0, 0);
        Move(2, {940, 400});
        Pass(1);
        EXPECT_FLOAT_EQ(play->MainCamObj->distance, 4) << device;
        EXPECT_FLOAT_EQ(play->MainCamObj->_angle.x, 0);
        for (const int finger : {1, 2})
            Move(finger, {900, 400}, Touch::Lifted);
    }
}

TEST_F(MoveControllerTest, KeysPushTheStickEachTheirWay) {
    Global().mPRESENT_DEVICE_STATE = 2;
    // Angles run counterclockwise from the right: d is 0, w is 90, s with a is 225. Opposite keys
    // bring the stick to rest even when a third is held, so w, s and a give -1 and not 180.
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
        // Released before the next row, or its keys would add to those of this one.
        for (const char* key : keys)
            PutKey(key, false);
        RunFrame(1 / 30.f);
        EXPECT_FALSE(stick->mMOVE_TOUCH_STATE);
    }
}

TEST_F(MoveControllerTest, AtAComputerTheMouseDoesWhatAFingerDoes) {
    constexpr Vec2 onTheStick{240, 200}, onTheWorld{900, 400};
    Global().mPRESENT_DEVICE_STATE = 2;
    PutKey("d", true);
    Move(0, {200, 200}, Touch::Began);
    Move(0, {200, 700});
    EXPECT_FLOAT_EQ(stick->mMOVE_TOUCH_ANGLE, 90) << "the stick goes before the key";
    // The touch began on the stick, so letting go over the world is no pick. The angle falls back
    // to the key's 0 in the same frame.
    Move(0, onTheWorld, Touch::Lifted);
    EXPECT_FLOAT_EQ(stick->mMOVE_TOUCH_ANGLE, 0) << "the key is still held";
    PutKey("d", false);
    EXPECT_FALSE(HasPicked());

    float& yaw = play->MainCamObj->_angle.x;
    // Drags 20 pixels to the right and returns the turn. The yaw is read before the release, and
    // the drag is ended afterwards so that the next call starts with nothing held.
    const auto turnedBy = [&](const Vec2& from, const std::function<void(const Vec2&, Touch::Phase)>& put) {
        yaw = 0;
        put(from, Touch::Began);
        Pass(1);
        put(from + Vec2(20, 0), Touch::Moved);
        Pass(1);
        const float turned = yaw;
        put(from + Vec2(20, 0), Touch::Lifted);
        Pass(1);
        return turned;
    };
    const auto left = [](const Vec2& place, Touch::Phase phase) { PutTouch(0, place, phase); };
    // The right button is a key and a mouse position apart, so the key changes only when the drag
    // begins and ends, while a move sets just the position.
    const auto right = [](const Vec2& place, Touch::Phase phase) {
        PutMouse(place);
        if (phase != Touch::Moved)
            PutKey("mouse1", phase == Touch::Began);
    };
    // 20 pixels at 0.15 degrees each give 3 with either button. A drag that begins on the stick
    // turns nothing, with either button.
    EXPECT_FLOAT_EQ(turnedBy(onTheWorld, left), 3);
    EXPECT_FLOAT_EQ(turnedBy(onTheWorld, right), 3);
    EXPECT_FLOAT_EQ(turnedBy(onTheStick, left), 0);
    EXPECT_FLOAT_EQ(turnedBy(onTheStick, right), 0);
    EXPECT_FALSE(HasPicked());

    // Held for 16 frames, over half a second, which would be too long for a tap on the phone.
    Move(0, onTheWorld, Touch::Began);
    Pass(15);
    Move(0, onTheWorld, Touch::Lifted);
    EXPECT_TRUE(HasPicked()) << "however long it was held";
}

TEST_F(MoveControllerTest, GameMastersRiseWithoutGoingOn) {
    Global().mPRESENT_DEVICE_STATE = 2;
    play->Players[0]->AvatarInfo.mGMState = 1;
    PutKey("w", true);
    PutKey("e", true);
    Pass(1);
    EXPECT_EQ(stick->mMOVE_TOUCH_ANGLE, 90);
    PutKey("w", false);
    Pass(1);
    // Rising is kept apart from the angle: with w released the angle is at rest, -1, and e alone
    // still lifts.
    EXPECT_EQ(stick->mMOVE_TOUCH_UP, 1);
    EXPECT_EQ(stick->mMOVE_TOUCH_ANGLE, -1);
    Move(0, {200, 200}, Touch::Began);
    PutKey("e", false);
    Move(0, {200, 700});
    EXPECT_EQ(stick->mMOVE_TOUCH_UP, 0) << "the mouse walks";
}

} // namespace

#pragma once

#include "engine/Engine.h"

namespace engine {
struct Touch;
}

/// How the player moves and touches the world. On a phone one finger pushes the stick, another turns the camera,
/// two zoom, and a short tap picks what lies below it. Elsewhere W, A, S and D push the stick, and a click picks.
///
/// Fingers are named by their places in this frame's list of touches; -1 stands for none.
class MoveController : public Component {
public:
    /// Of the present play scene; missing elsewhere.
    static inline Ref<MoveController> Instance;
    /// The finger that turns the camera; null when none does.
    static const engine::Touch* RotationFinger();

    void Initialize();
    void Reset();
    void ConditionalReset(); // what is in use only

    // The stick

    bool mMOVE_TOUCH_STATE = false;
    float mMOVE_TOUCH_ANGLE = -1; // 0 to the right, 90 up the screen; -1 at rest
    int32_t mMOVE_TOUCH_INDEX = 0;
    Vec2 mMOVE_TOUCH_COORD{0};
    // How game masters fly
    int32_t mMOVE_TOUCH_UP = 0; // 1 up, -1 down
    float mYJ_MOVE_SPEED = 5;
    int32_t mYJ_MOVE_SPEED_TYPE = 1; // 0: faster and faster

    /// Picks what lies below a finger, or below the mouse for -1.
    void Picking(int32_t newTouchIndex);

    static void Describe(Description& d);

private:
    void Frame() override;

    void OnPressedMoveTouch() { isPressed = true; }
    void OnReleasedMoveTouch();
    void OnPressedRotTouch() { isRotated = true; }
    void OnReleasedRotTouch();
    void resetMoveControll();
    void resetRotControll();
    void resetZoomControll();

    void pickingControll();
    void moveControll();
    void rotContoll();
    void zoomControll();
    void KeyMove();
    void PushStick(const Vec2& offset, int32_t finger, const Vec2& place);
    void PauseIdleTimer(bool moves);

    /// What the player may touch of one sort, at a place of the screen.
    template <class Actor> Ref<SceneObject> FindPicked(const Array<Ref<Actor>>& actors, const Vec2& screen);

    engine::Vec4 PadBounds() const; // on the screen: lowest x and y, then highest
    bool OnPad(const Vec2& screen) const;

    Ref<SceneObject> mUI_CONTROL_S_001, mUI_CONTROL_S_002; // the stick's ground, and its thumb
    float JOYPAD_LIMIT_RADIUS_RATIO = 0.6f;                // how far the thumb goes, of half the ground's width

    bool isPressed = false, isRotated = false; // the stick's ground and the world behind everything are held
    int32_t mCurrMoveTouchIndex = -1, mCurrRotTouchIndex = -1;
    bool mMoveDirty = false, mRotDirty = false, mZoomDirty = false;
    bool mMOVE_TIMER = true;    // whoever does nothing for too long is counted
    float _deltaPikingTime = 0; // that the world has been held
    float zoomCollection = 0;
    Ref<SceneObject> mPickingCube;
};

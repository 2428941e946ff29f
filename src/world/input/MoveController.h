#pragma once

#include "engine/Engine.h"

#include <vector>

namespace engine {
struct Touch;
}

/// How the player moves and touches the world. One finger pushes the stick, another turns the camera, two zoom, and a
/// tap picks what lies below it. What a finger does is settled where it comes down. The mouse does what one finger
/// does; its right button turns the camera, too, and W, A, S and D push the stick while no finger holds it.
class MoveController : public Component {
public:
    Ref<SceneObject> mUI_CONTROL_S_001, mUI_CONTROL_S_002; // the stick's ground, and its thumb

    /// Of the present play scene; missing elsewhere.
    static inline Ref<MoveController> Instance;
    /// There a tap is short, and thumbs turn the camera the faster, the faster they move.
    static bool OnPhone();
    /// The finger that turns the camera; null when none does.
    static const engine::Touch* RotationFinger();
    /// Whether the player does, with a finger or with the right button of the mouse.
    static bool TurnsCamera();

    void Initialize();
    /// Lets go of everything: fingers that are down now do nothing more.
    void Reset();

    // The stick

    bool mMOVE_TOUCH_STATE = false;
    float mMOVE_TOUCH_ANGLE = -1; // 0 to the right, 90 up the screen; -1 at rest
    int32_t mMOVE_TOUCH_INDEX = 0;
    Vec2 mMOVE_TOUCH_COORD{0};
    // How game masters fly
    int32_t mMOVE_TOUCH_UP = 0; // 1 up, -1 down
    float mYJ_MOVE_SPEED = 5;
    int32_t mYJ_MOVE_SPEED_TYPE = 1; // 0: faster and faster

    /// Picks what lies below a place of the screen.
    void Picking(const Vec2& screen);
    /// What the player means there; of sort 0 when nothing.
    struct Picked {
        int32_t sort = 0; // one of InGameManager
        Ref<SceneObject> object;
    };
    Picked FindPicked(const Vec2& screen);

    static void Describe(Description& d);

private:
    /// It has come down on the world, not on a widget.
    struct WorldFinger {
        int32_t finger;
        Vec2 start;
        bool counts; // else it may turn the camera, but picks nothing
        float held = 0;
    };

    void Frame() override;
    void Hidden() override { Reset(); }

    void resetMoveControll();
    void resetRotControll();
    void resetZoomControll();

    void FollowFingers();
    void PressFinger(const engine::Touch& touch);
    void MoveWorldFinger(const engine::Touch& touch);
    void FollowRightButton();
    bool Pinches() const { return !mMOVE_TOUCH_STATE && worldFingers.size() >= 2; }
    void zoomControll();
    void KeyMove();
    void PushStick(const Vec2& offset, int32_t finger); // from the middle of its ground, in pixels
    void PauseIdleTimer(bool moves);

    /// What the player may touch of one sort, at a place of the screen.
    template <class Actor> Ref<SceneObject> FindOfSort(const Array<Ref<Actor>>& actors, const Vec2& screen);

    /// The stick's ground in pixels.
    struct Pad {
        Vec3 center{0};
        float radius = 0;
    };
    Pad PadOnScreen() const;

    float JOYPAD_LIMIT_RADIUS_RATIO = 0.6f;                    // how far the thumb goes, of half the ground's width
    int32_t mCurrMoveTouchIndex = -1, mCurrRotTouchIndex = -1; // the fingers that push the stick and turn the camera
    std::vector<WorldFinger> worldFingers;
    bool rightButton = false; // of the mouse, while it is held since it went down on the world
    bool mMOVE_TIMER = true;  // whoever does nothing for too long is counted
    float zoomCollection = 0;
    Ref<SceneObject> mPickingCube;
};

/*
 * Turns touches, keys and the mouse into a push of the stick, a turn of the camera, a zoom or a
 * pick. Frame reads the fingers first, then the right button, then the zoom, and the keys only
 * while no finger holds the stick. A finger is sorted when it begins: on the stick's ground it
 * becomes mCurrMoveTouchIndex, on the bare world it joins worldFingers, and elsewhere it does
 * nothing. When a world finger lifts as a tap, Picking puts one shared box round each candidate in
 * turn and casts a ray at it.
 */
#include "world/input/MoveController.h"

#include "actors/monster/EnemyActor.h"
#include "actors/player/OwnCharacter.h"
#include "actors/player/PlayerAction.h"
#include "actors/player/PlayerActor.h"
#include "actors/world/ItemActor.h"
#include "actors/world/NPCActor.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "data/PlacesAndPeople.h"
#include "engine/base/Clock.h"
#include "engine/scene/Description.h"
#include "engine/space/BoxCollider.h"
#include "engine/space/Camera.h"
#include "engine/space/Space.h"
#include "engine/ui/Input.h"
#include "engine/ui/TouchArea.h"
#include "engine/ui/Widget.h"
#include "records/G_OBJECT_FOR_AVATAR.h"
#include "records/G_OBJECT_FOR_NPC.h"
#include "rules/CastleSiege.h"
#include "rules/Fights.h"
#include "ui/framework/UIController.h"
#include "ui/hud/UIInputTimer.h"
#include "world/InGameManager.h"
#include "world/camera/S12_CAMERA_OBJECT.h"

#include <cmath>

using namespace engine;

namespace {

constexpr float LongestTap = 0.15f; // seconds, of a finger
constexpr int ScreenLayer = 8;

Ref<S12_CAMERA_OBJECT> OrbitCamera() {
    const Ref<InGameManager> play = InGameManager::Instance();
    return play ? play->MainCamObj : Ref<S12_CAMERA_OBJECT>();
}

// A cancelled touch ends like a lifted one, but MoveWorldFinger takes only a lifted one for a tap.
bool IsUp(const Touch& touch) {
    return touch.phase == Touch::Lifted || touch.phase == Touch::Cancelled;
}

/// The touch of a finger; null when it is not down.
const Touch* TouchOf(int32_t finger) {
    // The result points into the list of touches, so look it up anew instead of keeping it.
    const std::vector<Touch>& touches = Touches();
    const auto found = std::ranges::find(touches, finger, &Touch::finger);
    return found != touches.end() ? &*found : nullptr;
}

/// Where somebody can be touched: the middle of a box, and its size.
struct PickBox {
    Vec3 center, size;
};
// Coordinates lie at the feet, so the middle is half the height above them: feet at 5 and a height
// of 2 give a middle at 6. The radius becomes the whole width, which is why some callers pass it
// doubled.
PickBox Around(const Vec3& feet, float radius, float height) {
    return {feet + Vec3(0, height / 2, 0), {radius, height, radius}};
}

// The square of 30 units, to compare with a squared distance without taking a root.
constexpr float ReachSquared = 900; // of NPCs and items

bool InReach(const Vec3& place) {
    return DistanceSquared(InGameManager::OwnPlayer()->GetCoord1(), place) <= ReachSquared;
}

PickBox BoxOf(const NPCActor& npc) {
    return Around(npc.GetCoord1(), npc.ObjectRadius, npc.ObjectHeight);
}

PickBox BoxOf(const PlayerActor& player) {
    PickBox box = Around(player.GetCoord1(), 2 * player.GetObjectRadius(), player.GetObjectHeight());
    if (UtilitySetting::Check_SiegeZone() && PlayerAction::TakesCastle(player.AvatarInfo.mG_ACTION_INFO.mIndex))
        box.center.z += 0.7f;
    return box;
}

PickBox BoxOf(const EnemyActor& monster) {
    return Around(monster.GetCoord1(), 2 * monster.ObjectRadius, monster.ObjectHeight);
}

PickBox BoxOf(const ItemActor& item) {
    return {item.GetCoord1(), {1, 3, 1}};
}

/// Some NPCs of castles serve only while their siege is in the right state.
bool CheckNPCInteraction(const NPCActor& npcActor) {
    // The throne in states 6 and 7 is settled before the busy check, so being busy does not close
    // it then. Otherwise a busy throne or captain refuses, a captain also needs state 4, and other
    // NPCs only have to be rendered.
    const int32_t kind = npcActor.NpcInfo.mIndex, state = UtilitySetting::Get_SiegeWarState();
    const bool busy = npcActor.NpcInfo.mState == 1;
    if (SpecialPerson::IsThrone(kind) && (state == 6 || state == 7))
        return UtilitySetting::Check_SiegeAttackMaster() && npcActor.IsRendererActive;
    if ((SpecialPerson::IsThrone(kind) || SpecialPerson::IsCaptain(kind)) && busy)
        return false;
    if (SpecialPerson::IsCaptain(kind) && state != 4)
        return false;
    return npcActor.IsRendererActive;
}

bool CanPick(const NPCActor& npc) {
    return InReach(npc.GetCoord1()) && CheckNPCInteraction(npc);
}

bool CanPick(const PlayerActor&) {
    return true;
}

bool CanPick(const EnemyActor& monster) {
    return monster.CanPicking() && monster.CheckDoorCanInteract();
}

bool CanPick(const ItemActor& item) {
    return InReach(item.GetCoord1());
}

} // namespace

bool MoveController::OnPhone() {
    return Global().mPRESENT_DEVICE_STATE == 1;
}

const Touch* MoveController::RotationFinger() {
    // While two fingers pinch, neither turns the camera. A pushed stick rules out a pinch, so a
    // finger on the world can still turn it then.
    return Instance && !Instance->Pinches() ? TouchOf(Instance->mCurrRotTouchIndex) : nullptr;
}

bool MoveController::TurnsCamera() {
    // Without a controller nobody has noted where the button went down, so its bare state counts.
    return Instance ? RotationFinger() || Instance->rightButton : KeyDown("mouse1");
}

void MoveController::Initialize() {
    Instance = this;
    // PressFinger knows the stick by the touch area found under the finger, so its ground must
    // have one.
    if (mUI_CONTROL_S_001)
        mUI_CONTROL_S_001->GetOrAdd<TouchArea>();
    Reset();
}

void MoveController::Reset() {
    // Fingers enter this list only when they begin, so one that stays down after a reset is no
    // longer found by MoveWorldFinger.
    worldFingers.clear();
    rightButton = false;
    resetMoveControll();
    resetRotControll();
    resetZoomControll();
}

void MoveController::resetMoveControll() {
    mMOVE_TOUCH_STATE = false;
    mMOVE_TOUCH_COORD = Vec2(0);
    mMOVE_TOUCH_INDEX = mMOVE_TOUCH_UP = 0;
    mMOVE_TOUCH_ANGLE = -1;
    mCurrMoveTouchIndex = -1;
    if (mUI_CONTROL_S_001 && mUI_CONTROL_S_002)
        mUI_CONTROL_S_002->SetWorldPosition(mUI_CONTROL_S_001->WorldPosition());
    PauseIdleTimer(false);
}

void MoveController::resetRotControll() {
    mCurrRotTouchIndex = -1;
    if (const Ref<S12_CAMERA_OBJECT> camera = OrbitCamera(); camera && OnPhone())
        camera->FixedCamera(false, false);
}

void MoveController::resetZoomControll() {
    zoomCollection = 0;
    if (const Ref<S12_CAMERA_OBJECT> camera = OrbitCamera())
        camera->mobilescrollDirection = 0;
}

void MoveController::PauseIdleTimer(bool moves) {
    // mMOVE_TIMER is false from a pause until the next resume, so resuming happens once after a
    // pause, while pausing repeats on each frame of movement. The flag changes last because the
    // check above needs its old value.
    const Ref<UIController> screens = UIController::Instance();
    if (screens && moves)
        screens->InputTimer().PauseInputTimer();
    else if (screens && !mMOVE_TIMER)
        screens->InputTimer().ResumeInputTimer();
    mMOVE_TIMER = !moves;
}

void MoveController::Frame() {
    const Ref<UIController> screens = UIController::Instance();
    if (!screens || !InGameManager::Instance())
        return;
    if (screens->IsOpenUI()) {
        // After one Reset all four are at rest, so it is not repeated on each frame that the
        // screen stays open.
        const bool steers = mMOVE_TOUCH_STATE || mCurrMoveTouchIndex != -1 || !worldFingers.empty() || rightButton;
        if (steers) // he does not run on behind it
            Reset();
        return;
    }
    FollowFingers();
    FollowRightButton();
    zoomControll();
    if (mCurrMoveTouchIndex == -1)
        KeyMove();
    else
        mMOVE_TOUCH_UP = 0;
}

void MoveController::FollowRightButton() {
    // Only the press has to miss the widgets. Once it has, the button goes on turning the camera
    // even when the pointer crosses one.
    const bool onTheWorld = KeyPressed("mouse1") && !TouchedAt(MousePosition());
    rightButton = KeyDown("mouse1") && (rightButton || onTheWorld);
}

// Fingers

void MoveController::FollowFingers() {
    for (const Touch& touch : Touches()) {
        if (touch.phase == Touch::Began)
            PressFinger(touch);
        else if (touch.finger != mCurrMoveTouchIndex)
            MoveWorldFinger(touch);
        else if (IsUp(touch))
            resetMoveControll();
        // A finger that has just taken the stick pushes it in the same frame. One that has lifted
        // no longer matches, as resetMoveControll has cleared the index, so the thumb stays in the
        // middle.
        if (touch.finger == mCurrMoveTouchIndex) {
            PushStick(touch.position - Vec2(PadOnScreen().center), touch.finger);
            PauseIdleTimer(true);
        }
    }
}

void MoveController::PressFinger(const Touch& touch) {
    const Ref<TouchArea> area = TouchedAt(touch.position);
    if (!area) {
        worldFingers.push_back({touch.finger, touch.position, CountsAt(touch.position)});
        mCurrRotTouchIndex = touch.finger;
    } else if (mCurrMoveTouchIndex == -1 && mUI_CONTROL_S_001 == area->Object()) {
        // The first finger on the ground keeps the stick. A second one there does nothing, even
        // after the first has lifted, because fingers are sorted only when they begin.
        mCurrMoveTouchIndex = touch.finger;
    }
}

void MoveController::MoveWorldFinger(const Touch& touch) {
    const auto found = std::ranges::find(worldFingers, touch.finger, &WorldFinger::finger);
    if (found == worldFingers.end())
        return;
    found->held += FrameTime() * UtilitySetting::GLOBAL_DELTA_T;
    // Of several fingers on the world, the one that moved last turns the camera.
    if (touch.phase == Touch::Moved)
        mCurrRotTouchIndex = touch.finger;
    if (!IsUp(touch))
        return;
    // A tap must end close to where it began: on a screen 1000 pixels high, less than 20 pixels
    // away. The time limit holds only on phones. All this is worked out before the erase below,
    // which ends what found points to.
    const bool tap = found->counts && touch.phase == Touch::Lifted && (!OnPhone() || found->held <= LongestTap) &&
                     glm::distance(found->start, touch.position) < ScreenSize().y / 50;
    worldFingers.erase(found);
    resetRotControll(); // another finger takes over once it moves
    resetZoomControll();
    if (tap)
        Picking(touch.position);
}

void MoveController::zoomControll() {
    constexpr float leastChange = 10; // pixels
    const Ref<S12_CAMERA_OBJECT> camera = OrbitCamera();
    if (!Pinches() || !camera)
        return;
    // The two fingers that came down last make the pinch, as new ones are added at the end.
    const Touch *a = TouchOf(worldFingers.end()[-2].finger), *b = TouchOf(worldFingers.back().finger);
    if (!a || !b || a->phase == Touch::Began || b->phase == Touch::Began ||
        (a->phase != Touch::Moved && b->phase != Touch::Moved))
        return;
    // How much the distance grew with the latest movement. Fingers now at 100 and 400 that moved
    // by -10 and 10 were at 110 and 390, so this is 300 - 280 = 20, and they spread.
    const float apart =
        glm::distance(a->position, b->position) - glm::distance(a->position - a->movement, b->position - b->movement);
    // zoomCollection is the last change that was accepted, not a sum. From 0, a change of 20 is
    // accepted and gives 0.1; a following 25 differs by only 5 and gives 0.
    const bool changes = std::abs(std::abs(apart) - std::abs(zoomCollection)) > leastChange;
    if (changes)
        zoomCollection = apart;
    camera->mobilescrollDirection = !changes ? 0 : apart > 0 ? 0.1f : -0.1f;
}

// The stick

MoveController::Pad MoveController::PadOnScreen() const {
    const Ref<Camera> camera = Camera::ForLayer(ScreenLayer);
    const Ref<Widget> widget = mUI_CONTROL_S_001 ? mUI_CONTROL_S_001->Get<Widget>() : nullptr;
    // The radius is then 0, so PushStick takes every offset but zero for a push, and the keys work
    // without a stick on the screen.
    if (!widget || !camera)
        return {};
    const Vec4 box = widget->Bounds();
    const auto onScreen = [&](float x) {
        return camera->WorldToScreen(mUI_CONTROL_S_001->ToWorld(Vec3(x, (box.y + box.w) / 2, 0)));
    };
    // The middle and one side of the ground are both projected to the screen, so the radius comes
    // out in pixels at whatever scale the widget is shown.
    const Vec3 center = onScreen((box.x + box.z) / 2);
    return {center, glm::distance(center, onScreen(box.z))};
}

/// The thumb follows as far as it can. Near the middle it only rests.
void MoveController::PushStick(const Vec2& offset, int32_t finger) {
    constexpr float rests = 0.2f; // of the pad
    const Pad pad = PadOnScreen();
    const float angle = std::atan2(offset.y, offset.x), degrees = glm::degrees(angle);
    // On a pad with a radius of 100, an offset of 15 rests and one of 30 pushes.
    mMOVE_TOUCH_STATE = glm::length(offset) > pad.radius * rests;
    mMOVE_TOUCH_INDEX = finger;
    mMOVE_TOUCH_COORD = Vec2(pad.center) + offset;
    // atan2 gives -180 to 180 degrees, so the lower half is moved up: straight down is -90 and
    // becomes 270. This keeps -1 free to mean rest.
    mMOVE_TOUCH_ANGLE = !mMOVE_TOUCH_STATE ? -1 : degrees < 0 ? degrees + 360 : degrees;
    // Limits only the thumb. With a radius of 100 and the ratio 0.6 it stops at 60, while
    // mMOVE_TOUCH_COORD keeps the full offset.
    const float way = std::min(glm::length(offset), pad.radius * JOYPAD_LIMIT_RADIUS_RATIO);
    if (const Ref<Camera> camera = Camera::ForLayer(ScreenLayer); camera && mUI_CONTROL_S_002)
        mUI_CONTROL_S_002->SetWorldPosition(
            camera->ScreenToWorld(pad.center + Vec3(std::cos(angle), std::sin(angle), 0) * way));
}

void MoveController::KeyMove() {
    // Pixels, far enough out that a key counts as a push on any pad with a radius below 5000.
    constexpr float beyondThePad = 1000;
    const auto held = [](const char* key) { return KeyDown(key) ? 1.f : 0.f; };
    const Vec2 push(held("d") - held("a"), held("w") - held("s"));
    // The sum alone would not show this: A, D and W together still add up to a push upwards, but
    // he is to stand still.
    const bool against = (KeyDown("a") && KeyDown("d")) || (KeyDown("w") && KeyDown("s")); // two that oppose each other
    // The old state is taken out before the new one is built, so that the reset below runs once,
    // on the frame in which the keys are let go.
    const bool moved = std::exchange(mMOVE_TOUCH_STATE, false);
    mMOVE_TOUCH_ANGLE = -1;
    mMOVE_TOUCH_UP = 0;
    if (push != Vec2(0) && !against)
        PushStick(push * beyondThePad, 0);
    if (const Ref<PlayerActor> own = InGameManager::OwnPlayer(); own && own->IsYoungJa()) {
        // E wins when both are held. Rising or sinking alone sets the state but leaves the angle
        // at -1, so readers must not take the state as proof of a direction.
        mMOVE_TOUCH_UP = KeyDown("e") ? 1 : KeyDown("q") ? -1 : 0;
        mMOVE_TOUCH_STATE = mMOVE_TOUCH_STATE || mMOVE_TOUCH_UP != 0;
    }
    // Grows by 10 a second from 10 up to 100, which takes nine seconds, and falls back to 10 at
    // rest.
    if (mYJ_MOVE_SPEED_TYPE == 0)
        mYJ_MOVE_SPEED = mMOVE_TOUCH_STATE ? std::min(mYJ_MOVE_SPEED + FrameTime() * 10, 100.f) : 10;
    if (mMOVE_TOUCH_STATE)
        PauseIdleTimer(true);
    else if (moved)
        resetMoveControll();
}

// Picking

template <class Actor>
Ref<SceneObject> MoveController::FindOfSort(const Array<Ref<Actor>>& actors, const Vec2& screen) {
    // Of players in a siege, who stand close together, the nearest one counts.
    const bool nearest = std::same_as<Actor, PlayerActor> && UtilitySetting::Check_SiegeZone();
    const Ray ray = InGameManager::Instance()->WorldCam->ScreenRay(screen);
    Ref<SceneObject> found;
    float distance = Endless;
    for (const Ref<Actor>& actor : actors) {
        if (!actor || !actor->mValidState || !CanPick(*actor))
            continue;
        const PickBox box = BoxOf(*actor);
        mPickingCube->SetWorldPosition(box.center);
        mPickingCube->Get<BoxCollider>()->SetSize(box.size);
        const Hit hit = CastRay(ray);
        // The ray must meet the box before anything else, so whatever stands in front hides the
        // candidate.
        if (hit.object != mPickingCube || hit.distance >= distance)
            continue; // something stands before it
        found = actor->Object();
        distance = hit.distance;
        // Otherwise the first match in the list is taken, however far away it is.
        if (!nearest)
            break;
    }
    return found;
}

void MoveController::Picking(const Vec2& screen) {
    if (const Picked picked = FindPicked(screen); picked.object)
        InGameManager::Instance()->SetPickingTarget(picked.sort, picked.object);
}

MoveController::Picked MoveController::FindPicked(const Vec2& screen) {
    const Ref<InGameManager> play = InGameManager::Instance();
    if (!play || !play->WorldCam || !UtilitySetting::IsCharacterAlive() || TouchedAt(screen))
        return {};
    if (!mPickingCube) {
        mPickingCube = Create("picking box");
        mPickingCube->Add<BoxCollider>();
    }
    // The box is active only during the search, so that it does not catch other rays.
    mPickingCube->SetActive(true);
    Picked picked;
    const auto finds = [&](int32_t sort, const auto& actors) {
        if (const Ref<SceneObject> found = FindOfSort(actors, screen))
            picked = {sort, found};
        return bool(picked.object);
    };
    // The chain stops at the first sort that finds something, so an NPC goes before a monster
    // whose box also lies under the finger.
    finds(InGameManager::NpcSort, play->Npcs) || finds(InGameManager::PlayerSort, play->Players) ||
        finds(InGameManager::MonsterSort, play->Enemys) || finds(InGameManager::ItemSort, play->Items);
    mPickingCube->SetActive(false);
    return picked;
}

DESCRIBE(MoveController, Component, mUI_CONTROL_S_001, mUI_CONTROL_S_002, JOYPAD_LIMIT_RADIUS_RATIO);

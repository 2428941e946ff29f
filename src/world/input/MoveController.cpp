#include "world/input/MoveController.h"

#include "actors/monster/EnemyActor.h"
#include "actors/player/PlayerActor.h"
#include "actors/world/ItemActor.h"
#include "actors/world/NPCActor.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "core/UtilitySetting.h"
#include "engine/base/Clock.h"
#include "engine/scene/Description.h"
#include "engine/space/BoxCollider.h"
#include "engine/space/Camera.h"
#include "engine/space/Space.h"
#include "engine/ui/Input.h"
#include "engine/ui/TouchArea.h"
#include "engine/ui/Widget.h"
#include "net/records/G_OBJECT_FOR_AVATAR.h"
#include "net/records/G_OBJECT_FOR_MONSTER.h"
#include "net/records/G_OBJECT_FOR_NPC.h"
#include "ui/framework/UIController.h"
#include "ui/hud/UIInputTimer.h"
#include "world/InGameManager.h"
#include "world/camera/S12_CAMERA_OBJECT.h"

#include <cmath>

using namespace engine;

namespace {

constexpr float LongestTap = 0.15f;
constexpr int ScreenLayer = 8;

bool OnPhone() {
    return S01_GLOBAL_OBJECT::Instance().mPRESENT_DEVICE_STATE == 1;
}

Ref<S12_CAMERA_OBJECT> OrbitCamera() {
    const Ref<InGameManager> play = InGameManager::Instance();
    return play ? play->MainCamObj : Ref<S12_CAMERA_OBJECT>();
}

bool MovesNow(const Touch& touch) {
    return touch.phase == Touch::Began || touch.phase == Touch::Moved;
}

/// The HUD itself covers the whole screen with an area of its own.
bool OnHud(const Vec2& screen) {
    const Ref<TouchArea> area = TouchedAt(screen);
    return area && area->Object().Layer() == ScreenLayer &&
           area->Object().Name().find("InGameMainUIFourth") == std::string::npos;
}

/// Where somebody can be touched: the middle of a box, and its size.
struct PickBox {
    Vec3 center, size;
};
PickBox Around(const Vec3& feet, float radius, float height) {
    return {feet + Vec3(0, height / 2, 0), {radius, height, radius}};
}

constexpr float ReachSquared = 900; // of NPCs and items

bool InReach(const Vec3& place) {
    return DistanceSquared(InGameManager::OwnPlayer()->GetCoord1(), place) <= ReachSquared;
}

PickBox BoxOf(const NPCActor& npc) {
    return Around(npc.GetCoord1(), npc.ObjectRadius, npc.ObjectHeight);
}

PickBox BoxOf(const PlayerActor& player) {
    PickBox box = Around(player.GetCoord1(), 2 * player.GetObjectRadius(), player.GetObjectHeight());
    const int32_t action = player.AvatarInfo.mG_ACTION_INFO.mIndex;
    if (UtilitySetting::Check_SiegeZone() && (action == 113 || action == 114))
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
    const int32_t kind = npcActor.NpcInfo.mIndex, state = UtilitySetting::Get_SiegeWarState();
    const bool busy = npcActor.NpcInfo.mState == 1;
    if (kind >= 463 && kind <= 465 && (state == 6 || state == 7))
        return UtilitySetting::Check_SiegeAttackMaster() && npcActor.IsRendererActive;
    if (kind >= 463 && kind <= 467 && busy)
        return false;
    if ((kind == 466 || kind == 467) && state != 4)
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
    const int32_t kind = monster.MonsterInfo.mIndex, action = monster.MonsterInfo.mG_ACTION_INFO.mIndex;
    const bool opens = monster.Check_Door() && (action == 2 || action == 3);
    return kind != 620 && !opens;
}

bool CanPick(const ItemActor& item) {
    return InReach(item.GetCoord1());
}

} // namespace

const Touch* MoveController::RotationFinger() {
    const bool turns = Instance && Instance->isRotated && Instance->mCurrRotTouchIndex >= 0 &&
                       size_t(Instance->mCurrRotTouchIndex) < Touches().size();
    return turns ? &Touches()[size_t(Instance->mCurrRotTouchIndex)] : nullptr;
}

void MoveController::Initialize() {
    Instance = this;
    _deltaPikingTime = 0;
    if (!OnPhone())
        return;
    if (mUI_CONTROL_S_001) {
        TouchArea& pad = mUI_CONTROL_S_001->GetOrAdd<TouchArea>();
        pad.pressed.Add({this, &MoveController::OnPressedMoveTouch});
        pad.released.Add({this, &MoveController::OnReleasedMoveTouch});
    }
    TouchArea& world = Object().GetOrAdd<TouchArea>(); // behind the whole HUD
    world.SetSize({4000, 4000});
    world.pressed.Add({this, &MoveController::OnPressedRotTouch});
    world.released.Add({this, &MoveController::OnReleasedRotTouch});
    Reset();
}

void MoveController::Reset() {
    resetMoveControll();
    resetRotControll();
    resetZoomControll();
}

void MoveController::ConditionalReset() {
    if (mMoveDirty)
        resetMoveControll();
    if (mRotDirty)
        resetRotControll();
    if (mZoomDirty)
        resetZoomControll();
}

void MoveController::resetMoveControll() {
    mMoveDirty = isPressed = mMOVE_TOUCH_STATE = false;
    mMOVE_TOUCH_COORD = Vec2(0);
    mMOVE_TOUCH_INDEX = mMOVE_TOUCH_UP = 0;
    mMOVE_TOUCH_ANGLE = -1;
    mCurrMoveTouchIndex = -1;
    if (mUI_CONTROL_S_001 && mUI_CONTROL_S_002)
        mUI_CONTROL_S_002->SetWorldPosition(mUI_CONTROL_S_001->WorldPosition());
    PauseIdleTimer(false);
}

void MoveController::resetRotControll() {
    mRotDirty = isRotated = false;
    mCurrRotTouchIndex = -1;
    if (const Ref<S12_CAMERA_OBJECT> camera = OrbitCamera(); camera && OnPhone())
        camera->FixedCamera(false, false);
}

void MoveController::resetZoomControll() {
    mZoomDirty = false;
    zoomCollection = 0;
    if (const Ref<S12_CAMERA_OBJECT> camera = OrbitCamera())
        camera->mobilescrollDirection = 0;
}

void MoveController::OnReleasedMoveTouch() {
    isPressed = false;
    resetMoveControll();
}

void MoveController::OnReleasedRotTouch() {
    resetRotControll();
    resetZoomControll();
}

void MoveController::PauseIdleTimer(bool moves) {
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
    const bool phone = OnPhone();
    if (screens->IsOpenUI()) {
        if (phone)
            ConditionalReset();
    } else if (phone) {
        pickingControll();
        moveControll();
        rotContoll();
        zoomControll();
    } else {
        if (KeyReleased("mouse0"))
            Picking(-1);
        KeyMove();
    }
}

// Fingers

void MoveController::pickingControll() {
    const std::vector<Touch>& touches = Touches();
    if (touches.empty())
        _deltaPikingTime = 0;
    for (int i = 0; i < int(touches.size()); ++i) {
        if (i == mCurrMoveTouchIndex || i == mCurrRotTouchIndex)
            continue;
        const bool tap = _deltaPikingTime <= LongestTap;
        if (tap && touches[size_t(i)].phase == Touch::Began)
            continue;
        _deltaPikingTime = 0;
        if (tap)
            return Picking(i);
    }
}

void MoveController::moveControll() {
    if (!isPressed)
        return;
    const std::vector<Touch>& touches = Touches();
    for (int i = 0; i < int(touches.size()); ++i) {
        const Touch& touch = touches[size_t(i)];
        const bool held = MovesNow(touch) || touch.phase == Touch::Resting;
        if (held && !(isRotated && i == mCurrRotTouchIndex) && OnPad(touch.position)) {
            mCurrMoveTouchIndex = i;
            break;
        }
    }
    if (mCurrMoveTouchIndex == 1 && touches.size() == 1)
        mCurrMoveTouchIndex = 0; // the finger before it has left
    if (mCurrMoveTouchIndex < 0 || mCurrMoveTouchIndex >= int(touches.size()))
        return;
    const Touch& touch = touches[size_t(mCurrMoveTouchIndex)];
    const Vec4 pad = PadBounds();
    const Vec2 center((pad.x + pad.z) / 2, (pad.y + pad.w) / 2);
    PushStick(touch.position - center, touch.finger, touch.position);
    mMoveDirty = true;
}

void MoveController::rotContoll() {
    if (!isRotated)
        return;
    _deltaPikingTime += FrameTime() * UtilitySetting::GLOBAL_DELTA_T;
    const std::vector<Touch>& touches = Touches();
    for (int i = 0; i < int(touches.size()); ++i)
        if (const Touch& touch = touches[size_t(i)];
            MovesNow(touch) && i != mCurrMoveTouchIndex && !OnPad(touch.position)) {
            mCurrRotTouchIndex = i;
            mRotDirty = true;
        }
}

void MoveController::zoomControll() {
    constexpr float leastChange = 10; // pixels
    const std::vector<Touch>& touches = Touches();
    const Ref<S12_CAMERA_OBJECT> camera = OrbitCamera();
    if (mMOVE_TOUCH_STATE || touches.size() < 2 || !camera)
        return;
    mZoomDirty = true;
    const Touch &a = touches[touches.size() - 2], &b = touches.back();
    if (a.phase == Touch::Began || b.phase == Touch::Began || (a.phase != Touch::Moved && b.phase != Touch::Moved))
        return;
    const float apart =
        glm::distance(a.position, b.position) - glm::distance(a.position - a.movement, b.position - b.movement);
    const bool changes = std::abs(std::abs(apart) - std::abs(zoomCollection)) > leastChange;
    if (changes)
        zoomCollection = apart;
    camera->mobilescrollDirection = !changes ? 0 : apart > 0 ? 0.1f : -0.1f;
}

// The stick

Vec4 MoveController::PadBounds() const {
    const Ref<Camera> camera = Camera::ForLayer(ScreenLayer);
    if (!mUI_CONTROL_S_001 || !camera)
        return Vec4(0);
    const Vec4 box = WidgetBounds(*mUI_CONTROL_S_001, *mUI_CONTROL_S_001);
    const Mat4& place = mUI_CONTROL_S_001->World();
    const Vec3 low = camera->WorldToScreen(place * Vec4(box.x, box.y, 0, 1));
    const Vec3 high = camera->WorldToScreen(place * Vec4(box.z, box.w, 0, 1));
    return {low.x, low.y, high.x, high.y};
}

bool MoveController::OnPad(const Vec2& screen) const {
    const Vec4 pad = PadBounds();
    return screen.x >= pad.x && screen.x <= pad.z && screen.y >= pad.y && screen.y <= pad.w;
}

/// The thumb follows the finger as far as it can.
void MoveController::PushStick(const Vec2& offset, int32_t finger, const Vec2& place) {
    const float angle = std::atan2(offset.y, offset.x), degrees = glm::degrees(angle);
    mMOVE_TOUCH_STATE = true;
    mMOVE_TOUCH_INDEX = finger;
    mMOVE_TOUCH_COORD = place;
    mMOVE_TOUCH_ANGLE = degrees < 0 ? degrees + 360 : degrees;
    PauseIdleTimer(true);

    const Ref<Camera> camera = Camera::ForLayer(ScreenLayer);
    if (!mUI_CONTROL_S_001 || !mUI_CONTROL_S_002 || !camera)
        return;
    const Vec4 pad = PadBounds();
    const float way = std::min(glm::length(offset), (pad.z - pad.x) / 2 * JOYPAD_LIMIT_RADIUS_RATIO);
    Vec3 thumb = camera->WorldToScreen(mUI_CONTROL_S_001->WorldPosition());
    thumb += Vec3(std::cos(angle), std::sin(angle), 0) * way;
    mUI_CONTROL_S_002->SetWorldPosition(camera->ScreenToWorld(thumb));
}

void MoveController::KeyMove() {
    constexpr float beyondThePad = 1000;
    const auto held = [](const char* key) { return KeyDown(key) ? 1.f : 0.f; };
    const Vec2 push(held("d") - held("a"), held("w") - held("s"));
    const bool moved = std::exchange(mMOVE_TOUCH_STATE, false);
    mMOVE_TOUCH_UP = 0;
    const bool against = (KeyDown("a") && KeyDown("d")) || (KeyDown("w") && KeyDown("s")); // two that oppose each other
    if (push != Vec2(0) && !against)
        PushStick(push * beyondThePad, 0, push * 100.f);
    if (const Ref<PlayerActor> own = InGameManager::OwnPlayer(); own && own->IsYoungJa()) {
        mMOVE_TOUCH_UP = KeyDown("e") ? 1 : KeyDown("q") ? -1 : 0;
        mMOVE_TOUCH_STATE = mMOVE_TOUCH_STATE || mMOVE_TOUCH_UP != 0;
    }
    if (mYJ_MOVE_SPEED_TYPE == 0)
        mYJ_MOVE_SPEED = mMOVE_TOUCH_STATE ? std::min(mYJ_MOVE_SPEED + FrameTime() * 10, 100.f) : 10;
    if (moved && !mMOVE_TOUCH_STATE)
        resetMoveControll();
}

// Picking

template <class Actor>
Ref<SceneObject> MoveController::FindPicked(const Array<Ref<Actor>>& actors, const Vec2& screen) {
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
        if (hit.object != mPickingCube || hit.distance >= distance)
            continue; // something stands before it
        found = actor->Object();
        distance = hit.distance;
        if (!nearest)
            break;
    }
    return found;
}

void MoveController::Picking(int32_t newTouchIndex) {
    const Ref<InGameManager> play = InGameManager::Instance();
    const std::vector<Touch>& touches = Touches();
    if (!play || !play->WorldCam || !UtilitySetting::IsCharacterAlive() || newTouchIndex >= int(touches.size()))
        return;
    const Vec2 screen = newTouchIndex < 0 ? MousePosition() : touches[size_t(newTouchIndex)].position;
    if (OnHud(screen))
        return;
    if (!mPickingCube) {
        mPickingCube = Create("picking box");
        mPickingCube->Add<BoxCollider>();
    }
    mPickingCube->SetActive(true);
    int32_t sort = InGameManager::NpcSort;
    Ref<SceneObject> picked = FindPicked(play->Npcs, screen);
    if (!picked) {
        sort = InGameManager::PlayerSort;
        picked = FindPicked(play->Players, screen);
    }
    if (!picked) {
        sort = InGameManager::MonsterSort;
        picked = FindPicked(play->Enemys, screen);
    }
    if (!picked) {
        sort = InGameManager::ItemSort;
        picked = FindPicked(play->Items, screen);
    }
    mPickingCube->SetActive(false);
    if (picked)
        play->SetPickingTarget(sort, picked);
}

DESCRIBE(MoveController, Component, mUI_CONTROL_S_001, mUI_CONTROL_S_002, JOYPAD_LIMIT_RADIUS_RATIO);

/*
 * Moves the closing circle of a battle field smoothly between the server's messages, and warns the
 * player outside it. StatingSetBarrierData chooses the next circle, SetBarrierMoveInfo turns the
 * two table rows into speeds and puts the circle where the server has it, and Frame shrinks it
 * from there until the time is up. The scale of the effect object is the only record of the
 * present diameter, so without that object nothing moves. Maps learn of changes by broadcast,
 * except when a phase is first set.
 */
#include "actors/world/BarrierManager.h"

#include "actors/player/PlayerActor.h"
#include "assets/AssetLoad.h"
#include "core/BroadCastMessenger.h"
#include "core/E_BATTLE_FIELD_STATE.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "core/SoundNumber.h"
#include "data/S03_DATA_OBJECT.h"
#include "engine/base/Clock.h"
#include "engine/base/Log.h"
#include "engine/base/Text.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Stage.h"
#include "engine/space/Camera.h"
#include "records/G_WORLD_INFO.h"
#include "rules/BattleFields.h"
#include "ui/contents/battlefield/UIBattleFieldIngame.h"
#include "ui/framework/UIController.h"
#include "ui/hud/UIInGame.h"
#include "ui/hud/maps/UIInGameMiniMap.h"
#include "ui/hud/maps/UIMap.h"
#include "world/InGameManager.h"
#include "world/camera/S12_CAMERA_OBJECT.h"

using namespace engine;

namespace {

// Compared exactly with the table's radius, so the last row must hold this very value to be
// recognised.
constexpr float LastRadius = 0.001f; // of a circle that has closed

const G_WORLD_INFO& World() {
    return Global().mG_WORLD_INFO;
}

// Both numbers at 0 mean that no phase has been announced; one of them is enough to go on.
bool HasPhase() {
    if (World().mBattleRoyalBarrierIndex != 0 || World().mBattleRoyalBarrierNextIndex != 0)
        return true;
    Log("The battle field has no circle yet");
    return false;
}

Ref<UIInGameMiniMap> SmallMap() {
    const Ref<UIInGame> hud = UIInGame::Instance();
    return hud ? hud->UIMiniMap : nullptr;
}

Ref<UIMap> LargeMap() {
    return UIController::Find<UIMap>("UIMap");
}

// The maps take diameters while the rows hold radii, hence the doubling. A map that is not there
// is passed over.
template <class Map> void ShowCircles(const Ref<Map>& map, const BARRIER_DATA& now, const BARRIER_DATA& next) {
    if (!map)
        return;
    map->UpdateNowBarrierSize(now.mPos, 2 * now.mRadius);
    map->UpdateNextBarrierSize(next.mPos, 2 * next.mRadius);
}

// Camera, view and target may each be missing; the result is then null, and FollowedIsOutside
// copes with that.
Ref<SceneObject> Followed() {
    const Ref<Camera> camera = Camera::Main();
    const Ref<S12_CAMERA_OBJECT> view = camera ? camera->Object().Get<S12_CAMERA_OBJECT>() : nullptr;
    return view ? view->target : nullptr;
}

} // namespace

BarrierManager& BarrierManager::Instance() {
    return OfScene<BarrierManager>("BarrierManager");
}

// Hidden removes these listeners again by the same owner, so the two must stay a pair.
void BarrierManager::Shown() {
    BroadCastMessenger::AddListener(BCMsgID::SERVER_R_BATTLE_ROYAL_BARRIER_DATA_UPDATE, this,
                                    &BarrierManager::SetBarrierMoveInfo);
    BroadCastMessenger::AddListener(BCMsgID::SERVER_R_BATTLE_ROYAL_BARRIER_STATE_UPDATE, this,
                                    &BarrierManager::SetBarrierState);
}

void BarrierManager::Hidden() {
    BroadCastMessenger::RemoveListeners(this);
}

void BarrierManager::Init() {
    eBarrierState = E_BARRIER_STATE::Stop;
    DPT = RPT = time = endTime = 0;
    endBarrierIndex = 0;
    startData = endData = {};
    LoadBattleFieldBarrier();
    if (const Ref<UIInGameMiniMap> map = SmallMap()) // opened once, the large map knows its circles
        map->OnClickActiveWorldMap();
    // Closes the large map that was opened just above.
    if (const Ref<UIMap> map = LargeMap())
        map->OnClickCloseButton();
}

void BarrierManager::LoadBattleFieldBarrier() {
    // The old effect goes first, so that a second Init does not leave two circles in the scene.
    Destroy(clientBarrierObject);
    clientBarrierObject = AssetLoad::CreateCommonEffect("ZONE_BATTLE_LINE_01");
    if (!clientBarrierObject)
        return;
    clientBarrierObject->SetName("Client_Barrier_Object");
    clientBarrierObject->Attach(Object());
    // Width and depth are the diameter, 1600 until the server's radius arrives; SetDiameter later
    // keeps the height of 3.
    clientBarrierObject->SetScale({1600, 3, 1600});
}

void BarrierManager::BarrierSetActive(bool on) {
    if (clientBarrierObject)
        clientBarrierObject->SetActive(on);
}

// Phases

void BarrierManager::StatingSetBarrierData() {
    // Once the flag is set, further calls do nothing until it is cleared.
    if (isNextBarrierSetting || !HasPhase())
        return;
    const int32_t now = World().mBattleRoyalBarrierIndex;
    const auto& rows = Data().mBARRIER_DATA;
    // With rows 1 to 5, circle 3 leads to 4, and 5 stays 5 because there is no 6. Before the first
    // circle, 0 has no row either, and 1 is chosen. TakeRows reads this number, so it must be set
    // first.
    endBarrierIndex = rows.Has(now + 1) || !rows.Has(now) ? now + 1 : now; // the last circle stays
    TakeRows();
    ShowCircles(SmallMap(), startData, endData);
    ShowCircles(LargeMap(), startData, endData);
    isNextBarrierSetting = true;
}

/// What the table lacks stays as it was. The next circle is not known before the last minute of this one.
void BarrierManager::TakeRows() {
    const auto take = [](BARRIER_DATA& data, int32_t number) {
        // Number 0 stands for no circle and is passed over without a log entry when it has no row.
        if (const BARRIER_DATA* row = Data().mBARRIER_DATA.Find(number))
            data = *row;
        else if (number != 0)
            Log(Format("There is no circle {0}", number));
    };
    take(startData, World().mBattleRoyalBarrierIndex);
    take(endData, endBarrierIndex);
}

void BarrierManager::SetBarrierMoveInfo() {
    if (!HasPhase())
        return;
    TakeRows();
    // Both rows are the same only when the present circle has no successor. If that one has closed
    // as well, the effect is hidden and no speeds are worked out.
    if (startData.mIndex == endData.mIndex && endData.mRadius == LastRadius) {
        BarrierSetActive(false);
        eBarrierState = E_BARRIER_STATE::Stop;
        return;
    }
    // Both speeds are per second, so the row needs a duration above 0. RPT is of the diameter:
    // from radius 400 to 250 in 60 seconds gives 150 * 2 / 60 = 5.
    endTime = startData.mDurationTimeSec;
    DPT = glm::distance(startData.mPos, endData.mPos) / endTime;
    RPT = (startData.mRadius - endData.mRadius) * 2 / endTime;
    SetClientBarrierSize();
}

void BarrierManager::SetClientBarrierSize() {
    const G_WORLD_INFO& world = World();
    time = float(world.mBattleRoyalBarrierRemainDurationTime / 1000);
    if (!clientBarrierObject)
        return;
    // The server's values replace whatever the frames have worked out, so small errors do not add
    // up over the phases.
    SetDiameter(2 * world.mBattleRoyalBarrierRadius);
    clientBarrierObject->SetPosition(
        {world.mBattleRoyalBarrierPosX, world.mBattleRoyalBarrierPosY, world.mBattleRoyalBarrierPosZ});
    TellMaps();
}

// Uses the effect object without a test; both callers have made sure of it.
void BarrierManager::TellMaps() const {
    if (!UtilitySetting::IsBattleFieldZone())
        return;
    BroadCastMessenger::Broadcast(BCMsgID::UI_MAP_NOW_BARRIER_UPDATE, clientBarrierObject->WorldPosition(), Diameter());
    BroadCastMessenger::Broadcast(BCMsgID::UI_MAP_NEXT_BARRIER_UPDATE, endData.mPos, 2 * endData.mRadius);
}

float BarrierManager::Diameter() const {
    return clientBarrierObject->Scale().x;
}

void BarrierManager::SetDiameter(float diameter) {
    clientBarrierObject->SetScale({diameter, clientBarrierObject->Scale().y, diameter});
}

// The frame

void BarrierManager::Frame() {
    const Ref<UIInGame> hud = UIInGame::Instance();
    // Warn relies on this test: it uses the HUD and its battle field part without asking again.
    const bool runs = UtilitySetting::GetBattleFieldState() == E_BATTLE_FIELD_STATE::START && hud &&
                      hud->UIBattleFieldInGameUI && hud->UIBattleFieldInGameUI->isServerBarrierSetting;
    if (!runs || !clientBarrierObject)
        return;
    // Stays true for a diameter below 0, which the last step of a shrinking circle can leave: then
    // everybody is outside.
    bool outside = true;
    if (Diameter() >= 0) {
        if (eBarrierState == E_BARRIER_STATE::Stop)
            time = 0;
        else if (Diameter() == 0)
            return SetBarrierState(E_BARRIER_STATE::Stop);
        else
            Shrink();
        outside = FollowedIsOutside();
    }
    SerBarrierInOut(outside);
    Warn();
}

void BarrierManager::Shrink() {
    time += FrameTime();
    // The step that runs over the time moves nothing; it only resets the clock and reports the
    // stop.
    if (time > endTime) {
        time = 0;
        return SetBarrierState(E_BARRIER_STATE::Stop);
    }
    // Steps follow the frame time, so the speed does not depend on the frame rate: 5 per second
    // takes 0.1 off in 0.02 seconds. MoveTowards does not pass the goal, while the diameter is
    // bounded only by endTime.
    clientBarrierObject->SetPosition(MoveTowards(clientBarrierObject->Position(), endData.mPos, DPT * FrameTime()));
    SetDiameter(Diameter() - RPT * FrameTime());
    TellMaps();
}

/// Who stands on the line is outside, too.
bool BarrierManager::FollowedIsOutside() const {
    const Ref<SceneObject> followed = Followed();
    // With nobody to follow the last answer stands, so no crossing is heard.
    if (!followed)
        return inBarrierUser;
    const Vec3 way = followed->WorldPosition() - clientBarrierObject->WorldPosition();
    // Height is left out, so the circle works as an endless column. At diameter 10, a distance of
    // 5 is outside.
    return glm::length(Vec2(way.x, way.z)) >= Diameter() / 2;
}

void BarrierManager::SerBarrierInOut(bool inOut) {
    constexpr int32_t crossing = 441_sound;
    // Frame calls this again and again; only a change gets past here, so the sound plays once per
    // crossing.
    if (inOut == inBarrierUser)
        return;
    Global().PLAY_UI_EFFECT_SOUND(crossing);
    inBarrierUser = inOut;
}

/// Outside, potions do not help. Game masters need none.
void BarrierManager::Warn() const {
    const Ref<PlayerActor> own = InGameManager::OwnPlayer();
    // Returns before the lock and the effect, so both keep the state they had.
    if (own && own->IsYoungJa())
        return;
    const Ref<UIInGame> hud = UIInGame::Instance();
    // Set both ways, so coming back inside unlocks the potions and hides the effect again.
    hud->SetLockUsePotionHP2(inBarrierUser);
    if (const Ref<SceneObject> warning = hud->UIBattleFieldInGameUI->barrierCameraEffect)
        warning->SetActive(inBarrierUser);
}

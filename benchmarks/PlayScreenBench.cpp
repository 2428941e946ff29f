/*
 * Measures what the play screen costs, in processor time of this thread. Both benchmarks first
 * fill the global zone and character data, open the renderer, load the screens' root and gather a
 * player with monsters, since the screen reads that shared state. One then compares frames without
 * the screen, with it at rest and with it changing; the other feeds world messages to the network
 * object and times their handling. Each closes the stage before the renderer.
 */
#include "actors/monster/EnemyActor.h"
#include "actors/player/PlayerActor.h"
#include "assets/AssetLoad.h"
#include "benchmarks/OwnTime.h"
#include "core/VDLocalization.h"
#include "data/S03_DATA_OBJECT.h"
#include "data/ZONE_DATA.h"
#include "engine/content/Resources.h"
#include "engine/draw/Renderer.h"
#include "engine/scene/Stage.h"
#include "engine/scene/Template.h"
#include "engine/ui/Widget.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/CopyOf.h"
#include "records/G_AVATAR_INFO.h"
#include "records/G_OBJECT_FOR_AVATAR.h"
#include "records/G_OBJECT_FOR_MONSTER.h"
#include "records/G_WORLD_INFO.h"
#include "tests/Bundles.h"
#include "testworld/Message.h"
#include "ui/hud/UIInGame.h"
#include "ui/hud/UIInGameActorInfo.h"
#include "ui/hud/UIInGameCharacterInfo.h"
#include "ui/hud/chat/UIInGameChat.h"
#include "ui/hud/maps/UIInGameMiniMap.h"
#include "world/InGameManager.h"

#include <benchmark/benchmark.h>

using namespace engine;

namespace {

// Full life and mana. It has to stay above the 200 frames of one measurement, because the fight
// takes the frame number off it.
constexpr int32_t Most = 5000;
constexpr float FrameSeconds = 0.01f;

// The order matters: the tables are loaded first, because the zone data is then looked up in them,
// and the character is initialized before single fields are set, so that the rest of it has
// defined values.
void EnterZone() {
    OpenSampleBundles();
    VDLocalization::RESetup();
    Data().LoadCommonCsvData();
    Data().LoadCsvData();
    S01_GLOBAL_OBJECT& global = Global();
    global.mZONE_NUMBER = 1;
    global.mZONE_DATA = Data().GetZoneData(1);
    G_AVATAR_INFO& character = global.mG_AVATAR_INFO[0];
    character.Initialize();
    character.mTribe[0] = character.mWeapon = character.mLevel = 1;
    character.mInventoryInfoSize = 30;
}

/// The own character among ten monsters. None acts by itself.
void Gather() {
    InGameManager& play = Create("play").Add<InGameManager>();
    play.SetEnabled(false);
    G_OBJECT_FOR_AVATAR avatar;
    avatar.Initialize();
    avatar.mAvatarName = "Somebody";
    avatar.mTribe[0] = avatar.mLevel = 1;
    avatar.mLifeInfo[0] = avatar.mLifeInfo[1] = avatar.mManaInfo[0] = avatar.mManaInfo[1] = Most;
    for (int32_t buff : {0, 1, 5, 8}) {
        avatar.mSkillBuffInfo(buff, 0) = 1;
        avatar.mSkillBuffInfo(buff, 1) = 60;
    }
    PlayerActor& own = Create("own").Add<PlayerActor>();
    own.Initialize();
    play.Players = {own};
    own.Set(0, 10, 20, avatar, true);
    play.Enemys = Array<Ref<EnemyActor>>(10);
    for (int32_t i = 0; i < play.Enemys.Length(); ++i) {
        EnemyActor& monster = Create("monster").Add<EnemyActor>();
        monster.Initialize();
        monster.mValidState = true;
        monster.ClientIndex = monster.ObjectIndex = i;
        monster.MonsterInfo.mIndex = 1;
        monster.MonsterInfo.mLifeInfo[0] = monster.MonsterInfo.mLifeInfo[1] = Most;
        // The monsters stand in a row, 3 apart: the first at x = 0, the tenth at x = 27.
        monster.Object().SetPosition({float(i * 3), 0, 5});
        play.Enemys[i] = monster;
    }
}

UIInGame& OpenPlayScreen(const Ref<SceneObject>& root) {
    UIInGame& hud = *Copy(AssetLoad::UIPrefabLoad("InGameMainUIFourth"), root)->Get<UIInGame>();
    hud.Initialize();
    return hud;
}

// Takes the shortest of 200 frames, because disturbances make a frame longer but not shorter. The
// change is made inside the measured time, so its own cost counts together with that of the frame
// which shows it. It is given the frame's number, 0 to 199, from which it can derive a new value
// each time.
double ShortestFrame(const std::function<void(int)>& change) {
    double shortest = 1e9;
    for (int frame = 0; frame < 200; ++frame)
        shortest = std::min(shortest, Milliseconds([&] {
                                change(frame);
                                RunFrame(FrameSeconds);
                            }));
    return shortest;
}

/// What the whole play screen adds to a frame: "still_ms" while nothing changes on it, at most 0.3, and "fight_ms"
/// while life, target and chat change, at most 1.
void PlayScreenInFight(benchmark::State& state) {
    EnterZone();
    Renderer::Open("bench", 1280, 720, false);
    const Ref<SceneObject> root = Copy(Resources().Load<Template>("templates/Screens"));
    Gather();
    // Measured with the world in place but before the play screen is opened, so that subtracting
    // it leaves the share of the screen alone.
    const double empty = ShortestFrame([](int) {});

    UIInGame& hud = OpenPlayScreen(root);
    hud.UICharacterInfo->UpdateCharacterBuffInfo();
    hud.UIMiniMap->ResetPosition(Global().mZONE_DATA.mTerrainSize);
    EnemyActor& target = *InGameManager::Instance()->Enemys[0];
    for (int32_t i = 0; i < 10; ++i)
        hud.UIMiniMap->SetActiveEnemyPoint(i);
    hud.UIActorInfo->SetActive_PICK_EnemyActor(target);
    const auto say = [&] { hud.UIIngameChat->ReceieveChat(2, "Somebody", "Who comes along to the fox cave?"); };
    // Fills the chat before anything is measured, so that the frames at rest and those of the
    // fight both meet a chat with lines in it.
    for (int line = 0; line < 100; ++line)
        say();

    double still = 1e9, fight = 1e9;
    for (auto _ : state) {
        still = std::min(still, ShortestFrame([](int) {}));
        fight = std::min(fight, ShortestFrame([&](int frame) {
                             // Runs from 5000 down to 4801 and differs in each frame, so the life
                             // shown really changes every time. The next iteration begins at 5000
                             // again.
                             const int32_t left = Most - frame;
                             hud.UICharacterInfo->SetHP(left, Most, left);
                             target.MonsterInfo.mLifeInfo[1] = left;
                             hud.UIActorInfo->SetActive_TargetActorInfo(0, target.Object(), 0);
                             say();
                         }));
    }
    // If the shortest frame takes 0.5 ms without the screen and 0.7 ms with it at rest, this gives
    // 0.2.
    state.counters["still_ms"] = still - empty;
    state.counters["fight_ms"] = fight - empty;
    // Has to be read before the stage and the renderer are closed.
    state.SetLabel(std::to_string(hud.Object().All<Widget>().size()) + " widgets, " +
                   std::to_string(Renderer::Present()->Counted().draws) + " draw calls");
    CloseStage();
    Renderer::Close();
}
BENCHMARK(PlayScreenInFight)->Iterations(3)->Unit(benchmark::kMillisecond);

/// The changes of the world's state, told on the play screen: "slowest_us" is that of the slowest kind, at most 20, and
/// "whole_us" that of the whole record, at most 100.
void WorldChanges(benchmark::State& state) {
    constexpr int32_t worldIs = 121, lastKind = 103;
    EnterZone();
    Global().mG_AVATAR_INFO[0].mLevel = 30; // who may fight in the first of the battles that are told
    Renderer::Open("bench", 1280, 720, false);
    const Ref<SceneObject> root = Copy(Resources().Load<Template>("templates/Screens"));
    Gather();
    OpenPlayScreen(root);
    auto world = Fresh<G_WORLD_INFO>();
    world.mMonsterStone = 1;
    // Gives the microseconds for one kind of change: the shortest of 50 receipts of the same
    // message. The message is built beforehand and the frame runs afterwards, so neither is part
    // of the result.
    const auto take = [&](int32_t kind) {
        const std::string message = testworld::Message(worldIs, kind, 0, 5, world, 0, 0, 0);
        double shortest = 1e9;
        for (int time = 0; time < 50; ++time)
            shortest =
                std::min(shortest, Milliseconds([&] {
                             Network().Receive({reinterpret_cast<const uint8_t*>(message.data()), message.size()});
                         }));
        RunFrame(FrameSeconds);
        return shortest * 1000;
    };
    double slowest = 0, whole = 0;
    for (auto _ : state) {
        whole = take(0);
        // Kind 0 was taken before as the whole record and is left out here. The label is replaced
        // whenever a slower kind turns up, so it ends with the slowest; of two equal ones the
        // earlier stays.
        for (int32_t kind = 1; kind <= lastKind; ++kind)
            if (const double time = take(kind); time > slowest) {
                slowest = time;
                state.SetLabel("the slowest is " + std::to_string(kind));
            }
    }
    state.counters["whole_us"] = whole;
    state.counters["slowest_us"] = slowest;
    CloseStage();
    Renderer::Close();
}
BENCHMARK(WorldChanges)->Iterations(1)->Unit(benchmark::kMillisecond);

} // namespace

#include "actors/Steps.h"
#include "actors/effects/EffectObject.h"
#include "actors/monster/EnemyActor.h"
#include "actors/player/PlayerActor.h"
#include "actors/world/BarrierManager.h"
#include "benchmarks/OwnTime.h"
#include "core/BroadCastMessenger.h"
#include "core/E_BATTLE_FIELD_STATE.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "data/S03_DATA_OBJECT.h"
#include "data/S15_GAME_DEF.h"
#include "data/ZONE_DATA.h"
#include "engine/base/Clock.h"
#include "engine/content/Resources.h"
#include "engine/scene/Stage.h"
#include "engine/scene/Template.h"
#include "engine/space/Clip.h"
#include "engine/space/ClipPlayer.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/CopyOf.h"
#include "records/G_CASTLE_INFO.h"
#include "records/G_OBJECT_FOR_AVATAR.h"
#include "records/G_OBJECT_FOR_ITEM.h"
#include "records/G_OBJECT_FOR_MONSTER.h"
#include "records/G_WORLD_INFO.h"
#include "records/MonsterAction.h"
#include "rules/AVATAR_EXTENSIONS.h"
#include "rules/CastleSiege.h"
#include "tests/Bundles.h"
#include "testworld/GameServer.h"
#include "world/InGameManager.h"
#include "world/services/S04_UTILITY_OBJECT.h"

#include <benchmark/benchmark.h>

#include <fstream>
#include <random>

using namespace engine;

namespace {

constexpr float FrameSeconds = 1 / 30.f;
constexpr int32_t Island = 78; // a battle field

/// Megabytes of memory that the program has in use.
double MemoryInUse() {
    std::ifstream pages("/proc/self/statm");
    size_t all = 0, present = 0;
    pages >> all >> present;
    return double(present) * 4096 / (1 << 20);
}

/// The play scene in a sample zone, with the own character in it. Others come when they are told to.
class Zone {
public:
    explicit Zone(int32_t number = 1) {
        OpenSampleBundles();
        if (number != Island) // there the bundle has the circle
            Name("common_effect", "bloodhit_large", "blood_large");
        for (const std::string tribe : {"1", "2", "3"})
            for (const std::string gender : {"1", "2"})
                Name("c_00" + tribe + "_00" + gender + "_effect", "131", "storm_" + tribe);
        Data().LoadCsvData();
        SetSceneSource([](const std::string& name) { return Resources().Load<Template>("scenes/" + name); });
        S01_GLOBAL_OBJECT& global = Global();
        global.mZONE_NUMBER = number;
        global.mZONE_DATA = Data().GetZoneData(number);
        global.mZONE_IP = "127.0.0.1";
        global.mZONE_PORT = server.Port();
        global.mG_OBJECT_FOR_AVATAR = Somebody();
        LoadScene("M07_GAME_PLAY");
        RunFrame(0);
        RunFrame(0);
        Play().R_ZONE_2_OK();
        RunFrame(0);
    }
    ~Zone() {
        Network().Close();
        CloseStage();
        SetSceneSource({});
    }

    static InGameManager& Play() { return *InGameManager::Instance(); }
    void Arrive(int players) {
        for (int i = 0; i < players; ++i)
            Play().R_INSERT_AVATAR_OBJECT(1000 + i, 2000 + i, Somebody());
    }
    /// That run around near the others.
    void ArriveMonsters(int monsters) {
        for (int i = 0; i < monsters; ++i) {
            G_OBJECT_FOR_MONSTER monster;
            monster.Initialize();
            monster.mIndex = 1 + i % 8;
            monster.mG_ACTION_INFO.mIndex = MonsterAction::Idle;
            monster.mLifeInfo[0] = monster.mLifeInfo[1] = 100;
            monster.mG_ACTION_INFO.SetPlace({float(i % 10) * 2 - 9, 0, float(i / 10) * 2 - 9});
            Play().R_INSERT_MONSTER_OBJECT(3000 + i, 4000 + i, monster);
        }
    }
    /// Gates, walls and towers around the others, and their guards.
    void BuildCastle(int pieces) {
        const Castle& castle = *UtilitySetting::CastleAt(UtilitySetting::FirstCastle);
        const int32_t kinds[] = {castle.firstDoor, castle.wall, castle.gate, castle.swordGuard, castle.bowGuard};
        for (int i = 0; i < pieces; ++i) {
            G_OBJECT_FOR_MONSTER piece;
            piece.Initialize();
            piece.mIndex = kinds[size_t(i) % std::size(kinds)];
            piece.mG_ACTION_INFO.mIndex = MonsterAction::Appear;
            piece.mLifeInfo[0] = piece.mLifeInfo[1] = 100;
            piece.mG_ACTION_INFO.SetPlace({float(i % 8) * 12 - 42, 0, float(i / 8) * 12 - 24});
            Play().R_INSERT_MONSTER_OBJECT(3000 + i, 4000 + i, piece);
        }
    }
    /// Each to and fro, as the server would tell them.
    static void ChaseMonsters(int frame) {
        for (const Ref<EnemyActor>& monster : Play().Enemys)
            if (monster->mValidState && (frame + monster->ClientIndex) % 30 == 0) {
                G_ACTION_INFO run = CopyOf(monster->MonsterInfo.mG_ACTION_INFO);
                run.mIndex = MonsterAction::Run;
                run.mSpeed = Speed;
                run.mCoord_2[0] = run.mCoord_1[0] + (run.mCoord_2[0] > run.mCoord_1[0] ? -9 : 9);
                run.mCoord_2[2] = run.mCoord_1[2];
                monster->R_G_ACTION_INFO_OK(run);
            }
    }
    /// Around the own character, so that some are near.
    void Drop(int items) {
        G_OBJECT_FOR_ITEM item;
        item.Initialize();
        item.mITEM_FACTOR.mIndex = 1;
        for (int i = 0; i < items; ++i) {
            item.mG_ACTION_INFO.SetPlace({float(Any(-25, 25)), 0, float(Any(-25, 25))});
            Play().R_INSERT_ITEM_OBJECT(5000 + i, 6000 + i, item);
        }
    }
    static void Run() {
        const Ref<Clip> run = Resources().Load<Clip>("motions/run");
        ForEach([&](PlayerActor& player) {
            player.mModelAnim->Add(run, "A_006");
            player.AvatarInfo.mG_ACTION_INFO.mSpeed = Speed;
            player.CHANGE_ACTION(6, false, true, false, false, 0);
        });
    }
    /// So that they run in small circles.
    static void Turn() {
        ForEach([](PlayerActor& player) { player.AvatarInfo.mG_ACTION_INFO.mFront += 6; });
    }
    /// Keeps a hundred effects going: short ones of hits, and strong ones of skills.
    static void Fight(int frame) {
        const auto show = [&](int32_t kind, int32_t variant, int32_t place) {
            const PlayerActor& player = *Play().Players[place % 299 + 1];
            Play().CREATE_EFFECT_OBJECT(kind, variant, player.ClientIndex, InGameManager::PlayerSort,
                                        player.ObjectIndex, player.UniqueNumber, player.AvatarInfo.mG_ACTION_INFO, 0,
                                        true);
        };
        for (const int32_t hit : {0, 1})
            show(EffectKind::PlayerHit, 3, 2 * frame + hit);
        if (frame % 2 == 0)
            show(EffectKind::SkillAtFeet, 131, 7 * frame);
    }
    /// The battle field's circle begins to move.
    static void CloseIn() {
        using Id = BCMsgID;
        G_WORLD_INFO& world = Global().mG_WORLD_INFO;
        world.mBattleRoyalState = int32_t(E_BATTLE_FIELD_STATE::START);
        world.mBattleRoyalBarrierIndex = 1;
        world.mBattleRoyalBarrierRadius = Data().mBARRIER_DATA.Get(1).mRadius;
        BarrierManager::Instance().StatingSetBarrierData();
        BroadCastMessenger::Broadcast(Id::BATTLE_ROYLE_BARRIER_INFO_DATA_READY);
        BroadCastMessenger::Broadcast(Id::SERVER_R_BATTLE_ROYAL_BARRIER_DATA_UPDATE);
        BroadCastMessenger::Broadcast(Id::SERVER_R_BATTLE_ROYAL_BARRIER_STATE_UPDATE, E_BARRIER_STATE::Move);
    }
    static int Effects() {
        return int(std::ranges::count_if(Play().Effects, [](const auto& effect) { return effect->mValidState; }));
    }
    /// As everybody does in a frame.
    static void TestTheGround() {
        ForEach([](PlayerActor& player) {
            InSteps(FrameSeconds, [&](float time) {
                const Vec3 place = player.GetCoord1();
                S04_UTILITY_OBJECT::Instance().SET_MOVEMENT_VARIABLES(
                    place, place + player.Object().Forward() * Speed * time,
                    AVATAR_EXTENSIONS::GetTribe_Look(player.AvatarInfo));
                return true;
            });
        });
    }

private:
    static constexpr float Speed = 5;

    /// Gives an effect the name that the game asks for.
    static void Name(const std::string& bundle, const std::string& name, const std::string& effect) {
        OpenBundle(bundle, std::make_unique<MadeFiles>(std::map<std::string, std::string>{
                               {name + ".prefab", R"({ "use": "effects/fights/)" + effect + R"(" })"}}));
    }

    template <class Work> static void ForEach(Work work) {
        for (const Ref<PlayerActor>& player : Play().Players)
            if (player->mValidState)
                work(*player);
    }
    int32_t Any(int32_t low, int32_t high) { return std::uniform_int_distribution(low, high)(chance); }
    G_OBJECT_FOR_AVATAR Somebody() {
        const auto any = [&](int32_t low, int32_t high) { return Any(low, high); };
        G_OBJECT_FOR_AVATAR avatar;
        avatar.Initialize();
        avatar.mAvatarName = "Somebody" + std::to_string(any(1, 999));
        avatar.mGuildName = any(1, 3) == 1 ? "Nine Peaks" : "";
        avatar.mGuildMemberCallName = "Gatekeeper";
        avatar.mTribe[0] = any(1, 3);
        avatar.mGender = any(1, 2);
        avatar.mHead = avatar.mFace = any(1, 4);
        avatar.mWeapon = any(1, 3);
        avatar.mLevel = avatar.mLifeInfo[0] = avatar.mLifeInfo[1] = 100;
        const int32_t quality = any(1, 3);
        avatar.mEquipInfo[S15_GAME_DEF::EQUIP_SLOT_02_CLOTH].mIndex = 20100 + quality;
        avatar.mEquipInfo[S15_GAME_DEF::EQUIP_SLOT_06_SHOES].mIndex = 20300 + quality;
        avatar.mEquipInfo[S15_GAME_DEF::EQUIP_SLOT_05_WEAPON].mIndex =
            10000 + 1000 * avatar.mTribe[0] + 100 * avatar.mWeapon + 1;
        G_ACTION_INFO& action = avatar.mG_ACTION_INFO;
        action.mIndex = 2;
        action.mFront = float(any(0, 359));
        action.mCoord_1[0] = float(any(-8, 8));
        action.mCoord_1[2] = float(any(-8, 8));
        return avatar;
    }

    std::mt19937 chance{1};
    testworld::GameServer server{testworld::Role::Zone};
};

/// All that a frame does but for drawing. "rays" is the share of the tests of the ground in it.
void FrameOfRunningCrowd(benchmark::State& state) {
    TieRealTimeToFrames(true);
    {
        Zone zone;
        zone.Arrive(int(state.range(0)) - 1);
        zone.ArriveMonsters(int(state.range(1)));
        for (int frame = 0; frame < 60; ++frame) // until all are dressed
            RunFrame(FrameSeconds);
        Zone::Run();
        double frames = 0, rays = 0, effects = 0;
        for (int frame = 0; auto _ : state) {
            if (state.range(2))
                Zone::Fight(frame);
            frames += Milliseconds([] { RunFrame(FrameSeconds); });
            state.PauseTiming();
            Zone::Turn();
            Zone::ChaseMonsters(++frame);
            rays += Milliseconds(&Zone::TestTheGround);
            effects += Zone::Effects();
            state.ResumeTiming();
        }
        state.counters["rays"] = rays / frames;
        state.counters["effects"] = effects / double(state.iterations());
        state.counters["MB"] = MemoryInUse();
    }
    TieRealTimeToFrames(false);
}
BENCHMARK(FrameOfRunningCrowd)
    ->ArgNames({"players", "monsters", "fight"})
    ->Args({50, 0, false})
    ->Args({300, 0, false})
    ->Args({1, 100, false})
    ->Args({300, 100, false})
    ->Args({300, 100, true})
    ->Iterations(600) // before a reply is missed
    ->Unit(benchmark::kMillisecond);

/// The same on a battle field, whose circle closes in on all. It has to stay below 3 ms.
void FrameOfBattleRoyal(benchmark::State& state) {
    constexpr int32_t players = 100;
    TieRealTimeToFrames(true);
    {
        Zone zone(Island);
        zone.Arrive(players - 1);
        for (int frame = 0; frame < 60; ++frame)
            RunFrame(FrameSeconds);
        Zone::Run();
        Zone::CloseIn();
        const float radius = BarrierManager::Instance().GetCurrentBarrierTransform()->Scale().x;
        for (auto _ : state) {
            RunFrame(FrameSeconds);
            state.PauseTiming();
            Zone::Turn();
            state.ResumeTiming();
        }
        if (BarrierManager::Instance().GetCurrentBarrierTransform()->Scale().x >= radius)
            state.SkipWithError("the circle does not move");
    }
    TieRealTimeToFrames(false);
}
BENCHMARK(FrameOfBattleRoyal)->Iterations(600)->Unit(benchmark::kMillisecond);

/// What a siege adds to a frame of 200 players on the castle's ground: the difference of the two has to stay below 1
/// ms.
void FrameOfSiege(benchmark::State& state) {
    constexpr int32_t players = 200, pieces = 40;
    TieRealTimeToFrames(true);
    {
        Zone zone(UtilitySetting::FirstCastle);
        zone.Arrive(players - 1);
        if (state.range(0) != 0) {
            G_CASTLE_INFO& castles = Global().mG_CASTLE_INFO;
            castles.mCastleWarState = UtilitySetting::SiegeWar;
            castles.mCastle_1_Master_GuildName = "Nine Peaks";
            castles.mCastle_1_Attack_GuildName = "Black River";
            BroadCastMessenger::Broadcast(BCMsgID::SERVER_R_SIEGE_WAR_STATE, castles.mCastleWarState);
            zone.BuildCastle(pieces);
        }
        for (int frame = 0; frame < 60; ++frame)
            RunFrame(FrameSeconds);
        Zone::Run();
        for (auto _ : state) {
            RunFrame(FrameSeconds);
            state.PauseTiming();
            Zone::Turn();
            state.ResumeTiming();
        }
    }
    TieRealTimeToFrames(false);
}
BENCHMARK(FrameOfSiege)->ArgName("siege")->Arg(0)->Arg(1)->Iterations(600)->Unit(benchmark::kMillisecond);

/// By the button, which looks for players first, and by automatic combat, which looks for things first.
void ChoosingATarget(benchmark::State& state) {
    Zone zone;
    zone.Arrive(299);
    zone.ArriveMonsters(100);
    zone.Drop(50);
    InGameManager& play = Zone::Play();
    play.mAUTO_COMBAT_STATE = state.range(0) != 0;
    for (auto _ : state) {
        play.INITIALIZE_CURR_SET_TARGET();
        play.mAUTO_COMBAT_STATE ? play.findCurrSetTarget() : play.SetMenuTarget();
    }
    if (play.TargetForActorObjectSort == InGameManager::NoSort)
        state.SkipWithError("nothing was chosen");
    state.SetLabel(play.mAUTO_COMBAT_STATE ? "automatic" : "button");
}
BENCHMARK(ChoosingATarget)->Arg(0)->Arg(1)->Unit(benchmark::kMillisecond);

/// All in one frame; what they wear is loaded in it and in the next ones.
void FramesWhileACrowdArrives(benchmark::State& state) {
    double longest = 0, first = 0;
    for (auto _ : state) {
        Zone zone;
        first = std::max(first, Milliseconds([&] {
                             zone.Arrive(int(state.range(0)));
                             RunFrame(FrameSeconds);
                         }));
        for (int frame = 0; frame < 300; ++frame)
            longest = std::max(longest, Milliseconds([] { RunFrame(FrameSeconds); }));
    }
    state.counters["first_ms"] = first;
    state.counters["longest_later_ms"] = longest;
}
BENCHMARK(FramesWhileACrowdArrives)->Arg(200)->Iterations(5)->Unit(benchmark::kMillisecond);

} // namespace

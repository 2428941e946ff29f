#include "benchmarks/Memory.h"
#include "benchmarks/OwnTime.h"
#include "benchmarks/Zone.h"

#include <benchmark/benchmark.h>

using namespace engine;

namespace {

/// All that a frame does but for drawing. "rays" is the share of the tests of the ground in it.
void FrameOfRunningCrowd(benchmark::State& state) {
    TieRealTimeToFrames(true);
    {
        const OwnMemory memory;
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
        state.counters["MB"] = memory.Megabytes();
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
        if (state.range(0) != 0)
            zone.BesiegeCastle(pieces);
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

#include "benchmarks/OwnTime.h"
#include "benchmarks/Zone.h"
#include "engine/draw/Renderer.h"

#include <benchmark/benchmark.h>

using namespace engine;

namespace {

constexpr int Players = 200, Pieces = 40; // of a castle

/// Whole frames with their pictures: all that run and fight, their effects and the play screen. Its time is that of the
/// program alone with GALLIUM_NOOP=1.
void PictureOfBattle(benchmark::State& state, bool siege) {
    TieRealTimeToFrames(true);
    Renderer::Open("bench", 1280, 720, false);
    {
        Zone zone(siege ? UtilitySetting::FirstCastle : 1);
        zone.Arrive(Players - 1);
        if (siege)
            zone.BesiegeCastle(Pieces);
        for (int frame = 0; frame < 60; ++frame) // until all are dressed
            RunFrame(FrameSeconds);
        Zone::Run();
        double calls = 0, triangles = 0;
        for (int frame = 0; auto _ : state) {
            Zone::Fight(++frame);
            RunFrame(FrameSeconds);
            state.PauseTiming();
            Zone::Turn();
            calls += Renderer::Present()->Counted().draws;
            triangles += Renderer::Present()->Counted().triangles;
            state.ResumeTiming();
        }
        state.counters["calls"] = calls / double(state.iterations());
        state.counters["triangles"] = triangles / double(state.iterations());
    }
    Renderer::Close();
    TieRealTimeToFrames(false);
}
BENCHMARK_CAPTURE(PictureOfBattle, siege, true)->Iterations(200)->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(PictureOfBattle, war, false)->Iterations(200)->Unit(benchmark::kMillisecond);

} // namespace

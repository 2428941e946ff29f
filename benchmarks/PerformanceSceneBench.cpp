/*
 * Finds the longest frame, in processor time of this thread, while the performance scene fills up
 * with characters. Each iteration opens the packed bundles, loads the scene, asks for the
 * characters and runs frames until they are there, then closes the stage for the next one.
 */
#include "ui/settings/devtools/PerformanceSceneRoot.h"

#include "benchmarks/OwnTime.h"
#include "benchmarks/PackedBundles.h"
#include "engine/content/Resources.h"
#include "engine/scene/Stage.h"
#include "engine/scene/Template.h"

#include <benchmark/benchmark.h>

using namespace engine;

namespace {

/// The scene for developers builds its crowd. No frame may take longer than 25 ms, drawing aside.
void FramesWhileAHundredAreBuilt(benchmark::State& state) {
    constexpr int crowd = 100;
    // Kept across the iterations, so the counter shows the worst frame of the three.
    double longest = 0;
    for (auto _ : state) {
        OpenPackedBundles();
        SetSceneSource([](const std::string& name) { return Resources().Load<Template>("scenes/" + name); });
        LoadScene("Performance");
        RunFrame(0);
        RunFrame(0);
        PerformanceSceneRoot& scene = *FindInScenes<PerformanceSceneRoot>();
        scene.LoadAll();
        // Enough characters alone do not end the loop: the pending list must be empty too.
        while (int(scene._characters.size()) < crowd || !scene._PendingCharList.empty())
            longest = std::max(longest, Milliseconds([] { RunFrame(1 / 30.f); }));
        CloseStage();
        SetSceneSource({});
    }
    state.counters["longest_ms"] = longest;
}
BENCHMARK(FramesWhileAHundredAreBuilt)->Iterations(3)->Unit(benchmark::kMillisecond);

} // namespace

/*
 * Times ray casts among 5000 boxes while one box moves before each cast, and for comparison a
 * plain loop that tests the bounds of the same kind of boxes. Every benchmark builds its own Town
 * from a fixed seed, so all of them see equal boxes and rays. Cast serves the two ray benchmarks,
 * which differ in the list of rays and in the length.
 */
#include "engine/scene/Stage.h"
#include "engine/space/BoxCollider.h"
#include "engine/space/Space.h"

#include <benchmark/benchmark.h>

#include <random>

using namespace engine;

namespace {

constexpr int Boxes = 5000;
// A mask with bit 2 set: it takes layer 2, which boxes 2, 6, 10 and so on get from `i % 4`.
constexpr uint32_t Counts = 1 << 2; // the layer of every fourth box

/// A town: boxes scattered over 200 by 200 units, and rays through it.
struct Town {
    Town() {
        std::mt19937 chance(1);
        const auto any = [&](float low, float high) { return std::uniform_real_distribution(low, high)(chance); };
        for (int i = 0; i < Boxes; ++i) {
            SceneObject& box = Create("box");
            box.SetPosition({any(-100, 100), any(0, 4), any(-100, 100)});
            box.SetAngles({0, any(0, 360), 0});
            box.SetLayer(i % 4);
            box.Add<BoxCollider>();
            boxes.push_back(&box);
        }
        for (int i = 0; i < 1000; ++i) {
            const Vec3 from{any(-100, 100), 10, any(-100, 100)};
            down.push_back({from, {0, -1, 0}});
            // Eight below the start at height 10 is height 2, in the middle of the heights from 0
            // to 4 at which the boxes stand.
            ahead.push_back({from - Vec3(0, 8, 0), {any(-1, 1), any(-0.1f, 0.1f), any(-1, 1)}});
        }
    }
    ~Town() { CloseStage(); }

    // As 13 and 5000 share no divisor, 5000 turns in a row touch each box once; turn 400 takes box
    // 5200 % 5000 = 200. The direction changes after every 5000 turns, so the boxes go down and up
    // again by 0.1 and the town keeps its shape.
    void MoveOne(int turn) {
        SceneObject& box = *boxes[turn * 13 % Boxes];
        box.SetPosition(box.Position() + Vec3(0, turn / Boxes % 2 ? 0.1f : -0.1f, 0));
    }

    std::vector<SceneObject*> boxes;
    std::vector<Ray> down, ahead;
};

void Cast(benchmark::State& state, std::vector<Ray> Town::*rays, float length) {
    Town town;
    int turn = 0, hits = 0;
    for (auto _ : state) {
        town.MoveOne(++turn);
        hits += bool(CastRay((town.*rays)[turn % 1000], length, Counts));
    }
    // The share of casts that met a box, from 0 to 1. `turn` equals the number of casts, as it
    // goes up once in each.
    state.counters["hits"] = double(hits) / turn;
}

} // namespace

static void RayDownAmong5000BoxesOneMoved(benchmark::State& state) {
    Cast(state, &Town::down, Endless);
}
BENCHMARK(RayDownAmong5000BoxesOneMoved);

static void RayAheadAmong5000BoxesOneMoved(benchmark::State& state) {
    Cast(state, &Town::ahead, 30);
}
BENCHMARK(RayAheadAmong5000BoxesOneMoved);

/// The same question put to every box in turn.
static void RayAmong5000BoxesPlainLoop(benchmark::State& state) {
    Town town;
    std::vector<Bounds> bounds;
    // Taken once before the timing, as no box moves in this benchmark.
    for (SceneObject* box : town.boxes)
        bounds.push_back(box->Get<BoxCollider>()->WorldBounds());
    size_t turn = 0;
    for (auto _ : state) {
        const Ray& ray = town.ahead[++turn % 1000];
        const Vec3 inverse = 1.f / ray.direction;
        float first = 30;
        // Boxes 2, 6, 10 and so on are the ones that the mask `Counts` lets through, and 30 above
        // is the length of the rays ahead.
        for (int i = 2; i < Boxes; i += 4) {
            const Vec3 a = (bounds[i].lowest - ray.origin) * inverse, b = (bounds[i].highest - ray.origin) * inverse;
            const Vec3 near = glm::min(a, b), far = glm::max(a, b);
            // The ray is inside the box from the last entry to the first exit over the three axes.
            // With entries 5, 2, -1 and exits 8, 9, 4 it enters at 5 but has left at 4, so it
            // misses. The 0 makes a start inside the box count as distance 0 and rules out boxes
            // behind the start.
            const float enters = std::max({near.x, near.y, near.z, 0.f}), leaves = std::min({far.x, far.y, far.z});
            if (enters <= leaves)
                first = std::min(first, enters);
        }
        // Without a use of the result the compiler could drop the whole loop.
        benchmark::DoNotOptimize(first);
    }
}
BENCHMARK(RayAmong5000BoxesPlainLoop);

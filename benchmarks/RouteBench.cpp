/*
 * Measures how long it takes to find a route across a zone. The zone is loaded first, because the
 * net of way points is laid by testing which paths in it are free; the search then works on the
 * global tables filled there.
 */
#include "actors/player/Route.h"
#include "assets/AssetLoad.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "engine/scene/Stage.h"
#include "tests/Bundles.h"
#include "world/services/S04_UTILITY_OBJECT.h"

#include <benchmark/benchmark.h>

using namespace engine;

namespace {

constexpr int32_t Field = 4, Points = 498;
constexpr float NoEdge = 1000000;

/// The field with a net of way points, each joined to those beside it where nothing stands between.
void LayWayPoints() {
    S01_GLOBAL_OBJECT& global = Global();
    S04_UTILITY_OBJECT& world = S04_UTILITY_OBJECT::Instance();
    // Rows of 23, 7.8 apart: point 30 is seventh in row 1, counted from 0, at x = -31.4 and z =
    // -74.2.
    const auto place = [](int32_t point) { return Vec3(point % 23 * 7.8f - 86, 0, point / 23 * 7.8f - 82); };
    global.mWAY_POINT_INFO_NUM = Points;
    for (int32_t point = 0; point < Points; ++point) {
        for (int axis = 0; axis < 3; ++axis)
            global.mWAY_POINT_INFO(point, axis) = place(point)[axis];
        for (int32_t other = 0; other < Points; ++other) {
            const float distance = glm::distance(place(point), place(other));
            // Straight neighbours are 7.8 apart and diagonal ones about 11, so both are within 12,
            // while the next but one at 15.6 is not. Asking for the distance first spares the path
            // test for most of the 248,004 pairs.
            const bool joined = distance < 12 && world.CHECK_PATH_TEST(place(point), place(other), 0);
            global.mWAY_WEIGHT_INFO(point, other) = point == other ? 0 : joined ? distance : NoEdge;
        }
    }
}

void RouteAcrossAZone(benchmark::State& state) {
    OpenSampleBundles();
    AssetLoad::CreateZoneLoad(Field);
    RunFrame(0);
    LayWayPoints();
    const Vec3 corners[] = {{-84, 0, -79}, {84, 0, 79}, {-84, 0, 79}, {84, 0, -79}};
    size_t corner = 0, found = 0;
    for (auto _ : state) {
        // Goes round the four corners, each route starting where the last one ended.
        found += FindRoute(corners[corner % 4], corners[(corner + 1) % 4]).has_value();
        ++corner;
    }
    state.counters["found"] = double(found) / double(corner);
    CloseStage();
}
BENCHMARK(RouteAcrossAZone)->Unit(benchmark::kMicrosecond);

} // namespace

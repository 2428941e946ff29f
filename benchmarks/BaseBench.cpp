/*
 * Times copying and destroying an array of 300 numbers; DoNotOptimize keeps the unused copy.
 */
#include "engine/base/Array.h"

#include <benchmark/benchmark.h>

static void CopyRecordOfSharedArrays(benchmark::State& state) {
    engine::Array<int> array(300);
    for (auto _ : state) {
        auto copy = array;
        benchmark::DoNotOptimize(copy);
    }
}
BENCHMARK(CopyRecordOfSharedArrays);

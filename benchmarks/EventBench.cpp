/*
 * Compares raising an event that ten listeners hear with ten plain calls through a member pointer,
 * which add to the same kind of counter.
 */
#include "core/BroadCastMessenger.h"

#include <benchmark/benchmark.h>

namespace {

struct Counter : engine::Tracked {
    void Add(int32_t amount) { sum += amount; }
    int32_t sum = 0;
};

/// At most 300 ns for ten listeners; what calling ten operations costs without a bus stands beside it.
void RaiseEventWithTenListeners(benchmark::State& state) {
    Counter counters[10];
    for (Counter& counter : counters)
        BroadCastMessenger::AddListener(BCMsgID::UI_EVENT_SIGN, &counter, &Counter::Add);
    for (auto _ : state)
        BroadCastMessenger::Broadcast(BCMsgID::UI_EVENT_SIGN, 1);
    // The counters live on the stack and the bus outlives them, so they are taken off before they
    // go.
    for (Counter& counter : counters)
        BroadCastMessenger::RemoveListeners(&counter);
}
BENCHMARK(RaiseEventWithTenListeners);

void CallTenOperations(benchmark::State& state) {
    Counter counters[10];
    auto operation = &Counter::Add;
    // Hides the pointer's value, so that the calls below cannot be resolved and inlined
    // beforehand.
    benchmark::DoNotOptimize(operation);
    for (auto _ : state)
        for (Counter& counter : counters) {
            (counter.*operation)(1);
            benchmark::DoNotOptimize(counter.sum);
        }
}
BENCHMARK(CallTenOperations);

} // namespace

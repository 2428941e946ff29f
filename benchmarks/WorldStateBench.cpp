/*
 * Times how the network object takes in messages about the state of the world, either the whole
 * state as kind 0 or the changes of kinds 1 to 104. The messages are built before the loop, so
 * only receiving them is timed.
 */
#include "net/S02_NETWORK_OBJECT.h"
#include "records/CopyOf.h"
#include "records/G_WORLD_INFO.h"
#include "testworld/Message.h"

#include <benchmark/benchmark.h>

namespace {

constexpr int32_t LastKind = 104;

void Change(benchmark::State& state, int32_t first, int32_t last) {
    std::vector<std::string> messages;
    for (int32_t kind = first; kind <= last; ++kind)
        messages.push_back(testworld::Message(121, kind, 0, 0, Fresh<G_WORLD_INFO>(), 0, 0, 0));
    S02_NETWORK_OBJECT& net = Network();
    for (auto _ : state)
        for (const std::string& message : messages)
            net.Receive({reinterpret_cast<const uint8_t*>(message.data()), message.size()});
    // Counts messages and not rounds, so the rates of both benchmarks can be compared although one
    // sends 104 messages a round and the other a single one.
    state.SetItemsProcessed(state.iterations() * messages.size());
}

/// At most 0.1 ms.
void TakeWholeWorldState(benchmark::State& state) {
    Change(state, 0, 0);
}
/// All kinds, one after the other: at most 2 ms, which is 20 µs for each.
void TakeEachChangeOfTheWorld(benchmark::State& state) {
    Change(state, 1, LastKind);
}
BENCHMARK(TakeWholeWorldState);
BENCHMARK(TakeEachChangeOfTheWorld);

} // namespace

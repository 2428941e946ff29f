#include "net/S02_NETWORK_OBJECT.h"
#include "testworld/Message.h"

#include <benchmark/benchmark.h>

namespace {

/// As much as one receive brings at most.
std::vector<uint8_t> Received(const std::string& message) {
    std::vector<uint8_t> bytes;
    while (bytes.size() + message.size() <= 300000)
        bytes.insert(bytes.end(), message.begin(), message.end());
    return bytes;
}

void Handle(benchmark::State& state, const std::string& message) {
    const std::vector<uint8_t> received = Received(message);
    S02_NETWORK_OBJECT& net = Network();
    for (auto _ : state)
        net.Receive(received);
    state.SetBytesProcessed(state.iterations() * received.size());
    state.SetItemsProcessed(state.iterations() * (received.size() / message.size()));
}

/// What the receive loop does at least: copy the bytes once.
void CopyReceived(benchmark::State& state) {
    const std::vector<uint8_t> received = Received("x");
    std::vector<uint8_t> copy(received.size());
    for (auto _ : state) {
        std::memcpy(copy.data(), received.data(), received.size());
        benchmark::DoNotOptimize(copy.data());
        benchmark::ClobberMemory();
    }
    state.SetBytesProcessed(state.iterations() * received.size());
}

/// At least 3 million a second.
void HandleSmallMessages(benchmark::State& state) {
    Handle(state, testworld::Message(252, int32_t(1)));
}
/// The largest message there is, a ranking with its 3,000 texts: at least 1 GB a second.
void HandleLargeMessages(benchmark::State& state) {
    std::string ranking(130004, 'a');
    for (size_t i = 6; i < ranking.size(); i += 7)
        ranking[i] = 0;
    Handle(state, testworld::Message(57, int32_t(0), wire::Put(ranking, int(ranking.size()))));
}
BENCHMARK(HandleSmallMessages);
BENCHMARK(HandleLargeMessages);
BENCHMARK(CopyReceived);

} // namespace

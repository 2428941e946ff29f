/*
 * Measures how fast records of several sizes are decoded from made-up bytes, and how long it takes
 * to assign one character record to another. A plain copy of as many bytes as the largest message
 * has serves as the yardstick for decoding.
 */
#include "records/G_AVATAR_INFO.h"
#include "records/G_OBJECT_FOR_AVATAR.h"
#include "records/G_RANK_INFO.h"

#include <benchmark/benchmark.h>

namespace {

/// Texts of it have six letters.
std::vector<uint8_t> Message(int size) {
    std::vector<uint8_t> bytes(size, 'a');
    // Zeros at 6, 13, 20 and so on end each text after six letters.
    for (int i = 6; i < size; i += 7)
        bytes[i] = 0;
    return bytes;
}

// Size sets both the message length and the reported throughput, so it has to follow when a
// record's layout changes.
template <class Record, int Size> void Decode(benchmark::State& state) {
    const std::vector<uint8_t> message = Message(Size);
    Record record;
    record.Initialize();
    for (auto _ : state) {
        // Each iteration needs a new reader to start at the first byte again; the record is
        // reused.
        wire::WireReader reader(message);
        reader(record);
        benchmark::DoNotOptimize(record);
    }
    state.SetBytesProcessed(state.iterations() * Size);
}
BENCHMARK(Decode<ITEM_FACTOR, 48>);
BENCHMARK(Decode<G_OBJECT_FOR_AVATAR, 1018>);
BENCHMARK(Decode<G_AVATAR_INFO, 19105>);
BENCHMARK(Decode<G_RANK_INFO, 130004>);

void CopyBytesOfRanking(benchmark::State& state) {
    const std::vector<uint8_t> message = Message(130004);
    std::vector<uint8_t> copy(message.size());
    for (auto _ : state) {
        std::memcpy(copy.data(), message.data(), message.size());
        benchmark::DoNotOptimize(copy.data());
        // Makes the compiler treat the copied bytes as read, so that it cannot drop the copy.
        benchmark::ClobberMemory();
    }
    state.SetBytesProcessed(state.iterations() * int64_t(message.size()));
}
BENCHMARK(CopyBytesOfRanking);

void AssignCharacter(benchmark::State& state) {
    G_AVATAR_INFO from, to;
    from.Initialize();
    to.Initialize();
    for (auto _ : state) {
        to.Assign(from);
        benchmark::DoNotOptimize(to);
    }
}
BENCHMARK(AssignCharacter);

} // namespace

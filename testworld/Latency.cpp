/*
 * Reads seconds from the steady clock, which changes to the system's time do not move, and draws
 * random waits.
 */
#include "testworld/Latency.h"

#include <chrono>
#include <random>

namespace testworld {

double TrueTime() {
    using namespace std::chrono;
    return duration<double>(steady_clock::now().time_since_epoch()).count();
}

void Latency::Set(double from, double to) {
    least = from;
    most = std::max(from, to);
}

double Latency::Draw() const {
    thread_local std::minstd_rand chance;
    // Both bounds can change meanwhile: one reading serves twice, and the max below keeps the span
    // from going negative.
    const double from = least;
    return from + (std::max(from, most.load()) - from) * std::generate_canonical<double, 24>(chance);
}

} // namespace testworld

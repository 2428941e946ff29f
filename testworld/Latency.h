#pragma once

#include <algorithm>
#include <atomic>

namespace testworld {

/// Seconds as they pass, from some moment on.
double TrueTime();

/// How long a server takes to answer: another time for each answer, between two that scripts set.
class Latency {
public:
    void Set(double least, double most);
    double Draw() const;

    /// Nothing arrives for so long, in either direction.
    void Silence(double seconds) { silentUntil = TrueTime() + seconds; }
    double SecondsOfSilence() const { return std::max(silentUntil - TrueTime(), 0.0); }

private:
    std::atomic<double> least = 0, most = 0, silentUntil = 0;
};

} // namespace testworld

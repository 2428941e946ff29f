#pragma once

#include <atomic>

namespace testworld {

/// Seconds as they pass, from some moment on.
double TrueTime();

/// How long a server takes to answer: another time for each answer, between two that scripts set.
class Latency {
public:
    void Set(double least, double most);
    double Draw() const;

private:
    std::atomic<double> least = 0, most = 0;
};

} // namespace testworld

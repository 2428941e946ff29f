#pragma once

#include <ctime>
#include <functional>

/// What this thread alone does: other programs do not count, nor do the threads in which a driver without a card
/// fills the picture.
inline double Milliseconds(const std::function<void()>& work) {
    const auto now = [] {
        timespec time;
        clock_gettime(CLOCK_THREAD_CPUTIME_ID, &time);
        return double(time.tv_sec) * 1e3 + double(time.tv_nsec) * 1e-6;
    };
    const double start = now();
    work();
    return now() - start;
}

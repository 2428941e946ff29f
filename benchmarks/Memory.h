#pragma once

#include <fstream>

/// Megabytes of memory that the program has in use.
inline double MemoryInUse() {
    std::ifstream pages("/proc/self/statm");
    size_t all = 0, present = 0;
    pages >> all >> present;
    return double(present) * 4096 / (1 << 20);
}

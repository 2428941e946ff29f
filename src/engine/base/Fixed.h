#pragma once

#include "engine/base/Array.h"

namespace engine {

/// So many values inside their owner, with checked indexes; unlike an Array, copies stand alone.
template <class T, int count> struct Fixed {
    T items[count]{};

    static constexpr int Length() { return count; }
    T& operator[](int index) { return items[Checked(index)]; }
    const T& operator[](int index) const { return items[Checked(index)]; }
    T* begin() { return items; }
    T* end() { return items + count; }
    const T* begin() const { return items; }
    const T* end() const { return items + count; }
    bool operator==(const Fixed&) const = default;

    static int Checked(int index) {
        if (unsigned(index) >= unsigned(count)) [[unlikely]]
            ThrowIndex(index, count);
        return index;
    }
};

} // namespace engine

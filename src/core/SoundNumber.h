#pragma once

#include <cstdint>

/// The number of a sound that is not the first value of the call that plays it, but stands behind a place, in a table
/// or in a variable: 411_sound. Whoever looks for all sounds that the game plays finds it so.
consteval int32_t operator""_sound(unsigned long long id) {
    return int32_t(id);
}

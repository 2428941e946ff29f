#pragma once

#include <cstdint>

/// The number of a sound that does not stand in the call that plays it but in a table or a variable: 411_sound. Whoever
/// looks for all sounds that the game plays finds it so.
consteval int32_t operator""_sound(unsigned long long id) {
    return int32_t(id);
}

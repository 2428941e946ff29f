#pragma once

#include <cstdint>

/// Whether the battle field's circle stands or shrinks.
enum class E_BARRIER_STATE : int32_t { Stop, Move };

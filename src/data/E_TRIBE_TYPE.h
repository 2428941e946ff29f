#pragma once

#include <cstdint>

/// Whose something is: one of the tribes, everybody's, or no tribe's.
enum class E_TRIBE_TYPE : int32_t { Common = 0, JeongPa = 1, Sapa = 2, MaGyo = 3, NangIn = 4, End = 5 };

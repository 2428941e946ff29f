#pragma once

#include <cstdint>

/// For whom the market offers something. Other tables count the tribes from 1: see E_TRIBE_TYPE.
enum class TRIBE_TYPE : int32_t { COMMON = 1, JEONGPA = 2, SAPA = 3, MAGYO = 4, VAGABOND = 5 };

#pragma once

#include <cstdint>

/// The contest that the combat page shows.
enum class E_COMBAT_TYPE : int32_t { LEVEL_COMBAT = 1, DRAGON_COMBAT = 2, SIEGE_COMBAT = 3 };

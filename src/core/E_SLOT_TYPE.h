#pragma once

#include <cstdint>

/// Where an item to be upgraded sits.
enum class E_SLOT_TYPE : int32_t { None = 0, Inventory = 1, Equipment = 200 };

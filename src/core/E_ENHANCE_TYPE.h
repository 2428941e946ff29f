#pragma once

#include <cstdint>

/// What the popup for equipment does with an item.
enum class E_ENHANCE_TYPE : int32_t { Enhance_Default = 0, Enhance_DragonBracelet = 1, ComposeItem = 2, None = 3 };

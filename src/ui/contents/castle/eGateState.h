#pragma once

#include <cstdint>

/// Of a castle's gate.
enum class eGateState : uint8_t { Open, Close, Broken, None = 127 };

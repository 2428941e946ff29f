#pragma once

#include <cstdint>

/// Those of the sixth raid.
enum class UIRaidBoss : int32_t { None, Boss01, Boss02, Boss03 };

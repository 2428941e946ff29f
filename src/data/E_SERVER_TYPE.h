#pragma once

#include <cstdint>

/// The kinds of game servers. Each has tables of its own.
enum class E_SERVER_TYPE : int32_t { NORMAL_SERVER = 1, EXTENSION_SERVER = 2 };

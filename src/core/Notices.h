#pragma once

#include <cstdint>

/// A row of the table of notices, BROADCAST_MESSAGE_INFO. Wherever a row is no argument of SHOW_BROADCAST_MESSAGE_POPUP
/// itself it is written so, and a test looks whether the table has it.
consteval int32_t operator""_notice(unsigned long long row) {
    return int32_t(row);
}

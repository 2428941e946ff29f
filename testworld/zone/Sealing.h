#pragma once

#include <cstdint>

namespace testworld {

struct Side;
struct Zone;

/// The player's sealing touch holds whoever it meets for a while, the releasing one frees him. False for any other skill.
bool Touch(Zone& zone, Side target, int32_t action, int32_t skill);

} // namespace testworld

#pragma once

#include <cstdint>

struct EXCHANGE_DATA;

namespace testworld {

struct Zone;

/// The exchange with a number that takes what lies in this slot; null when there is none.
const EXCHANGE_DATA* FindExchange(const Zone& zone, int32_t slot, int32_t number);
/// False when the player lacks something, or room.
bool Exchange(Zone& zone, const EXCHANGE_DATA& exchange, int32_t slot);

} // namespace testworld

#pragma once

#include <cstdint>

namespace testworld {

struct Topic;
struct Zone;

/// Each channel shows the same place with others in it. On that of peace nobody is attacked, for an hour a day.
extern const Topic Channels;

/// False for one that the player cannot have now.
bool TakeChannel(Zone& zone, int32_t channel);

} // namespace testworld

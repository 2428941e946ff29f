#pragma once

#include <cstdint>
#include <string>

namespace testworld {

struct Topic;
struct Zone;

/// A line of the chat, of a ChatKind.
void Say(Zone& zone, int32_t kind, const std::string& who, const std::string& text);

/// What players say to each other. A line that begins with "/" steers the world.
extern const Topic Chatting;

} // namespace testworld

#pragma once

namespace testworld {

struct Topic;

/// Who leads a guild: ranks, powers, call names, handing the guild over, and paying members.
extern const Topic GuildRanks;

} // namespace testworld

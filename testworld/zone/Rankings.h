#pragma once

#include <string>

struct G_GUILD_INFO;

namespace testworld {

struct Topic;
struct Zone;

/// The strongest characters, among whom the player finds his place, and the best guilds of all tribes. The first
/// hundred are sent a gift every week, and so are the best thirty of battle fields.
extern const Topic Ranking;

/// A guild of another tribe; null when none has that name.
const G_GUILD_INFO* FindRival(const Zone& zone, const std::string& name);

} // namespace testworld

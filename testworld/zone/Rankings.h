#pragma once

struct RANK_AVATAR_INFO_FACTOR;

namespace testworld {

struct Topic;
struct Zone;

/// The strongest characters, among whom the player finds his place, and the best guilds of all tribes. The first
/// hundred are sent a gift every week, and so are the best thirty of battle fields.
extern const Topic Ranking;

/// As the player stands in a ranking, with his fighting power.
RANK_AVATAR_INFO_FACTOR RankedPlayer(const Zone& zone);

} // namespace testworld

#pragma once

namespace testworld {

struct Topic;

/// The strongest characters, among whom the player finds his place, and the best guilds of all tribes. The first
/// hundred are sent a gift every week, and so are the best thirty of battle fields.
extern const Topic Ranking;

} // namespace testworld

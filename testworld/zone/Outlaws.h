#pragma once

namespace testworld {

struct Topic;
struct Zone;

/// Those who attack whom they like.
extern const Topic Outlaws;

/// The player has defeated another one in a battle, which makes nobody an outlaw.
void CountVictory(Zone& zone);

} // namespace testworld

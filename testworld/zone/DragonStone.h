#pragma once

#include <cstddef>
#include <cstdint>

namespace testworld {

struct Topic;
struct Zone;

/// How the battle for the stone stands. It goes on while the player is elsewhere.
struct StoneState {
    size_t stage = 0;
    double since = 0; // that stage
    double taken = 0; // when the player came to the stone; 0 while he does not hold it
};

/// Each hour the tribes may take the stone of the plain, zone 22: who stays beside it for three minutes has won it.
extern const Topic StoneBattles;
/// What the stone adds to the experience of fights for the tribe that has won it, in percent.
int32_t ExperienceByStone(const Zone& zone);

} // namespace testworld

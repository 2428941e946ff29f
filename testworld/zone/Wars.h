#pragma once

#include <array>
#include <cstdint>
#include <map>
#include <vector>

namespace testworld {

struct Stroller;
struct Topic;
struct Zone;

/// The war between the player's tribe and the next one, for those of his level.
struct WarState {
    size_t stage = 0;
    double since = 0;                  // that stage
    size_t battle = 0;                 // the one for the player's level
    std::map<int32_t, int32_t> points; // by the fighters' indexes
};

/// Now and then two tribes fight for ten minutes, each from its camp. Who falls rises again.
extern const Topic Wars;

bool IsFront(int32_t zone);
/// The front where the player would fight; 0 while nobody is let in.
int32_t OpenFront(const Zone& zone);
std::vector<Stroller> SoldiersOnFront(Zone& zone);

} // namespace testworld

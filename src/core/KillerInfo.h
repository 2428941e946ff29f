#pragma once

#include <cstdint>
#include <string>

/// Who damaged the own character last.
struct KillerInfo {
    int32_t HitSort = 0;    // 1 a player, 3 a monster
    std::string AvatarName; // the player's, or the monster's
    int32_t Tribe = -1;     // the player's look tribe; -1 for a monster
    std::string GuildName;  // empty for a monster
};

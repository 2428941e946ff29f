#pragma once

#include <cstdint>
#include <string>

/// A row of the level battles' ranking.
struct LevelCombatRankInfo {
    int32_t Tribe_1 = 0; // created in
    int32_t Tribe_2 = 0; // 1 for a vagabond
    std::string GuildName, NickName;
    int32_t Point = 0;

    /// The tribe that others see.
    int32_t GetTribe_Look() const;
};

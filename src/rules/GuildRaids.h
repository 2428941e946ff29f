#pragma once

#include <cstdint>

/// The bosses that guilds call, each in zones of his own.
namespace UtilitySetting {

constexpr int32_t FirstGuildBoss = 607, GuildBosses = 3; // monsters
constexpr int32_t GuildRaidCost = 100;                   // of the guild's raid tickets

/// The boss of a zone; -1 where there is none.
constexpr int32_t GuildBossOf(int32_t zone) {
    constexpr int32_t starts[GuildBosses] = {86, 91, 96}, end = 100, another = 41;
    if (zone == another)
        return FirstGuildBoss + GuildBosses - 1;
    if (zone < starts[0] || zone >= end)
        return -1;
    return FirstGuildBoss + (zone >= starts[1]) + (zone >= starts[2]);
}

} // namespace UtilitySetting

#pragma once

#include "data/PlacesAndPeople.h"

/// The bosses that guilds call, each in zones of his own.
namespace UtilitySetting {

constexpr int32_t GuildRaidCost = 100; // of the guild's raid tickets

/// The boss of a zone; -1 where there is none.
constexpr int32_t GuildBossOf(int32_t zone) {
    constexpr int32_t second = 91, last = 96;
    if (zone == SpecialZone::TopOfHollow)
        return MonsterKind::LastGuildBoss;
    if (zone < SpecialZone::LanternHollow || zone > SpecialZone::LastHollowInRow)
        return -1;
    return MonsterKind::FirstGuildBoss + (zone >= second) + (zone >= last);
}

} // namespace UtilitySetting

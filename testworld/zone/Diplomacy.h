#pragma once

#include <cstdint>
#include <string>

struct G_GUILD_INFO;

namespace testworld {

struct Stroller;
struct Topic;
struct Zone;

/// Wars and alliances of the player's guild. Others declare war on it and ask it for an alliance; those that it asks
/// think for a while, then agree.
extern const Topic Diplomacy;

/// They have fought for some days, and the first is ahead.
void BeginOldWar(G_GUILD_INFO& one, G_GUILD_INFO& other);
/// All others have nothing to do any more with a guild that ends.
void ForgetGuild(Zone& zone, const std::string& guild);
/// Whether the player's guild is at war with his.
bool IsGuildEnemy(Zone& zone, const Stroller& other);
/// The player's blow. Whoever is beaten counts for the war, and goes on.
void HitGuildEnemy(Zone& zone, Stroller& enemy, int32_t action, int32_t skill);

} // namespace testworld

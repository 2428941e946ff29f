/*
 * Compares another guild's name, letter for letter, with a guild's own name and its two ally
 * names.
 */
#include "core/GUILD_EXTENSIONS.h"

#include "records/G_GUILD_INFO.h"

bool GUILD_EXTENSIONS::Check_IsAlliance(const G_GUILD_INFO& guild, const std::string& otherGuildName) {
    // An empty name would otherwise match an empty ally entry.
    return !guild.mGuildName.empty() && !otherGuildName.empty() &&
           (otherGuildName == guild.mGuildName || otherGuildName == guild.mAllianceName[0] ||
            otherGuildName == guild.mAllianceName[1]);
}

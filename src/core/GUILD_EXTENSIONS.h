#pragma once

#include <string>

struct G_GUILD_INFO;

/// Rules of guilds.
class GUILD_EXTENSIONS {
public:
    /// Whether that is this guild itself or one of its allies. Nobody is allied with a guild without a name.
    static bool Check_IsAlliance(const G_GUILD_INFO& guild, const std::string& otherGuildName);
};

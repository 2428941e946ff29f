#pragma once

#include <cstdint>

/// What somebody is in his guild. 0 stands for who has none.
enum GuildRole : int32_t { GuildMaster = 1, GuildDeputy, GuildMember };

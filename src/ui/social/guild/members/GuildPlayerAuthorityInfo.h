#pragma once

#include "engine/Engine.h"
#include "ui/social/guild/members/GuildMemberData.h"

/// A member with what he may do for the guild: 1 for each power that he has, in the order of GuildPower.
struct GuildPlayerAuthorityInfo : GuildMemberData {
    int32_t SubMasterCount = 0; // deputies of the whole guild
    int32_t IsNotice = 0, IsAccept = 0, IsBan = 0, IsExtendGuild = 0, IsExtendGuildShop = 0, IsChangeSubTitle = 0,
            DeclarationWarAvailable = 0, GuildWarSurrender = 0, GuildWarItemAvailable = 0;
    int32_t GuildTempAvailable = 0; // nobody can give it
};

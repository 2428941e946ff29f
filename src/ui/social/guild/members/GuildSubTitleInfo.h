#pragma once

#include "engine/Engine.h"
#include "ui/social/guild/members/GuildMemberData.h"

/// A member who may be chosen for a call name.
struct GuildSubTitleInfo : GuildMemberData {
    bool IsSelected = false;
};

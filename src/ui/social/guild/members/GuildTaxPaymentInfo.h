#pragma once

#include "engine/Engine.h"
#include "ui/social/guild/members/GuildMemberData.h"

/// A member and what he is to be paid.
struct GuildTaxPaymentInfo : GuildMemberData {
    bool IsSelected = false;
    int32_t ReceiveToGold = 0; // gold boxes
};

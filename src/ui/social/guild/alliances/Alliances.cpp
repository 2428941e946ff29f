#include "ui/social/guild/alliances/Alliances.h"

#include "core/S01_GLOBAL_OBJECT.h"
#include "data/Contents.h"
#include "records/G_GUILD_INFO.h"
#include "rules/GuildMembers.h"
#include "rules/Times.h"

bool IsTooSoonForAlliance() {
    constexpr int32_t newAlliances = 314, days = 4;
    const bool tooSoon =
        Contents().GET_CONTENTS_ACTIVE_DATA(newAlliances) &&
        UtilitySetting::Get_PastTime(UtilitySetting::OwnGuild().mBrokenAllianceTime[0]) < TimeSpan::Days(days);
    if (tooSoon)
        Global().SHOW_MESSAGE_1(12303);
    return tooSoon;
}

#include "ui/social/guild/alliances/Alliances.h"

#include "core/S01_GLOBAL_OBJECT.h"
#include "core/VDStringTable.h"
#include "data/Contents.h"
#include "engine/ui/Label.h"
#include "records/G_GUILD_INFO.h"
#include "rules/GuildMembers.h"
#include "rules/Times.h"
#include "ui/contents/ranking/RankList.h"
#include "ui/framework/Widgets.h"

using namespace UtilitySetting;

bool IsTooSoonForAlliance() {
    constexpr int32_t newAlliances = 314, days = 4;
    const bool tooSoon = Contents().GET_CONTENTS_ACTIVE_DATA(newAlliances) &&
                         Get_PastTime(OwnGuild().mBrokenAllianceTime[0]) < TimeSpan::Days(days);
    if (tooSoon)
        Global().SHOW_MESSAGE_1(12303);
    return tooSoon;
}

void ShowGuildRank(int32_t rank, const Ref<Sprite>& medal, const Ref<Label>& number) {
    ShowRank(rank, medal, number);
    SET_LABEL_FIXCOLOR(number, VDStringTable::Get(10554, rank));
    if (rank == 0)
        SET_ACTIVE_GAMEOBJECT(false, number);
}

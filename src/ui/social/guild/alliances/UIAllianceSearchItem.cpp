/*
 * Shows one guild from the search for allies, and sends a request to it or takes it back. Init
 * stores the rank and the record and redraws the row. Asking has to pass several checks first,
 * while taking back goes out at once.
 */
#include "ui/social/guild/alliances/UIAllianceSearchItem.h"

#include "core/S01_GLOBAL_OBJECT.h"
#include "engine/scene/Description.h"
#include "engine/ui/TextLayout.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/G_GUILD_INFO.h"
#include "rules/CastleSiege.h"
#include "rules/Company.h"
#include "rules/GuildMembers.h"
#include "ui/framework/Tabs.h"
#include "ui/social/guild/GuildIcon.h"
#include "ui/social/guild/alliances/Alliances.h"

using namespace UtilitySetting;

DESCRIBE(UIAllianceSearchItem, Component, ItemTribe, ItemSymbol, ItemNameLabel, ItemMasterNameLabel, ItemRankLabell,
         ItemRankIcon, ItemMemberCountLebel, ButtonObjs, OnClickSearchItemAllianceAsk, OnClickSearchItemAllianceCancel);

void UIAllianceSearchItem::Init(int32_t rank, const RANK_GUILD_INFO_FACTOR& info) {
    Rank = rank;
    GuildInfo = info;
    UpdateUI();
}

void UIAllianceSearchItem::UpdateUI() {
    ShowGuildMark(ItemSymbol, ItemTribe, GuildInfo.mTribe, GuildInfo.mMarkSort, GuildInfo.mMarkColor);
    SET_LABEL_FIXCOLOR(ItemNameLabel, engine::AsWritten(GuildInfo.mGuildName));
    SET_LABEL_FIXCOLOR(ItemMasterNameLabel, engine::AsWritten(GuildInfo.mMaster));
    SET_LABEL_FIXCOLOR(ItemMemberCountLebel, GetMemberAmount(GuildInfo.mPerson, GuildInfo.mGrade));
    ShowGuildRank(Rank, ItemRankIcon, ItemRankLabell);
    // The first object is for asking, the second for taking back, which is shown once this guild's
    // name is among the requests sent.
    ShowOnly(ButtonObjs, HasName(OwnGuild().mSendAllianceName, GuildInfo.mGuildName) ? 1 : 0);
}

void UIAllianceSearchItem::OnClickSearchItemAllianceAsk() {
    const G_GUILD_INFO& own = OwnGuild();
    const std::string& guild = GuildInfo.mGuildName;
    if (!Check_IsGuildMaster())
        return Global().SHOW_MESSAGE_1(10683);
    // The array's length is the number of places, empty ones included: with 3 places, 2 names
    // still leave room for a request.
    if (CountNames(own.mSendAllianceName) == own.mSendAllianceName.Length())
        return Global().SHOW_MESSAGE_1(10551);
    if (HasName(own.mWarName, guild))
        return Global().SHOW_MESSAGE_1(10552);
    // The waiting time is looked at only when the siege check has passed.
    if (Check_CanAcceptAllienceGuildInSiege(guild) && !IsTooSoonForAlliance())
        Network().T_GUILD_ALLIANCE_ASK(guild);
}

void UIAllianceSearchItem::OnClickSearchItemAllianceCancel() {
    Network().T_GUILD_ALLIANCE_CANCEL(GuildInfo.mGuildName);
}

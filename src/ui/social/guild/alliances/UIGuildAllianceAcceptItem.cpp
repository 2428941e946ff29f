/*
 * Shows one guild that asks for an alliance and sends the answer to it. SetAllianceAcceptInfo
 * stores the rank and the record and redraws the row; the handlers then answer the stored guild by
 * its name. Accepting has to pass two checks first, refusing none.
 */
#include "ui/social/guild/alliances/UIGuildAllianceAcceptItem.h"

#include "engine/scene/Description.h"
#include "engine/ui/TextLayout.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "rules/CastleSiege.h"
#include "rules/Company.h"
#include "rules/GuildMembers.h"
#include "ui/framework/Widgets.h"
#include "ui/social/guild/GuildIcon.h"
#include "ui/social/guild/alliances/Alliances.h"

using namespace UtilitySetting;

DESCRIBE(UIGuildAllianceAcceptItem, Component, TribeIcon, SymbolIcon, GuildNamelabel, GuildMasterNameLabel, RankIcon,
         RankLabel, MemberCountLabel, OnClickAccept, OnClickCancel);

void UIGuildAllianceAcceptItem::SetAllianceAcceptInfo(int32_t rank, const G_GUILD_INFO& info) {
    Rank = rank;
    guildInfo = info;
    UpdateUI();
}

void UIGuildAllianceAcceptItem::UpdateUI() {
    ShowGuildMark(SymbolIcon, TribeIcon, guildInfo);
    SET_LABEL_FIXCOLOR(GuildNamelabel, engine::AsWritten(guildInfo.mGuildName));
    SET_LABEL_FIXCOLOR(GuildMasterNameLabel, engine::AsWritten(guildInfo.mMaster));
    // Takes the number from mPerson and does not count member names, because a record built by
    // AsRanked has only the number filled in.
    SET_LABEL_FIXCOLOR(MemberCountLabel, GetMemberAmount(guildInfo.mPerson, guildInfo.mGrade));
    ShowGuildRank(Rank, RankIcon, RankLabel);
}

void UIGuildAllianceAcceptItem::OnClickAccept() {
    // The answer travels as a number: 1 accepts, and 2, in OnClickCancel, refuses.
    constexpr int32_t yes = 1;
    const std::string& guild = guildInfo.mGuildName;
    if (!IsTooSoonForAlliance() && Check_CanAcceptAllienceGuildInSiege(guild))
        Network().T_GUILD_ALLIANCE_ANSWER(guild, yes);
}

void UIGuildAllianceAcceptItem::OnClickCancel() {
    constexpr int32_t no = 2;
    Network().T_GUILD_ALLIANCE_ANSWER(guildInfo.mGuildName, no);
}

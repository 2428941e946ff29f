/*
 * Fills the popup about a guild from the record handed to ActivateUI. The record is stored first,
 * and the labels, the mark and the member list are then drawn from the stored one.
 */
#include "ui/social/guild/UIOtherGuild.h"

#include "engine/scene/Description.h"
#include "engine/ui/TextLayout.h"
#include "records/CopyOf.h"
#include "rules/GuildMembers.h"
#include "rules/TribesAndMaps.h"
#include "ui/framework/Money.h"
#include "ui/framework/Widgets.h"
#include "ui/social/guild/GuildIcon.h"
#include "ui/social/guild/members/UIGuildMemberScrollview.h"

using namespace UtilitySetting;

DESCRIBE(UIOtherGuild, UISubPopupBase, Lb_GuildName, Lb_GuildGrade, Lb_GuildBoss, Lb_Rank, Lb_MemberAmount,
         Lb_GuildScore, Sp_GuildIcon, Sp_GuildAmblem, Scrollview, OnClickCloseButton);

void UIOtherGuild::Init() {
    if (Scrollview)
        Scrollview->Init();
}

void UIOtherGuild::ActivateUI(const G_GUILD_INFO& info) {
    // Has to come first, as Set_GuildInfo and the list read guildInfo and not the argument.
    guildInfo = CopyOf(info);
    Set_GuildInfo();
    Object().SetActive(true);
    // Without a list the popup is still shown, with its labels filled.
    if (!Scrollview)
        return;
    Scrollview->ListView.PanelReset_Test();
    Scrollview->Reset(guildInfo);
}

void UIOtherGuild::Set_GuildInfo() {
    const auto master = GetGuildMemberName(guildInfo.mMaster, guildInfo.mTribe);
    SET_LABEL_FIXCOLOR(Lb_GuildName, engine::AsWritten(guildInfo.mGuildName));
    SET_LABEL_FIXCOLOR(Lb_GuildGrade, Get_GuildGradeName(guildInfo.mGrade));
    SET_LABEL_FIXCOLOR(Lb_GuildBoss, engine::AsWritten(master));
    // The rank is not looked up here, so a dash takes its place.
    SET_LABEL_FIXCOLOR(Lb_Rank, "-");
    SET_LABEL_FIXCOLOR(Lb_MemberAmount, GetMemberAmount(guildInfo));
    ShowAmount(Lb_GuildScore, guildInfo.mScore[1]);
    ShowGuildMark(Sp_GuildIcon, Sp_GuildAmblem, guildInfo);
}

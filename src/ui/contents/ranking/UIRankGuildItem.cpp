/*
 * Fills one row of the guild ranking and lets the player ask that guild for entry. Set_GuildItem
 * keeps the guild's name, tribe, member count and grade, and the permit button and both click
 * handlers work from these kept values. The request goes to the server; the answer reaches
 * UIRank_Guild, which has the rows filled again and lifts the cover.
 */
#include "ui/contents/ranking/UIRankGuildItem.h"

#include "core/BroadCastMessenger.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "core/VDStringTable.h"
#include "engine/base/Text.h"
#include "engine/scene/Description.h"
#include "engine/ui/TextLayout.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/G_AVATAR_INFO.h"
#include "records/RANK_GUILD_INFO_FACTOR.h"
#include "rules/Company.h"
#include "rules/CurrentCharacter.h"
#include "rules/GuildMembers.h"
#include "rules/TribesAndMaps.h"
#include "ui/contents/ranking/RankList.h"
#include "ui/contents/ranking/UIRank_New.h"
#include "ui/framework/Tabs.h"
#include "ui/social/guild/GuildCover.h"
#include "ui/social/guild/GuildIcon.h"

using namespace UtilitySetting;

DESCRIBE(UIRankGuildItem, Component, Lb_ItemName, Lb_Rank, Lb_Boss, Lb_MemberAmount, Lb_Permit, Sp_Rank, Sp_Amblem,
         Sp_GuildMark, Sp_PermitButton, Obj_PermitButton, Onclick_GuildInfo, Onclick_Permit);

void UIRankGuildItem::Set_GuildItem(const RANK_GUILD_INFO_FACTOR& entry, int32_t rank) {
    // The four fields are set first, because IsFull and ShowPermit read them further down.
    guildName = entry.mGuildName;
    tribe = entry.mTribe;
    memberAmount = entry.mPerson;
    grade = entry.mGrade;
    SET_LABEL_FIXCOLOR(Lb_ItemName, engine::Format("{0} {1}", engine::AsWritten(guildName), Get_GuildGradeName(grade)));
    SET_LABEL_FIXCOLOR(Lb_Boss, engine::AsWritten(GetGuildMemberName(entry.mMaster, tribe)));
    SET_LABEL_FIXCOLOR(Lb_MemberAmount, GetMemberAmount(memberAmount, grade));
    ShowGuildMark(Sp_GuildMark, Sp_Amblem, tribe, entry.mMarkSort, entry.mMarkColor);
    ShowRank(rank, Sp_Rank, Lb_Rank);
    ShowPermit();
}

bool UIRankGuildItem::IsFull() const {
    return memberAmount >= Get_GuildMemberMaxAmount(grade);
}

// Joining

/// Who has asked one guild cannot ask another.
void UIRankGuildItem::ShowPermit() {
    const G_AVATAR_INFO& own = GET_CURRENT_AVATAR();
    const std::string& asked = own.mGuildNameForPermit;
    SET_LABEL_FIXCOLOR(Lb_Permit, VDStringTable::Get(asked.empty() ? 11111_text : 11112_text));
    // With no request pending, the button works if WhyNotJoin has no objection, which is 0. With a
    // request to guild A pending, it works on A's row alone, to take the request back, and only
    // while the character has no guild.
    Active_PermitButton(asked.empty() ? WhyNotJoin(guildName, tribe, IsFull()) == 0
                                      : asked == guildName && own.mGuildName.empty());
}

void UIRankGuildItem::Active_PermitButton(bool isPossiblePermit) {
    ShowOnly(Obj_PermitButton, isPossiblePermit ? 0 : 1);
}

void UIRankGuildItem::Onclick_Permit() {
    const G_AVATAR_INFO& own = GET_CURRENT_AVATAR();
    // WhyNotJoin gives the number of the message to show, so any value but 0 ends the click before
    // something is sent.
    if (const int32_t refusal = WhyNotJoin(guildName, tribe, IsFull())) {
        Global().SHOW_MESSAGE_1(refusal);
        // The row was drawn before the character got a guild. The broadcast makes UIRank_New fill
        // the chosen list again, so that the buttons follow.
        if (refusal == HasGuildAlready)
            BroadCastMessenger::Broadcast(BCMsgID::UI_RESET_RANKING);
        return;
    }
    CoverGuildFor(own.mGuildNameForPermit.empty() ? Network().T_GUILD_PERMIT(guildName)
                                                  : Network().T_GUILD_PERMIT_CANCEL());
}

void UIRankGuildItem::Onclick_GuildInfo() {
    if (const Ref<UIRank_New> window = Object().GetAbove<UIRank_New>())
        window->AskForGuild(guildName);
}

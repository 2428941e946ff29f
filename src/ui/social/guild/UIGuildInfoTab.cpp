/*
 * Fills the own guild's page from OwnGuild() and the current avatar. ActivateUI forgets what was
 * remembered from the last opening and draws everything through Set_GuildInfo, which most server
 * messages use again later. The ally's details are not in the own guild's record, so ShowAlly
 * shows the name and asks for the rest, which SetAllianceInfoUI adds when it comes. askedAlly and
 * shownNotice keep these repeated redraws from asking again or wiping out what the player types.
 */
#include "ui/social/guild/UIGuildInfoTab.h"

#include "core/BroadCastMessenger.h"
#include "core/OwnGuildChanged.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "core/VDStringTable.h"
#include "data/Contents.h"
#include "engine/scene/Description.h"
#include "engine/ui/Sprite.h"
#include "engine/ui/TextInput.h"
#include "engine/ui/TextLayout.h"
#include "records/G_AVATAR_INFO.h"
#include "records/G_GUILD_INFO.h"
#include "rules/CastleBidding.h"
#include "rules/CurrentCharacter.h"
#include "rules/GuildMembers.h"
#include "rules/GuildRoles.h"
#include "rules/TribesAndMaps.h"
#include "ui/framework/Money.h"
#include "ui/framework/Tabs.h"
#include "ui/social/guild/AskGuilds.h"
#include "ui/social/guild/GuildIcon.h"
#include "ui/social/guild/UIChangeGuildIcon.h"
#include "ui/social/guild/joining/UIGuildPermitPopup.h"
#include "ui/social/guild/members/UIGuild_Contribution.h"

#include <algorithm>

// What the page shows. What it does is in Actions.cpp.

using namespace UtilitySetting;

DESCRIBE(UIGuildInfoTab, Component, PermitPopup, Sp_TribeBG, Sp_GuildIcon, Sp_GuildPermitNewDot, Lb_GuildName, Lb_Boss,
         Lb_GuildRaidTicketPoint, Lb_MemberAmount, Lb_Score, Lb_ActivityScore, Lb_Bidding, Lb_Extend, Lb_Authority,
         Input_Notice, Obj_Contribution, Obj_Extend, Obj_GuildShopExtend, Obj_JoinPermitButton, Obj_NoticeComplete,
         Obj_SiegeTaxButton, Obj_GuildIconChangeButton, callNamesButton, powersButton, AllianceObjs, AllianceTribeBG,
         AllianceGuildIcon, AllianceGuildName, AllianceExtend, AllianceBoss, AllianceMemberAmount, RewardLabel,
         uiChangeGuildIcon, OnClick_GuildLeave, OnClick_GuildExtend, OnClick_GuildShopExtend, OnClick_Authority,
         OnClick_GuildCallName, OnClick_Contribution, OnClick_ContributionClose, OnClick_PermitList,
         Onclick_InputNotice, OnClick_ChangeIcon);

namespace {

/// Members see their own, if they have any.
bool SeesPowers() {
    const G_AVATAR_INFO& own = GET_CURRENT_AVATAR();
    // Any role but GuildMember passes at once. A plain member needs at least one entry of 1 among
    // his own powers.
    return own.mGuildMemberRole != GuildMember || std::ranges::count(GuildPowersOf(OwnGuild(), own.mAvatarName), 1) > 0;
}

} // namespace

void UIGuildInfoTab::Shown() {
    using Id = BCMsgID;
    using Tab = UIGuildInfoTab;
    BroadCastMessenger::AddListener(Id::UI_GUILD_PERMITLIST_NEW, this, &Tab::PermitList_New);
    BroadCastMessenger::AddListener(Id::SERVER_R_GUILD_EXTEND_SUCCESS, this, &Tab::Sever_Extend);
    BroadCastMessenger::AddListener(Id::SERVER_R_GUILD_SCORE, this, &Tab::Set_Scrore);
    BroadCastMessenger::AddListener(Id::SERVER_R_CHANGE_NOTICE_INFO, this, &Tab::Server_NoticeInfo);
    BroadCastMessenger::AddListener(Id::SERVER_R_GUILD_CONTRIBUTION_SUCCESS, this, &Tab::ServerContributionSuccess);
    // Set_GuildInfo takes nothing from a message: the handlers from here to OwnGuildChanged just
    // read the guild's record again, so it must be up to date before the broadcast.
    BroadCastMessenger::AddListener(Id::SERVER_R_GUILD_CONTRIBUTION_INFO, this, &Tab::Set_GuildInfo);
    BroadCastMessenger::AddListener(Id::SERVER_R_GUILD_MONEY_SAFE_INFO, this, &Tab::Set_GuildInfo);
    BroadCastMessenger::AddListener(Id::SERVER_R_GUILD_MASTER_DELEGATION_SUCCESS, this, &Tab::Set_GuildInfo);
    BroadCastMessenger::AddListener(OwnGuildChanged, this, &Tab::Set_GuildInfo);
    BroadCastMessenger::AddListener(Id::SERVER_R_GUILD_MARK_CHANGE, this, &Tab::Server_R_Guild_Mark_Change);
}

void UIGuildInfoTab::Hidden() {
    // This removes every listener of the page at once, so one added in Shown needs no counterpart
    // here.
    BroadCastMessenger::RemoveListeners(this);
}

void UIGuildInfoTab::Init() {
    if (PermitPopup)
        PermitPopup->Init(this);
}

void UIGuildInfoTab::ActivateUI() {
    // The page must be active before Set_GuildInfo, because GuildSearches drops waiting questions
    // whose owner is not running.
    Object().SetActive(true);
    // An empty name makes ShowAlly ask afresh at each opening, even if the ally is still the same.
    askedAlly.clear();
    shownNotice = Input_Notice ? Input_Notice->Value() : ""; // what was typed before is forgotten
    Set_GuildInfo();
    SET_ACTIVE_GAMEOBJECT(false, PermitPopup);
    OnClick_ContributionClose();
    LetHeirFollow();
    SET_ACTIVE_GAMEOBJECT(false, uiChangeGuildIcon);
}

void UIGuildInfoTab::Set_GuildInfo() {
    const G_GUILD_INFO& guild = OwnGuild();
    const bool isMember = GET_CURRENT_AVATAR().mGuildMemberRole == GuildMember;
    ShowGuildMark(Sp_GuildIcon, Sp_TribeBG, guild);
    SET_LABEL_FIXCOLOR(Lb_Boss, engine::AsWritten(guild.mMaster));
    SET_LABEL_FIXCOLOR(Lb_GuildName, engine::AsWritten(guild.mGuildName));
    SET_LABEL_FIXCOLOR(Lb_Extend, Get_GuildGradeName(guild.mGrade));
    ShowFigures(guild);
    SET_LABEL_FIXCOLOR(Lb_Authority, VDStringTable::Get(isMember ? 10610 : 10611));
    PermitList_New();
    BossAuthority();
    ShowNotice();
    ShowAlly(guild);
}

void UIGuildInfoTab::ShowFigures(const G_GUILD_INFO& guild) {
    Set_Scrore();
    // Shows what is still free to bid: 100 in mBidMoney with 30 already bid gives 70.
    ShowAmount(Lb_Bidding, guild.mBidMoney - GetAlreadyBiddingAllTicket());
    ShowAmount(Lb_GuildRaidTicketPoint, guild.mMoneySafe[1]);
    ShowAmount(RewardLabel, guild.mGoldSafe);
    ShowAmount(Lb_ActivityScore, GET_CURRENT_AVATAR().mContributionPoint);
}

void UIGuildInfoTab::ShowNotice() {
    const std::string& notice = NoticeOf(OwnGuild());
    // The field is rewritten only if it holds what the page last put there, or already equals the
    // new notice. If the page wrote A, the player typed AB and the server now says C, his draft
    // stays. If the server says AB, his text has been accepted and shownNotice catches up.
    if (!Input_Notice || (Input_Notice->Value() != shownNotice && Input_Notice->Value() != notice))
        return;
    Input_Notice->SetValue(notice);
    // Read back from the field, so that any change the field makes to the text does not count as
    // typing later.
    shownNotice = Input_Notice->Value();
}

void UIGuildInfoTab::Set_Scrore() {
    const int32_t score = OwnGuild().mScore[1];
    // A score of minus 5 shows as a red 0, while zero and more show in green with grouped digits.
    SET_LABEL_FIXCOLOR(Lb_Score, score < 0 ? "[ff0000]0[-]" : engine::Format("[55FF7E]{0} [-]", Grouped(score)));
}

/// Buttons show for those who may press them.
void UIGuildInfoTab::BossAuthority() {
    // The shop, siege and mark buttons need their content to be open as well as the right to use
    // them. The number for marks is the same one that UIChangeGuildIcon takes its cost from.
    constexpr int32_t shop = 11, sieges = 304, marks = 324;
    const auto isOpen = [](int32_t content) { return Contents().GET_CONTENTS_ACTIVE_DATA(content); };
    const bool isMaster = Check_IsGuildMaster();
    SET_ACTIVE_GAMEOBJECT(MayForGuild(EnlargeGuild), Obj_Extend);
    SET_ACTIVE_GAMEOBJECT(isOpen(shop) && MayForGuild(EnlargeGuildShop), Obj_GuildShopExtend);
    SET_ACTIVE_GAMEOBJECT(isOpen(sieges) && isMaster, Obj_SiegeTaxButton);
    SET_ACTIVE_GAMEOBJECT(isOpen(marks) && isMaster, Obj_GuildIconChangeButton);
    SET_ACTIVE_GAMEOBJECT(MayForGuild(GiveCallNames), callNamesButton);
    SET_ACTIVE_GAMEOBJECT(SeesPowers(), powersButton);
    SET_ACTIVE_GAMEOBJECT(MayForGuild(AnswerApplications), Obj_JoinPermitButton);
    SET_ACTIVE_GAMEOBJECT(MayForGuild(EditNotice), Obj_NoticeComplete);
    // Everybody sees the notice; the right to edit it decides only whether the field's collider is
    // on.
    SET_ENABLE_BOXCOLLIDER(MayForGuild(EditNotice), Input_Notice);
}

void UIGuildInfoTab::PermitList_New() {
    SET_LABEL_FIXCOLOR(Lb_MemberAmount, GetMemberAmount(OwnGuild()));
    // The dot also goes out here, once the last applicant's name has left the list.
    SET_ACTIVE_GAMEOBJECT(CountNames(OwnGuild().mPermitNameInfo) > 0, Sp_GuildPermitNewDot);
}

// The ally

void UIGuildInfoTab::ShowAlly(const G_GUILD_INFO& guild) {
    const std::string& ally = guild.mAllianceName[0];
    // The index picks the object for no ally (0) or for an ally (1), in the order in which the
    // layout fills AllianceObjs.
    ShowOnly(AllianceObjs, ally.empty() ? 0 : 1);
    SET_LABEL_FIXCOLOR(AllianceGuildName, engine::AsWritten(ally)); // more comes with the answer, if one does
    // The exchange stores the new name and returns the old one, so repeated redraws ask only once.
    // Going from empty to Wolves asks, Wolves again does not, and a change back to empty is stored
    // without asking.
    if (std::exchange(askedAlly, ally) != ally && !ally.empty())
        AskGuilds({.name = ally}, this, &UIGuildInfoTab::SetAllianceInfoUI);
}

void UIGuildInfoTab::SetAllianceInfoUI(const FoundGuilds& found) {
    // The search may return several guilds whose names contain the ally's, and the ally may have
    // changed meanwhile, so the present name is looked up. If it is missing or the search failed,
    // the name alone stays on the page.
    const G_GUILD_INFO* ally = found.Named(OwnGuild().mAllianceName[0]);
    if (!ally)
        return;
    ShowGuildMark(AllianceGuildIcon, AllianceTribeBG, *ally);
    SET_LABEL_FIXCOLOR(AllianceExtend, Get_GuildGradeName(ally->mGrade));
    SET_LABEL_FIXCOLOR(AllianceBoss, engine::AsWritten(ally->mMaster));
    SET_LABEL_FIXCOLOR(AllianceMemberAmount, GetMemberAmount(*ally));
}

// What the server tells

void UIGuildInfoTab::Sever_Extend() {
    Set_GuildInfo();
    Global().SHOW_MESSAGE_1(10607);
}

void UIGuildInfoTab::Server_NoticeInfo() {
    // A draft in the field survives this, though the message appears anyway.
    ShowNotice();
    Global().SHOW_MESSAGE_1(10609);
}

void UIGuildInfoTab::ServerContributionSuccess() {
    // The figures are not redrawn here; the separate message with the contribution info does that
    // through Set_GuildInfo.
    Global().SHOW_MESSAGE_1(10612);
    OnClick_ContributionClose();
}

void UIGuildInfoTab::Server_R_Guild_Mark_Change() {
    Set_GuildInfo();
    // Closes the window that UIChangeGuildIcon leaves open after sending its request.
    SET_ACTIVE_GAMEOBJECT(false, uiChangeGuildIcon);
}

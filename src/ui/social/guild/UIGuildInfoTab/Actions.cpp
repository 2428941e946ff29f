/*
 * Handles the presses on the guild's information page: leaving, enlarging the guild or its shop,
 * editing the notice, and opening the popups about powers, call names, the icon, contributions and
 * permits. Leaving and enlarging take two steps: the first handler puts a question through Ask,
 * and the matching _Yes handler sends the request. Conditions are checked here before a request
 * goes out, and most refusals show a text from the string table. The guild's record is read
 * through OwnGuild at each step, because it can change while a question is open.
 */
#include "core/S01_GLOBAL_OBJECT.h"
#include "core/VDStringTable.h"
#include "engine/ui/TextInput.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/G_AVATAR_INFO.h"
#include "records/G_GUILD_INFO.h"
#include "rules/CastleSiege.h"
#include "rules/Colours.h"
#include "rules/CurrentCharacter.h"
#include "rules/GuildMembers.h"
#include "rules/GuildRoles.h"
#include "rules/TribesAndMaps.h"
#include "ui/framework/MakePopup.h"
#include "ui/framework/Widgets.h"
#include "ui/framework/popups/UIPopUpCommon.h"
#include "ui/social/guild/GuildCover.h"
#include "ui/social/guild/GuildIcon.h"
#include "ui/social/guild/UIChangeGuildIcon.h"
#include "ui/social/guild/UIGuildInfoTab.h"
#include "ui/social/guild/joining/UIGuildPermitPopup.h"
#include "ui/social/guild/members/UIGuildAuthorityPlayerPopup.h"
#include "ui/social/guild/members/UIGuildAuthorityPopup.h"
#include "ui/social/guild/members/UIGuildMemberTab.h"
#include "ui/social/guild/members/UIGuildSubTitleInputPopup.h"
#include "ui/social/guild/members/UIGuildSubTitlePopup.h"
#include "ui/social/guild/members/UIGuild_Contribution.h"

#include <algorithm>

using namespace UtilitySetting;

namespace {

using Operation = void (UIGuildInfoTab::*)();

// Without a controller no question appears, and neither yes nor no is ever called.
void Ask(UIGuildInfoTab& tab, GUILD_POPUP_TYPE question, const std::string& name, const Callback& yes, Operation no) {
    if (const Ref<UIController> screens = UIController::Instance())
        screens->GuildPopup(question, name, yes, {&tab, no});
}

// Leaving

bool AttacksAnyCastle() {
    // The range includes LastCastle itself.
    for (int32_t zone = FirstCastle; zone <= LastCastle; ++zone)
        if (Check_SiegeAttackGuild(zone))
            return true;
    return false;
}

/// A guild ends with its last member, and may owe nobody anything then. The text for the first thing that it does; 0
/// for nothing.
int32_t ReasonNotToEnd(const G_GUILD_INFO& guild) {
    // The order decides which text is shown when several conditions hold: with a name in both
    // mPermitNameInfo and mWarName, the player reads 10592 and not 10595. All the conditions are
    // worked out before the search begins.
    const std::pair<bool, int32_t> reasons[] = {
        {CountNames(guild.mPermitNameInfo) > 0, 10592_text},
        {CountNames(guild.mSendWarName) > 0, 10593_text},
        {CountNames(guild.mSendAllianceName) > 0, 10594_text},
        {CountNames(guild.mWarName) > 0, 10595_text},
        {CountNames(guild.mRecvWarName) > 0, 10596_text},
        {!guild.mAllianceName[0].empty(), 10597_text},
        {HoldsAnyCastle(), 10598_text},
        {AttacksAnyCastle(), 10599_text},
    };
    // The projection looks only at the flag of each pair, so the search stops at the first true
    // one.
    const auto* first = std::ranges::find(reasons, true, &std::pair<bool, int32_t>::first);
    return first == std::end(reasons) ? 0 : first->second;
}

/// Empty for none.
std::string ReasonToStay(const G_GUILD_INFO& guild) {
    const int32_t members = CountNames(guild.mMemberName);
    // Only a sole member is held to ReasonNotToEnd. With more members, or with nothing owed, the
    // value is 0 and the checks below go on.
    if (const int32_t reason = members == 1 ? ReasonNotToEnd(guild) : 0)
        return VDStringTable::Get(reason);
    // From here on only a master can be held back.
    if (!Check_IsGuildMaster())
        return "";
    // A master who still has members is always refused: with the text about his heir if there is
    // one, else with 10600.
    if (members > 1) {
        const std::string heir = UIGuildMemberTab::AboutHeir(guild);
        return heir.empty() ? VDStringTable::Get(10600) : heir;
    }
    // ReasonNotToEnd does not look at received alliance requests, so they are checked here, for a
    // master who has nobody else left.
    return CountNames(guild.mRecvAllianceName) > 0 ? VDStringTable::Get(12101) : "";
}

// Enlarging

enum Enlarges : int32_t { Guild = 1, Shop };

/// The question names the price of the next step, which another one may have taken before the answer.
void AskToEnlarge(UIGuildInfoTab& tab, GUILD_POPUP_TYPE question, int32_t G_GUILD_INFO::*size, Operation yes,
                  Operation no) {
    // The size is remembered as it stands when the question is put. If it was 2 then and is 3 at
    // the answer, the price in the question no longer fits, so the question closes with a message
    // and yes is not called. The pointer to member lets one function watch either mGrade or
    // mShopStep.
    const auto answer = [&tab, size, yes, asked = OwnGuild().*size] {
        if (OwnGuild().*size == asked)
            return (tab.*yes)();
        UIController::ClosePopup();
        Global().SHOW_MESSAGE_1(992866);
    };
    Ask(tab, question, Get_GuildGradeName(OwnGuild().mGrade), {&tab, answer}, no);
}

/// Closes the question when the request has gone out.
void Enlarge(Enlarges what) {
    // On any other result the question is left open.
    if (Network().T_GUILD_EXPAND(what) == 1)
        UIController::ClosePopup();
}

} // namespace

// Asks only when ReasonToStay returns an empty text; otherwise that text is the message.
// LetHeirFollow has to run before it, since the answer depends on who is master.
void UIGuildInfoTab::OnClick_GuildLeave() {
    const G_GUILD_INFO& guild = OwnGuild();
    LetHeirFollow(); // his time may have come since the page was opened
    if (const std::string reason = ReasonToStay(guild); !reason.empty())
        return Global().SHOW_MESSAGE_1(reason);
    Ask(*this, GUILD_POPUP_TYPE::GUILD_LEAVE, guild.mGuildName, {this, &UIGuildInfoTab::OnClick_GuildLeave_Yes},
        &UIGuildInfoTab::OnClick_GuildLeave_No);
}

// The result of the request goes to CoverGuildFor, and the question closes whatever that result
// is.
void UIGuildInfoTab::OnClick_GuildLeave_Yes() {
    CoverGuildFor(Network().T_GUILD_LEAVE());
    UIController::ClosePopup();
}

void UIGuildInfoTab::OnClick_GuildLeave_No() {
    UIController::ClosePopup();
}

// A change of mGrade before the answer voids the question, so OnClick_GuildExtend_Yes is then not
// reached.
void UIGuildInfoTab::OnClick_GuildExtend() {
    AskToEnlarge(*this, GUILD_POPUP_TYPE::EXPANSION_GUILD, &G_GUILD_INFO::mGrade,
                 &UIGuildInfoTab::OnClick_GuildExtend_Yes, &UIGuildInfoTab::OnClick_GuildExtend_No);
}

// Checks the power, then the guild's score, then the player's own silver, and tells only the first
// thing that is lacking.
void UIGuildInfoTab::OnClick_GuildExtend_Yes() {
    if (!MayForGuild(EnlargeGuild))
        return Global().SHOW_MESSAGE_1(10226);
    // Grade 1 is measured against the GUILD_TO_HOE amounts, every other grade against the
    // GUILD_TO_MOON ones.
    const bool first = OwnGuild().mGrade == 1;
    if (OwnGuild().mScore[1] < (first ? GUILD_TO_HOE_SCORE : GUILD_TO_MOON_SCORE))
        return Global().SHOW_MESSAGE_1(10601);
    // Having exactly the price is enough. This refusal also closes the question, while the two
    // above leave it open.
    if (GET_CURRENT_AVATAR().mInventorySilverMoney < (first ? GUILD_TO_HOE_SILVER : GUILD_TO_MOON_SILVER)) {
        Global().SHOW_MESSAGE_1(10602);
        return UIController::ClosePopup();
    }
    Enlarge(Guild);
}

void UIGuildInfoTab::OnClick_GuildExtend_No() {
    UIController::ClosePopup();
}

// Watches mShopStep instead of mGrade, so a change of the guild's grade in the meantime does not
// void this question.
void UIGuildInfoTab::OnClick_GuildShopExtend() {
    AskToEnlarge(*this, GUILD_POPUP_TYPE::EXPANSION_GUILD_SHOP, &G_GUILD_INFO::mShopStep,
                 &UIGuildInfoTab::OnClick_GuildShopExtend_Yes, &UIGuildInfoTab::OnClick_GuildShopExtend_No);
}

void UIGuildInfoTab::OnClick_GuildShopExtend_Yes() {
    const int32_t cost = GetGuildShopStepCost();
    if (!MayForGuild(EnlargeGuildShop))
        return Global().SHOW_MESSAGE_1(10226);
    // A cost of 0 has its own message and must be caught before the score is compared, because a
    // score of 0 would pass that comparison.
    if (cost == 0)
        return Global().SHOW_MESSAGE_1(10982);
    if (OwnGuild().mScore[1] < cost)
        return Global().SHOW_MESSAGE_1(10601);
    Enlarge(Shop);
}

void UIGuildInfoTab::OnClick_GuildShopExtend_No() {
    UIController::ClosePopup();
}

void UIGuildInfoTab::Onclick_InputNotice() {
    if (!MayForGuild(EditNotice))
        return Global().SHOW_MESSAGE_1(10226);
    if (!Input_Notice)
        return;
    Input_Notice->Unfocus();
    const std::string& notice = Input_Notice->Value();
    // An empty text and the notice already in force are refused alike, so a request goes out only
    // for a change.
    if (notice.empty() || notice == NoticeOf(OwnGuild()))
        return Global().SHOW_MESSAGE_1(10605);
    Network().T_GUILD_NOTICE(notice);
}

/// Who leads sees everybody's powers; a member his own, if he has any.
void UIGuildInfoTab::OnClick_Authority() {
    if (GET_CURRENT_AVATAR().mGuildMemberRole != GuildMember) {
        if (const Ref<UIGuildAuthorityPopup> popup =
                MakePopup<UIGuildAuthorityPopup>("GuildAuthority/UIGuildAuthorityPopup"))
            popup->Init();
        return;
    }
    std::vector<int32_t> powers = GuildPowersOf(OwnGuild(), GET_CURRENT_AVATAR().mAvatarName);
    if (powers.empty())
        return;
    // Brings the list to exactly GivablePowers entries: a longer one is cut, a shorter one filled
    // up with zeros. The count below therefore looks at no power beyond those that can be given.
    powers.resize(GivablePowers);
    if (std::ranges::count(powers, 1) == 0)
        return Global().SHOW_MESSAGE_1(10226);
    if (const Ref<UIGuildAuthorityPlayerPopup> popup =
            MakePopup<UIGuildAuthorityPlayerPopup>("GuildAuthority/UIGuildPlayerAuthorityPopup"))
        popup->Init("", powers);
}

/// The master gives them to everybody; a member who may, to himself.
void UIGuildInfoTab::OnClick_GuildCallName() {
    // The master's branch returns even if his popup could not be made, so he does not fall through
    // to the check for members.
    if (Check_IsGuildMaster()) {
        if (const Ref<UIGuildSubTitlePopup> popup =
                MakePopup<UIGuildSubTitlePopup>("GuildSubTitle/UIGuildSubTitlePopup"))
            popup->Init();
        return;
    }
    if (!HasGuildMemberPower(GiveCallNames))
        return Global().SHOW_MESSAGE_1(10604);
    if (const Ref<UIGuildSubTitleInputPopup> popup =
            MakePopup<UIGuildSubTitleInputPopup>("GuildSubTitle/UIGuildSubTitleInputPopup"))
        popup->Init({GET_CURRENT_AVATAR().mAvatarName});
}

void UIGuildInfoTab::OnClick_ChangeIcon() {
    // Only a true result lets the press go on; on false it ends here, before the check for the
    // master.
    if (!IsNotChangeGuildIcon())
        return;
    if (!Check_IsGuildMaster())
        return Global().SHOW_MESSAGE_2(10576, Colours::White);
    SET_ACTIVE_GAMEOBJECT(true, uiChangeGuildIcon);
    if (uiChangeGuildIcon)
        uiChangeGuildIcon->Init();
}

void UIGuildInfoTab::OnClick_Contribution() {
    if (Obj_Contribution)
        Obj_Contribution->SetActive(true);
}

void UIGuildInfoTab::OnClick_ContributionClose() {
    if (Obj_Contribution)
        Obj_Contribution->SetActive(false);
}

void UIGuildInfoTab::OnClick_PermitList() {
    if (PermitPopup)
        PermitPopup->ActivateUI();
}

/*
 * Shows one guild member and lets the master change his role, hand the guild over to him or take
 * that back. SetIteminfo stores a copy of the member, and UpdateUI derives labels, buttons and
 * positions from it and from the own guild. A click on a role or delegation button checks the
 * rights, notes the name in asked and opens a question; the request goes out only from the handler
 * for yes. The button for powers opens a popup of its own instead.
 */
#include "ui/social/guild/members/UIGuildAuthorityItem.h"

#include "core/S01_GLOBAL_OBJECT.h"
#include "core/VDStringTable.h"
#include "engine/scene/Description.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "engine/ui/Sprite.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/G_AVATAR_INFO.h"
#include "records/G_GUILD_INFO.h"
#include "rules/CurrentCharacter.h"
#include "rules/GuildMembers.h"
#include "rules/GuildRoles.h"
#include "rules/Times.h"
#include "ui/framework/MakePopup.h"
#include "ui/framework/Widgets.h"
#include "ui/framework/popups/UIPopUpCommon.h"
#include "ui/social/guild/GuildIcon.h"
#include "ui/social/guild/members/MemberRows.h"
#include "ui/social/guild/members/UIGuildAuthorityPlayerPopup.h"

using namespace UtilitySetting;

DESCRIBE(UIGuildAuthorityItem, Component, GuildBGIcon, SymbolIcon, BossObj, NickNameLabel, LevelLabel, GradeLabel,
         LastConnectTime, SetSubMasterLabel, SubButtons, InfoTrans, OnClickSetSubMasterButton, OnClickSetMasterButton,
         OnClickCancelMasterButton, OnClickAuthorityButton);

namespace {

// Places in SubButtons, in the same order as the flags in ShowButtons; a change here has to be
// made there and in the layout too.
enum Buttons : int32_t { MakeDeputy, HandOver, Powers, TakeBack };

/// Of the own character, as the server has told it to him.
bool IsMaster() {
    return GET_CURRENT_AVATAR().mGuildMemberRole == GuildMaster;
}

using Operation = void (UIGuildAuthorityItem::*)();

// Ties both answers to this row. Without a UIController nothing is asked, and so nothing is sent.
void Ask(UIGuildAuthorityItem& row, GUILD_POPUP_TYPE question, const std::string& name, Operation yes, Operation no) {
    if (const Ref<UIController> screens = UIController::Instance())
        screens->GuildPopup(question, name, {&row, yes}, {&row, no});
}

/// The same request names an heir and takes that back.
void Delegate(const std::string& name) {
    Network().T_GUILD_DELEGATION(name);
    UIController::ClosePopup();
}

} // namespace

void UIGuildAuthorityItem::SetIteminfo(const GuildPlayerAuthorityInfo& info) {
    guildPlayerAuthorityinfo = info;
    UpdateUI();
}

void UIGuildAuthorityItem::UpdateUI() {
    const GuildPlayerAuthorityInfo& member = guildPlayerAuthorityinfo;
    // Has to be set before ShowButtons, which reads it to choose between handing over and taking
    // back.
    isMasterProcess = OwnGuild().mDelegationName == member.Nickname;
    ShowMember(member, NickNameLabel, LevelLabel, GradeLabel, BossObj);
    SET_LABEL_FIXCOLOR(LastConnectTime, GetLogoutTimeStr(member.IsConnect, member.LogoutTime));
    SET_LABEL_FIXCOLOR(SetSubMasterLabel, VDStringTable::Get(member.MemeberGrade == GuildDeputy ? 10574 : 10575));
    ShowButtons();
    UpdateSubUI();
}

// The master's own row shows no buttons. Other players see just the powers button, on each row but
// the master's. For the master, a delegation with time left, zero included, hides handing over on
// every row: the named heir then shows deputy, powers and taking back, another member only deputy
// and powers.
void UIGuildAuthorityItem::ShowButtons() {
    const bool isOther = guildPlayerAuthorityinfo.MemeberGrade != GuildMaster, mayChoose = IsMaster() && isOther;
    const bool isHandedOver = SetRemainTime(OwnGuild().mDelegationTime) >= TimeSpan();
    const bool shown[] = {mayChoose, mayChoose && !isHandedOver && !isMasterProcess, isOther,
                          mayChoose && isMasterProcess};
    // A layout may have fewer buttons than flags; the smaller count keeps the index within both.
    for (int32_t i = 0; i < std::min(SubButtons.Length(), int32_t(std::size(shown))); ++i)
        SET_ACTIVE_GAMEOBJECT(shown[i], SubButtons[i]);
}

void UIGuildAuthorityItem::UpdateSubUI() {
    constexpr float besideOthers = 380.3f, alone = 300;
    PlaceInfo(InfoTrans);
    // For the master the powers button stands further right, as the deputy button is shown too;
    // for others it is alone. The length is checked first because the layout may lack this button.
    if (SubButtons.Length() > Powers && SubButtons[Powers])
        SubButtons[Powers]->Object().SetPosition({IsMaster() ? besideOthers : alone, 0, 0});
    SET_ACTIVE_GAMEOBJECT(!IsMaster(), GuildBGIcon);
    ShowGuildMark(SymbolIcon, GuildBGIcon, OwnGuild());
}

// Static so that the popup can move its own InfoTrans by the same rule and stay in line with the
// rows. Without the mark the texts start at 0, otherwise at 126.3.
void UIGuildAuthorityItem::PlaceInfo(const Ref<SceneObject>& info) {
    constexpr float behindMark = 126.3f;
    if (info)
        info->SetPosition({IsMaster() ? 0 : behindMark, 0, 0});
}

// Deputies

void UIGuildAuthorityItem::OnClickSetSubMasterButton() {
    // One button works both ways: a plain member is offered the post of deputy, anyone else the
    // return to plain member. The limit counts only for the first. With two deputies a third is
    // refused, while either of the two can still be set back.
    constexpr int32_t most = 2;
    const bool isMember = guildPlayerAuthorityinfo.MemeberGrade == GuildMember;
    if (!Check_IsGuildMaster())
        return Global().SHOW_MESSAGE_1(10576);
    if (isMember && guildPlayerAuthorityinfo.SubMasterCount >= most)
        return Global().SHOW_MESSAGE_1(10577);
    // Kept apart from guildPlayerAuthorityinfo, which SetIteminfo may overwrite while the question
    // is open; the handlers for yes use this name only.
    asked = guildPlayerAuthorityinfo.Nickname;
    Ask(*this, isMember ? GUILD_POPUP_TYPE::SET_SUB_MASTER : GUILD_POPUP_TYPE::SET_SUB_MASTER_CANCEL, asked,
        isMember ? &UIGuildAuthorityItem::OnClickSetSubMasterYes : &UIGuildAuthorityItem::OnClickSetUserYes,
        &UIGuildAuthorityItem::OnClickSetSubMasterNo);
}

void UIGuildAuthorityItem::OnClickSetSubMasterYes() {
    UIController::ClosePopup();
    Network().T_GUILD_MEMBER_ROLE(asked, GuildDeputy);
}

void UIGuildAuthorityItem::OnClickSetUserYes() {
    UIController::ClosePopup();
    Network().T_GUILD_MEMBER_ROLE(asked, GuildMember);
}

void UIGuildAuthorityItem::OnClickSetSubMasterNo() {
    UIController::ClosePopup();
}

// Handing the guild over

void UIGuildAuthorityItem::OnClickSetMasterButton() {
    if (!Check_IsGuildMaster())
        return Global().SHOW_MESSAGE_1(10578);
    asked = guildPlayerAuthorityinfo.Nickname;
    Ask(*this, GUILD_POPUP_TYPE::DELEGATION_MASTER, asked, &UIGuildAuthorityItem::OnClickSetMasterYes,
        &UIGuildAuthorityItem::OnClickSetMasterNo);
}

void UIGuildAuthorityItem::OnClickSetMasterYes() {
    Delegate(asked);
}

void UIGuildAuthorityItem::OnClickSetMasterNo() {
    UIController::ClosePopup();
}

void UIGuildAuthorityItem::OnClickCancelMasterButton() {
    // This check is about the member in the row, the next one about the player himself, and each
    // has its own message.
    if (Check_IsGuildMaster(guildPlayerAuthorityinfo.Nickname))
        return Global().SHOW_MESSAGE_1(10580);
    if (!Check_IsGuildMaster())
        return Global().SHOW_MESSAGE_1(10578);
    asked = guildPlayerAuthorityinfo.Nickname;
    Ask(*this, GUILD_POPUP_TYPE::DELEGATION_MASTER_CANCEL, asked, &UIGuildAuthorityItem::CancelMasterYes,
        &UIGuildAuthorityItem::CancelMasterNo);
}

void UIGuildAuthorityItem::CancelMasterYes() {
    Delegate(asked);
}

void UIGuildAuthorityItem::CancelMasterNo() {
    UIController::ClosePopup();
}

// Powers

void UIGuildAuthorityItem::OnClickAuthorityButton() {
    const GuildPlayerAuthorityInfo& member = guildPlayerAuthorityinfo;
    // The popup finds each power by its place, so this order has to be that of GuildPower and of
    // AskNext, which sends them by index. GuildTempAvailable is left out because it cannot be
    // given.
    if (const Ref<UIGuildAuthorityPlayerPopup> popup =
            MakePopup<UIGuildAuthorityPlayerPopup>("GuildAuthority/UIGuildPlayerAuthorityPopup"))
        popup->Init(member.Nickname, {member.IsNotice, member.IsAccept, member.IsBan, member.IsExtendGuild,
                                      member.IsExtendGuildShop, member.IsChangeSubTitle, member.DeclarationWarAvailable,
                                      member.GuildWarSurrender, member.GuildWarItemAvailable});
}

/*
 * Fills one row of the guild's member list and lets the player expel the member it shows. SetItem
 * takes the data, keeps only the name and shows or hides the parts of the row. Expelling takes two
 * steps: OnClick_Expel opens a question, and the answer comes back to OnClick_ExpelYes, which
 * sends the request, or to OnClick_ExpelNo; both close the question.
 */
#include "ui/social/guild/members/UIGuildMemberItem.h"

#include "engine/base/Text.h"
#include "engine/scene/Description.h"
#include "engine/ui/Label.h"
#include "engine/ui/Sprite.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/G_AVATAR_INFO.h"
#include "rules/CurrentCharacter.h"
#include "rules/GuildMembers.h"
#include "rules/GuildRoles.h"
#include "rules/TribesAndMaps.h"
#include "ui/framework/UIController.h"
#include "ui/framework/Widgets.h"
#include "ui/framework/popups/UIPopUpCommon.h"
#include "ui/social/guild/GuildCover.h"
#include "ui/social/guild/members/MemberRows.h"
#include "ui/social/guild/members/UIGuild_Contribution.h"

using namespace UtilitySetting;

DESCRIBE(UIGuildMemberItem, Component, Sp_TribeIcon, Lb_CharName, Lb_Lv, Lb_GradeName, Lb_EnterTime,
         Lb_BiddingContribution, Sp_BiddingContribution, Sp_BossIcon, Obj_Expel, OnClick_Expel);

namespace {

constexpr Crowns GoldAndSilver{{1, 0.90588236f, 0.4627451f}, {0.75686276f, 0.75686276f, 0.75686276f}};

} // namespace

void UIGuildMemberItem::SetItem(const GuildMemberData* data) {
    nickName = data ? GetGuildMemberName(data->Nickname, data->Tribe) : "";
    Object().SetActive(!nickName.empty());
    // Returns before the first use of data, which may be null. A member whose name comes out empty
    // is hidden the same way.
    if (nickName.empty())
        return;
    SET_SPRITE(Sp_TribeIcon, Get_TribeSpriteName(data->Tribe));
    // Works on a copy, since data is const and ShowMember is to get the name as GetGuildMemberName
    // gives it.
    GuildMemberData shown = *data;
    shown.Nickname = nickName;
    ShowMember(shown, Lb_CharName, Lb_Lv, Lb_GradeName, Sp_BossIcon, GoldAndSilver);
    const bool mayExpel = data->IsBoss || HasGuildMemberPower(ExpelMembers);
    // The guild's master and the player's own character never get the expel button, whatever the
    // rights say.
    const bool staysAnyway = data->MemeberGrade == GuildMaster || data->Nickname == GET_CURRENT_AVATAR().mAvatarName;
    SET_ACTIVE_GAMEOBJECT(mayExpel && !staysAnyway, Obj_Expel);
    SET_LABEL_FIXCOLOR(Lb_EnterTime, GetLogoutTimeStr(data->IsConnect, data->LogoutTime));
    ShowBids(data->BiddingContribution);
}

// Needs nickName set beforehand: IsMaster asks about the member in this row, not about the player
// who looks at it.
void UIGuildMemberItem::ShowBids(int32_t given) {
    SET_ACTIVE_GAMEOBJECT(!IsMaster(), Lb_BiddingContribution);
    SET_ACTIVE_GAMEOBJECT(!IsMaster(), Sp_BiddingContribution);
    SET_LABEL_FIXCOLOR(Lb_BiddingContribution,
                       engine::Format("{0}/{1}", given, UIGuild_Contribution::BIDDING_CONTRIBUTION_MAX));
}

bool UIGuildMemberItem::IsMaster() const {
    return Check_IsGuildMaster(nickName);
}

void UIGuildMemberItem::OnClick_Expel() {
    asked = nickName;
    if (const Ref<UIController> screens = UIController::Instance())
        screens->GuildPopup(GUILD_POPUP_TYPE::GUILD_MEMBER_BAN, asked, {this, &UIGuildMemberItem::OnClick_ExpelYes},
                            {this, &UIGuildMemberItem::OnClick_ExpelNo});
}

void UIGuildMemberItem::OnClick_ExpelYes() {
    CoverGuildFor(Network().T_GUILD_BANISH(asked));
    UIController::ClosePopup();
}

void UIGuildMemberItem::OnClick_ExpelNo() {
    UIController::ClosePopup();
}

#include "ui/social/guild/members/UIGuildMemberItem.h"

#include "core/VDStringTable.h"
#include "engine/scene/Description.h"
#include "engine/ui/Label.h"
#include "engine/ui/Sprite.h"
#include "engine/ui/TextLayout.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "rules/CurrentCharacter.h"
#include "rules/GuildMembers.h"
#include "rules/TribesAndMaps.h"
#include "ui/framework/UIController.h"
#include "ui/framework/Widgets.h"
#include "ui/framework/popups/UIPopUpCommon.h"
#include "ui/social/guild/GuildCover.h"
#include "ui/social/guild/members/GuildMemberData.h"
#include "ui/social/guild/members/UIGuild_Contribution.h"

using namespace UtilitySetting;

DESCRIBE(UIGuildMemberItem, Component, Sp_TribeIcon, Lb_CharName, Lb_Lv, Lb_GradeName, Lb_EnterTime,
         Lb_BiddingContribution, Sp_BiddingContribution, Sp_BossIcon, Obj_Expel, OnClick_Expel);

namespace {

constexpr int32_t Master = 1, Deputy = 2;
constexpr Color Gold{1, 0.90588236f, 0.4627451f}, Silver{0.75686276f, 0.75686276f, 0.75686276f};

} // namespace

void UIGuildMemberItem::SetItem(const GuildMemberData* data) {
    nickName = data ? GetGuildMemberName(data->Nickname, data->Tribe) : "";
    Object().SetActive(!nickName.empty());
    if (nickName.empty())
        return;
    SET_SPRITE(Sp_TribeIcon, Get_TribeSpriteName(data->Tribe));
    SET_LABEL_FIXCOLOR(Lb_CharName, engine::AsWritten(nickName));
    SET_LABEL_FIXCOLOR(Lb_Lv, engine::Format("{0} {1}", GetObjectLv(data->Level), GetAvatarLevelDesc(data->Level)));
    ShowRank(data->MemeberGrade);
    const bool mayExpel = data->IsBoss || HasGuildMemberPower(ExpelMembers);
    SET_ACTIVE_GAMEOBJECT(data->MemeberGrade != Master && mayExpel, Obj_Expel);
    SET_LABEL_FIXCOLOR(Lb_EnterTime, GetLogoutTimeStr(data->IsConnect, data->LogoutTime));
    ShowBids(data->BiddingContribution);
}

void UIGuildMemberItem::ShowRank(int32_t grade) {
    SET_ACTIVE_GAMEOBJECT(grade == Master || grade == Deputy, Sp_BossIcon);
    SET_SPRITE_COLOR(Sp_BossIcon, grade == Master ? Gold : Silver);
    SET_LABEL_FIXCOLOR(Lb_GradeName, VDStringTable::Get(grade == Master ? 10567 : grade == Deputy ? 10568 : 10569));
}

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

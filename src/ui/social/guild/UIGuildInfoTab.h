#pragma once

#include "engine/Engine.h"

class UIChangeGuildIcon;
class UIGuildPermitPopup;
class UIGuild_Contribution;
struct FoundGuilds;
struct G_GUILD_INFO;

/// The first page of the own guild: who it is, what it owns, and what the player may do for it.
class UIGuildInfoTab : public Component {
public:
    Ref<UIGuildPermitPopup> PermitPopup;
    Ref<Sprite> Sp_TribeBG, Sp_GuildIcon, Sp_GuildPermitNewDot;
    Ref<Label> Lb_GuildName, Lb_Boss, Lb_GuildRaidTicketPoint, Lb_MemberAmount, Lb_Score, Lb_ActivityScore, Lb_Bidding,
        Lb_Extend, Lb_Authority;
    Ref<TextInput> Input_Notice;
    Ref<UIGuild_Contribution> Obj_Contribution;
    Ref<SceneObject> Obj_Extend, Obj_GuildShopExtend, Obj_JoinPermitButton, Obj_NoticeComplete, Obj_SiegeTaxButton,
        Obj_GuildIconChangeButton, callNamesButton, powersButton;
    Array<Ref<SceneObject>> AllianceObjs; // shown without an ally, and with one
    Ref<Sprite> AllianceTribeBG, AllianceGuildIcon;
    Ref<Label> AllianceGuildName, AllianceExtend, AllianceBoss, AllianceMemberAmount;
    Ref<Label> RewardLabel;
    Ref<UIChangeGuildIcon> uiChangeGuildIcon;

    void Init();
    void ActivateUI();
    void Set_GuildInfo();
    void Set_Scrore();
    void BossAuthority();
    void PermitList_New();
    void SetAllianceInfoUI(const FoundGuilds& found);

    void OnClick_GuildLeave();
    void OnClick_GuildLeave_Yes();
    void OnClick_GuildLeave_No();
    void OnClick_GuildExtend();
    void OnClick_GuildExtend_Yes();
    void OnClick_GuildExtend_No();
    void OnClick_GuildShopExtend();
    void OnClick_GuildShopExtend_Yes();
    void OnClick_GuildShopExtend_No();
    void OnClick_Authority();
    void OnClick_GuildCallName();
    void OnClick_Contribution();
    void OnClick_ContributionClose();
    void OnClick_PermitList();
    void Onclick_InputNotice();
    void OnClick_ChangeIcon();

    static void Describe(Description& d);

private:
    void Shown() override;
    void Hidden() override;
    void ShowFigures(const G_GUILD_INFO& guild);
    void ShowNotice();
    void ShowAlly(const G_GUILD_INFO& guild);

    std::string askedAlly;   // since the page was opened
    std::string shownNotice; // if the field says something else, the player is writing

    void Sever_Extend();
    void Server_NoticeInfo();
    void ServerContributionSuccess();
    void Server_R_Guild_Mark_Change();
};

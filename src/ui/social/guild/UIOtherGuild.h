/*
 * Declares a popup that stores one guild's record and draws its labels, icons and member list from
 * it.
 */
#pragma once

#include "records/G_GUILD_INFO.h"
#include "ui/framework/popups/UISubPopupBase.h"

class UIGuildMemberScrollview;

/// A popup about any guild. Whoever makes it calls Init once.
class UIOtherGuild : public UISubPopupBase {
public:
    G_GUILD_INFO guildInfo;
    Ref<Label> Lb_GuildName, Lb_GuildGrade, Lb_GuildBoss, Lb_Rank, Lb_MemberAmount, Lb_GuildScore;
    Ref<Sprite> Sp_GuildIcon, Sp_GuildAmblem;
    Ref<UIGuildMemberScrollview> Scrollview;

    void Init();
    void ActivateUI(const G_GUILD_INFO& info);
    // Reads guildInfo, which ActivateUI sets beforehand.
    void Set_GuildInfo();
    void OnClickCloseButton() { Close(); }

    static void Describe(Description& d);
};

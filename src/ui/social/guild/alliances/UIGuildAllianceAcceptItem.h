#pragma once

#include "engine/Engine.h"
#include "records/G_GUILD_INFO.h"

/// A guild that asks the own one for an alliance.
class UIGuildAllianceAcceptItem : public Component {
public:
    Ref<Sprite> TribeIcon, SymbolIcon;
    Ref<Label> GuildNamelabel, GuildMasterNameLabel;
    Ref<Sprite> RankIcon;
    Ref<Label> RankLabel, MemberCountLabel;
    G_GUILD_INFO guildInfo;
    int32_t Rank = 0;

    void SetAllianceAcceptInfo(int32_t rank, const G_GUILD_INFO& info);
    void UpdateUI();
    // Until it is known who asks, these do nothing.
    void OnClickAccept();
    void OnClickCancel();

    static void Describe(Description& d);
};

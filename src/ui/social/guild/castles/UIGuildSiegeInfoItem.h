#pragma once

#include "engine/Engine.h"
#include "records/G_GUILD_INFO.h"

/// The guild that holds or attacks a castle.
class UIGuildSiegeInfoItem : public Component {
public:
    // From the layout

    Ref<SceneObject> InfoObj;
    Ref<Label> EmptyLabel; // in its place, for no guild
    Ref<Sprite> GuildIcon; // the emblem of its tribe
    Ref<Sprite> GuildSymbol;
    Ref<Label> GuildName, GuildMaster, GuildMemberCountLabel;

    G_GUILD_INFO GuildInfo;

    void SetGuildInfo(const G_GUILD_INFO& info);
    void UpdateUI();
    void OnClickGuildInfoButton();

    static void Describe(Description& d);
};

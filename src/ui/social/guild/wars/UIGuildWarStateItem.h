#pragma once

#include "engine/Engine.h"

#include <string>

struct G_GUILD_INFO;

/// A war of the own guild: against whom, and how it stands. Without a war it hides what it has.
class UIGuildWarStateItem : public Component {
public:
    Ref<Sprite> Sp_Amblem, Sp_GuildIcon;
    Ref<Label> Lb_GuildName, Lb_GuildMemberAmount, Lb_GuildBoss, Lb_KillDeath;
    Ref<SceneObject> Obj_NotEmptyInfo;
    std::string guildName;

    // The index is the war's place in the own guild's record.

    void Set_WarStateItem(const std::string& tguildName, int32_t index);
    void Set_WarStateItemGuildInfo(const G_GUILD_INFO& info, int32_t index);

    void Onclick_Surrender();
    void Onclick_SurrenderYes();
    void Onclick_SurrenderNo();

    static void Describe(Description& d);

private:
    std::string asked; // about whom: the war may end while the question is open
};

#pragma once

#include "engine/Engine.h"

#include <string>

struct G_GUILD_INFO;

/// A guild that one may join.
class UIGuildSearchItem : public Component {
public:
    std::string guildName;
    Ref<Sprite> Sp_GuildIcon, Sp_TribeBG;
    Ref<Label> Lb_GuildName, Lb_BossName, Lb_GuildRank, Lb_MemberAmount;
    Array<Ref<SceneObject>> Obj_JoinState; // by Get_JoinStateIndex

    /// The index is its rank, from 0 on. Hides the row of a guild without a name.
    void SetItem(const G_GUILD_INFO& info, int32_t index);
    /// 0 nothing can be done, 1 one may apply, 3 one has applied.
    int32_t Get_JoinStateIndex(const std::string& name, int32_t time, bool isMax) const;
    void OnClick_JoinPermit();
    void OnClick_JoinPermitCancel();

    static void Describe(Description& d);
};

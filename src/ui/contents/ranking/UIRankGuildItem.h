#pragma once

#include "engine/Engine.h"

#include <string>

struct RANK_GUILD_INFO_FACTOR;

/// A ranked guild, which one may look at and ask to join.
class UIRankGuildItem : public Component {
public:
    std::string guildName;
    int32_t tribe = 0, memberAmount = 0, grade = 0;
    Ref<Label> Lb_ItemName, Lb_Rank, Lb_Boss, Lb_MemberAmount, Lb_Permit;
    Ref<Sprite> Sp_Rank, Sp_Amblem, Sp_GuildMark, Sp_PermitButton;
    Array<Ref<SceneObject>> Obj_PermitButton; // the button, and what stands there when it cannot be used

    void Set_GuildItem(const RANK_GUILD_INFO_FACTOR& entry, int32_t rank);
    void Active_PermitButton(bool isPossiblePermit);
    void Onclick_GuildInfo();
    void Onclick_Permit(); // asks to join, or takes that back

    static void Describe(Description& d);

private:
    bool IsFull() const;
    void ShowPermit();
};

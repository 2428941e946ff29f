#pragma once

#include "engine/Engine.h"

#include <string>

struct GuildMemberData;

/// A member in the list of a guild's members.
class UIGuildMemberItem : public Component {
public:
    std::string nickName;
    Ref<Sprite> Sp_TribeIcon;
    Ref<Label> Lb_CharName, Lb_Lv, Lb_GradeName, Lb_EnterTime, Lb_BiddingContribution;
    Ref<Sprite> Sp_BiddingContribution, Sp_BossIcon;
    Ref<SceneObject> Obj_Expel;

    /// Hides the row without data.
    void SetItem(const GuildMemberData* data);
    bool IsMaster() const; // of the own guild

    void OnClick_Expel();
    void OnClick_ExpelYes();
    void OnClick_ExpelNo();

    static void Describe(Description& d);

private:
    void ShowBids(int32_t given);

    std::string asked; // about whom: the row may show somebody else by the time of the answer
};

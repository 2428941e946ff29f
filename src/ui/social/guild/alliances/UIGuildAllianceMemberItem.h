/*
 * One row of the ally's member list: SetItemInfo stores the member and draws it, UpdateUI draws
 * again what is stored.
 */
#pragma once

#include "engine/Engine.h"
#include "ui/social/guild/members/GuildMemberData.h"

/// A member of the ally.
class UIGuildAllianceMemberItem : public Component {
public:
    Ref<Label> nameLabel, levelLabel;
    Ref<Sprite> bossIcon;
    Ref<Label> gradeLabel, logoutTimeLabel;
    GuildMemberData memberData;

    void SetItemInfo(const GuildMemberData& data);
    void UpdateUI();

    static void Describe(Description& d);
};

#pragma once

#include "ui/framework/lists/UIListView.h"
#include "ui/social/guild/members/GuildMemberData.h"

#include <vector>

class UIGuildMemberItem;
struct G_GUILD_INFO;

/// The members of a guild, by rank and level.
class UIGuildMemberScrollview : public Component {
public:
    UIListView ListView;
    std::vector<GuildMemberData> listMember;

    void Init();
    void Reset(const G_GUILD_INFO& info);
    void Renew(const G_GUILD_INFO& info); // who is here stays marked

    static void Describe(Description& d);

private:
    void Shown() override;
    void Hidden() override;
    void MemberReset(const G_GUILD_INFO& info);
    void ShowAsHere(std::string guild, std::string member);
};

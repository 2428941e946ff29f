#include "ui/social/guild/joining/UIGuildPermitPlayerScrollView.h"

#include "engine/draw/Atlas.h"
#include "engine/scene/Description.h"
#include "records/G_GUILD_INFO.h"
#include "rules/GuildMembers.h"
#include "ui/framework/Widgets.h"
#include "ui/framework/lists/Rows.h"
#include "ui/social/guild/joining/UIGuildPermitPlayerItem.h"

#include <algorithm>

DESCRIBE(UIGuildPermitPlayerScrollView, Component, ListView, Obj_EmptyList, Guild_Atlas);

namespace {

/// Of two applications under one name, the later one counts, in the place of the first.
std::vector<PermitPlayerList> Applicants(const G_GUILD_INFO& guild) {
    std::vector<PermitPlayerList> all;
    for (int32_t i = 0; i < guild.mPermitNameInfo.Length(); ++i) {
        const PermitPlayerList applicant{guild.mPermitNameInfo[i], guild.mPermitLevelInfo[i]};
        const auto known = std::ranges::find(all, applicant.Nickname, &PermitPlayerList::Nickname);
        if (known != all.end())
            *known = applicant;
        else if (!applicant.Nickname.empty())
            all.push_back(applicant);
    }
    return all;
}

/// Who was listed stays in his row, whatever place the guild's record has for newcomers: the player may be about to
/// press it.
void KeepOrder(std::vector<PermitPlayerList>& applicants, const std::vector<PermitPlayerList>& listed) {
    std::ranges::stable_sort(applicants, {}, [&](const PermitPlayerList& applicant) {
        return std::ranges::find(listed, applicant.Nickname, &PermitPlayerList::Nickname) - listed.begin();
    });
}

} // namespace

void UIGuildPermitPlayerScrollView::Init() {
    StartList<UIGuildPermitPlayerItem>(
        ListView, [this] { return int32_t(listPermitPlayer.size()); },
        [this](UIGuildPermitPlayerItem& row, int32_t index) {
            row.SetItem(listPermitPlayer[size_t(index)].Nickname, listPermitPlayer[size_t(index)].Level);
        });
}

void UIGuildPermitPlayerScrollView::Reset() {
    std::vector<PermitPlayerList> applicants = Applicants(UtilitySetting::OwnGuild());
    KeepOrder(applicants, listPermitPlayer);
    listPermitPlayer = std::move(applicants);
    ListView.Refresh();
    UtilitySetting::SET_ACTIVE_GAMEOBJECT(listPermitPlayer.empty(), Obj_EmptyList);
}

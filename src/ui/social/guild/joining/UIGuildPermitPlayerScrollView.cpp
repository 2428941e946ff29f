/*
 * Keeps its own list of applicants, apart from the guild's record, so that rows hold still while
 * the player looks at them. Reset drops those who are gone and then adds the new; AddNewcomers
 * alone only updates and appends. With A and B listed and B and C in the record, Reset leaves B,
 * C, while AddNewcomers leaves A, B, C.
 */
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

void UIGuildPermitPlayerScrollView::Init() {
    StartList<UIGuildPermitPlayerItem>(
        ListView, [this] { return int32_t(listPermitPlayer.size()); },
        [this](UIGuildPermitPlayerItem& row, int32_t index) {
            row.SetItem(listPermitPlayer[size_t(index)].Nickname, listPermitPlayer[size_t(index)].Level);
        });
}

void UIGuildPermitPlayerScrollView::Reset() {
    std::erase_if(listPermitPlayer, [](const PermitPlayerList& listed) {
        return std::ranges::count(UtilitySetting::OwnGuild().mPermitNameInfo, listed.Nickname) == 0;
    });
    AddNewcomers();
}

/// Of two applications under one name, the later one counts, in the place of the first.
void UIGuildPermitPlayerScrollView::AddNewcomers() {
    const G_GUILD_INFO& guild = UtilitySetting::OwnGuild();
    // Names and levels are parallel arrays: the same index belongs to the same applicant.
    for (int32_t i = 0; i < guild.mPermitNameInfo.Length(); ++i) {
        const PermitPlayerList applicant{guild.mPermitNameInfo[i], guild.mPermitLevelInfo[i]};
        const auto known = std::ranges::find(listPermitPlayer, applicant.Nickname, &PermitPlayerList::Nickname);
        // Someone already listed gets the new level in the old place. Empty slots in the record
        // are skipped.
        if (known != listPermitPlayer.end())
            *known = applicant;
        else if (!applicant.Nickname.empty())
            listPermitPlayer.push_back(applicant);
    }
    ListView.Refresh();
    UtilitySetting::SET_ACTIVE_GAMEOBJECT(listPermitPlayer.empty(), Obj_EmptyList);
}

/*
 * Fills one row of the guild search from a guild record and sends the player's application or its
 * withdrawal. SetItem keeps only the guild's name, which both click handlers use later, and picks
 * the join state to show. The handlers read the current character again on each click, since his
 * guild or application may have changed after the row was filled.
 */
#include "ui/social/guild/joining/UIGuildSearchItem.h"

#include "core/S01_GLOBAL_OBJECT.h"
#include "core/VDStringTable.h"
#include "engine/scene/Description.h"
#include "engine/ui/TextLayout.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/G_AVATAR_INFO.h"
#include "records/G_GUILD_INFO.h"
#include "rules/AVATAR_EXTENSIONS.h"
#include "rules/Company.h"
#include "rules/CurrentCharacter.h"
#include "rules/GuildMembers.h"
#include "rules/TribesAndMaps.h"
#include "ui/framework/Tabs.h"
#include "ui/social/guild/GuildIcon.h"
#include "ui/social/guild/joining/UIGuildJoin.h"

using namespace UtilitySetting;

DESCRIBE(UIGuildSearchItem, Component, Sp_GuildIcon, Sp_TribeBG, Lb_GuildName, Lb_BossName, Lb_GuildRank,
         Lb_MemberAmount, Obj_JoinState, OnClick_JoinPermit, OnClick_JoinPermitCancel);

namespace {

// The values are places in Obj_JoinState, so they have to match the order in the layout; 2 is not
// used here.
enum JoinState : int32_t { Closed = 0, Open = 1, Applied = 3 };

} // namespace

void UIGuildSearchItem::SetItem(const G_GUILD_INFO& info, int32_t index) {
    // Without a name or a list of members the row is hidden and guildName emptied, which also
    // makes both click handlers return at once.
    const bool exists = !info.mGuildName.empty() && info.mMemberName;
    Object().SetActive(exists);
    guildName = exists ? info.mGuildName : "";
    if (!exists)
        return;
    const int32_t most = Get_GuildMemberMaxAmount(info.mGrade);
    ShowGuildMark(Sp_GuildIcon, Sp_TribeBG, info);
    SET_LABEL_FIXCOLOR(Lb_GuildName,
                       engine::Format("{0} {1}", engine::AsWritten(guildName), Get_GuildGradeName(info.mGrade)));
    SET_LABEL_FIXCOLOR(Lb_BossName, engine::AsWritten(info.mMaster));
    SET_LABEL_FIXCOLOR(Lb_GuildRank, VDStringTable::Get(10554, index + 1));
    SET_LABEL_FIXCOLOR(Lb_MemberAmount, engine::Format("{0} / {1}", info.mPerson, most));
    // The guild counts as full when its names reach the limit of its grade: 30 names with a limit
    // of 30 pass isMax as true.
    ShowOnly(Obj_JoinState, Get_JoinStateIndex(guildName, 0, CountNames(info.mMemberName) == most));
}

// The order decides: being in a guild closes every row, then the guild applied to shows Applied,
// and only then do the joining rules count. With an application to A pending, row A gives 3 and
// row B gives 0, even if B would take him.
int32_t UIGuildSearchItem::Get_JoinStateIndex(const std::string& name, int32_t, bool isMax) const {
    const G_AVATAR_INFO& character = GET_CURRENT_AVATAR();
    if (!character.mGuildName.empty())
        return Closed;
    if (character.mGuildNameForPermit == name) // even of a full guild: he could not apply to another
        return Applied;
    const int32_t reason = WhyNotJoin(name, AVATAR_EXTENSIONS::GetTribe_Look(), isMax);
    return reason != 0 || !character.mGuildNameForPermit.empty() ? Closed : Open;
}

void UIGuildSearchItem::OnClick_JoinPermit() {
    if (guildName.empty())
        return;
    if (!GET_CURRENT_AVATAR().mGuildName.empty())
        return Global().SHOW_MESSAGE_1(10629);
    Network().T_GUILD_PERMIT(guildName);
}

void UIGuildSearchItem::OnClick_JoinPermitCancel() {
    const G_AVATAR_INFO& character = GET_CURRENT_AVATAR();
    if (guildName.empty())
        return;
    if (!character.mGuildName.empty())
        return Global().SHOW_MESSAGE_1(10630);
    // Any pending application is withdrawn, as the request carries no guild name. With none
    // pending the row is out of date, so the player is told and the page refreshed.
    if (!character.mGuildNameForPermit.empty()) {
        Network().T_GUILD_PERMIT_CANCEL();
        return;
    }
    Global().SHOW_MESSAGE_1(10631);
    if (const Ref<UIGuildJoin> page = Object().GetAbove<UIGuildJoin>())
        page->Refresh();
}

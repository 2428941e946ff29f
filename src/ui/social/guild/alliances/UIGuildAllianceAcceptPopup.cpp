/*
 * Lists the guilds that ask the own one for an alliance. Their names come from mRecvAllianceName
 * and their details from the server through AskGuilds; until those arrive, a row is filled from
 * the ranking handed to Init. A place is an index into both the names and GuildInfos, and places
 * says which one each row shows. UpdateInfo redraws and asks, ServerSearchOk stores the answer and
 * redraws.
 */
#include "ui/social/guild/alliances/UIGuildAllianceAcceptPopup.h"

#include "core/BroadCastMessenger.h"
#include "core/OwnGuildChanged.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "engine/scene/Description.h"
#include "records/CopyOf.h"
#include "rules/GuildMembers.h"
#include "ui/framework/Tabs.h"
#include "ui/framework/lists/Rows.h"
#include "ui/social/guild/AskGuilds.h"
#include "ui/social/guild/alliances/UIGuildAllianceAcceptItem.h"

#include <algorithm>
#include <numeric>

using namespace UtilitySetting;

DESCRIBE(UIGuildAllianceAcceptPopup, UISubPopupBase, StatusObjs, acceptItems, OnClickCloseButton);

void UIGuildAllianceAcceptPopup::Shown() {
    using Id = BCMsgID;
    using Popup = UIGuildAllianceAcceptPopup;
    UISubPopupBase::Shown();
    BroadCastMessenger::AddListener(OwnGuildChanged, this, &Popup::UpdateInfo);
    BroadCastMessenger::AddListener(Id::SERVER_R_GUILD_ALLIANCE_ACCEPT_SUCCESS, this,
                                    &Popup::ServerAllianceAcceptSuccess);
    BroadCastMessenger::AddListener(Id::SERVER_R_GUILD_ALLIANCE_NOT_ACCEPT_SUCCESS, this,
                                    &Popup::ServerAllianceNotAcceptSuccess);
}

void UIGuildAllianceAcceptPopup::Hidden() {
    BroadCastMessenger::RemoveListeners(this);
}

void UIGuildAllianceAcceptPopup::Init(const Array<RANK_GUILD_INFO_FACTOR>& rankList) {
    RankList = rankList;
    // Must come before UpdateInfo, which draws one row for each entry of places.
    CloseUp();
    UpdateInfo();
}

// Who asks

void UIGuildAllianceAcceptPopup::UpdateInfo() {
    const Array<std::string>& names = OwnGuild().mRecvAllianceName;
    UpdateUI();
    // The own guild may change in ways that leave the requests alone; a new search goes out only
    // when the names differ from those last asked about.
    if (std::ranges::equal(asked, names))
        return;
    asked.assign(names.begin(), names.end());
    AskGuilds(ForEachGuild(names, {}), this, &UIGuildAllianceAcceptPopup::ServerSearchOk);
}

void UIGuildAllianceAcceptPopup::ServerSearchOk(const FoundGuilds& found) {
    const Array<std::string>& names = OwnGuild().mRecvAllianceName;
    // The names are read anew, as they may have changed since the search began. A place whose
    // guild was not found keeps what it has.
    for (int32_t place = 0; place < std::min(names.Length(), GuildInfos.Length()); ++place)
        if (const G_GUILD_INFO* guild = found.Named(names[place]))
            GuildInfos[place] = *guild;
    UpdateUI();
}

// Puts the named places first, in their old order, and the empty ones last: for the names "", A,
// "", B the places become 1, 3, 0, 2. It runs only in Init and after a refusal, so other updates
// leave each row at its place.
void UIGuildAllianceAcceptPopup::CloseUp() {
    const Array<std::string>& names = OwnGuild().mRecvAllianceName;
    // The smaller length keeps every place a valid index into both arrays.
    places.resize(size_t(std::min(names.Length(), GuildInfos.Length())));
    std::iota(places.begin(), places.end(), 0);
    std::ranges::stable_partition(places, [&](int32_t place) { return !names[place].empty(); });
}

void UIGuildAllianceAcceptPopup::UpdateUI() {
    const Array<std::string>& names = OwnGuild().mRecvAllianceName;
    ShowOnly(StatusObjs, CountNames(names) > 0 ? 1 : 0);
    FillRows(acceptItems, int32_t(places.size()), [&](UIGuildAllianceAcceptItem& row, int32_t index) {
        const int32_t place = places[size_t(index)];
        if (GuildInfos[place].mGuildName != names[place]) // not told yet, or another had this place
            GuildInfos[place] = AsRanked(names[place]);
        row.SetAllianceAcceptInfo(GetRank(names[place]), GuildInfos[place]);
        // A place that has lost its name since the last CloseUp keeps its row, which is only
        // hidden.
        row.Object().SetActive(!names[place].empty());
    });
}

// Ranks start at 1, so the first entry gives 1; a guild that is not in the list gives 0.
int32_t UIGuildAllianceAcceptPopup::GetRank(const std::string& name) const {
    const auto* found = std::ranges::find(RankList, name, &RANK_GUILD_INFO_FACTOR::mGuildName);
    return found == RankList.end() ? 0 : int32_t(found - RankList.begin()) + 1;
}

// Builds a provisional record from the ranking. The name is set even for an unranked guild,
// because UpdateUI compares it with the request's name and would otherwise build the record again
// at each redraw.
G_GUILD_INFO UIGuildAllianceAcceptPopup::AsRanked(const std::string& name) const {
    auto guild = Fresh<G_GUILD_INFO>();
    guild.mGuildName = name;
    if (const int32_t rank = GetRank(name)) {
        const RANK_GUILD_INFO_FACTOR& known = RankList[rank - 1];
        guild.mMarkSort = known.mMarkSort;
        guild.mMarkColor = known.mMarkColor;
        guild.mTribe = known.mTribe;
        guild.mMaster = known.mMaster;
        guild.mGrade = known.mGrade;
        guild.mPerson = known.mPerson;
    }
    return guild;
}

// What comes of the answers

void UIGuildAllianceAcceptPopup::ServerAllianceAcceptSuccess() {
    Global().SHOW_MESSAGE_1(10565);
    Close();
}

void UIGuildAllianceAcceptPopup::ServerAllianceNotAcceptSuccess() {
    Global().SHOW_MESSAGE_1(10566);
    // Orders the places anew before UpdateInfo draws from them.
    CloseUp();
    UpdateInfo();
}

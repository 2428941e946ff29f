#include "ui/social/guild/alliances/UIGuildAllianceAcceptPopup.h"

#include "core/BroadCastMessenger.h"
#include "core/OwnGuildChanged.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "engine/scene/Description.h"
#include "records/CopyOf.h"
#include "rules/GuildMembers.h"
#include "ui/framework/Tabs.h"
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
    UpdateInfo();
}

// Who asks

void UIGuildAllianceAcceptPopup::UpdateInfo() {
    const Array<std::string>& names = OwnGuild().mRecvAllianceName;
    UpdateUI();
    if (std::ranges::equal(asked, names))
        return;
    asked.assign(names.begin(), names.end());
    AskGuilds(ForEachGuild(names, {}), this, &UIGuildAllianceAcceptPopup::ServerSearchOk);
}

void UIGuildAllianceAcceptPopup::ServerSearchOk(const FoundGuilds& found) {
    const Array<std::string>& names = OwnGuild().mRecvAllianceName;
    for (int32_t place = 0; place < std::min(names.Length(), GuildInfos.Length()); ++place)
        if (const G_GUILD_INFO* guild = found.Named(names[place]))
            GuildInfos[place] = *guild;
    UpdateUI();
}

/// Who has asked last comes last, whichever place was free: the row that the player is about to press stays.
std::vector<int32_t> UIGuildAllianceAcceptPopup::PlacesInTurn() const {
    const G_GUILD_INFO& guild = OwnGuild();
    std::vector<int32_t> places(size_t(std::min(guild.mRecvAllianceName.Length(), GuildInfos.Length())));
    std::iota(places.begin(), places.end(), 0);
    std::ranges::stable_sort(places, {}, [&](int32_t place) { return guild.mRecvAllianceTime[place]; });
    return places;
}

void UIGuildAllianceAcceptPopup::UpdateUI() {
    const Array<std::string>& names = OwnGuild().mRecvAllianceName;
    ShowOnly(StatusObjs, CountNames(names) > 0 ? 1 : 0);
    int32_t row = 0;
    for (const int32_t place : PlacesInTurn()) {
        if (names[place].empty() || row == acceptItems.Length() || !acceptItems[row])
            continue;
        if (GuildInfos[place].mGuildName != names[place]) // not told yet, or another had this place
            GuildInfos[place] = AsRanked(names[place]);
        acceptItems[row]->SetAllianceAcceptInfo(GetRank(names[place]), GuildInfos[place]);
        SET_ACTIVE_GAMEOBJECT(true, acceptItems[row++]);
    }
    for (; row < acceptItems.Length(); ++row)
        SET_ACTIVE_GAMEOBJECT(false, acceptItems[row]);
}

int32_t UIGuildAllianceAcceptPopup::GetRank(const std::string& name) const {
    const auto* found = std::ranges::find(RankList, name, &RANK_GUILD_INFO_FACTOR::mGuildName);
    return found == RankList.end() ? 0 : int32_t(found - RankList.begin()) + 1;
}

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
    UpdateInfo();
}

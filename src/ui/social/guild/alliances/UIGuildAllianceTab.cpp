/*
 * Runs the alliance page, which switches between the ally, the guilds that can be asked, and a
 * waiting view. Opening the page and news from the server lead to RequestAllianceInfo, which reads
 * the ally's name from the own guild's record. With a name it asks for that guild, and the answer
 * passes through SetAllianceInfos to the labels, member rows and wars. Without one it requests the
 * ranking, which UpdateRankListUI filters into SearchRankList and UpdateSearchPage shows page by
 * page. AllianceGuildName is the ally the page was last loaded for; answers and changes are
 * compared with it.
 */
#include "ui/social/guild/alliances/UIGuildAllianceTab.h"

#include "core/BroadCastMessenger.h"
#include "core/OwnGuildChanged.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "core/VDStringTable.h"
#include "data/Contents.h"
#include "engine/base/Text.h"
#include "engine/scene/Description.h"
#include "engine/ui/TextInput.h"
#include "engine/ui/TextLayout.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/CopyOf.h"
#include "records/G_AVATAR_INFO.h"
#include "records/G_RANK_INFO.h"
#include "rules/AVATAR_EXTENSIONS.h"
#include "rules/CastleSiege.h"
#include "rules/CurrentCharacter.h"
#include "rules/GuildMembers.h"
#include "ui/contents/ranking/UIRank_Guild.h"
#include "ui/framework/Tabs.h"
#include "ui/framework/lists/Rows.h"
#include "ui/framework/lists/Wrapping.h"
#include "ui/framework/popups/UIPopUpCommon.h"
#include "ui/social/guild/AskGuilds.h"
#include "ui/social/guild/GuildIcon.h"
#include "ui/social/guild/GuildPages.h"
#include "ui/social/guild/alliances/UIAllianceSearchItem.h"
#include "ui/social/guild/alliances/UIGuildAllianceAcceptPopup.h"
#include "ui/social/guild/alliances/UIGuildAllianceEnemyPopup.h"
#include "ui/social/guild/alliances/UIGuildAllianceMemberItem.h"

using namespace UtilitySetting;

DESCRIBE(UIGuildAllianceTab, Component, guilAllianceSubInfoObj, AllianceTribeIcon, AllianceSymbol, AllianceName,
         AllianceMaster, AllianceMembeCountLabel, scrollView, wrapContent, SearchInputLabel, SearchCountLabel,
         whyNobody, Sp_PrevPage, Sp_NextPage, SearchItems, AcceptDot, OnClickSearchGuild, OnClickMovePrevPage,
         OnClickMoveNextPage, OnClickOpenAllianceAcceptPopup, OnClickGuildEnemyPopup, OnClickAllianceBreak);

namespace {

// The values are indices into guilAllianceSubInfoObj, so their order has to match the layout's.
enum SubInfo : int32_t { WithAlly, WithoutAlly, Unknown };

} // namespace

// Defined here, where UIAllianceSearchItem, which the header merely declares, is a complete type.
UIGuildAllianceTab::UIGuildAllianceTab() = default;
UIGuildAllianceTab::~UIGuildAllianceTab() = default;

void UIGuildAllianceTab::Shown() {
    using Id = BCMsgID;
    using Tab = UIGuildAllianceTab;
    // UpdateAllianceSearch has an overload for FoundGuilds too; the cast picks the one that takes
    // the ranking.
    BroadCastMessenger::AddListener(Id::SERVER_R_RANK_INFO_OK, this,
                                    static_cast<void (Tab::*)(G_RANK_INFO)>(&Tab::UpdateAllianceSearch));
    BroadCastMessenger::AddListener(Id::SERVER_R_GUILD_ALLIANCE_ASK_SUCCESS, this, &Tab::AllianceRequestSuccess);
    BroadCastMessenger::AddListener(Id::SERVER_R_GUILD_ALLIANCE_CANCEL_SUCCESS, this, &Tab::AllianceCancelSuccess);
    // A new or broken alliance starts the page over, with the search text cleared.
    BroadCastMessenger::AddListener(Id::SERVER_R_GUILD_ALLIANCE_ACCEPT_SUCCESS, this, &Tab::ActivateUI);
    BroadCastMessenger::AddListener(Id::SERVER_R_GUILD_ALLIANCE_BREAK_SUCCESS, this, &Tab::ActivateUI);
    BroadCastMessenger::AddListener(OwnGuildChanged, this, &Tab::FollowGuild);
}

void UIGuildAllianceTab::Hidden() {
    BroadCastMessenger::RemoveListeners(this);
    // Ends the repeated MissRanking, which would go on switching views on a hidden page.
    CancelCalls();
}

void UIGuildAllianceTab::ActivateUI() {
    Object().SetActive(true);
    if (SearchInputLabel)
        SearchInputLabel->SetValue("");
    // Has to come before RequestAllianceInfo: it rebuilds SearchRankList from the ranking already
    // held, and whether that list is empty decides which view is shown while waiting.
    ForgetSearch();
    RequestAllianceInfo();
}

/// An ally may have come or gone, or another guild may have asked.
void UIGuildAllianceTab::FollowGuild() {
    // Another name, also an empty one, reloads the page. With the same ally nothing is done. Still
    // without one, the redraw brings AcceptDot up to date.
    if (AllianceGuildName != OwnGuild().mAllianceName[0])
        RequestAllianceInfo();
    else if (AllianceGuildName.empty())
        UpdateSearchPage();
}

void UIGuildAllianceTab::RequestAllianceInfo() {
    // A MissRanking left from an earlier request would switch to WithoutAlly although an ally may
    // be named by now.
    CancelCalls();
    AllianceGuildName = OwnGuild().mAllianceName[0];
    if (!AllianceGuildName.empty()) {
        // An ally whose record is already held stays in sight while it is asked for again; for
        // another one the waiting view shows until the answer comes.
        ShowOnly(guilAllianceSubInfoObj, AllianceGuild.mGuildName == AllianceGuildName ? WithAlly : Unknown);
        return AskGuilds({.name = AllianceGuildName}, this, &UIGuildAllianceTab::UpdateSearchResultItem);
    }
    // A list from an earlier ranking likewise stays in sight until the new one replaces it.
    ShowOnly(guilAllianceSubInfoObj, SearchRankList.empty() ? Unknown : WithoutAlly);
    RequestAllianceSearch();
}

void UIGuildAllianceTab::RequestAllianceSearch() {
    constexpr float interval = 1;
    Network().T_DEMAND_RANK_INFO();
    // The first look comes after one second, then one each second, until the ranking arrives or
    // nothing is awaited any more.
    CallEvery(&UIGuildAllianceTab::MissRanking, interval, interval);
}

/// The server may refuse the ranking, or not answer. It can still come while anything is awaited.
void UIGuildAllianceTab::MissRanking() {
    if (Network().CHECK_NETWORK_LOCK_FOR_ITEM())
        return;
    CancelCalls();
    ShowOnly(guilAllianceSubInfoObj, WithoutAlly);
    UpdateSearchPage();
}

// The ally

void UIGuildAllianceTab::UpdateSearchResultItem(const FoundGuilds& found) {
    if (const G_GUILD_INFO* ally = found.Named(AllianceGuildName))
        return SetAllianceInfos(*ally);
    Global().SHOW_MESSAGE_1(10640);
    if (AllianceGuild.mGuildName == AllianceGuildName)
        return; // the page shows what was known
    // A record with nothing but the name has no members, so KnowsAlly is false: master and member
    // count show "?" and the war popup is refused with a message.
    auto unknown = Fresh<G_GUILD_INFO>();
    unknown.mGuildName = AllianceGuildName;
    SetAllianceInfos(unknown);
}

void UIGuildAllianceTab::SetAllianceInfos(const G_GUILD_INFO& info) {
    AllianceGuild = info;
    // Records are dropped place by place, so wars that go on stay known until KeepEnemy renews
    // them. If the name at place 1 changes from A to B, place 1 is emptied and the others keep
    // theirs.
    for (int32_t war = 0; war < AllianceEnemyInfo.Length(); ++war)
        if (AllianceEnemyInfo[war].mGuildName != info.mWarName[war])
            AllianceEnemyInfo[war] = {}; // that war is over
    AskGuilds(ForEachGuild(info.mWarName, {.sort = 2}), this, &UIGuildAllianceTab::KeepEnemy);
    // Must be filled before the UI is updated: KnowsAlly and the number of rows both read it.
    AllianceMemberInfos = MembersByRank(info);
    UpdateAllianceInfoUI(info);
}

void UIGuildAllianceTab::UpdateAllianceInfoUI(const G_GUILD_INFO& info) {
    ShowOnly(guilAllianceSubInfoObj, WithAlly);
    ShowGuildMark(AllianceSymbol, AllianceTribeIcon, info);
    SET_LABEL_FIXCOLOR(AllianceName, engine::AsWritten(info.mGuildName));
    SET_LABEL_FIXCOLOR(AllianceMaster, KnowsAlly() ? engine::AsWritten(info.mMaster) : "?");
    SET_LABEL_FIXCOLOR(AllianceMembeCountLabel, KnowsAlly() ? GetMemberAmount(info) : "?");
    // The rows are set up before ShowWrapping is told how many members they have to show.
    MakeMemberRows();
    ShowWrapping(wrapContent, scrollView, AllianceMemberInfos.size());
}

/// Most who open the page have no ally: rows come with the first.
void UIGuildAllianceTab::MakeMemberRows() {
    constexpr int32_t rows = 7; // six in view, and the one that comes in
    // With fill set the rows exist already. Their callbacks read AllianceMemberInfos at the time
    // of the call, so a change of ally needs no new rows.
    if (!wrapContent || wrapContent->fill)
        return;
    StartWrapping<UIGuildAllianceMemberItem>(
        wrapContent, "GuildAlliance/UIGuildAllianceItem", [this] { return AllianceMemberInfos.size(); },
        [this](UIGuildAllianceMemberItem& row, int32_t place) { row.SetItemInfo(AllianceMemberInfos[size_t(place)]); },
        rows);
}

void UIGuildAllianceTab::KeepEnemy(const FoundGuilds& found) {
    // Matching by name puts each record at its war's place in whatever order the answer lists
    // them. A war that the answer does not name keeps what it had.
    for (int32_t war = 0; war < AllianceGuild.mWarName.Length(); ++war)
        if (const G_GUILD_INFO* enemy = found.Named(AllianceGuild.mWarName[war]))
            AllianceEnemyInfo[war] = *enemy;
}

void UIGuildAllianceTab::OnClickGuildEnemyPopup() {
    if (!KnowsAlly())
        return Global().SHOW_MESSAGE_1(10640);
    if (const Ref<UIGuildAllianceEnemyPopup> popup =
            MakePopup<UIGuildAllianceEnemyPopup>("GuildAlliance/UIGuildAllianceEnemyPopup"))
        popup->Init(AllianceGuild.mWarName, AllianceGuild.mWarPoint, AllianceEnemyInfo);
}

void UIGuildAllianceTab::OnClickAllianceBreak() {
    if (!Check_IsGuildMaster())
        return Global().SHOW_MESSAGE_1(10570);
    if (!Check_CanAcceptAllienceGuildInSiege(OwnGuild().mAllianceName[0]))
        return;
    if (const Ref<UIController> screens = UIController::Instance())
        screens->GuildPopup(GUILD_POPUP_TYPE::DESTRUCTION_ALLIANCE, "", {this, &UIGuildAllianceTab::AllianceBreakYes},
                            {this, &UIGuildAllianceTab::AllianceBreakNo});
}

void UIGuildAllianceTab::AllianceBreakYes() {
    // Name and siege state are looked at again on confirming, because either may have changed
    // while the question stood open.
    const std::string& ally = OwnGuild().mAllianceName[0];
    UIController::ClosePopup();
    if (Check_CanAcceptAllienceGuildInSiege(ally))
        Network().T_GUILD_ALLIANCE_BREAK(ally);
}

void UIGuildAllianceTab::AllianceBreakNo() {
    UIController::ClosePopup();
}

// Guilds to ask

void UIGuildAllianceTab::UpdateAllianceSearch(G_RANK_INFO rankInfo) {
    constexpr int32_t oneForAllTribes = 416;
    // The ranking is here, so MissRanking has nothing left to wait for.
    CancelCalls();
    if (AllianceGuildName.empty()) // one may have come meanwhile
        ShowOnly(guilAllianceSubInfoObj, WithoutAlly);
    const bool together = Contents().GET_CONTENTS_ACTIVE_DATA(oneForAllTribes);
    // Where the tribes share one ranking, type 0 selects it; otherwise the player's tribe selects
    // the list.
    RankDatas = GetRankSubInfo(rankInfo, together ? 0 : AVATAR_EXTENSIONS::GetTribe_Look());
    UpdateRankListUI();
}

Array<RANK_GUILD_INFO_FACTOR> UIGuildAllianceTab::GetRankSubInfo(const G_RANK_INFO& rankInfo, int32_t type) const {
    const Array<RANK_GUILD_INFO_FACTOR>* guilds = UIRank_Guild::ListOf(rankInfo, type);
    // Without a list for the type, blank records are returned and not an empty array, because
    // HasRanking reads place 0. Clone keeps RankDatas apart from the ranking it was taken from.
    return guilds ? guilds->Clone() : Array<RANK_GUILD_INFO_FACTOR>(100);
}

/// Never the own guild, nor those that have asked it: they wait for an answer.
void UIGuildAllianceTab::UpdateRankListUI() {
    const std::string& own = GET_CURRENT_AVATAR().mGuildName;
    // Rebuilt from the whole ranking each time, so lifting a filter brings guilds back. With A, B,
    // C ranked, B the own guild and C having asked, A remains; if the player then searches for D,
    // nobody does.
    SearchRankList.clear();
    for (const RANK_GUILD_INFO_FACTOR& guild : RankDatas)
        if (!guild.mGuildName.empty() && guild.mGuildName != own &&
            !HasName(OwnGuild().mRecvAllianceName, guild.mGuildName) &&
            (!searched || std::ranges::count(*searched, guild.mGuildName) > 0))
            SearchRankList.push_back(guild);
    UpdateSearchPage();
}

void UIGuildAllianceTab::UpdateAllianceSearch(const FoundGuilds& found) {
    // From here on the filter is set even if nothing was found: an empty result empties the list,
    // whereas ForgetSearch's reset lifts the filter.
    searched.emplace();
    for (const G_GUILD_INFO& guild : found.guilds)
        searched->push_back(guild.mGuildName);
    UpdateRankListUI();
}

void UIGuildAllianceTab::ForgetSearch() {
    searched.reset();
    UpdateRankListUI();
}

void UIGuildAllianceTab::OnClickSearchGuild() {
    currPage = 0;
    // Without a ranking there is nothing to search in, so the button loads the page again.
    if (!HasRanking())
        return RequestAllianceInfo();
    const std::string name = SearchInputLabel ? SearchInputLabel->Value() : "";
    if (name.empty())
        ForgetSearch();
    else
        AskGuilds({.name = name}, this, &UIGuildAllianceTab::UpdateAllianceSearch);
}

bool UIGuildAllianceTab::HasRanking() const {
    return !RankDatas[0].mGuildName.empty();
}

int32_t UIGuildAllianceTab::PageCount() const {
    return SearchRankList.empty() ? 0 : PagesOf(int32_t(SearchRankList.size()));
}

void UIGuildAllianceTab::UpdateSearchPage() {
    // On page index 3 with two pages left, this gives 1. The inner max turns -1 into 0 for an
    // empty list, since std::clamp needs an upper bound that is not below the lower.
    currPage = std::clamp(currPage, 0, std::max(PageCount() - 1, 0)); // the list may have become shorter
    const int32_t before = currPage * GUILD_SEARCH_COUNT;
    FillRows(SearchItems, int32_t(SearchRankList.size()) - before, [&](UIAllianceSearchItem& row, int32_t index) {
        // The number shown is the place in the filtered list, counted from 1, not the rank: on
        // page index 2 the first row is numbered 2 * GUILD_SEARCH_COUNT + 1.
        row.Init(before + index + 1, SearchRankList[size_t(before + index)]);
    });
    SET_LABEL_FIXCOLOR(SearchCountLabel, engine::Format("{0}/{1}", currPage + 1, PageCount()));
    // Tells an empty result apart from a ranking that has not come.
    SET_LABEL_FIXCOLOR(whyNobody, VDStringTable::Get(HasRanking() ? 992693 : 10807));
    MarkEnd(Sp_PrevPage, currPage == 0);
    // For an empty list this compares 0 with -1, so the arrow is marked as at its end.
    MarkEnd(Sp_NextPage, currPage >= PageCount() - 1);
    SET_ACTIVE_GAMEOBJECT(CountNames(OwnGuild().mRecvAllianceName) > 0, AcceptDot);
}

void UIGuildAllianceTab::OnClickMovePrevPage() {
    if (currPage > 0)
        --currPage;
    UpdateSearchPage();
}

void UIGuildAllianceTab::OnClickMoveNextPage() {
    if (currPage < PageCount() - 1)
        ++currPage;
    UpdateSearchPage();
}

void UIGuildAllianceTab::OnClickOpenAllianceAcceptPopup() {
    // The popup gets the full ranking, because SearchRankList leaves out the very guilds that have
    // asked.
    if (const Ref<UIGuildAllianceAcceptPopup> popup =
            MakePopup<UIGuildAllianceAcceptPopup>("GuildAlliance/UIGuildAllianceAcceptPopup"))
        popup->Init(RankDatas);
}

void UIGuildAllianceTab::AllianceRequestSuccess() {
    Global().SHOW_MESSAGE_1(10572);
    RequestAllianceInfo();
}

void UIGuildAllianceTab::AllianceCancelSuccess() {
    Global().SHOW_MESSAGE_1(10573);
    RequestAllianceInfo();
}

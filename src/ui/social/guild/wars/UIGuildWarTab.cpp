#include "ui/social/guild/wars/UIGuildWarTab.h"

#include "core/BroadCastMessenger.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "engine/scene/Description.h"
#include "records/CopyOf.h"
#include "records/G_GUILD_INFO.h"
#include "rules/GuildMembers.h"
#include "ui/framework/Tabs.h"
#include "ui/social/guild/AskOnceFree.h"
#include "ui/social/guild/GuildCover.h"
#include "ui/social/guild/wars/UIGuildSubDeclare.h"
#include "ui/social/guild/wars/UIGuildSubWarState.h"

#include <algorithm>

using namespace UtilitySetting;

DESCRIBE(UIGuildWarTab, Component, WarStateTab, WarDeclareTab, ArrSp_SubTab, Onclick_SubWarState,
         Onclick_SubWarDeclare);

UIGuildWarTab::UIGuildWarTab() = default;
UIGuildWarTab::~UIGuildWarTab() = default;

void UIGuildWarTab::Shown() {
    using Id = BCMsgID;
    using Tab = UIGuildWarTab;
    BroadCastMessenger::AddListener(Id::SERVER_R_GUILD_SEARCH_RESULT_ITEM, this, &Tab::Search_GuildSearchInfo);
    BroadCastMessenger::AddListener(Id::SERVER_R_GUILD_SEARCH_RESULT, this, &Tab::Server_R_SearchSuccess);
    BroadCastMessenger::AddListener(Id::SERVER_R_GUILD_WAR_DECLARE_SUCCESS, this, &Tab::Server_R_DeclareSuccess);
    BroadCastMessenger::AddListener(Id::SERVER_R_GUILD_WAR_BE_DECLARED, this, &Tab::Server_R_DeclareSuccess);
    BroadCastMessenger::AddListener(Id::SERVER_R_GUILD_WAR_ACCEPT, this, &Tab::Server_R_WarAccept);
    BroadCastMessenger::AddListener(Id::SERVER_R_GUILD_SURRENDER, this, &Tab::Server_R_Surrender);
    BroadCastMessenger::AddListener(Id::SERVER_R_OTHER_GUILD_SURRENDER, this, &Tab::Server_R_Other_Surrender);
}

void UIGuildWarTab::Hidden() {
    BroadCastMessenger::RemoveListeners(this);
    if (opening) { // it would not go on by itself
        opening.Stop();
        UncoverGuild();
    }
}

void UIGuildWarTab::Init() {
    if (WarDeclareTab)
        WarDeclareTab->Init(*this);
}

void UIGuildWarTab::ActivateUI() {
    Object().SetActive(true);
    currSubTab = WARSUBTAB::NONE;
    Onclick_SubWarState();
}

void UIGuildWarTab::OnOffSubTab(int32_t index) {
    DressTabs(ArrSp_SubTab, {}, index);
}

void UIGuildWarTab::Onclick_SubWarState() {
    if (currSubTab == WARSUBTAB::SUB_WARSTATE)
        return;
    currSubTab = WARSUBTAB::SUB_WARSTATE;
    if (WarStateTab)
        WarStateTab->OpenSubTab();
    SET_ACTIVE_GAMEOBJECT(false, WarDeclareTab);
    OnOffSubTab(int32_t(currSubTab));
}

void UIGuildWarTab::Onclick_SubWarDeclare() {
    if (currSubTab == WARSUBTAB::SUB_DECLARE)
        return;
    if (!MayForGuild(DeclareWar))
        return Global().SHOW_MESSAGE_1(10226);
    BroadCastMessenger::Broadcast(BCMsgID::UI_GUILD_LOCK, true);
    opening.Stop();
    opening = Run(CoOnclick_SubWarDeclare());
}

/// The first page is there when the list opens.
Routine UIGuildWarTab::CoOnclick_SubWarDeclare() {
    constexpr double secondsToGather = 0.7;
    if (WarDeclareTab) {
        WarDeclareTab->currPage = 1;
        while (WarDeclareTab->Server_T_Search("") != 1)
            co_await engine::Seconds(AskAgainSeconds);
    }
    co_await engine::Seconds(secondsToGather);
    currSubTab = WARSUBTAB::SUB_DECLARE;
    SET_ACTIVE_GAMEOBJECT(false, WarStateTab);
    if (WarDeclareTab)
        WarDeclareTab->OpenSubTab();
    OnOffSubTab(int32_t(currSubTab));
    UncoverGuild();
}

// What the server tells

void UIGuildWarTab::Clear_ListGuildinfo() {
    listGuildInfo.clear();
}

void UIGuildWarTab::Search_GuildSearchInfo(G_GUILD_INFO info) {
    const auto known = std::ranges::find(listGuildInfo, info.mGuildName, &G_GUILD_INFO::mGuildName);
    if (known == listGuildInfo.end())
        listGuildInfo.push_back(CopyOf(info));
    else
        known->Assign(info);
    if (WarDeclareTab)
        WarDeclareTab->ShowChanged();
}

void UIGuildWarTab::Server_R_SearchSuccess(int32_t result, int32_t count) {
    if (WarDeclareTab)
        WarDeclareTab->Server_R_Search_Success(result, count);
}

void UIGuildWarTab::Server_R_DeclareSuccess() {
    if (WarDeclareTab)
        WarDeclareTab->Set_SearchItem();
}

void UIGuildWarTab::Server_R_WarAccept() {
    Server_R_DeclareSuccess();
    if (WarStateTab && WarStateTab->Object().Visible())
        WarStateTab->OpenSubTab(); // it does not know the enemy yet
}

void UIGuildWarTab::Server_R_Surrender() {
    if (WarStateTab)
        WarStateTab->Set_WarState();
}

void UIGuildWarTab::Server_R_Other_Surrender() {
    Server_R_Surrender();
}

/*
 * Switches the guild's war page between the wars being fought and the guilds to declare war on,
 * and passes the server's news on to both. The page of wars opens at the click. The other one
 * waits for the answer to a search, and until then the old page and currSubTab stay as they are.
 * The listeners live from Shown to Hidden.
 */
#include "ui/social/guild/wars/UIGuildWarTab.h"

#include "core/BroadCastMessenger.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "engine/scene/Description.h"
#include "rules/GuildMembers.h"
#include "ui/framework/Tabs.h"
#include "ui/social/guild/AskGuilds.h"
#include "ui/social/guild/wars/UIGuildSubDeclare.h"
#include "ui/social/guild/wars/UIGuildSubWarState.h"

using namespace UtilitySetting;

DESCRIBE(UIGuildWarTab, Component, WarStateTab, WarDeclareTab, ArrSp_SubTab, Onclick_SubWarState,
         Onclick_SubWarDeclare);

UIGuildWarTab::UIGuildWarTab() = default;
UIGuildWarTab::~UIGuildWarTab() = default;

void UIGuildWarTab::Shown() {
    using Id = BCMsgID;
    using Tab = UIGuildWarTab;
    BroadCastMessenger::AddListener(Id::SERVER_R_GUILD_WAR_DECLARE_SUCCESS, this, &Tab::Server_R_DeclareSuccess);
    // A declaration by the own guild and one against it change the same list, so both go to one
    // handler.
    BroadCastMessenger::AddListener(Id::SERVER_R_GUILD_WAR_BE_DECLARED, this, &Tab::Server_R_DeclareSuccess);
    BroadCastMessenger::AddListener(Id::SERVER_R_GUILD_WAR_ACCEPT, this, &Tab::Server_R_WarAccept);
    BroadCastMessenger::AddListener(Id::SERVER_R_GUILD_SURRENDER, this, &Tab::Server_R_Surrender);
    BroadCastMessenger::AddListener(Id::SERVER_R_OTHER_GUILD_SURRENDER, this, &Tab::Server_R_Other_Surrender);
}

void UIGuildWarTab::Hidden() {
    // Undoes in one call all that Shown has registered for this object.
    BroadCastMessenger::RemoveListeners(this);
}

void UIGuildWarTab::Init() {
    if (WarDeclareTab)
        WarDeclareTab->Init(*this);
}

void UIGuildWarTab::ActivateUI() {
    Object().SetActive(true);
    // Onclick_SubWarState returns at once if its page is the current one, so without this a tab
    // that is opened again would not open its page anew.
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
    // The right is checked before the search, so who lacks it stays on the current page and sees
    // just the message.
    if (!MayForGuild(DeclareWar))
        return Global().SHOW_MESSAGE_1(10226);
    AskGuilds({.sort = 2, .covers = true}, this, &UIGuildWarTab::Server_R_SearchSuccess);
}

/// The first page is there when the list opens.
void UIGuildWarTab::Server_R_SearchSuccess(const FoundGuilds& found) {
    // Set here and not at the click: a search without an answer leaves the tab as it was, and the
    // button can be pressed again.
    currSubTab = WARSUBTAB::SUB_DECLARE;
    SET_ACTIVE_GAMEOBJECT(false, WarStateTab);
    if (WarDeclareTab) {
        WarDeclareTab->OpenSubTab();
        WarDeclareTab->Server_R_Search_Success(found);
    }
    OnOffSubTab(int32_t(currSubTab));
}

// What the server tells

void UIGuildWarTab::Server_R_DeclareSuccess() {
    if (WarDeclareTab)
        WarDeclareTab->Set_SearchItem();
}

void UIGuildWarTab::Server_R_WarAccept() {
    // The list of guilds is set again too, not just the page of wars. That page can be left alone
    // while it is hidden, since Onclick_SubWarState opens it afresh.
    Server_R_DeclareSuccess();
    if (WarStateTab && WarStateTab->Object().Visible())
        WarStateTab->OpenSubTab(); // it does not know the enemy yet
}

void UIGuildWarTab::Server_R_Surrender() {
    // A surrender brings no new enemy, so the page is set again without being opened anew.
    if (WarStateTab)
        WarStateTab->Set_WarState();
}

void UIGuildWarTab::Server_R_Other_Surrender() {
    Server_R_Surrender();
}

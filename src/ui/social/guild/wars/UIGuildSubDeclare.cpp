/*
 * Searches the guilds of the world and shows them page by page. A search or page button sends a
 * query; its answer sets the page numbers, puts the guilds into ownerTab and redraws the rows from
 * there. Init must therefore have set ownerTab before the rows are drawn. Renew replaces single
 * records without turning the page.
 */
#include "ui/social/guild/wars/UIGuildSubDeclare.h"

#include "engine/base/Text.h"
#include "engine/scene/Description.h"
#include "engine/ui/TextInput.h"
#include "ui/framework/Widgets.h"
#include "ui/social/guild/AskGuilds.h"
#include "ui/social/guild/GuildPages.h"
#include "ui/social/guild/wars/UIGuildWarSearchItem.h"
#include "ui/social/guild/wars/UIGuildWarTab.h"

using namespace UtilitySetting;

DESCRIBE(UIGuildSubDeclare, Component, Input_SearchName, Lb_Page, Sp_PrevPage, Sp_NextPage, Obj_EmptyList,
         Arr_SearchItem, Onclick_Search, Onclick_PrevPage, Onclick_NextPage);

void UIGuildSubDeclare::OpenSubTab() {
    Object().SetActive(true);
    currPage = 1;
    if (Input_SearchName)
        Input_SearchName->SetValue("");
    // Draws the guilds that ownerTab holds at this moment; no query is sent from here.
    Set_Page();
    Set_SearchItem();
    SET_ACTIVE_GAMEOBJECT(false, Obj_EmptyList);
}

void UIGuildSubDeclare::Set_Page() {
    SET_LABEL_FIXCOLOR(Lb_Page, engine::Format("{0}/{1}", currPage, totalPage));
    // With a single page both arrows are marked as ends.
    MarkEnd(Sp_PrevPage, currPage == 1);
    MarkEnd(Sp_NextPage, currPage == totalPage);
}

void UIGuildSubDeclare::Set_SearchItem() {
    const std::vector<G_GUILD_INFO>& found = ownerTab->ListGuildInfo();
    // Rows beyond the guilds found get an empty record, whose empty name makes them hide: with 3
    // guilds and 5 rows, the last 2 disappear.
    for (int32_t i = 0; i < Arr_SearchItem.Length(); ++i)
        if (Arr_SearchItem[i])
            Arr_SearchItem[i]->Set_SearchItem(size_t(i) < found.size() ? found[size_t(i)] : G_GUILD_INFO(), i);
}

// Searching

void UIGuildSubDeclare::Server_T_Search(const std::string& searchValue, int32_t page) {
    AskGuilds({.name = searchValue, .sort = 2, .first = FirstOnPage(page), .covers = true}, this,
              &UIGuildSubDeclare::Server_R_Search_Success);
}

void UIGuildSubDeclare::Onclick_Search() {
    Server_T_Search(Input_SearchName ? Input_SearchName->Value() : "", 1);
}

// Through all guilds, whatever was looked for

void UIGuildSubDeclare::Onclick_PrevPage() {
    if (currPage != 1)
        Server_T_Search("", currPage - 1);
}

void UIGuildSubDeclare::Onclick_NextPage() {
    if (currPage != totalPage)
        Server_T_Search("", currPage + 1);
}

void UIGuildSubDeclare::Server_R_Search_Success(const FoundGuilds& found) {
    // A failed query leaves the page and its guilds as they were.
    if (found.failed)
        return;
    totalPage = PagesOf(found.count);
    // The page is worked out from the query that was answered, so currPage changes together with
    // the guilds. The cap holds if the answer now has fewer pages than the one asked for.
    currPage = std::min(PagesOf(found.query.first), totalPage);
    ownerTab->listGuildInfo = found.guilds;
    Set_Page();
    Set_SearchItem();
    SET_ACTIVE_GAMEOBJECT(found.guilds.empty(), Obj_EmptyList);
}

void UIGuildSubDeclare::Renew(const FoundGuilds& found) {
    // Guilds that the answer does not name keep their record and place. The rows are then drawn
    // again, which also works out their buttons anew.
    for (G_GUILD_INFO& guild : ownerTab->listGuildInfo)
        if (const G_GUILD_INFO* renewed = found.Named(guild.mGuildName))
            guild = *renewed;
    Set_SearchItem();
}

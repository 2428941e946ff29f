#include "ui/social/guild/wars/UIGuildSubDeclare.h"

#include "engine/base/Text.h"
#include "engine/scene/Description.h"
#include "engine/ui/TextInput.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/G_GUILD_INFO.h"
#include "ui/framework/Widgets.h"
#include "ui/social/guild/GuildCover.h"
#include "ui/social/guild/GuildPages.h"
#include "ui/social/guild/wars/UIGuildWarSearchItem.h"
#include "ui/social/guild/wars/UIGuildWarTab.h"

using namespace UtilitySetting;

DESCRIBE(UIGuildSubDeclare, Component, Input_SearchName, Lb_Page, Sp_PrevPage, Sp_NextPage, Obj_EmptyList,
         Arr_SearchItem, Onclick_Search, Onclick_PrevPage, Onclick_NextPage);

void UIGuildSubDeclare::Hidden() {
    if (gathering) { // it would not go on by itself
        gathering.Stop();
        UncoverGuild();
    }
}

void UIGuildSubDeclare::OpenSubTab() {
    Object().SetActive(true);
    currPage = 1;
    if (Input_SearchName)
        Input_SearchName->SetValue("");
    Set_Page();
    Set_SearchItem();
    SET_ACTIVE_GAMEOBJECT(false, Obj_EmptyList);
}

void UIGuildSubDeclare::Set_Page() {
    SET_LABEL_FIXCOLOR(Lb_Page, engine::Format("{0}/{1}", currPage, totalPage));
    MarkEnd(Sp_PrevPage, currPage == 1);
    MarkEnd(Sp_NextPage, currPage == totalPage);
}

void UIGuildSubDeclare::Set_SearchItem() {
    static const std::vector<G_GUILD_INFO> none;
    const std::vector<G_GUILD_INFO>& found = ownerTab ? ownerTab->ListGuildInfo() : none;
    for (int32_t i = 0; i < Arr_SearchItem.Length(); ++i)
        if (Arr_SearchItem[i])
            Arr_SearchItem[i]->Set_SearchItem(size_t(i) < found.size() ? found[size_t(i)] : G_GUILD_INFO(), i);
}

// Searching

int32_t UIGuildSubDeclare::Server_T_Search(const std::string& searchValue) {
    constexpr int32_t byPoints = 2;
    if (Network().T_GUILD_SEARCH(searchValue, byPoints, currPage * GUILD_SEARCH_COUNT - (GUILD_SEARCH_COUNT - 1)) != 1)
        return 0;
    searches = true;
    CoverGuildFor(1);
    if (ownerTab)
        ownerTab->Clear_ListGuildinfo();
    return 1;
}

void UIGuildSubDeclare::TurnTo(int32_t page, const std::string& searchValue) {
    const int32_t before = std::exchange(currPage, page);
    if (Server_T_Search(searchValue) != 1)
        currPage = before;
    Set_Page();
}

void UIGuildSubDeclare::Onclick_Search() {
    TurnTo(1, Input_SearchName ? Input_SearchName->Value() : "");
}

// Through all guilds, whatever was looked for

void UIGuildSubDeclare::Onclick_PrevPage() {
    if (currPage != 1)
        TurnTo(currPage - 1, "");
}

void UIGuildSubDeclare::Onclick_NextPage() {
    if (currPage != totalPage)
        TurnTo(currPage + 1, "");
}

void UIGuildSubDeclare::Server_R_Search_Success(int32_t result, int32_t count) {
    if (!std::exchange(searches, false))
        return;
    if (result != 0)
        return UncoverGuild();
    totalPage = PagesOf(count);
    if (count <= 1)
        currPage = 1;
    Set_Page();
    gathering.Stop();
    if (Object().Visible()) // otherwise it is about to open
        gathering = Run(CoServer_SearchSuccess());
}

void UIGuildSubDeclare::ShowChanged() {
    if (Object().Visible() && !gathering)
        Set_SearchItem();
}

Routine UIGuildSubDeclare::CoServer_SearchSuccess() {
    constexpr double secondsToGather = 0.6;
    co_await engine::Seconds(secondsToGather);
    Set_SearchItem();
    SET_ACTIVE_GAMEOBJECT(!ownerTab || ownerTab->ListGuildInfo().empty(), Obj_EmptyList);
    UncoverGuild();
}

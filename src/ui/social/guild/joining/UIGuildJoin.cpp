/*
 * Searches for guilds page by page and follows the player's application to one of them. Every
 * search goes through Server_T_Search, and Server_GuildSearch alone takes in the answer: it stores
 * name, page and guilds, then redraws. Until then the old page stays in place under the searching
 * label. Answers to applying and cancelling come as broadcasts, which are heard between Shown and
 * Hidden.
 */
#include "ui/social/guild/joining/UIGuildJoin.h"

#include "core/BroadCastMessenger.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "core/VDStringTable.h"
#include "engine/scene/Description.h"
#include "engine/ui/TextInput.h"
#include "engine/ui/TextLayout.h"
#include "records/G_AVATAR_INFO.h"
#include "rules/AVATAR_EXTENSIONS.h"
#include "rules/Colours.h"
#include "rules/Company.h"
#include "rules/CurrentCharacter.h"
#include "rules/GuildMembers.h"
#include "ui/framework/Widgets.h"
#include "ui/social/guild/AskGuilds.h"
#include "ui/social/guild/GuildPages.h"
#include "ui/social/guild/joining/UIGuildSearchItem.h"

#include <algorithm>

using namespace UtilitySetting;

DESCRIBE(UIGuildJoin, Component, Obj_SearchingLabel, Obj_EmptyList, Sp_PrevPage, Sp_NextPage, Input_SearchName,
         Lb_PermitName, Lb_Page, Arr_JoinItem, OnClick_GuildSearch, Onclick_PrevPage, Onclick_NextPage);

// Constructor and destructor are defined here because listGuildInfo needs the complete
// G_GUILD_INFO, which the header only declares.
UIGuildJoin::UIGuildJoin() = default;
UIGuildJoin::~UIGuildJoin() = default;

void UIGuildJoin::Shown() {
    using Id = BCMsgID;
    BroadCastMessenger::AddListener(Id::SERVER_R_GUILD_JOINPERMIT, this, &UIGuildJoin::Sever_JoinPermit);
    BroadCastMessenger::AddListener(Id::SERVER_R_GUILD_JOINPERMIT_CANCEL, this, &UIGuildJoin::Sever_JoinPermitCancel);
}

void UIGuildJoin::Hidden() {
    BroadCastMessenger::RemoveListeners(this);
}

void UIGuildJoin::ActivateUI() {
    if (Input_SearchName)
        Input_SearchName->SetValue("");
    listGuildInfo.clear();
    Set_PermitLabel();
    SET_ACTIVE_GAMEOBJECT(false, Obj_EmptyList);
    // Must come before Set_SearchItemList, which counts the rows' places from currPage. The list
    // is already empty, so the rows are cleared before the first answer comes.
    currPage = 1;
    Set_SearchItemList();
    Set_Page();
    Server_T_Search("", 1);
}

void UIGuildJoin::Set_PermitLabel() {
    const G_AVATAR_INFO& character = GET_CURRENT_AVATAR();
    // A member of a guild has nothing to apply for, so the label keeps its text.
    if (!character.mGuildName.empty())
        return;
    const std::string& applied = character.mGuildNameForPermit;
    const int32_t barred = WhyNotJoin("", AVATAR_EXTENSIONS::GetTribe_Look(), false); // by any guild
    SET_LABEL_FIXCOLOR(Lb_PermitName, applied.empty() ? VDStringTable::Get(barred != 0 ? barred : 10613_text)
                                                      : VDStringTable::Get(10614, engine::AsWritten(applied)));
}

void UIGuildJoin::Set_SearchItemList() {
    // Places run on across pages: with five guilds to a page, the first row of page 3 gets 10.
    // Rows beyond the end of the list get an empty record.
    const int32_t before = (currPage - 1) * GUILD_SEARCH_COUNT;
    for (int32_t i = 0; i < Arr_JoinItem.Length(); ++i)
        if (Arr_JoinItem[i])
            Arr_JoinItem[i]->SetItem(size_t(i) < listGuildInfo.size() ? listGuildInfo[size_t(i)] : G_GUILD_INFO(),
                                     before + i);
}

void UIGuildJoin::Set_Page() {
    MarkEnd(Sp_PrevPage, currPage == 1);
    MarkEnd(Sp_NextPage, currPage >= totalPage);
    SET_LABEL_FIXCOLOR(Lb_Page, engine::Format("{0}/{1}", currPage, totalPage));
}

// Searching

void UIGuildJoin::Server_T_Search(const std::string& name, int32_t page) {
    SET_ACTIVE_GAMEOBJECT(true, Obj_SearchingLabel);
    AskGuilds({.name = name, .first = FirstOnPage(page), .covers = true}, this, &UIGuildJoin::Server_GuildSearch);
}

void UIGuildJoin::OnClick_GuildSearch() {
    Server_T_Search(Input_SearchName ? Input_SearchName->Value() : "", 1);
}

void UIGuildJoin::Refresh() {
    // Uses shownName and not the input field, so text typed but not yet searched for does not
    // change which guilds are read again. Paging does the same.
    Server_T_Search(shownName, currPage);
}

void UIGuildJoin::Onclick_PrevPage() {
    if (currPage > 1)
        Server_T_Search(shownName, currPage - 1);
}

void UIGuildJoin::Onclick_NextPage() {
    // currPage moves only with the answer, so two quick presses on page 1 both ask for page 2.
    if (currPage < totalPage)
        Server_T_Search(shownName, currPage + 1);
}

void UIGuildJoin::Server_GuildSearch(const FoundGuilds& found) {
    SET_ACTIVE_GAMEOBJECT(false, Obj_SearchingLabel);
    // After a failed search the former page, its name and its number all stay valid together.
    if (found.failed)
        return;
    shownName = found.query.name;
    totalPage = PagesOf(found.count);
    // The page is worked out from the query that was answered. It is held to totalPage because
    // there may be fewer guilds by now: page 4 asked for with 3 left shows as 3.
    currPage = std::min(PagesOf(found.query.first), totalPage);
    listGuildInfo = found.guilds;
    // Guilds of other tribes are dropped after the page has arrived, while totalPage still follows
    // found.count, so a page can show fewer guilds than it has rows.
    std::erase_if(listGuildInfo,
                  [](const G_GUILD_INFO& guild) { return guild.mTribe != AVATAR_EXTENSIONS::GetTribe_Look(); });
    Set_Page();
    Set_SearchItemList();
}

// Applying

void UIGuildJoin::Sever_JoinPermit(int32_t result) {
    Set_SearchItemList();
    if (result == 0) {
        // The name is read from the character's record, so the record must hold the new
        // application before this event is broadcast.
        Global().SHOW_MESSAGE_2(VDStringTable::Get(10615, engine::AsWritten(GET_CURRENT_AVATAR().mGuildNameForPermit)),
                                1, 1, 1, 1);
        return Set_PermitLabel();
    }
    Global().SHOW_MESSAGE_1(10616);
    // On any other result the list may be out of date, so the same page is searched again.
    Refresh();
}

void UIGuildJoin::Sever_JoinPermitCancel() {
    Set_SearchItemList();
    Global().SHOW_MESSAGE_2(10617, Colours::White);
    Set_PermitLabel();
}

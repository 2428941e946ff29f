#include "ui/social/guild/joining/UIGuildJoin.h"

#include "core/BroadCastMessenger.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "core/VDStringTable.h"
#include "engine/base/Clock.h"
#include "engine/scene/Description.h"
#include "engine/ui/TextInput.h"
#include "engine/ui/TextLayout.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/CopyOf.h"
#include "records/G_AVATAR_INFO.h"
#include "records/G_GUILD_INFO.h"
#include "rules/AVATAR_EXTENSIONS.h"
#include "rules/Colours.h"
#include "rules/CurrentCharacter.h"
#include "rules/GuildMembers.h"
#include "ui/framework/Widgets.h"
#include "ui/social/guild/AskOnceFree.h"
#include "ui/social/guild/GuildCover.h"
#include "ui/social/guild/GuildPages.h"
#include "ui/social/guild/joining/UIGuildSearchItem.h"

#include <algorithm>

using namespace UtilitySetting;

DESCRIBE(UIGuildJoin, Component, Obj_SearchingLabel, Obj_EmptyList, Sp_PrevPage, Sp_NextPage, Input_SearchName,
         Lb_PermitName, Lb_Page, Arr_JoinItem, OnClick_GuildSearch, Onclick_PrevPage, Onclick_NextPage);

namespace {

constexpr double SecondsToGather = 0.5, SecondsToAccept = 1; // guilds, after the server has said how many

} // namespace

UIGuildJoin::UIGuildJoin() = default;
UIGuildJoin::~UIGuildJoin() = default;

void UIGuildJoin::Shown() {
    using Id = BCMsgID;
    BroadCastMessenger::AddListener(Id::SERVER_R_GUILD_SEARCH_RESULT, this, &UIGuildJoin::Server_GuildSearch);
    BroadCastMessenger::AddListener(Id::SERVER_R_GUILD_SEARCH_RESULT_ITEM, this, &UIGuildJoin::Server_GuildSearchInfo);
    BroadCastMessenger::AddListener(Id::SERVER_R_GUILD_JOINPERMIT, this, &UIGuildJoin::Sever_JoinPermit);
    BroadCastMessenger::AddListener(Id::SERVER_R_GUILD_JOINPERMIT_CANCEL, this, &UIGuildJoin::Sever_JoinPermitCancel);
}

void UIGuildJoin::Hidden() {
    BroadCastMessenger::RemoveListeners(this);
    if (unlocking) { // it would not go on by itself
        unlocking.Stop();
        UncoverGuild();
    }
}

void UIGuildJoin::ActivateUI() {
    if (Input_SearchName)
        Input_SearchName->SetValue("");
    listGuildInfo.clear();
    Set_PermitLabel();
    SET_ACTIVE_GAMEOBJECT(false, Obj_EmptyList);
    currPage = 1;
    unlocking.Stop();
    Set_SearchItemList();
    asking.Stop();
    asking = Run(AskOnceFree([this] { return Server_T_Search(""); }));
    Set_Page();
}

void UIGuildJoin::Set_PermitLabel() {
    const G_AVATAR_INFO& character = GET_CURRENT_AVATAR();
    if (!character.mGuildName.empty())
        return;
    const std::string& applied = character.mGuildNameForPermit;
    SET_LABEL_FIXCOLOR(Lb_PermitName, applied.empty() ? VDStringTable::Get(10613)
                                                      : VDStringTable::Get(10614, engine::AsWritten(applied)));
}

void UIGuildJoin::Set_SearchItemList() {
    const int32_t before = (currPage - 1) * GUILD_SEARCH_COUNT;
    for (int32_t i = 0; i < Arr_JoinItem.Length(); ++i)
        if (Arr_JoinItem[i])
            Arr_JoinItem[i]->SetItem(size_t(i) < listGuildInfo.size() ? listGuildInfo[size_t(i)] : G_GUILD_INFO(),
                                     before + i);
}

void UIGuildJoin::Set_Page() {
    MarkEnd(Sp_PrevPage, currPage == 1);
    MarkEnd(Sp_NextPage, currPage != 1 && currPage == totalPage);
    SET_LABEL_FIXCOLOR(Lb_Page, engine::Format("{0}/{1}", currPage, totalPage));
}

// Searching

int32_t UIGuildJoin::Server_T_Search(const std::string& name) {
    const int32_t sent = Network().T_GUILD_SEARCH(name, 1, (currPage - 1) * GUILD_SEARCH_COUNT + 1);
    SET_ACTIVE_GAMEOBJECT(sent != 1, Obj_SearchingLabel);
    CoverGuildFor(sent);
    if (sent == 1)
        listGuildInfo.clear();
    return sent;
}

void UIGuildJoin::OnClick_GuildSearch() {
    TurnTo(1);
}

void UIGuildJoin::TurnTo(int32_t page) {
    const int32_t before = std::exchange(currPage, page);
    if (Server_T_Search(Input_SearchName ? Input_SearchName->Value() : "") != 1)
        currPage = before;
    Set_Page();
}

void UIGuildJoin::Onclick_PrevPage() {
    if (currPage > 1)
        TurnTo(currPage - 1);
}

void UIGuildJoin::Onclick_NextPage() {
    if (currPage < totalPage)
        TurnTo(currPage + 1);
}

void UIGuildJoin::Server_GuildSearch(int32_t result, int32_t count) {
    unlocking.Stop();
    if (result != 0)
        return EndSearch();
    totalPage = PagesOf(count);
    if (count <= 1)
        currPage = 1;
    Set_Page();
    searchSuccessTime = engine::GameTime();
    unlocking = Run(Unlock_ServerBlock());
}

Routine UIGuildJoin::Unlock_ServerBlock() {
    co_await engine::Seconds(SecondsToGather);
    EndSearch();
    Set_SearchItemList();
}

void UIGuildJoin::EndSearch() {
    UncoverGuild();
    SET_ACTIVE_GAMEOBJECT(false, Obj_SearchingLabel);
}

void UIGuildJoin::Server_GuildSearchInfo(G_GUILD_INFO info) {
    const bool late = engine::GameTime() - searchSuccessTime > SecondsToAccept;
    if (late || info.mTribe != AVATAR_EXTENSIONS::GetTribe_Look())
        return;
    Keep(info);
    if (!unlocking)
        Set_SearchItemList();
}

void UIGuildJoin::Keep(const G_GUILD_INFO& info) {
    const auto known = std::ranges::find(listGuildInfo, info.mGuildName, &G_GUILD_INFO::mGuildName);
    if (known == listGuildInfo.end())
        listGuildInfo.push_back(CopyOf(info));
    else
        known->Assign(info);
}

// Applying

void UIGuildJoin::Sever_JoinPermit(int32_t result) {
    Set_SearchItemList();
    if (result == 0) {
        Global().SHOW_MESSAGE_2(VDStringTable::Get(10615, engine::AsWritten(GET_CURRENT_AVATAR().mGuildNameForPermit)),
                                1, 1, 1, 1);
        return Set_PermitLabel();
    }
    Global().SHOW_MESSAGE_1(10616);
    TurnTo(currPage); // what it shows has changed meanwhile
}

void UIGuildJoin::Sever_JoinPermitCancel() {
    Set_SearchItemList();
    Global().SHOW_MESSAGE_2(10617, Colours::White);
    Set_PermitLabel();
}

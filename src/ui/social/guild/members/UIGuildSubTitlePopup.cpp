/*
 * Lists the guild's members with ticks and hands the names of the ticked ones to the popup that
 * asks for the call name. Init sets up the rows, draws the list as it stands and asks the server
 * for the members; the answer runs SetSubTitleInfos, which builds the list anew. Rows report
 * clicks through SetSelectedSubTitle, and the ticks are read when the player goes on.
 */
#include "ui/social/guild/members/UIGuildSubTitlePopup.h"

#include "core/BroadCastMessenger.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "engine/scene/Description.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "rules/GuildMembers.h"
#include "ui/framework/lists/Wrapping.h"
#include "ui/social/guild/members/MemberRows.h"
#include "ui/social/guild/members/UIGuildSubTitleInputPopup.h"
#include "ui/social/guild/members/UIGuildSubTitleItem.h"

DESCRIBE(UIGuildSubTitlePopup, UISubPopupBase, scrollView, wrapContent, OnClickSelectMembers, OnClickAllSelectMembers,
         OnClickAllSelectCancel, OnClickCloseButton);

void UIGuildSubTitlePopup::Shown() {
    UISubPopupBase::Shown();
    BroadCastMessenger::AddListener(BCMsgID::SERVER_R_GUILD_MEMBER_SUCCESS, this,
                                    &UIGuildSubTitlePopup::SetSubTitleInfos);
}

void UIGuildSubTitlePopup::Hidden() {
    BroadCastMessenger::RemoveListeners(this);
}

void UIGuildSubTitlePopup::Init() {
    StartWrapping<UIGuildSubTitleItem>(
        wrapContent, "GuildSubTitle/UIGuildSubTitleItem", [this] { return GuildSubTitleInfos.size(); },
        [this](UIGuildSubTitleItem& row, int32_t place) {
            row.SetItemInfo(place, GuildSubTitleInfos[size_t(place)], this);
        });
    UpdateUI();
    // A result of 0 means that no answer is to be expected, so the player is told.
    if (Network().T_GUILD_MEMBER() == 0)
        Global().SHOW_MESSAGE_1(10663);
}

void UIGuildSubTitlePopup::SetSubTitleInfos() {
    // The whole list is replaced, and ticks made before the answer go with it.
    GuildSubTitleInfos = MembersAs<GuildSubTitleInfo>(UtilitySetting::OwnGuild());
    UpdateUI();
}

void UIGuildSubTitlePopup::UpdateUI() {
    ShowWrapping(wrapContent, scrollView, GuildSubTitleInfos.size());
}

// For changes inside the members while their number stays; UpdateUI is for a new number of rows.
void UIGuildSubTitlePopup::UpdateUIItems() {
    if (wrapContent)
        wrapContent->WrapAgain();
}

void UIGuildSubTitlePopup::SetSelectedSubTitle(int32_t index) {
    // With 3 members, 0 to 2 flip a tick; -1 or 3 does nothing.
    if (index >= 0 && index < std::ssize(GuildSubTitleInfos))
        GuildSubTitleInfos[size_t(index)].IsSelected ^= true;
}

void UIGuildSubTitlePopup::OnClickSelectMembers() {
    // Names are passed on instead of indexes, so they still hold if the list is rebuilt while the
    // input popup is open.
    std::vector<std::string> names;
    for (const GuildSubTitleInfo& member : GuildSubTitleInfos)
        if (member.IsSelected)
            names.push_back(member.Nickname);
    if (names.empty())
        return Global().SHOW_MESSAGE_1(990562);
    if (const Ref<UIGuildSubTitleInputPopup> popup =
            MakePopup<UIGuildSubTitleInputPopup>("GuildSubTitle/UIGuildSubTitleInputPopup"))
        popup->Init(names);
}

void UIGuildSubTitlePopup::OnClickAllSelectMembers() {
    SelectAll(true);
}

void UIGuildSubTitlePopup::OnClickAllSelectCancel() {
    SelectAll(false);
}

void UIGuildSubTitlePopup::SelectAll(bool isSelected) {
    for (GuildSubTitleInfo& member : GuildSubTitleInfos)
        member.IsSelected = isSelected;
    // Rows draw from their own copies and would keep the old ticks without this.
    UpdateUIItems();
}

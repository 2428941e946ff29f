/*
 * Runs the tabs of the own guild's pages and opens the popup about another guild. A press reaches
 * its OnClick handler, which may refuse with a message and otherwise calls Open; Open records the
 * tab, moves the mark, hides the other pages and activates the chosen one. The war page and the
 * popup are made on first use and then kept. Requests for the popup arrive as a broadcast, which
 * is heard only between Shown and Hidden.
 */
#include "ui/social/guild/UIGuildTotalInfo.h"

#include "core/BroadCastMessenger.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "data/CONTENTS_DATA.h"
#include "data/Contents.h"
#include "engine/scene/Description.h"
#include "engine/ui/Grid.h"
#include "records/G_GUILD_INFO.h"
#include "rules/Colours.h"
#include "rules/GuildMembers.h"
#include "ui/framework/MakeScreen.h"
#include "ui/framework/Tabs.h"
#include "ui/social/guild/UIGuildInfoTab.h"
#include "ui/social/guild/UIGuild_New.h"
#include "ui/social/guild/UIOtherGuild.h"
#include "ui/social/guild/alliances/UIGuildAllianceTab.h"
#include "ui/social/guild/castles/UIGuildSiegeTab.h"
#include "ui/social/guild/members/UIGuildMemberTab.h"
#include "ui/social/guild/shop/UIGuildShopTab.h"
#include "ui/social/guild/wars/UIGuildWarTab.h"

#include <algorithm>

using namespace UtilitySetting;

DESCRIBE(UIGuildTotalInfo, Component, GuildInfoTab, MemberTab, GuildShopTab, AllianceTab, SiegeTab, Arr_SelectObj,
         leftSideTapGrid, Tab_Root, OnClick_InfoTab, OnClick_MemberTab, OnClick_AllianceTab, OnClick_WarTab,
         OnClick_ShopTab, OnClick_SeigeTab, OnClick_RaidTab);

namespace {

// A name in any of the three lists is enough, so a war that is only declared counts like one that
// is running.
bool IsAtWar(const G_GUILD_INFO& guild) {
    return CountNames(guild.mWarName) + CountNames(guild.mRecvWarName) + CountNames(guild.mSendWarName) > 0;
}

} // namespace

void UIGuildTotalInfo::Shown() {
    BroadCastMessenger::AddListener(BCMsgID::UI_CLICK_OTHER_GUILD_INFO, this,
                                    &UIGuildTotalInfo::SetActive_OtherGuildInfo);
}

void UIGuildTotalInfo::Hidden() {
    BroadCastMessenger::RemoveListeners(this);
}

void UIGuildTotalInfo::Init(const Ref<UIGuild_New>&) {
    if (GuildInfoTab)
        GuildInfoTab->Init();
    if (MemberTab)
        MemberTab->Init();
    // Usually the war page does not exist yet; OnClick_WarTab then initialises it after making it.
    if (WarTab)
        WarTab->Init();
}

// Starts on the information page, whichever tab was selected before.
void UIGuildTotalInfo::ActivateUI() {
    Object().SetActive(true);
    OnClick_InfoTab();
    ShowButtons();
}

void UIGuildTotalInfo::ShowButtons() {
    constexpr int32_t pages = 330;
    const std::vector<int32_t>& open = Contents().GET_CONTENTS_DATA(pages).mScales;
    // The scales list the numbers of the open tabs: with 0, 1 and 4, only INFO, MEMBER and SHOP
    // keep their buttons. The mark lies inside its button, so it is the parent that is switched.
    for (int32_t i = 0; i < Arr_SelectObj.Length(); ++i)
        if (Arr_SelectObj[i])
            SET_ACTIVE_GAMEOBJECT(std::ranges::count(open, i) > 0, Arr_SelectObj[i]->Parent());
    // Comes after the switching, so the grid is laid out with the final set of buttons.
    if (leftSideTapGrid)
        leftSideTapGrid->Layout();
}

void UIGuildTotalInfo::SelectTab(GUILD_TABTYPE type) {
    tabType = type;
    ShowOnly(Arr_SelectObj, int32_t(type));
}

void UIGuildTotalInfo::HideOthers(const Ref<Component>& tab) {
    // A new page has to be added here, or it would stay visible under the others.
    const Ref<Component> tabs[] = {GuildInfoTab, MemberTab, AllianceTab, WarTab, GuildShopTab, SiegeTab};
    for (const Ref<Component>& each : tabs)
        if (each != tab)
            SET_ACTIVE_GAMEOBJECT(false, each);
}

template <class Tab> void UIGuildTotalInfo::Open(GUILD_TABTYPE type, const Ref<Tab>& tab) {
    SelectTab(type);
    HideOthers(tab);
    // Without a page the mark has still moved and the others are hidden.
    if (tab)
        tab->ActivateUI();
}

void UIGuildTotalInfo::SetActive_WarTab(bool isActive) {
    SET_ACTIVE_GAMEOBJECT(isActive, WarTab);
}

void UIGuildTotalInfo::OnClick_InfoTab() {
    Open(GUILD_TABTYPE::INFO, GuildInfoTab);
}

void UIGuildTotalInfo::OnClick_MemberTab() {
    Open(GUILD_TABTYPE::MEMBER, MemberTab);
}

void UIGuildTotalInfo::OnClick_ShopTab() {
    Open(GUILD_TABTYPE::SHOP, GuildShopTab);
}

void UIGuildTotalInfo::OnClick_SeigeTab() {
    Open(GUILD_TABTYPE::SIEGE, SiegeTab);
}

/// Without an ally, only the master has something to do there.
void UIGuildTotalInfo::OnClick_AllianceTab() {
    if (OwnGuild().mAllianceName[0].empty() && !Check_IsGuildMaster())
        return Global().SHOW_MESSAGE_1(10683);
    Open(GUILD_TABTYPE::ALLIANCE, AllianceTab);
}

void UIGuildTotalInfo::OnClick_WarTab() {
    // The member limit binds only a guild with no war; one that has a war gets in at any size.
    if (!IsAtWar(OwnGuild()) && CountNames(OwnGuild().mMemberName) < GUILD_WAR_MEMBER_LIMIT)
        return Global().SHOW_MESSAGE_1(10684, GUILD_WAR_MEMBER_LIMIT);
    // If the page can't be made, WarTab stays null: the tab shown before remains, and the next
    // press tries again.
    if (!WarTab) {
        WarTab = MakeScreen<UIGuildWarTab>("UIGuildWarTab", Tab_Root, {90, 20, 0});
        if (!WarTab)
            return;
        WarTab->Init();
    }
    Open(GUILD_TABTYPE::WAR, WarTab);
}

// Selects nothing, so the current page stays as it is.
void UIGuildTotalInfo::OnClick_RaidTab() {
    Global().SHOW_MESSAGE_2(10682, Colours::White);
}

void UIGuildTotalInfo::SetActive_OtherGuildInfo(G_GUILD_INFO info) {
    // Init runs once, right after the popup is made; later calls only fill it with another guild.
    if (!OtherDetailInfo) {
        OtherDetailInfo = MakeScreen<UIOtherGuild>("UIOtherGuildInfo", Object());
        if (!OtherDetailInfo)
            return;
        OtherDetailInfo->Init();
    }
    OtherDetailInfo->ActivateUI(info);
}

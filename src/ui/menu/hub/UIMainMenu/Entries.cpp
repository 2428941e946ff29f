// The entries of the menu, and of NPCs, that may refuse.

#include "boot/S16_APP_CONFIG.h"
#include "core/BroadCastMessenger.h"
#include "core/S00_APP_DEF.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "core/Shared.h"
#include "core/VDStringTable.h"
#include "data/Contents.h"
#include "engine/device/Settings.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/G_AVATAR_INFO.h"
#include "records/G_RANK_INFO.h"
#include "rules/CastleSiege.h"
#include "rules/CurrentCharacter.h"
#include "ui/contents/ranking/UIRank_New.h"
#include "ui/hud/UIInGame.h"
#include "ui/menu/hub/UIMainMenu.h"

using enum UtilitySetting::eMainMenu_TYPE;

namespace {

/// Tells a guest that he needs an account.
bool RefusesGuest() {
    // Shows the message as a side effect, so it should be asked only where a refusal really ends
    // the action.
    if (Global().mGuest)
        Global().SHOW_MESSAGE_1(12006);
    return Global().mGuest;
}

void CloseChat() {
    if (const Ref<UIInGame> play = UIInGame::Instance())
        play->CloseChatPopupUI();
}

/// Why the current character may not enter the castle's shop; 0 when it may.
int32_t CastleShopRefusal() {
    // The first reason that applies wins: a running siege comes before the castle's ownership, and
    // that before the time spent in the guild. Role 0 is refused even if the guild holds the
    // castle.
    if (UtilitySetting::Check_StartSiegeCastle())
        return 100643_text;
    const bool holdsCastle = UtilitySetting::Check_SiegeDefenseMaster() || UtilitySetting::Check_SiegeMasterGuild();
    if (UtilitySetting::GET_CURRENT_AVATAR().mGuildMemberRole == 0 || !holdsCastle)
        return 100642_text;
    return UtilitySetting::Check_EnterGuildOver7Day() ? 0 : 100644_text;
}

} // namespace

void UIMainMenu::SetMenuOpen() {
    Open(EMenuType_0_eNONE);
    Refresh_GuestAlpha();
}

void UIMainMenu::OpenGuildPage() {
    if (!RefusesGuest())
        Open(EMenuType_7_eGuild);
}

void UIMainMenu::OpenShopPage() {
    Open(EMenuType_8_eShop);
    // SetNewMark compares this stored value with the running version. With 5 stored, the mark
    // shows from version 6 on until the shop is opened again.
    engine::Settings().Set(UtilitySetting::UPDATE_FIRST_CONNENT_NEWMARK, S00_APP_DEF::mVERSION_VALUE);
}

void UIMainMenu::OpenRankingPage() {
    constexpr int32_t BattleRoyal = 602;
    S02_NETWORK_OBJECT& network = Network();
    // The battle royal list is asked for only while that content is active. If that request
    // doesn't return 1, the second one isn't sent and the player gets the message.
    const bool asked =
        (!Contents().GET_CONTENTS_ACTIVE_DATA(BattleRoyal) || network.T_BATTLE_ROYAL_RANK_LIST_INFO(true) == 1) &&
        network.T_DEMAND_RANK_INFO() == 1;
    if (!asked)
        return Global().SHOW_MESSAGE_1(10807);
    // Until the menu is left. Others ask for the ranking, too.
    BroadCastMessenger::AddListener(BCMsgID::SERVER_R_RANK_INFO_OK, this, &UIMainMenu::Server_R_RankInfoOK);
}

void UIMainMenu::Server_R_RankInfoOK(G_RANK_INFO info) {
    // Opening makes the screen if needed, and only then can it be handed the ranking. If the page
    // is already open, Open does nothing and the new ranking still arrives.
    Open(EMenuType_6_eRanking);
    if (const Ref<UIRank_New> ranking = Screen<UIRank_New>(EMenuType_6_eRanking))
        ranking->ActivateUI(info);
}

bool UIMainMenu::MayUseMarket() const {
    constexpr int32_t LowestLevel = 100;
    // Level 99 is refused and 100 passes. Inspection mode lifts this limit, but not the one for
    // guests, which is asked last so that only one message appears.
    if (UtilitySetting::GET_CURRENT_AVATAR().mLevel < LowestLevel && !S16_APP_CONFIG::Check_APP_INSPECTION()) {
        Global().SHOW_MESSAGE_1(12049);
        return false;
    }
    return !RefusesGuest();
}

void UIMainMenu::OpenMarketPage(int32_t type) {
    if (!MayUseMarket())
        return;
    CloseChat();
    // Closing hides the market too, so it has to come before the panel is opened.
    SetMenuClose();
    openMarketPanel(type);
    Open(EMenuType_9_eMarket);
}

void UIMainMenu::OpenMarketPage_MainMenu() {
    constexpr int32_t MarketIsClosed = 100004, FromMenu = 2;
    if (!MayUseMarket())
        return;
    // This content works in reverse: while it is active, the entry is shut, except in inspection
    // mode.
    if (Contents().GET_CONTENTS_ACTIVE_DATA(MarketIsClosed) && !S16_APP_CONFIG::Check_APP_INSPECTION())
        return Global().SHOW_MESSAGE_1(10827);
    openMarketPanel(FromMenu);
    Open(EMenuType_9_eMarket);
}

void UIMainMenu::OpenCaslteShop() {
    if (const int32_t refusal = CastleShopRefusal())
        return Global().SHOW_MESSAGE_1(refusal);
    SetNPC_UI(int32_t(EMenuType_23_eCastleShop));
}

void UIMainMenu::OpenSiegePopup(int32_t page, int32_t npc, int32_t objectIndex) {
    // The three values reach the siege popup's ActivateUI in this order. While its page is still
    // the current one, SetMenuPage returns before they are used.
    SetMenuPage(int32_t(EMenuType_24_eSiegeInfoPopup), 0, page, npc, objectIndex);
}

void UIMainMenu::SetNPC_UI(int32_t uiType) {
    CloseChat();
    // Closing first empties the visited list, so going back from an NPC's page leads out to the
    // play screen. It also lets the same page be opened anew.
    SetMenuClose();
    SetMenuPage(uiType, 0, 0, 0, 0);
}

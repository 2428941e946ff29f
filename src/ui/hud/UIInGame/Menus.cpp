// The buttons that open the main menu, its pages and other popups.

#include "actors/player/PlayerActor.h"
#include "core/ReturnToTitle.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "data/Contents.h"
#include "engine/ui/Sprite.h"
#include "ui/economy/trade/UITrade.h"
#include "ui/framework/MakeScreen.h"
#include "ui/framework/PressSound.h"
#include "ui/framework/UIController.h"
#include "ui/framework/popups/UIPopUpCommon.h"
#include "ui/hud/UIInGame.h"
#include "ui/hud/UI_EVENT_MENU.h"
#include "ui/hud/UI_LEFT_MENU.h"
#include "ui/menu/hub/UIGuide.h"
#include "ui/menu/hub/UIMainMenu.h"
#include "ui/social/guild/castles/UISiegeZoneEnterPopup.h"
#include "world/InGameManager.h"
#include "world/Pools.h"
#include "world/services/CastleGround.h"

using enum UtilitySetting::eMainMenu_TYPE;

// The main menu. Its pages hide the play screen and show it again.

void UIInGame::openMainMenu() {
    // An existing menu is kept as it is, so a caller can come here first without asking whether
    // the menu was made.
    if (Mainmenu)
        return;
    Mainmenu = MakeScreen<UIMainMenu>("MainMenu", Object().Parent());
    // The screen may fail to be made, so callers test Mainmenu again after this call.
    if (!Mainmenu)
        return;
    InitializeScreen(*Mainmenu);
    // It starts hidden, so that building it ahead of need shows nothing by itself.
    Mainmenu->Object().SetActive(false);
    if (const Ref<UIController> screens = UIController::Instance())
        screens->AddCurrentSceneUIPrefabs(Mainmenu);
    // The guide is reset only along with a newly made menu, as the return at the top skips this
    // for an existing one.
    if (Guide)
        Guide->ResetGuide();
}

// Builds the menu ahead of its first use and leaves it closed. A menu that exists and is open gets
// closed too.
void UIInGame::MainMenuLoad() {
    openMainMenu();
    if (Mainmenu)
        Mainmenu->SetMenuClose();
    ResetInGameMainUI();
}

// The common path of the page buttons: the sound, then the menu, made if it is still lacking, then
// the given member function called on it. If the menu can't be made, the press has no effect
// beyond the sound.
void UIInGame::OpenPage(void (UIMainMenu::*open)()) {
    PlayPressSound();
    openMainMenu();
    if (Mainmenu)
        (Mainmenu.Get()->*open)();
}

void UIInGame::OpenMainMenu() {
    // A menu that was not made yet counts as closed, so the first press opens it. This is read
    // before OpenPage builds the menu, and the minimap menus are closed only on the way to
    // opening.
    const bool opens = !Mainmenu || Mainmenu->IsClosed();
    if (opens)
        CloseAllMinimapMenu();
    OpenPage(opens ? &UIMainMenu::SetMenuOpen : &UIMainMenu::SetMenuClose);
}

void UIInGame::OpenMenuOnly() {
    OpenPage(&UIMainMenu::SetMinimapOpen);
}

void UIInGame::OpenQuestList() {
    OpenPage(&UIMainMenu::SetShortCutQuestListMenuOpen);
}

void UIInGame::OpenSkillMenu() {
    OpenPage(&UIMainMenu::SetShortCutSkillMenuOpen);
}

// Opens the character page, whatever the name says; the shortcut to the inventory is
// OnClickShortCutInvenMenu.
void UIInGame::OpenInvenPanel() {
    OpenPage(&UIMainMenu::OpenCharacterPage);
}

void UIInGame::OnClickShortCutCharacterMenu() {
    OpenPage(&UIMainMenu::SetShortCutCharacterMenuOpen);
}

void UIInGame::OnClickShortCutInvenMenu() {
    OpenPage(&UIMainMenu::SetShortCutInventoryMenuOpen);
}

void UIInGame::OnClickShortCutSkillMenu() {
    OpenPage(&UIMainMenu::SetShortCutSkillMenuOpen);
}

void UIInGame::OnClickShortCutShopMenu() {
    OpenPage(&UIMainMenu::SetShortCutShopMenuOpen);
}

void UIInGame::OnClickPartyMatching() {
    OpenPage(&UIMainMenu::OpenPartyPage);
}

// Trade

void UIInGame::SetActiveTradeInfo(int32_t tObjectServerIndex, int32_t tObjectUniqueNumber) {
    CloseTradeInfo(); // first: with a partner, an earlier window that closes would leave this trade
    if (const Ref<UIController> screens = UIController::Instance())
        screens->closeAllUI();
    // CloseTradeInfo has just emptied both partner and index, so they are filled only after it and
    // before the trade page opens. Without an InGameManager the index stays at -1.
    Global().TradePartner = {tObjectServerIndex, tObjectUniqueNumber};
    if (const Ref<InGameManager> play = InGameManager::Instance())
        tradePlayerIndex = PlaceOf(play->Players, tObjectServerIndex, tObjectUniqueNumber);
    OpenPage(&UIMainMenu::OpenTradeInven);
}

void UIInGame::CloseTradeInfo() {
    // Partner and index go first, so that whatever the closing menu sets off finds no trade
    // running.
    Global().TradePartner.reset();
    tradePlayerIndex = -1;
    const Ref<UITrade> trade = UIController::Find<UITrade>("UITrade");
    if (Mainmenu && trade && trade->Object().Active()) // the player may have gone on to something else
        Mainmenu->SetMenuClose();
}

// The menus at the left, of which one is open at a time, and the guide

void UIInGame::OnClick_L_MENU_OPEN() {
    PlayPressSound();
    if (!LeftTopMenu)
        return;
    LeftTopMenu->OnOpenMenu();
    // IsActiveMenu is read after OnOpenMenu, so the other menu is closed only if this one really
    // ended up active.
    if (LeftTopMenu->IsActiveMenu && LeftEventMenu && LeftEventMenu->IsActiveMenu)
        LeftEventMenu->OnCloseMenu();
    LeftTopMenu->HideGuideFinger();
}

void UIInGame::OnClick_L_EVENT_MENU_OPEN() {
    PlayPressSound();
    if (!LeftEventMenu)
        return;
    LeftEventMenu->OnOpenMenu();
    // The mirror of the check in OnClick_L_MENU_OPEN: whichever menu has become active closes the
    // other.
    if (LeftEventMenu->IsActiveMenu && LeftTopMenu && LeftTopMenu->IsActiveMenu)
        LeftTopMenu->OnCloseMenu();
}

void UIInGame::OnClickGuide() {
    PlayPressSound();
    if (!Guide)
        return;
    // Read before the change, so the press toggles. Hiding the guide leaves the minimap menus
    // alone.
    const bool opens = !Guide->Object().Active();
    if (opens)
        CloseAllMinimapMenu();
    Guide->Object().SetActive(opens);
}

// Popups that are made when they are first needed

template <class Screen> Ref<Screen> UIInGame::Popup(Ref<Screen>& popup, const std::string& name) {
    constexpr Vec3 Before{0, 0, -500};
    // The caller's member holds the popup, hence the reference parameter: it is made once and the
    // same one comes back afterwards. The result can be empty, which the callers test before they
    // activate it.
    if (popup)
        return popup;
    popup = MakeScreen<Screen>(name, Object(), Before);
    if (popup) {
        popup->Object().SetName(name); // both declarations have one layout, and scripts tell them apart
        InitializeScreen(*popup);
    }
    if (const Ref<UIController> screens = UIController::Instance())
        screens->AddCurrentSceneUIPrefabs(popup);
    return popup;
}

void UIInGame::SiegeUIOpen(int32_t npc) {
    PlayPressSound();
    if (const Ref<UISiegeZoneEnterPopup> popup = Popup(siegeEnterPopup, "UISiegeZoneEnterPopup"))
        popup->ActivateUI(npc);
}

void UIInGame::VagabondPopupUIOpen() {
    PlayPressSound();
    if (const Ref<UIObj> popup = Popup(VagabondDeclarePopup, "UIVagabondDeclare"))
        popup->ActivateUI();
}

void UIInGame::VagabondQuestPopupUIOpen() {
    PlayPressSound();
    if (const Ref<UIObj> popup = Popup(VagabondFirstDeclarePopup, "UIVagabondFirstDeclare"))
        popup->ActivateUI();
}

void UIInGame::onClickSelectChnnel() {
    constexpr int32_t Width = 287, Row = 46, Margins = 24, PerRow = 2;
    PlayPressSound();
    // Adding one before the division rounds up to whole rows of two: 5 channels give (5 + 1) / 2 =
    // 3 rows and a height of 46 * 3 + 24 = 162.
    if (channelBg)
        channelBg->SetSize(Width, Row * ((Contents().ChannelCount + 1) / PerRow) + Margins);
}

// Leaving

void UIInGame::OnClickCharacterChange() {
    PlayPressSound();
    // In prison the message takes the place of the question, so ChangeCharacter can't be reached
    // from this button.
    if (UtilitySetting::Check_InPrison())
        return Global().SHOW_MESSAGE_1(12000);
    // ChangeCharacter is only handed over as a callback, so nobody leaves before the popup calls
    // it. The other callback clears the popup and changes nothing else here.
    if (const Ref<UIController> screens = UIController::Instance())
        screens->SetActiveQAPopup(QA_POPUP_TYPE::MOVE_CHARACTER_SELECT, "", Callback(this, &UIInGame::ChangeCharacter),
                                  Callback(screens.Get(), &UIController::ClearPopup));
}

void UIInGame::ChangeCharacter() {
    ReturnToTitle(E_LOGIN_SCENE_STEP::E_CHARACTER_SELECT);
}

void UIInGame::OnClickLogOut() {
    PressSilently();
    LogOut();
}

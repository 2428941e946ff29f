/*
 * Turns a page number into what the player sees: a table gives each page its template and its
 * surroundings, and one method, SetMenuPage, runs the change. It hides the menu, lets Enter clear
 * what would be in the way and open the screen, notes the page for the way back, then arranges
 * title bar and play screen. The current page, the list of visited pages and the array of made
 * screens are shared by nearly all steps. Enter still needs the old current page, so the new one
 * is stored last.
 */
#include "ui/menu/hub/UIMainMenu.h"

#include "core/S00_APP_DEF.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "data/Contents.h"
#include "data/S15_GAME_DEF.h"
#include "engine/scene/Description.h"
#include "records/G_RANK_INFO.h"
#include "ui/character/panel/UICharacterPanel.h"
#include "ui/contents/castle/UISiegePopup.h"
#include "ui/contents/ranking/UIRank_New.h"
#include "ui/economy/market/UIMarketPage.h"
#include "ui/framework/MakeScreen.h"
#include "ui/framework/PressSound.h"
#include "ui/framework/UIController.h"
#include "ui/hud/UICombat.h"
#include "ui/hud/UIInGame.h"
#include "ui/items/jewels/UISinItemUpgrade.h"
#include "ui/menu/hub/UITopMenu.h"
#include "ui/social/guild/UIGuild_New.h"
#include "world/input/MoveController.h"

using enum UtilitySetting::eMainMenu_TYPE;

namespace {

using Page = UIMainMenu::Page;

/// What shows around an open page.
enum class Around { Bar, BarAndWorld, World };

struct PageLook {
    const char* screen = nullptr; // its template
    Around around = Around::Bar;
    const char* folder = ""; // of the template, outside bundles
};
// Indexed by page number, so the order of the rows is the order of the enum. A row whose template
// is null makes OpenScreen do nothing; the rest of a page change still happens.
constexpr PageLook Looks[] = {
    {nullptr, Around::World}, // the menu itself
    {"UICharacter"},
    {"UIInven"},
    {}, // the skills are a part of the character screen
    {"UIFriends", Around::BarAndWorld},
    {"UIParty"},
    {"UI_Rank"},
    {"UI_Guild_New"},
    {"UIShop"},
    {}, // the market opens in several ways
    {"UIOption"},
    {"UIQuest"},
    {"UIMap", Around::BarAndWorld},
    {"UITrade", Around::BarAndWorld},
    {"UICombat", Around::World},
    {"UIEvent_Text"},
    {}, // the mail box is no page
    {"UIItemExchange"},
    {"UI_Popup_Raid_Auction", Around::World, "Raid/"},
    {""}, // its template depends on the server
    {"UISoulAnimalTrainer", Around::Bar, "UISoulAnimalTrainer/"},
    {"UILevelAchieveEvent", Around::World, "UILevelAchieveEvent/"},
    {"UIGuildRaid", Around::World, "UIGuildRaid/"},
    {"UICastle", Around::Bar, "Castle/"},
    {"UISiegPopup", Around::World, "UISiege/"},
    {"UISiegeResultPopup", Around::World, "UISiege/"},
    {"UISinItemUpgrade", Around::World},
    {}, // opened by the character screen
    {"UI_IMPROVE_TRANS_PANEL"},
    {"UIProduction", Around::Bar, "UIProduction/"},
    {"UIGuerillaShop"},
    {nullptr, Around::World}, // closed
};
// One row for each page and one for _MAX, which is looked up like a page while the menu is closed.
// A new page without a row stops the build here.
static_assert(std::size(Looks) == size_t(_MAX) + 1);

// Needs a page whose row has a template, since a null pointer must not become a std::string.
// OpenScreen checks that first; the costume page has a non-null entry just to pass this check.
std::string TemplateOf(Page page) {
    const PageLook& look = Looks[size_t(page)];
    if (page == EMenuType_19_eCombineCostume)
        return S15_GAME_DEF::UICostumeCombine();
    return (S00_APP_DEF::ASSET_BUNDLE_MODE ? "" : look.folder) + std::string(look.screen);
}

// Numbers come from outside as plain integers. Whatever can't be opened here becomes _MAX, so
// asking for -1, 16 or 27 closes the menu instead of reading beyond the table.
Page Known(int32_t page) {
    const bool opens = page >= 0 && page < int32_t(_MAX) && Page(page) != EMenuType_16_eMailBox &&
                       Page(page) != EMenuType_27_eSoulAnimalEquip;
    return opens ? Page(page) : _MAX;
}

/// What goes on by itself: no page takes its place, nor does it take one's.
bool StandsBesidePages(Page page) {
    return page == EMenuType_14_eCombat || page == EMenuType_18_eRaidAuction;
}

/// They lie over the play screen, and over pages too.
bool IsPopup(Page page) {
    // Pages 21, 22, 24, 25 and 26 pass. The menu itself and the closed state also leave the play
    // screen visible, but they belong to the normal course of pages.
    return Looks[size_t(page)].around == Around::World && page != EMenuType_0_eNONE && !StandsBesidePages(page) &&
           page != _MAX;
}

/// The skills are a part of the character's screen.
Page ScreenOf(Page page) {
    return page == EMenuType_3_eSkill ? EMenuType_1_eCharacter : page;
}

void LetGoOfStick() {
    if (MoveController::Instance)
        MoveController::Instance->Reset();
}

void ShowPlayScreen(bool on) {
    if (const Ref<UIInGame> play = UIInGame::Instance())
        play->setactivate(on);
}

/// A page may have sold what has a button there.
void RefreshPlayScreen() {
    const Ref<UIInGame> play = UIInGame::Instance();
    if (!play)
        return;
    if (!Global().CheckTribeWarZone())
        play->IsShowWarpBtnActive();
    play->IsShowSummonBtn();
    play->ResetInGameMainUI();
}

// The parent under which screens are made; null when there is no controller.
Ref<SceneObject> Screens() {
    const Ref<UIController> screens = UIController::Instance();
    return screens ? Ref<SceneObject>(screens->Object()) : nullptr;
}

} // namespace

DESCRIBE(UIMainMenu, UIObj, Grid, ObjMailNewMark, ObjShopNewMark, DayGold_Obj, OffDayGold_Obj, Day7Gold_Obj,
         OffDay7Gold_Obj, ItemProduction, ObjLevelEvent, SoulAnimalIconObj, eventShopObj, eventShopTwinkle,
         tribeChangeObj, guestAlphaSpr, OpenCharacterPage, OpenInvenPage, OpenSkillPage, OpenFriendListPage,
         OpenPartyPage, OpenRankingPage, OpenGuildPage, OpenShopPage, OpenMarketPage_MainMenu, OpenSystemOptionPage,
         SetShortCutQuestListMenuOpen, OpenEventTextPage, OpenSoulAnimalTrainerUI, OpenLevelAchieveEventPanelUI,
         OpenImproveTransUI, OpenProductionUI, OpenGuerillaPopup, OnClickDayGoldButton, OnClickDayGold7DaysButton,
         OnClickTribeChange, OpenMailPopup, OnClickCharacterChange, OnClickLogOut, OnValueChange, SetMenuClose,
         SetMinimapOpen);

void UIMainMenu::Initialize(int32_t depth) {
    setData(UtilitySetting::E_SCENE_TYPE::PLAY, Object());
    reset();
    UIObj::Initialize(depth);
}

// Forgets the open page and the way back, but neither hides nor drops the screens already made.
void UIMainMenu::reset() {
    currActiveMenuType = _MAX;
    openMenuIndexLists.clear();
    ShowButtonsOfServer();
}

void UIMainMenu::SetMenuPage(int32_t pageIndex, int32_t isShortcut, int32_t pageOption, int32_t pageOption2,
                             int32_t pageOption3) {
    constexpr int32_t NoWayOut = -1;
    const Page page = Known(pageIndex);
    // These leave before any state changes: the current page, the visited list and the title bar
    // stay as they are.
    if (StandsBesidePages(page))
        return OpenScreen(page, {});
    // Closed counts as a page too, so closing twice does nothing the second time.
    if (page == currActiveMenuType)
        return;
    setactivate(false);
    if (const Ref<UIController> all = UIController::Instance())
        all->CloseGachaListPopup(); // it lies over the page from which it was opened
    PlayPressSound();
    // Enter comes before Remember because it may empty the visited list. Opening the menu, for
    // instance, clears the list and then becomes its first entry.
    Enter(page, {pageOption, pageOption2, pageOption3});
    Remember(page);
    ShowAround(page);
    // Comes after ShowAround, which may only now have made the title bar. Trade offers no way out
    // through it.
    if (topMenu)
        topMenu->SetMenuNameLabel(int32_t(page), page == EMenuType_13_eTradeInven ? NoWayOut : isShortcut);
    currActiveMenuType = page;
}

// Clears the way for the page, then opens it. An ordinary page before it isn't hidden: the new one
// is opened on top, and SetMenuBack or a full hiding removes it later.
void UIMainMenu::Enter(Page page, const std::array<int32_t, 3>& options) {
    if (page == EMenuType_0_eNONE)
        setactivate(true);
    // The other pages hide the play screen, which lets go of the stick by itself.
    if (page == EMenuType_4_eFriends || page == EMenuType_13_eTradeInven)
        LetGoOfStick();
    // Asks whether the map was ever made, not whether it shows. The nested call runs a whole
    // change to _MAX, after which this one goes on from a closed menu.
    if (page == EMenuType_23_eCastleShop && Screen(EMenuType_12_eMiniMap))
        SetMenuClose();
    // From the map to the inventory the map goes; from the map to the friends, which also leave
    // the play screen visible, it stays.
    if (currActiveMenuType == EMenuType_12_eMiniMap && Looks[size_t(page)].around == Around::Bar)
        HideScreens(std::array{EMenuType_12_eMiniMap}); // it would lie over the page
    HidePopups();                                       // as these do
    if (page == EMenuType_0_eNONE || page == EMenuType_13_eTradeInven || page == _MAX)
        deActiveUIobjContents();
    OpenScreen(page, options);
}

void UIMainMenu::OpenScreen(Page page, const std::array<int32_t, 3>& options) {
    if (page == EMenuType_3_eSkill)
        return OpenSkills();
    // The menu, the closed state and the market end here. The market's screen is the work of
    // openMarketPanel, and opening its page only does the bookkeeping around it.
    if (!Looks[size_t(page)].screen)
        return;
    if (Screen(page))
        return Activate(page, options);
    // Reached once per page as long as making succeeds. After a failure the slot stays empty, so
    // the next request tries again.
    const Ref<UIObj> made = Load(page);
    if (!made)
        return;
    Activate(page, options);
    UIController::Instance()->AddCurrentSceneUIPrefabs(made);
}

// The character's screen has to exist and be active before its tab can be chosen, so the page of
// the character is opened first, without becoming the current page.
void UIMainMenu::OpenSkills() {
    OpenScreen(EMenuType_1_eCharacter, {});
    if (const Ref<UICharacterPanel> character = Screen<UICharacterPanel>(EMenuType_1_eCharacter))
        character->OnClickSkillMenu();
}

Ref<UIObj> UIMainMenu::Load(Page page) {
    // Stored in its slot at once, because the typed lookup of the guild below reads from there.
    const Ref<UIObj> screen = screens[size_t(page)] = MakeScreen<UIObj>(TemplateOf(page), Screens());
    if (!screen)
        return {};
    // The map and the contests leave the play screen visible, so making them doesn't interrupt the
    // player's movement.
    if (page != EMenuType_12_eMiniMap && page != EMenuType_14_eCombat)
        LetGoOfStick();
    if (const Ref<UIGuild_New> guild = Screen<UIGuild_New>(page))
        guild->Init();
    else
        InitializeScreen(*screen);
    return screen;
}

// Shows a screen that is already in its slot; OpenScreen makes sure of that. Settings are passed
// on before ActivateUI, and the siege's popup takes the options in place of the plain call.
void UIMainMenu::Activate(Page page, const std::array<int32_t, 3>& options) {
    if (const Ref<UISiegePopup> siege = Screen<UISiegePopup>(page))
        return siege->ActivateUI(options[0], options[1], options[2]);
    if (const Ref<UICombat> contest = Screen<UICombat>(page))
        contest->SetType(int32_t(combatType));
    if (const Ref<UISinItemUpgrade> smith = Screen<UISinItemUpgrade>(page))
        smith->Reset();
    Screen(page)->ActivateUI();
}

// Makes the market on first use and opens it in the given way. Callers open the market's page
// afterwards, so that the title bar and the current page follow.
void UIMainMenu::openMarketPanel(int32_t openType) {
    Ref<UIObj>& screen = screens[size_t(EMenuType_9_eMarket)];
    if (!screen) {
        const Ref<UIMarketPage> market =
            MakeScreen<UIMarketPage>(UIMarketPage::IsSimple() ? "UIMarket_Simple" : "UIMarket_New", Screens());
        if (!market)
            return;
        screen = market;
        market->Init();
    }
    // The cast holds because this method alone fills the market's slot: Load never gets there, the
    // page having no template in the table.
    static_cast<UIMarketPage&>(*screen).OpenPage(MARKET_OPENTYPE(openType));
}

// A page visited again keeps its old place. After the menu, 1, 2 and again 1 the list is 0, 1, 2;
// going back removes 1 and leads to 2.
void UIMainMenu::Remember(Page page) {
    if (page != _MAX && !IsPopup(page) && std::ranges::find(openMenuIndexLists, page) == openMenuIndexLists.end())
        openMenuIndexLists.push_back(page);
}

void UIMainMenu::LeavePage() {
    if (currActiveMenuType != EMenuType_12_eMiniMap)
        SetMenuClose();
}

void UIMainMenu::ShowAround(Page page) {
    const Around around = Looks[size_t(page)].around;
    if (around != Around::World)
        loadTopMenu();
    else if (topMenu)
        topMenu->setactivate(false);
    ShowPlayScreen(around != Around::Bar);
    // Closing is the moment when the play screen's buttons have to catch up with what the pages
    // changed.
    if (page == _MAX)
        RefreshPlayScreen();
}

void UIMainMenu::loadTopMenu() {
    if (topMenu)
        return topMenu->ActivateUI();
    topMenu = MakeScreen<UITopMenu>("TopMenu", Screens(), S15_GAME_DEF::TOP_MENU_POSITION);
    if (!topMenu)
        return;
    InitializeScreen(*topMenu);
    UIController::Instance()->AddCurrentSceneUIPrefabs(topMenu);
}

// Screens that were never made are passed over. The market is asked for first, since it is closed
// through its own method and not through DeActivateUI.
void UIMainMenu::HideScreens(std::span<const Page> pages) {
    for (const Page page : pages)
        if (const Ref<UIMarketPage> market = Screen<UIMarketPage>(page))
            market->ClosePage();
        else if (const Ref<UIObj> screen = Screen(page))
            screen->DeActivateUI();
}

// Contests and auctions are missing from both lists because they go on beside the pages, and the
// skills because they share the character's screen. Popups 24 to 26 are left to HidePopups, which
// Enter runs just before.
void UIMainMenu::deActiveUIobjContents() {
    constexpr Page First[] = {EMenuType_1_eCharacter,  EMenuType_2_eInven,        EMenuType_4_eFriends,
                              EMenuType_5_eParty,      EMenuType_6_eRanking,      EMenuType_7_eGuild,
                              EMenuType_8_eShop,       EMenuType_9_eMarket,       EMenuType_10_eSystemOption,
                              EMenuType_11_eQuestList, EMenuType_12_eMiniMap,     EMenuType_13_eTradeInven,
                              EMenuType_15_eEventPage, EMenuType_17_eRaidCombine, EMenuType_19_eCombineCostume};
    constexpr Page Last[] = {EMenuType_20_eSoulAnimalTrainer, EMenuType_21_eLevelAchieveEvent,
                             EMenuType_22_eGuildRaidSummoner, EMenuType_23_eCastleShop,
                             EMenuType_28_eImproveTrans,      EMenuType_29_eProduction,
                             EMenuType_30_eGuerillaPopup};
    HideScreens(First);
    ClearMenuListIndex();
    HideScreens(Last);
}

/// Those that still show: some close the menu with them.
void UIMainMenu::HidePopups() {
    for (int32_t page = 0; page < int32_t(_MAX); ++page)
        if (const Ref<UIObj> screen = Screen(Page(page)); screen && IsPopup(Page(page)) && screen->Object().Active())
            screen->DeActivateUI();
}

void UIMainMenu::SetMenuBack() {
    if (openMenuIndexLists.empty()) // popups have no way back
        return;
    // With 0, 1, 3 visited and the skills open, 3 is removed and 1 is next. Both share a screen,
    // so it isn't hidden. With only one page visited the list runs empty, and going back closes
    // the menu.
    std::erase(openMenuIndexLists, currActiveMenuType);
    const Page before = openMenuIndexLists.empty() ? _MAX : openMenuIndexLists.back();
    // Must be done here, as opening the earlier page doesn't hide the one being left.
    if (ScreenOf(currActiveMenuType) != ScreenOf(before))
        HideScreens(std::array{ScreenOf(currActiveMenuType)});
    Open(before);
    RefreshPlayScreen();
}

void UIMainMenu::SetMinimapOpen() {
    Open(EMenuType_12_eMiniMap);
    // ShowAround has just put up the title bar, as it does for the map's page; here it is taken
    // away again.
    if (topMenu)
        topMenu->setactivate(false);
}

// Fills the slot that OpenScreen looks at, so the character page uses this screen and makes none.
// A null argument empties the slot, and the next opening makes a new one.
void UIMainMenu::AddLoadCharacterPanel(const Ref<UIObj>& uiObj) {
    screens[size_t(EMenuType_1_eCharacter)] = uiObj ? uiObj->Object().Get<UICharacterPanel>() : nullptr;
    if (const Ref<UIController> all = UIController::Instance())
        all->AddCurrentSceneUIPrefabs(uiObj);
}

/*
 * Runs a drawer with three pages behind tabs. SetActiveTab changes the page: it marks the tab,
 * remembers it in activeVisibleLeftMenu and switches the contents. Opening and closing by
 * setActiveMenu only moves the drawer, so the chosen page outlasts both. Initialize has to come
 * first, as it decides whether declared quests are offered, places the tabs and sets up the pages.
 */
#include "ui/hud/UI_LEFT_MENU.h"

#include "data/Contents.h"
#include "engine/scene/Description.h"
#include "engine/scene/SceneObject.h"
#include "rules/BattleFields.h"
#include "rules/Quests.h"
#include "rules/TribeZones.h"
#include "ui/contents/quests/UIDeclareQuestInfo.h"
#include "ui/contents/quests/UIQuestInfo.h"
#include "ui/framework/Widgets.h"
#include "ui/hud/UIInGame.h"
#include "ui/hud/UIMenuTab.h"
#include "ui/menu/hub/UIMainMenu.h"
#include "ui/social/party/UIPartyMatching.h"

DESCRIBE(UI_LEFT_MENU, Component, questInfo, partyMachInfo, declareQuestInfo, shortCutMenuTabs);

bool UI_LEFT_MENU::MayShow(int32_t tab) {
    const Ref<UIInGame> play = UIInGame::Instance();
    const Ref<UI_LEFT_MENU> menu = play ? play->LeftTopMenu : nullptr;
    // The default index is 0 only until Reset has run for the first time, so before that no page
    // may appear, whatever tab is asked about.
    return menu && menu->defaultActiveTabMenuIndex != 0 && menu->activeVisibleLeftMenu == tab;
}

Ref<UI_LEFT_MENU> UI_LEFT_MENU::OpenAt(Tab tab) {
    const Ref<UIInGame> play = UIInGame::Instance();
    if (!play || !play->LeftTopMenu)
        return {};
    if (play->Mainmenu)
        play->Mainmenu->SetMenuClose();
    if (!play->LeftTopMenu->IsActiveMenu)
        play->OnClick_L_MENU_OPEN();
    // Comes after the opening, so that the page asked for wins over one that opening may have
    // chosen.
    play->LeftTopMenu->SetActiveTab(tab);
    return play->LeftTopMenu;
}

void UI_LEFT_MENU::Initialize() {
    constexpr int32_t Vagabonds = 404;
    // Nothing below is run on a battle field. The default index then stays 0, and MayShow answers
    // no for every tab.
    if (UtilitySetting::IsBattleFieldZone())
        return Object().SetActive(false);
    useVagabondContents = !Contents().OnExtensionServer() && Contents().GET_CONTENTS_ACTIVE_DATA(Vagabonds);
    // Depends on useVagabondContents, which has just been decided.
    UIResize();
    Reset();
}

/// Whoever has chosen no page since he came finds where to go.
void UI_LEFT_MENU::OnOpenMenu() {
    setActiveMenu(!IsActiveMenu);
    if (IsActiveMenu && activeVisibleLeftMenu == NoTab)
        SetActiveTab(Quests);
}

void UI_LEFT_MENU::setActiveMenu(bool isActive) {
    constexpr Vec3 Open{236, -161, 0}, Closed{-100, -161, 0};
    IsActiveMenu = isActive;
    Object().SetPosition(isActive ? Open : Closed);
}

void UI_LEFT_MENU::Reset() {
    // Marks the party tab without choosing it: activeVisibleLeftMenu keeps its value.
    SelectTab(defaultActiveTabMenuIndex = Party);
    defaultActiveTabMenuIndex = NoTab;
    if (questInfo)
        questInfo->Initialize();
    if (partyMachInfo)
        partyMachInfo->Initialize();
    if (declareQuestInfo)
        declareQuestInfo->Initialize();
    setActiveTabContents(NoTab);
}

// An index that no tab has, such as NoTab, leaves all of them unmarked.
void UI_LEFT_MENU::SelectTab(int32_t index) {
    for (int32_t i = 0; i < shortCutMenuTabs.Length(); ++i)
        if (shortCutMenuTabs[i])
            shortCutMenuTabs[i]->Initialze(i == index, i);
}

void UI_LEFT_MENU::SetActiveTab(int32_t activeTabIndex) {
    SelectTab(activeTabIndex);
    // Remembered before the contents switch, so that MayShow already answers for the new tab if a
    // page asks meanwhile.
    activeVisibleLeftMenu = activeTabIndex;
    setActiveTabContents(activeTabIndex);
}

void UI_LEFT_MENU::setActiveTabContents(int32_t activeContentsIndex) {
    if (questInfo)
        questInfo->SetActiveVisible(activeContentsIndex == Quests);
    // Whatever is neither quests nor declarations counts as the party here. So NoTab, which is -1,
    // hides the other two pages and makes this one active.
    if (partyMachInfo)
        partyMachInfo->SetActivate(activeContentsIndex != Quests && activeContentsIndex != Declarations);
    if (declareQuestInfo)
        declareQuestInfo->SetActiveVisible(activeContentsIndex == Declarations);
}

void UI_LEFT_MENU::CheckAnyQuest() {
    const bool done = UtilitySetting::IsLastQuestComplete(0);
    setActiveMenu(!done);
    // When all is done the drawer closes with no tab chosen, and the next OnOpenMenu therefore
    // goes to the quests.
    SetActiveTab(done ? NoTab : Quests);
    const Ref<UIInGame> play = UIInGame::Instance();
    // Set both ways, so a finger shown earlier goes away once the quests are done or this is no
    // longer the first login.
    if (questInfo)
        UtilitySetting::SET_ACTIVE_GAMEOBJECT(!done && play && play->IsFirstLogin, questInfo->QuestGuideFinger);
}

void UI_LEFT_MENU::ShowParty() {
    setActiveMenu(true);
    SetActiveTab(Party);
}

void UI_LEFT_MENU::UpdateQuestInfo() {
    if (questInfo)
        questInfo->UpdateQuestInfoIconState();
}

// Hiding the details leaves the chosen tab alone; only showing them brings the quests to the
// front.
void UI_LEFT_MENU::QuestInfoSetActiveDetail(bool isActive) {
    if (isActive)
        SetActiveTab(Quests); // which is there after the talk
    if (questInfo)
        questInfo->SetActiveDetaileInfo(isActive);
}

void UI_LEFT_MENU::HideGuideFinger() {
    if (questInfo)
        UtilitySetting::SET_ACTIVE_GAMEOBJECT(false, questInfo->QuestGuideFinger);
}

void UI_LEFT_MENU::UIResize() {
    struct Place {
        float x, width;
    };
    // Places for the quest and party tabs, beside a third tab or without it. The quest tab is 105
    // wide at -82.1 among three, and 155.69 wide at -53 among two. The third tab is not moved,
    // only shown or hidden.
    constexpr Place Three[] = {{-82.1f, 105}, {136.1f, 105}}, Two[] = {{-53, 155.69f}, {112, 155.67f}};
    for (int32_t i = 0; i < std::min(shortCutMenuTabs.Length(), 2); ++i)
        if (const Ref<UIMenuTab> tab = shortCutMenuTabs[i]) {
            const Place& place = useVagabondContents ? Three[i] : Two[i];
            tab->Place(place.x, place.width, useVagabondContents ? 107 : 160);
        }
    if (shortCutMenuTabs.Length() > Declarations)
        UtilitySetting::SET_ACTIVE_GAMEOBJECT(useVagabondContents, shortCutMenuTabs[Declarations]);
}

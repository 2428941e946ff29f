/*
 * Shows one tutorial page at a time and opens the menu that the following page talks about. Init
 * gathers the pages and closes the map and the guide. SetNextStep opens what belongs to the page
 * being left and then moves on, and a step past the last page stores the done mark and closes the
 * popup. All of this hangs on Step, which OpenWhatIsNext must read before it is raised.
 */
#include "ui/contents/quests/UIAutoCombatTutorialPopup.h"

#include "engine/device/Settings.h"
#include "engine/scene/Description.h"
#include "ui/framework/Widgets.h"
#include "ui/hud/UIInGame.h"
#include "ui/menu/hub/UIGuide.h"
#include "ui/menu/hub/UIMainMenu.h"
#include "ui/settings/options/UIOption.h"

DESCRIBE(UIAutoCombatTutorialPopup, UISubPopupBase, StepObj, SetNextStep);

void UIAutoCombatTutorialPopup::Init() {
    Step = 0;
    // The smaller count bounds the loop: a scene with fewer pages leaves the later entries
    // untouched, and surplus pages are ignored.
    for (int32_t page = 0; StepObj && page < std::min(StepObj->ChildCount(), int32_t(StepObjs.size())); ++page)
        StepObjs[size_t(page)] = StepObj->Child(page);
    const Ref<UIInGame> hud = UIInGame::Instance();
    if (!hud)
        return;
    hud->CloseAllMinimapMenu(); // and the map, which is one of its pages
    if (hud->Guide)
        hud->Guide->OnClickClose_GuideMenu();
}

void UIAutoCombatTutorialPopup::SetTutorialStep(int32_t step) {
    Step = step;
    if (Step >= int32_t(StepObjs.size()))
        return TutorialComplete();
    for (int32_t page = 0; page < int32_t(StepObjs.size()); ++page)
        UtilitySetting::SET_ACTIVE_GAMEOBJECT(page == Step, StepObjs[size_t(page)]);
}

void UIAutoCombatTutorialPopup::SetNextStep() {
    OpenWhatIsNext();
    SetTutorialStep(Step + 1);
}

void UIAutoCombatTutorialPopup::OpenWhatIsNext() {
    const Ref<UIInGame> hud = UIInGame::Instance();
    const Ref<UIMainMenu> menu = hud ? hud->Mainmenu : nullptr;
    // Step is still the page being left: 0 opens the menu alone, 1 adds the system options, 2 adds
    // the auto-hunting settings there, and from 3 on nothing opens.
    if (!menu || Step > 2)
        return;
    menu->SetMenuOpen(); // in place of whatever the player has opened meanwhile
    if (Step == 0)
        return;
    menu->OpenSystemOptionPage();
    const Ref<UIOption> options = menu->Screen<UIOption>(UIMainMenu::Page::EMenuType_10_eSystemOption);
    if (Step == 2 && options)
        options->OnClickAutoHuntingOptionSetting();
}

void UIAutoCombatTutorialPopup::TutorialComplete() {
    engine::Settings().Set(DoneSave, 1);
    Close();
}

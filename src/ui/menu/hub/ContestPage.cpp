/*
 * Finds the main menu, gives it the combat type and then switches it to the page of contests.
 */
#include "ui/menu/hub/ContestPage.h"

#include "ui/framework/UIController.h"
#include "ui/menu/hub/UIMainMenu.h"

Ref<UIMainMenu> OpenContestPage(E_COMBAT_TYPE type) {
    constexpr int32_t page = 14;
    const Ref<UIMainMenu> menu = UIController::Find<UIMainMenu>("MainMenu");
    if (!menu)
        return {};
    menu->combatType = type;
    menu->SetMenuPage(page, 0, 0, 0, 0);
    return menu;
}

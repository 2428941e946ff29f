/*
 * Shows as many tabs from the front as the count allows and hides the rest. Among those shown,
 * only the default one has its mark lit.
 */
#include "ui/menu/companions/UISoulAnimalTapMenu.h"

#include "engine/scene/Description.h"
#include "engine/scene/SceneObject.h"
#include "ui/framework/Widgets.h"

using namespace UtilitySetting;

DESCRIBE(UISoulAnimalTapMenu, Component, tabs, defaultOpenTabIndex, activateMenuTabCnt);

void UISoulAnimalTapMenu::initialize() {
    for (int32_t index = 0; index < tabs.Length(); ++index) {
        const Ref<SceneObject>& tab = tabs[index];
        // With three tabs and a count of 2, tabs 0 and 1 show and tab 2 is hidden, its children
        // left as they are.
        const bool opens = index < activateMenuTabCnt;
        SET_ACTIVE_GAMEOBJECT(opens, tab);
        if (!tab || !opens)
            continue;
        SET_ACTIVE_GAMEOBJECT(index == defaultOpenTabIndex, tab->Child(0));
        SET_ACTIVE_GAMEOBJECT(true, tab->Child(1));
    }
}

void UISoulAnimalTapMenu::reset() {
    defaultOpenTabIndex = 0;
    activateMenuTabCnt = 1;
    initialize();
}

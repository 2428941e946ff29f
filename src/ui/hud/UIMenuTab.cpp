/*
 * Paints one tab of the left menu as selected or not, lays it out, and passes a click on to the
 * menu. The number given at set-up links the tab to its page: the click hands it to the menu and
 * decides nothing itself. The tab keeps no record of being selected beyond its tints and shown
 * sprites.
 */
#include "ui/hud/UIMenuTab.h"

#include "engine/scene/Description.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Label.h"
#include "engine/ui/Sprite.h"
#include "engine/ui/TouchArea.h"
#include "rules/Colours.h"
#include "ui/framework/Widgets.h"
#include "ui/hud/UIInGame.h"
#include "ui/hud/UI_LEFT_MENU.h"

using namespace UtilitySetting;

DESCRIBE(UIMenuTab, Component, tabBGSpr, selectBgSpr, tabIconSpr, tabLabel, OnClickMenuTab);

void UIMenuTab::Initialze(bool isDefaultActiveTabMeu, int32_t index) {
    const Color colour = isDefaultActiveTabMeu ? Colours::White : Colours::Grey;
    currTabMenuIndex = index;
    if (tabLabel)
        tabLabel->SetTint(colour);
    if (tabIconSpr)
        tabIconSpr->SetTint(colour);
    SET_ACTIVE_GAMEOBJECT(isDefaultActiveTabMeu, selectBgSpr);
    SET_ACTIVE_GAMEOBJECT(isDefaultActiveTabMeu, tabBGSpr);
}

void UIMenuTab::Place(float x, float width, int32_t groundWidth) {
    constexpr float Height = 43;
    Object().SetPosition({x, 0, 0});
    if (const Ref<TouchArea> area = Object().Get<TouchArea>())
        area->SetSize({width, Height});
    if (selectBgSpr)
        selectBgSpr->SetSize(selectBgSpr->Width(), int(width));
    if (tabBGSpr)
        tabBGSpr->SetSize(groundWidth, tabBGSpr->Height());
}

void UIMenuTab::OnClickMenuTab() {
    const Ref<UIInGame> play = UIInGame::Instance();
    const Ref<UI_LEFT_MENU> menu = play ? play->LeftTopMenu : nullptr;
    // Without a play screen, or before it has its left menu, the click does nothing.
    if (!menu)
        return;
    menu->SetActiveTab(currTabMenuIndex);
    menu->HideGuideFinger();
}

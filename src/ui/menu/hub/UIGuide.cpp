/*
 * Creates the guide's window when it is first needed and passes the chosen topic on to it. Later
 * calls activate the same window again instead of building another.
 */
#include "ui/menu/hub/UIGuide.h"

#include "engine/scene/Description.h"
#include "ui/framework/MakePopup.h"
#include "ui/framework/Widgets.h"
#include "ui/menu/hub/UIGuideWindow.h"

DESCRIBE(UIGuide, Component, Obj_GuideMenu, OnClickSkill, OnClickPotion, OnClickSubWeapon, OnClickCharacter,
         OnClickAtkMode);

void UIGuide::ResetGuide() {
    UtilitySetting::SET_ACTIVE_GAMEOBJECT(false, Obj_GuideMenu);
}

void UIGuide::CheckExistentPrefab(int32_t eGuideType) {
    if (GuideWindow)
        GuideWindow->ActivateUI();
    else
        UILoadGuide();
    // Asked again because loading may have failed and left GuideWindow empty.
    if (GuideWindow)
        GuideWindow->SelectGuideMenu(eGuideType);
}

void UIGuide::UILoadGuide() {
    GuideWindow = MakePopup<UIGuideWindow>("UIGuideWindow");
    if (!GuideWindow)
        return;
    InitializeScreen(*GuideWindow);
    UIController::Instance()->AddCurrentSceneUIPrefabs(GuideWindow);
}

void UIGuide::CheckTutorial() {
    // None lies outside the topics, so this opens the window without choosing a page; the window's
    // own CheckTutorial does that.
    CheckExistentPrefab(int32_t(UIGuideWindow::eGuide::None));
    if (GuideWindow)
        GuideWindow->CheckTutorial();
}

void UIGuide::OnClickClose_GuideMenu() {
    if (GuideWindow)
        GuideWindow->GuideObjDestory();
    ResetGuide();
}

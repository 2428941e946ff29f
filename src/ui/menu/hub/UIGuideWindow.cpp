/*
 * Shows one page of the guide at a time, either by topic or step by step for newcomers. The steps
 * are counted in eTutorial, which topic buttons leave alone.
 */
#include "ui/menu/hub/UIGuideWindow.h"

#include "engine/device/Settings.h"
#include "engine/scene/Description.h"
#include "engine/scene/Stage.h"
#include "ui/framework/Tabs.h"
#include "ui/framework/UIController.h"

DESCRIBE(UIGuideWindow, UIObj, Obj_Guide, CloseBtn, Obj_TutorialNextBtn, OnClickSkill, OnClickPotion, OnClickSubWeapon,
         OnClickCharacter, OnClickAtkMode, OnClickNext_GuideTutorial, OnClickClose_GuideWindow);

void UIGuideWindow::Initialize(int32_t depth) {
    setData(UtilitySetting::E_SCENE_TYPE::PLAY, Object());
    UIObj::Initialize(depth);
}

void UIGuideWindow::SelectGuideMenu(int32_t eType) {
    if (eType >= int32_t(eGuide::Skill) && eType <= int32_t(eGuide::AtkMode))
        OnGuide(eGuide(eType));
}

void UIGuideWindow::OnGuide(eGuide type) {
    ShowOnly(Obj_Guide, int32_t(type));
}

void UIGuideWindow::CheckTutorial() {
    // Starting from None, five calls show the pages Skill to AtkMode; the sixth stores that all
    // was seen and destroys the window.
    if (eTutorial == eGuide::AtkMode) {
        engine::Settings().Set(SeenSave, 1);
        return GuideObjDestory();
    }
    // Hides the close button, so that the next button leads through the pages.
    ButtonSwap(false);
    eTutorial = eGuide(int32_t(eTutorial) + 1);
    OnGuide(eTutorial);
}

void UIGuideWindow::ButtonSwap(bool isActive) {
    UtilitySetting::SET_ACTIVE_GAMEOBJECT(isActive, CloseBtn);
    UtilitySetting::SET_ACTIVE_GAMEOBJECT(!isActive, Obj_TutorialNextBtn);
}

void UIGuideWindow::GuideObjDestory() {
    // The controller must forget the window before its object is destroyed.
    if (const Ref<UIController> screens = UIController::Instance())
        screens->RemoveCurrentSceneUIPrefabs(this);
    engine::Destroy(Object());
}

#pragma once

#include "engine/Engine.h"

class UIGuideWindow;

/// The guide's topics beside the play screen. Each opens its page in the guide's window, which newcomers are led
/// through once.
class UIGuide : public Component {
public:
    Ref<SceneObject> Obj_GuideMenu;
    Ref<UIGuideWindow> GuideWindow; // missing until it is first needed

    void Init() { ResetGuide(); }
    void ResetGuide();
    /// Begins the way through all pages.
    void CheckTutorial();

    void OnClickSkill() { CheckExistentPrefab(0); }
    void OnClickPotion() { CheckExistentPrefab(1); }
    void OnClickSubWeapon() { CheckExistentPrefab(2); }
    void OnClickCharacter() { CheckExistentPrefab(3); }
    void OnClickAtkMode() { CheckExistentPrefab(4); }
    void OnClickClose_GuideMenu();

    static void Describe(Description& d);

private:
    void CheckExistentPrefab(int32_t eGuideType);
    void UILoadGuide();
};

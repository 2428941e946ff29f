#pragma once

#include "ui/framework/UIObj.h"

/// The guide: a page for each topic, with pictures of the play screen. Newcomers see all of them once, one after the
/// other; later every page can be opened by its topic.
class UIGuideWindow : public UIObj {
public:
    enum class eGuide : int32_t { None = -1, Skill, Potion, SubWeapon, Character, AtkMode };
    static constexpr const char* SeenSave = "GuideTutoial"; // stored: 1 once a newcomer has seen it all

    // From the layout

    Array<Ref<SceneObject>> Obj_Guide; // a page for each topic
    Ref<SceneObject> CloseBtn, Obj_TutorialNextBtn;

    eGuide eTutorial = eGuide::None; // the page that a newcomer has come to

    void Initialize(int32_t depth) override;

    /// A topic that there is not leaves the page as it is.
    void SelectGuideMenu(int32_t eType);
    /// Leads a newcomer to the next page; after the last one the guide is over.
    void CheckTutorial();
    void GuideObjDestory();

    void OnClickSkill() { OnGuide(eGuide::Skill); }
    void OnClickPotion() { OnGuide(eGuide::Potion); }
    void OnClickSubWeapon() { OnGuide(eGuide::SubWeapon); }
    void OnClickCharacter() { OnGuide(eGuide::Character); }
    void OnClickAtkMode() { OnGuide(eGuide::AtkMode); }
    void OnClickNext_GuideTutorial() { CheckTutorial(); }
    void OnClickClose_GuideWindow() { DeActivateUI(); }

    static void Describe(Description& d);

private:
    void OnGuide(eGuide type);
    void ButtonSwap(bool isActive);
};

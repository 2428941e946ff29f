#pragma once

#include "engine/Engine.h"
#include "ui/framework/Scenes.h"

class COMMONPanelUI;
class UIObj;

/// Runs the title scene: makes its panels and shows the one of the present step.
class TitleController : public Component {
public:
    using E_TITLESCENE_UI_TYPE = UtilitySetting::E_TITLESCENE_UI_TYPE;

    /// Of the present title scene.
    static inline Ref<TitleController> Instance;

    void ChangeTitleStep(E_TITLESCENE_UI_TYPE nextStepType);
    void ChangeTitleStep(int32_t newStepIndex) { ChangeTitleStep(E_TITLESCENE_UI_TYPE(newStepIndex)); }
    /// Shows one tribe's scenery behind the characters.
    void ChangeTribeBG(int32_t tribeidx);
    /// The screen on which characters are made differs by the kind of server, so it comes after the login.
    void LoadPanels();
    void RemovePanels();

    Ref<COMMONPanelUI> commonPanelUI;
    Ref<SceneObject> Character_Root; // where the character screens put their character

    static void Describe(Description&) {}

private:
    void Created() override;
    void AddPanel(E_TITLESCENE_UI_TYPE type, const std::string& name);
    void OpenFirstStep();
    /// Shows it until somebody touches the screen: the player may have been away when it happened.
    static Routine KeepMessage(std::string text);
    void bgChange();

    Array<Ref<SceneObject>> Obj_TribeBG;
    E_TITLESCENE_UI_TYPE currStep = E_TITLESCENE_UI_TYPE::NONE, prevStep = E_TITLESCENE_UI_TYPE::NONE;
    int32_t uiOrderDepth = 1;
    bool loadPanels = false;
};

#include "boot/TitleController.h"

#include "assets/AssetLoad.h"
#include "boot/BGPanelUI.h"
#include "boot/COMMONPanelUI.h"
#include "core/Debug.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "core/Shared.h"
#include "core/VDStringTable.h"
#include "data/Contents.h"
#include "engine/base/Clock.h"
#include "engine/base/Random.h"
#include "engine/scene/Description.h"
#include "engine/ui/Input.h"
#include "ui/character/panel/UICharacterSelectBG_Obj.h"
#include "ui/framework/Scenes.h"
#include "ui/framework/UIController.h"
#include "ui/framework/UIObj.h"
#include "ui/framework/Widgets.h"
#include "ui/framework/popups/UIPopUpCommonMsg.h"

using namespace engine;
using enum UtilitySetting::E_TITLESCENE_UI_TYPE;

void TitleController::Created() {
    Instance = this;
    if (const Ref<SceneObject> scenery = AssetLoad::CreateUIPrefabLoad("CharacterSelectBG_Obj")) {
        const Ref<UICharacterSelectBG_Obj> parts = scenery->Get<UICharacterSelectBG_Obj>();
        Obj_TribeBG = parts->Tribe_Objs;
        Character_Root = parts->CharacterRoot;
    }
    AddPanel(BG, "BGPanel");
    AddPanel(LOGIN, "LOGINPanel");
    AddPanel(TITLE, "TITLEPanel");
    AddPanel(CHAR_SELECT, "CHARSELECTPanel");
    AddPanel(COMMON, "COMMONPanel");
    switch (Global().changeCharacterStep) {
    case E_LOGIN_SCENE_STEP::E_NICKNAME_CHANGE:
        AddPanel(CHAR_RENAME, "CHARRENAMEPanel");
        break;
    case E_LOGIN_SCENE_STEP::E_LOOK_CHANGE:
        AddPanel(CHAR_LOOKCHANGE, "CHARLOOKCHANGEPanel");
        break;
    case E_LOGIN_SCENE_STEP::E_TRIBE_CHANGE:
        AddPanel(TRIBE_CHANGE, "TRIBECHANGEPanel");
        break;
    default:
        break;
    }
    OpenFirstStep();
}

void TitleController::AddPanel(E_TITLESCENE_UI_TYPE type, const std::string& name) {
    const Ref<UIController> screens = UIController::Instance();
    const Ref<SceneObject> object = AssetLoad::CreateUIPrefabLoad(name);
    const Ref<UIObj> panel = object ? object->Get<UIObj>() : Ref<UIObj>();
    if (!panel || !screens) {
        Debug::LogErrorFormat("there is no panel {0}", name);
        return;
    }
    object->Attach(screens->Object());
    panel->Initialize(uiOrderDepth++);
    screens->AddCurrentSceneUIPrefabs(int32_t(type), panel);
}

void TitleController::OpenFirstStep() {
    S01_GLOBAL_OBJECT& global = Global();
    commonPanelUI = UIController::Find<COMMONPanelUI>("COMMON");
    const int32_t reason = std::exchange(UtilitySetting::TitleReason, 0);
    const bool lost = std::exchange(UtilitySetting::IsNetWorkSocketNull, false);
    if (lost || reason != 0) {
        global.SHOW_MESSAGE_2(lost ? 10338_text : reason, {1, 0, 0});
        Run(KeepMessage(VDStringTable::Get(lost ? 10338_text : reason)));
    }
    const bool fromPlay = global.changeCharacterStep != E_LOGIN_SCENE_STEP::E_NONE;
    const E_TITLESCENE_UI_TYPE first = fromPlay ? TITLE : LOGIN;
    currStep = E_TITLESCENE_UI_TYPE(int32_t(first) - 1); // whose panel the change hides
    ChangeTitleStep(first);
    global.TimeEventInit();
    global.PLAY_BGM_SOUND(-1, false);
}

Routine TitleController::KeepMessage(std::string text) {
    constexpr float aboveTheForm = 300, beforeItFades = 0.5f;
    while (Touches().empty()) {
        if (const Ref<UIController> screens = UIController::Instance(); screens && screens->PopUpCommonMsg)
            screens->PopUpCommonMsg->SetMessage(text, {1, 0, 0}, aboveTheForm);
        for (float seconds = 0; seconds < beforeItFades && Touches().empty(); seconds += FrameTime())
            co_await NextFrame();
    }
}

void TitleController::ChangeTitleStep(E_TITLESCENE_UI_TYPE nextStepType) {
    if (nextStepType == currStep)
        return;
    prevStep = currStep;
    currStep = nextStepType;
    const Ref<UIController> screens = UIController::Instance();
    if (prevStep != NONE)
        screens->DeActiveSceneUI(int32_t(prevStep));
    bgChange();
    if (currStep == CHAR_SELECT || currStep == CHAR_RENAME || currStep == CHAR_LOOKCHANGE)
        Global().PLAY_BGM_SOUND(0, false);
    screens->ActiveSceneUI(int32_t(currStep) - 1);
    if (commonPanelUI)
        commonPanelUI->FADE_OUT();
}

void TitleController::bgChange() {
    const Ref<BGPanelUI> background = UIController::Find<BGPanelUI>("BG");
    if (!background)
        return;
    switch (currStep) {
    case LOGIN:
    case TITLE:
        background->ActivateUI();
        background->ChangeBgTexture(currStep == LOGIN ? 0 : RandomInt(1, 3));
        break;
    case CHAR_SELECT:
    case CHAR_CREATE:
    case CHAR_RENAME:
    case CHAR_LOOKCHANGE:
        background->DeActivateUI();
        break;
    default:
        break;
    }
}

void TitleController::ChangeTribeBG(int32_t tribeidx) {
    for (int i = 0; tribeidx >= 0 && i < Obj_TribeBG.Length(); ++i)
        UtilitySetting::SET_ACTIVE_GAMEOBJECT(i == tribeidx, Obj_TribeBG[i]);
}

void TitleController::LoadPanels() {
    if (loadPanels)
        return;
    const bool extension = Contents().OnExtensionServer();
    AddPanel(CHAR_CREATE, extension ? "CHARCREATEPanel_ex" : "CHARCREATEPanel");
    loadPanels = true;
}

void TitleController::RemovePanels() {
    if (!std::exchange(loadPanels, false))
        return;
    if (const Ref<UIObj> panel = UIController::Find<UIObj>("CHARCREATEPanel")) {
        UIController::Instance()->RemoveCurrentSceneUIPrefabs(panel);
        --uiOrderDepth;
        Destroy(panel->Object());
    }
}

REGISTER_COMPONENT(TitleController);

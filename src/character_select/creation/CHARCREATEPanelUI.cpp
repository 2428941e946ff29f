/*
 * Leads the player through making a character, one step at a time. ChangeStep records the step and
 * actStep shows or hides the sub-panels that belong to it. The usual path runs from Tribe to
 * Customizing, with Preview as a side trip from there, and confirming in Customizing sends the
 * request. TakeTribe copies the choice out of the tribe panel into two indexes, which the later
 * steps and the request read. The camera moves along with the steps, and one view opens late to
 * wait for it.
 */
#include "character_select/creation/CHARCREATEPanelUI.h"

#include "boot/TitleController.h"
#include "character_select/CHARSELECTPanelUI.h"
#include "character_select/creation/CharCustomizing.h"
#include "character_select/creation/CharPreset.h"
#include "character_select/creation/CharPreview.h"
#include "character_select/creation/CharacterCreate_Camera.h"
#include "character_select/creation/TribeInfo.h"
#include "character_select/creation/TribeSelect.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "core/VDStringTable.h"
#include "engine/scene/Description.h"
#include "engine/scene/SceneObject.h"
#include "engine/space/Camera.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "ui/framework/Scenes.h"
#include "ui/framework/Widgets.h"

using namespace engine;
using TitleStep = UtilitySetting::E_TITLESCENE_UI_TYPE;

DESCRIBE(CHARCREATEPanelUI, UIObj, CurrStepNameLabel, ConfirmBtnLabel, SelectTribe, SelectedTribeInfo, CharCustomizing,
         CharPreview, ConfirmBtn, BgSprObj, Bg_PreviewCreate, OnClickBackBtn, OnClickConfirm);

void CHARCREATEPanelUI::Initialize(int32_t depth) {
    if (const Ref<Camera> camera = Camera::Main())
        CharacterCam = camera->Object().Get<CharacterCreate_Camera>();
    setData(UtilitySetting::E_SCENE_TYPE::TITLE, Object());
    reset();
    UIObj::Initialize(depth);
}

// Step -1 stands for no step yet, so the first ChangeStep gets past its test for an unchanged
// step. Each sub-panel is tested first, because a scene may leave it out.
void CHARCREATEPanelUI::reset() {
    currCreateStep = -1;
    UtilitySetting::SET_LABEL(CurrStepNameLabel, VDStringTable::Get(100294));
    UtilitySetting::SET_LABEL_FIXCOLOR(ConfirmBtnLabel, VDStringTable::Get(100086));
    if (SelectTribe)
        SelectTribe->Initialize();
    if (SelectedTribeInfo)
        SelectedTribeInfo->Initialize();
    if (CharCustomizing)
        CharCustomizing->Initialize();
    if (CharPreview)
        CharPreview->Intialize();
    UtilitySetting::SET_ACTIVE_GAMEOBJECT(false, BgSprObj);
    UtilitySetting::SET_ACTIVE_GAMEOBJECT(true, ConfirmBtn);
    setactivate(false);
}

void CHARCREATEPanelUI::ActivateUI() {
    UIObj::ActivateUI();
    // Resetting the customizing panel keeps the typed name, so it has to be cleared separately
    // here.
    if (CharCustomizing)
        CharCustomizing->ForgetNickName(); // of the last character
    ChangeStep(Tribe);
    if (CharacterCam)
        CharacterCam->CameraCreateToNormal();
    Global().mPRESENT_SCENE_NUMBER = CreationScene;
    UtilitySetting::SET_ACTIVE_GAMEOBJECT(CharacterScreen::IsPreviewServer(), Bg_PreviewCreate);
}

void CHARCREATEPanelUI::DeActivateUI() {
    UIObj::DeActivateUI();
    ClearModels(); // however the player left
}

// The preview and the customizing presets each have a model of their own, and either may be on
// stage when the screen closes, so both are cleared.
void CHARCREATEPanelUI::ClearModels() {
    if (CharPreview)
        CharPreview->ClearCharacterModel();
    if (CharCustomizing && CharCustomizing->CharPreset)
        CharCustomizing->CharPreset->ClearChar3DModel();
}

// Steps

void CHARCREATEPanelUI::ChangeStep(int32_t nextStep) {
    if (nextStep == currCreateStep)
        return;
    currCreateStep = nextStep;
    // Without this, going back within 0.4 seconds of confirming a tribe would let testUIOpen hide
    // the tribe panel and open customizing over the Tribe step. It must come before actStep, which
    // may start a new routine.
    StopRoutines(); // a view that was still to come belongs to the step before
    UtilitySetting::SET_LABEL(CurrStepNameLabel, VDStringTable::Get(nextStep == Customizing ? 100295_text
                                                                    : nextStep == Preview   ? 100079_text
                                                                                            : 100294_text));
    actStep();
}

void CHARCREATEPanelUI::actStep() {
    switch (currCreateStep) {
    case Tribe:
        ShowTribes();
        break;
    case AboutTribe:
        ShowAboutTribe();
        break;
    case Customizing:
        ShowCustomizing();
        break;
    case Preview:
        ShowPreview();
        break;
    default:
        return;
    }
    UtilitySetting::SET_ACTIVE_GAMEOBJECT(false, BgSprObj);
    // The preview has no confirm button, so a character is confirmed only after going back to
    // Customizing.
    UtilitySetting::SET_ACTIVE_GAMEOBJECT(currCreateStep != Preview, ConfirmBtn);
}

void CHARCREATEPanelUI::ShowTribes() {
    UtilitySetting::SET_ACTIVE_GAMEOBJECT(true, SelectTribe);
    ShowTribeInfo();
    UtilitySetting::SET_ACTIVE_GAMEOBJECT(false, CharCustomizing);
    UtilitySetting::SET_ACTIVE_GAMEOBJECT(false, CharPreview);
}

void CHARCREATEPanelUI::ShowAboutTribe() {
    TakeTribe();
    ShowTribeInfo();
    if (CharCustomizing)
        CharCustomizing->Reset();
    UtilitySetting::SET_ACTIVE_GAMEOBJECT(false, CharCustomizing);
    UtilitySetting::SET_ACTIVE_GAMEOBJECT(false, CharPreview);
}

// Shows the tribe last taken by TakeTribe, not what the tribe panel holds at the moment. Whoever
// wants another tribe shown must set selectedTribeIndex first.
void CHARCREATEPanelUI::ShowTribeInfo() {
    if (!SelectedTribeInfo)
        return;
    SelectedTribeInfo->SetActive(true);
    SelectedTribeInfo->SetSelectTribeInfo(selectedTribeIndex);
}

void CHARCREATEPanelUI::ShowCustomizing() {
    // The customizing panel itself appears only when this routine has waited. The lines below
    // prepare its contents meanwhile.
    Run(testUIOpen());
    TakeTribe();
    UtilitySetting::SET_ACTIVE_GAMEOBJECT(false, SelectedTribeInfo);
    // Must be read before the preview is hidden below, since its being active is the only sign of
    // where the player came from. Coming from the preview keeps the chosen looks; coming from the
    // tribes starts over with gender 0.
    const bool fromPreview = CharPreview && CharPreview->Object().Active();
    if (fromPreview && CharCustomizing && CharCustomizing->CharPreset)
        CharCustomizing->CharPreset->ShowChosen();
    else if (CharCustomizing)
        CharCustomizing->SetCurrTribeCharPresets(selectedTribeIndex, 0, selectedVagabondTribeIndex);
    if (CharPreview)
        CharPreview->ClearCharacterModel();
    UtilitySetting::SET_ACTIVE_GAMEOBJECT(false, CharPreview);
}

/// Once the camera has come closer.
Routine CHARCREATEPanelUI::testUIOpen() {
    co_await Seconds(0.4f);
    UtilitySetting::SET_ACTIVE_GAMEOBJECT(false, SelectTribe);
    UtilitySetting::SET_ACTIVE_GAMEOBJECT(false, SelectedTribeInfo);
    UtilitySetting::SET_ACTIVE_GAMEOBJECT(true, CharCustomizing);
    UtilitySetting::SET_ACTIVE_GAMEOBJECT(false, CharPreview);
}

void CHARCREATEPanelUI::ShowPreview() {
    TakeTribe();
    UtilitySetting::SET_ACTIVE_GAMEOBJECT(false, SelectedTribeInfo);
    if (!CharCustomizing || !CharCustomizing->CharPreset || !CharPreview)
        return;
    CharPreset& chosen = *CharCustomizing->CharPreset;
    // Takes the customizing model away before the preview builds its own. The choices are read
    // from the same preset afterwards, so clearing the model must not forget them.
    chosen.ClearChar3DModel();
    CharCustomizing->SetActive(false);
    // Serves every tribe, not just vagabonds: both the tribe and the one a vagabond borrows from
    // are passed.
    CharPreview->SetVagabondChacterData(selectedTribeIndex, chosen.CurrSelectGenderIndex(), selectedVagabondTribeIndex,
                                        chosen.CurrSelectHairIndex(), chosen.CurrSelectFaceIndex(),
                                        chosen.CurrSelectWeaponIndex());
    CharPreview->SetActive(true);
}

// Hides the tribe panel as well as reading it. Customizing and Preview both call this, so the
// panel must keep its choice while hidden.
void CHARCREATEPanelUI::TakeTribe() {
    if (!SelectTribe)
        return;
    selectedTribeIndex = SelectTribe->CurrSelectTribeIndex();
    selectedVagabondTribeIndex = SelectTribe->CurrSelectVagabondTribeIndex();
    SelectTribe->SetActive(false);
}

void CHARCREATEPanelUI::SetCurrSelectWeaponDesc(int32_t selectWeaponIndex) {
    if (CharCustomizing)
        CharCustomizing->SetCurrSelectWeaponDesc(selectWeaponIndex);
}

// Buttons

void CHARCREATEPanelUI::OnClickConfirm() {
    switch (currCreateStep) {
    case Tribe:
        if (!SelectTribe)
            return;
        // A negative index means that no tribe is chosen yet. The step stays as it is and the
        // player gets a message.
        if (SelectTribe->CurrSelectTribeIndex() < 0)
            return CharacterScreen::ShowError(100052);
        ChangeStep(Customizing);
        if (CharacterCam)
            CharacterCam->CameraNormalToCreate();
        return;
    case AboutTribe:
        return ChangeStep(Customizing);
    case Customizing:
        // A missing panel passes this test too, but Create returns at once in that case.
        if (!CharCustomizing || CharCustomizing->Object().Active()) // a double tap comes before it has opened
            Create();
        return;
    default:
        return;
    }
}

void CHARCREATEPanelUI::OnClickBackBtn() {
    if (Network().mWaitForPacketResult)
        return; // the character may exist already
    // Covers both the first step and -1, where no step has been shown.
    if (currCreateStep <= Tribe)
        return LeaveTribes();
    // Preview is 3, so it goes back to 2, Customizing. Customizing itself does not count down,
    // which would lead to AboutTribe, but returns straight to the tribes below.
    if (currCreateStep != Customizing)
        return ChangeStep(currCreateStep - 1);
    // Set before ChangeStep, because ShowTribes displays the tribe information for this index.
    selectedTribeIndex = 0;
    if (CharCustomizing)
        CharCustomizing->SetCurrTribeCharPresets(0, 0, 0);
    ChangeStep(Tribe);
    if (CharacterCam)
        CharacterCam->CameraCreateToNormal();
}

void CHARCREATEPanelUI::LeaveTribes() {
    if (SelectTribe)
        SelectTribe->Reset();
    const Ref<TitleController> title = TitleController::Instance;
    if (!title)
        return;
    // With at least one character the way back leads to the selection, and the camera moves for
    // it; otherwise it leads to the title, and the camera stays.
    const bool anybody = CHARSELECTPanelUI::IsCharacterExist();
    title->ChangeTitleStep(anybody ? TitleStep::CHAR_SELECT : TitleStep::TITLE);
    if (anybody && CharacterCam)
        CharacterCam->CameraNormalToCreate();
}

/*
 * Marks the language in use and, once the player agrees, switches the game to another one.
 * UpdateUI compares the given code with Lang, while the question carries the code fixed in the
 * click handler.
 */
#include "ui/menu/hub/UILanguageCheckBox.h"

#include "core/OptionData.h"
#include "core/ReturnToTitle.h"
#include "core/VDLocalization.h"
#include "data/S03_DATA_OBJECT.h"
#include "engine/scene/Description.h"
#include "engine/ui/Label.h"
#include "rules/Colours.h"
#include "ui/framework/UIController.h"
#include "ui/framework/Widgets.h"
#include "ui/framework/popups/UIPopUpCommon.h"

DESCRIBE(UILanguageCheckBox, Component, Label, CheckObj, Lang, OnClickChangeLanguageTW, OnClickChangeLanguageKR,
         OnClickChangeLanguageEN, OnClickChangeLanguageRUS, OnClickChangeLanguageTUR);

void UILanguageCheckBox::UpdateUI(int32_t lang) {
    IsChecked = lang == Lang;
    UtilitySetting::SET_ACTIVE_GAMEOBJECT(IsChecked, CheckObj);
    if (Label)
        Label->SetTint(IsChecked ? Colours::Yellow : Colours::White);
}

void UILanguageCheckBox::Ask(int32_t lang) {
    const Ref<UIController> screens = UIController::Instance();
    // The marked language asks nothing: after UpdateUI(10) the box whose Lang is 10 ignores
    // presses.
    if (!IsChecked && screens)
        screens->SetActiveQAPopup(QA_POPUP_TYPE::CHANGE_LANGUAGE, "",
                                  Callback(this, &UILanguageCheckBox::ChangeLanguage, lang),
                                  Callback(this, &UILanguageCheckBox::ChangeLanguageCancel));
}

void UILanguageCheckBox::ChangeLanguageCancel() {
    UIController::ClosePopup();
}

// The order matters: the choice is stored first, then texts and data are set up anew, and only
// then does the game return to the title's character step.
void UILanguageCheckBox::ChangeLanguage(int32_t lang) {
    OptionData& options = OptionData::Instance();
    options.OptionSetting.Language = lang;
    options.SaveOptionSettingData();
    VDLocalization::RESetup();
    Data().Setup();
    ReturnToTitle(E_LOGIN_SCENE_STEP::E_CHARACTER_SELECT);
}

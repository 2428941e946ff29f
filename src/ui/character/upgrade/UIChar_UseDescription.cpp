/*
 * Fills a small dialog with a title, a text and one button, and shows it. Pressing the button runs
 * the caller's action and also hides the dialog.
 */
#include "ui/character/upgrade/UIChar_UseDescription.h"

#include "engine/scene/Description.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Button.h"
#include "ui/framework/Widgets.h"

using namespace UtilitySetting;

DESCRIBE(UIChar_UseDescription, Component, titleLabel, descriptionLabel, buttonLabel, button, OnClickClose);

void UIChar_UseDescription::SetUseDescription(const std::string& title, const std::string& description,
                                              const Callback& act, const std::string& buttonText) {
    SET_LABEL_FIXCOLOR(titleLabel, title);
    SET_LABEL_FIXCOLOR(descriptionLabel, description);
    SET_LABEL_FIXCOLOR(buttonLabel, buttonText);
    if (button) {
        // Set comes before Add, so that an action left from an earlier showing is replaced and not
        // run along with the new one.
        button->clicked.Set(act);
        button->clicked.Add({this, &UIChar_UseDescription::OnClickClose});
    }
    Object().SetActive(true);
}

void UIChar_UseDescription::OnClickClose() {
    Object().SetActive(false);
}

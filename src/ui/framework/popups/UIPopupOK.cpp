/*
 * Hands the popup's one button its action, and does nothing where no button is set.
 */
#include "ui/framework/popups/UIPopupOK.h"

#include "engine/scene/Description.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"

DESCRIBE(UIPopupOK, UIPopUpBase, button, caption);

void UIPopupOK::SetButtonOnClick(const Callback& callBack) {
    if (button)
        button->clicked.Set(callBack);
}

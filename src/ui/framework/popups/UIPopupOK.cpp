#include "ui/framework/popups/UIPopupOK.h"

#include "engine/scene/Description.h"
#include "engine/ui/Button.h"

DESCRIBE(UIPopupOK, UIPopUpBase, button);

void UIPopupOK::SetButtonOnClick(const Callback& callBack) {
    if (button)
        button->clicked.Set(callBack);
}

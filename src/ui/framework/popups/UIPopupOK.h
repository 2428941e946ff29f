#pragma once

#include "engine/scene/Callback.h"
#include "ui/framework/popups/UIPopUpBase.h"

/// A message with one button, which its owner fills.
class UIPopupOK : public UIPopUpBase {
public:
    Ref<Button> button;
    Ref<Label> caption; // of the button

    /// All that the button does from now on.
    void SetButtonOnClick(const Callback& callBack);

    static void Describe(Description& d);
};

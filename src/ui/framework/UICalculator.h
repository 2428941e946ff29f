#pragma once

#include "ui/framework/popups/UISubPopupBase.h"

/// A key pad for an amount. What the player types goes into the label of whoever opened it, who checks it there.
class UICalculator : public UISubPopupBase {
public:
    Ref<Label> ValueLabel;  // shows what is typed
    Ref<Label> ResultLabel; // gets it in the end
    int32_t MaxValue = 0;

    void Init(int32_t maxValue, const Ref<Label>& label, CloseType closeType);
    void Reset();
    void SetMaxValue(int32_t maxValue) { MaxValue = maxValue; }
    const std::string& Resultvalue() const { return ResultValue; }
    void PrintValue();

    /// The names of the keys are what they type.
    void OnClick_KeyPad(Ref<SceneObject> clickedObj);
    void OnClick_Reset() { Reset(); }
    void OnClick_BackSpace();
    void OnClick_Max();
    void OnClick_Confirm();
    void OnClick_Close();

    /// For good, whatever its type of closing.
    void Close();
    void OnClickCloseButton() { Close(); }

    static void Describe(Description& d);

private:
    std::string ResultValue;
};

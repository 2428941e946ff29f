#pragma once

#include "engine/Engine.h"
#include "ui/framework/CloseType.h"

/// A key pad for an amount. What the player types goes into the label of whoever opened it, who checks it there.
class UICalculator : public Component {
public:
    Ref<Label> ValueLabel;  // shows what is typed
    Ref<Label> ResultLabel; // gets it in the end
    int32_t MaxValue = 0;
    CloseType eCloseType = CloseType::DESTROY;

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

    void Close();
    void OnClickCloseButton() { Close(); }
    void OnDeadPopup() { CloseByType(); }

    static void Describe(Description& d);

private:
    void Shown() override;
    void Hidden() override;
    void CloseByType();

    std::string ResultValue;
};

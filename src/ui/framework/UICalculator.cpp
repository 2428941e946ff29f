/*
 * Builds an amount as text in ResultValue. Each key changes that text and has PrintValue show it,
 * and confirming copies it to the label given to Init, which must therefore come first.
 */
#include "ui/framework/UICalculator.h"

#include "core/Debug.h"
#include "engine/scene/Description.h"
#include "ui/framework/Widgets.h"

using namespace engine;

DESCRIBE(UICalculator, UISubPopupBase, ValueLabel, MaxValue, OnClick_KeyPad, OnClick_Reset, OnClick_BackSpace,
         OnClick_Max, OnClick_Confirm, OnClick_Close, OnClickCloseButton);

void UICalculator::Init(int32_t maxValue, const Ref<Label>& label, CloseType closeType) {
    UISubPopupBase::Init(closeType);
    ResultLabel = label;
    Reset();
    MaxValue = maxValue;
}

void UICalculator::Reset() {
    ResultValue = "0";
    PrintValue();
}

// Replaces the starting zero by what is typed: "0" and the key "5" make "05", which becomes "5". A
// lone "0" stays.
void UICalculator::PrintValue() {
    if (ResultValue.size() > 1 && ResultValue[0] == '0')
        ResultValue.erase(0, 1);
    UtilitySetting::SET_LABEL_FIXCOLOR(ValueLabel, ResultValue);
}

void UICalculator::OnClick_KeyPad(Ref<SceneObject> clickedObj) {
    constexpr size_t MostDigits = 16;
    if (ResultValue.size() >= MostDigits)
        return;
    ResultValue += clickedObj->Name();
    PrintValue();
}

// The last character stays, so the text never becomes empty.
void UICalculator::OnClick_BackSpace() {
    if (ResultValue.size() < 2)
        return;
    ResultValue.pop_back();
    PrintValue();
}

// Typed amounts are not compared with MaxValue; it serves this key alone.
void UICalculator::OnClick_Max() {
    ResultValue = std::to_string(MaxValue);
    PrintValue();
}

void UICalculator::OnClick_Confirm() {
    if (!ResultLabel)
        return Debug::LogError("The key pad has no label for its result.");
    UtilitySetting::SET_LABEL_FIXCOLOR(ResultLabel, ResultValue);
    PrintValue();
    // Named with its base, because a plain Close here would destroy the object whatever its
    // closing type.
    UISubPopupBase::Close();
}

void UICalculator::OnClick_Close() {
    Reset();
    Object().SetActive(false);
}

void UICalculator::Close() {
    Destroy(Object());
}

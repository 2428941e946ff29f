/*
 * Builds a number from key presses, holds it at or below a maximum and passes each change to the
 * popup.
 */
#include "ui/economy/market/UIMarketCalculator.h"

#include "engine/base/Text.h"
#include "engine/scene/Description.h"
#include "ui/economy/market/UIMarketRegistPopup.h"

DESCRIBE(UIMarketCalculator, Component, OnClickNumber, OnclickMax, OnClickErase);

void UIMarketCalculator::OpenCalculator(int32_t number, int32_t max) {
    inputStrNumber = std::to_string(number);
    inputNumber = number;
    maxNumber = max;
}

void UIMarketCalculator::Take(int64_t number) {
    // Compared in 64 bits before narrowing, so a further digit cannot overflow. With a maximum of
    // 50, pressing 7 and 3 gives 73, which becomes 50.
    inputNumber = int32_t(std::min<int64_t>(number, maxNumber));
    inputStrNumber = std::to_string(inputNumber);
    if (ownerPopup)
        ownerPopup->SetCalculator(inputNumber);
}

void UIMarketCalculator::OnClickNumber(const Ref<SceneObject>& button) {
    if (button)
        Take(inputNumber * int64_t(10) + engine::ParseInt(button->Name(), 0));
}

void UIMarketCalculator::OnClickErase() {
    if (!inputStrNumber.empty())
        Take(inputNumber / 10);
}

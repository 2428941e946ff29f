#pragma once

#include "engine/Engine.h"

#include <string>

class UIMarketRegistPopup;

/// The keys below an offer. They change the number that the popup has chosen, up to its bound.
class UIMarketCalculator : public Component {
public:
    void Init(const Ref<UIMarketRegistPopup>& owner) { ownerPopup = owner; }
    void OpenCalculator(int32_t number, int32_t max);

    const std::string& InputStrNumber() const { return inputStrNumber; }
    int32_t InputNumber() const { return inputNumber; }
    int32_t MaxNumber() const { return maxNumber; }

    void OnClickNumber(const Ref<SceneObject>& button); // named after its digit
    void OnclickMax() { Take(maxNumber); }
    void OnClickErase();

    static void Describe(Description& d);

private:
    void Take(int64_t number);

    Ref<UIMarketRegistPopup> ownerPopup;
    std::string inputStrNumber;
    int32_t inputNumber = 0, maxNumber = 0;
};

#pragma once

#include "engine/Engine.h"

#include <string>

/// The experience bar.
class UIInGameExp : public Component {
public:
    Ref<ProgressBar> UPExp;
    Ref<Label> ExpLabel, LB_Exp; // the percentage, and what it is called

    void InitialzeSetData();
    void UpdateExpData();
    void setExpData(float value); // 0 to 1
    void setExpGauge(float value);
    void setExpGaugeLabel(const std::string& message);
    void setExpLabel();
    void reset();

    static void Describe(Description& d);
};

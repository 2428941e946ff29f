/*
 * Shows the experience as a bar and as a percentage, both from one fraction. UpdateExpData fetches
 * that fraction and setExpData hands it on, while reset empties both and writes the caption.
 */
#include "ui/hud/UIInGameExp.h"

#include "core/VDStringTable.h"
#include "engine/scene/Description.h"
#include "engine/ui/Label.h"
#include "engine/ui/ProgressBar.h"
#include "rules/CurrentCharacter.h"
#include "ui/framework/Widgets.h"

DESCRIBE(UIInGameExp, Component, UPExp, ExpLabel, LB_Exp);

void UIInGameExp::InitialzeSetData() {
    UpdateExpData();
}

void UIInGameExp::UpdateExpData() {
    setExpData(UtilitySetting::GetCurrLevelUpExperiencePercent());
}

void UIInGameExp::setExpData(float value) {
    setExpGauge(value);
    // The bar takes the fraction and the label a hundred times as much: 0.4567 reads as 45.67%.
    setExpGaugeLabel(engine::Format("{0:F2}%", value * 100));
}

void UIInGameExp::setExpGauge(float value) {
    if (UPExp)
        UPExp->SetValue(value);
}

void UIInGameExp::setExpGaugeLabel(const std::string& message) {
    UtilitySetting::SET_LABEL(ExpLabel, message);
}

void UIInGameExp::setExpLabel() {
    UtilitySetting::SET_LABEL(LB_Exp, VDStringTable::Get(100128));
}

void UIInGameExp::reset() {
    setExpLabel();
    setExpGaugeLabel("");
    setExpGauge(0);
}

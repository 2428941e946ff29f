#pragma once

#include "ui/framework/UIObjContents.h"

/// The options' page about automatic hunting.
class AutoHuntingOptionSetting : public UIObjContents {
public:
    void UpdataOptionData(int32_t optionSlotIndex, int32_t optionSlotValue);
};

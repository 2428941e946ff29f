#pragma once

#include "ui/framework/UIObjContents.h"

/// The options' page about other players.
class GameOptionSetting : public UIObjContents {
public:
    void UpdataOptionData(int32_t optionSlotIndex, int32_t optionSlotValue);
};

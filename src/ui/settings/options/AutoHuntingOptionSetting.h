#pragma once

#include "ui/framework/UIObjContents.h"
#include "ui/settings/options/UIOptionSkillList.h"

/// The options' page about automatic hunting.
class AutoHuntingOptionSetting : public UIObjContents {
public:
    Ref<UIOptionSkillList> UiOptionSkillList; // offers skills

    void UpdataOptionData(int32_t optionSlotIndex, int32_t optionSlotValue);
};

#pragma once

#include "engine/Engine.h"

/// The skill bar.
class UIInGameSkill : public Component {
public:
    void InitializeSetData();
    void Reset();
    void ResetHotBtnBlocks();
    void OnSkillChange(int32_t dir);
    /// The skill was used: its buttons show that they cool down.
    void ACT_SKILL_UI(int32_t currActSkillIndex);
    void SetActiveBuffBgSkillEffectSpr(int32_t index);
};

#pragma once

#include "engine/Engine.h"

/// The skill bar.
class UIInGameSkill : public Component {
public:
    void InitializeSetData();
    void Reset();
    void ResetHotBtnBlocks();
    void OnSkillChange(int32_t dir);
};

#pragma once

#include "engine/Engine.h"

/// The page of skills in the character screen.
class UISkill : public Component {
public:
    void UpdateSkillInfoList();
};

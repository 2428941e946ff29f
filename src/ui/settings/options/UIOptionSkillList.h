#pragma once

#include "engine/Engine.h"

/// Offers skills for automatic hunting.
class UIOptionSkillList : public Component {
public:
    void SetSkillInfo(int32_t currSelectSkillIndex, int32_t currSelectItemIndex);
    void SetRegistrationCurrSkill(int32_t skillIndex);
};

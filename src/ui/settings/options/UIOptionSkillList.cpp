#include "ui/settings/options/UIOptionSkillList.h"

#include "engine/base/Log.h"

void UIOptionSkillList::SetSkillInfo(int32_t, int32_t) {
    NOT_BUILT();
}

void UIOptionSkillList::SetRegistrationCurrSkill(int32_t) {
    NOT_BUILT();
}

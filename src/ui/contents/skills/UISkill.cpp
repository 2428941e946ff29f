#include "ui/contents/skills/UISkill.h"

#include "engine/base/Log.h"

void UISkill::UpdateSkillInfoList() {
    NOT_BUILT();
}

#include "ui/hud/UIInGameSkill.h"

#include "engine/base/Log.h"

void UIInGameSkill::InitializeSetData() {
    NOT_BUILT();
}

void UIInGameSkill::Reset() {
    NOT_BUILT();
}

void UIInGameSkill::ResetHotBtnBlocks() {
    NOT_BUILT();
}

void UIInGameSkill::OnSkillChange(int32_t) {
    NOT_BUILT();
}

void UIInGameSkill::ACT_SKILL_UI(int32_t) {
    NOT_BUILT();
}

void UIInGameSkill::SetActiveBuffBgSkillEffectSpr(int32_t) {
    NOT_BUILT();
}

#include "ui/hud/UICommonSkill.h"

#include "engine/base/Log.h"

#include "data/S03_DATA_OBJECT.h"
#include "engine/scene/Description.h"
#include "engine/ui/Sprite.h"
#include "records/G_AVATAR_INFO.h"
#include "rules/CurrentCharacter.h"
#include "rules/Skills.h"
#include "world/input/InputManager.h"

DESCRIBE(UICommonSkill, Component, CommonSkills, OnClick_COMMONSKILL_1);

void UICommonSkill::reset() {
    commonSkillIndex.assign(CommonSkills.Length(), -1);
    setCommonSkills();
}

void UICommonSkill::setCommonSkills() {
    constexpr int32_t Common = 1;
    const S03_DATA_OBJECT& data = Data();
    const Array<int32_t>& learned = UtilitySetting::GET_CURRENT_AVATAR().mSkillInfo;
    for (int32_t row = 0; row < std::min(learned.Length(0), CommonSkills.Length()); ++row) {
        const int32_t skill = learned(row, 0);
        if (skill <= 0 || data.GET_TYPE_INFO_1_WITH_SKILL_DATA(skill) != Common)
            continue;
        commonSkillIndex[row] = skill;
        const int32_t icon = data.GetSKillIconIndex(data.GET_2D_DATA_NUMBER_WITH_SKILL_DATA(skill));
        if (CommonSkills[row])
            CommonSkills[row]->SetSprite(UtilitySetting::GET_SKILL_2DSPR_NAME(icon));
    }
}

void UICommonSkill::OnClick_COMMONSKILL_1() {
    Use(1);
}

void UICommonSkill::Use(size_t button) {
    if (const Ref<InputManager> commands = InputManager::Instance(); commands && button < commonSkillIndex.size())
        commands->ACT_SKILL(commonSkillIndex[button]);
}

void UICommonSkill::Init() {
    NOT_BUILT();
}

void UICommonSkill::ResetCommonSkillBlocks() {
    NOT_BUILT();
}

void UICommonSkill::Refresh_JumpCoolTime(float) {
    NOT_BUILT();
}

void UICommonSkill::OnOffLJumpCoolTime(bool, float) {
    NOT_BUILT();
}

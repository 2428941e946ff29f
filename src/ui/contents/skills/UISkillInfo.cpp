/*
 * Shows one skill in detail: its text, its present and next level with their mana costs, and
 * whether it can be raised. SetSkillInfoData stores the skill and fills the labels from the data
 * tables and the avatar; SetActiveSkillInfo shows or hides the panel separately. Equipment skills
 * take their level from GetSpecialSkillLevel, while for others that number is an addition shown in
 * brackets. The helpers read currSelectSkillIndex, so it has to be set before they run.
 */
#include "ui/contents/skills/UISkillInfo.h"

#include "core/S01_GLOBAL_OBJECT.h"
#include "core/VDStringTable.h"
#include "data/S03_DATA_OBJECT.h"
#include "engine/scene/Description.h"
#include "engine/ui/Label.h"
#include "engine/ui/TouchArea.h"
#include "records/G_AVATAR_INFO.h"
#include "rules/CurrentCharacter.h"
#include "rules/Skills.h"
#include "ui/framework/PressSound.h"
#include "ui/framework/Widgets.h"

using namespace engine;
using namespace UtilitySetting;

DESCRIBE(UISkillInfo, Component, SelectedSkillNameLabel, SelectedSkillManaCostLabel, CurrSkillManaCost,
         SelectedSkillLvDesc, SelectedSKillLvValue, SelectedSkillOptionLabels, SelectedSkillOptionValueLabels,
         SKillNeedLearnLabel, SkillNeedLearnPointLabel, SkillLearnBtnLabel, UpperSkillOptionRoot, LowerSkillOptionRoot,
         SkillUpgradeBtnBgSpr, UseSkillPointBtnCollider, SkillIcon, SpecialOptionLabel, SkillDesc, OnClickExitBtn);

namespace {

void SetAll(const Array<Ref<Label>>& labels, std::initializer_list<std::string> texts) {
    int32_t next = 0;
    // Texts go to the labels in order, and those beyond the last label are dropped, so a layout
    // may have fewer.
    for (const std::string& text : texts)
        if (const int32_t place = next++; place < labels.Length())
            SET_LABEL_FIXCOLOR(labels[place], text);
}

/// The table's lines, without the empty ones.
std::string About(int32_t skill) {
    std::string text = Data().GET_DESCRIPTION_WITH_SKILL_DATA(skill, 1);
    for (int32_t line = 2; line <= 4; ++line)
        if (const std::string& next = Data().GET_DESCRIPTION_WITH_SKILL_DATA(skill, line); !next.empty())
            text += "\n" + next;
    return text;
}

} // namespace

void UISkillInfo::SetSkillInfoData(int32_t skillIndex) {
    currSelectSkillIndex = skillIndex;
    const bool isEquipment = Check_EquipmentSkill(skillIndex);
    // An equipment skill is not judged by its learned level. Its level is the one that
    // GetSpecialSkillLevel finds for the skill stored above.
    const int32_t level = isEquipment ? GetSpecialSkillLevel() : GetCurrSkillLv(skillIndex);
    const int32_t added = GetSpecialSkillLevel();
    // The qualifier is needed, since the sprite member of the same name hides the function.
    SET_SPRITE(SkillIcon, UtilitySetting::SkillIcon(skillIndex));
    SET_LABEL_FIXCOLOR(SelectedSkillNameLabel, Data().GET_NAME_WITH_SKILL_DATA(skillIndex));
    SET_LABEL_FIXCOLOR(SkillDesc, About(skillIndex));
    // A level below zero is shown as 0, while the later steps get it unchanged.
    ShowLevels(std::max(level, 0));
    setSelectedSkillOption(skillIndex, level, isEquipment);
    SET_LABEL_FIXCOLOR(SkillNeedLearnPointLabel, std::to_string(SkillPointsForNextLevel(skillIndex)));
    SET_LABEL_FIXCOLOR(SkillLearnBtnLabel, VDStringTable::Get(100173));
    setSelectedSkillNeedLearnLabel(skillIndex, level, isEquipment);
    setSkillUpgradeBtnBgSpr();
    SET_LABEL_FIXCOLOR(SpecialOptionLabel, Format("[FFFF00]+{0}[-]", added));
    SET_ACTIVE_GAMEOBJECT(added > 0, SpecialOptionLabel);
}

void UISkillInfo::ShowLevels(int32_t level) {
    const int32_t skill = currSelectSkillIndex;
    // Held at the maximum: a skill at 10 of 10 has 10 as its next level too.
    const int32_t next = std::min(level + 1, Data().GET_MAX_UPGRADE_POINT_WITH_SKILL_DATA(skill));
    const std::string levelText = VDStringTable::Get(100169), manaText = VDStringTable::Get(100170);
    // For an equipment skill the added levels already are the level, so they would show twice.
    const std::string added = Check_EquipmentSkill(skill) ? "" : GetSpecialOptionLevelStr();
    SetAll(SelectedSkillLvDesc, {levelText, levelText});
    // Level 3 with 2 added reads 3(+2), and the next one 4(+2).
    SetAll(SelectedSKillLvValue, {Format("{0:n0}{1}", level, added), Format("{0:n0}{1}", next, added)});
    SetAll(SelectedSkillManaCostLabel, {manaText, manaText});
    // The costs are looked up for the plain levels, without the addition in brackets.
    SetAll(CurrSkillManaCost, {std::to_string(Data().GetManaSize(skill, level)),
                               Format("[84D8FE]{0}[-]", Data().GetManaSize(skill, next))});
}

/// An unknown skill shows only what comes next; one at its highest level only what is, in the middle.
void UISkillInfo::setSelectedSkillNeedLearnLabel(int32_t skill, int32_t level, bool isEquipment) {
    constexpr Vec3 Beside{-100.2f, -31.59f, 0}, Alone{8.4f, -20, 0};
    constexpr Vec3 NoteInPlace{-143, 39, 0}, NoteAbove{-18.5f, 184.2f, 0};
    // An equipment skill counts as known through its level, not through the list of learned
    // skills.
    const bool learned = isEquipment ? level > 0 : IsContainNetSkillInfo(skill);
    const bool highest = level >= Data().GET_MAX_UPGRADE_POINT_WITH_SKILL_DATA(skill);
    SET_ACTIVE_GAMEOBJECT(learned, UpperSkillOptionRoot);
    SET_ACTIVE_GAMEOBJECT(!highest, LowerSkillOptionRoot);
    // At the highest level the lower part is hidden, so the upper one moves to the middle.
    if (UpperSkillOptionRoot)
        UpperSkillOptionRoot->SetPosition(highest ? Alone : Beside);
    // Hidden first, because a known skill between level 1 and the maximum gets no note and would
    // keep the one of the skill before.
    SET_ACTIVE_GAMEOBJECT(false, SKillNeedLearnLabel);
    if (highest)
        ShowNote(100354_text, NoteAbove);
    else if (!learned || level < 1)
        ShowNote(100350_text, NoteInPlace);
}

void UISkillInfo::ShowNote(int32_t text, const Vec3& place) {
    if (!SKillNeedLearnLabel)
        return;
    SET_LABEL_FIXCOLOR(SKillNeedLearnLabel, VDStringTable::Get(text));
    SKillNeedLearnLabel->Object().SetPosition(place);
    SKillNeedLearnLabel->Object().SetActive(true);
}

/// By what the skill costs at first, even when it is known.
void UISkillInfo::setSkillUpgradeBtnBgSpr() {
    constexpr Color Bright{1, 1, 1}, Dim{0.5f, 0.5f, 0.5f};
    const int32_t skill = currSelectSkillIndex;
    // Both must hold: the learned level is below the maximum, and the points reach the price. With
    // a price of 2, 2 points are enough.
    const bool possible = GetCurrSkillLv(skill) < Data().GET_MAX_UPGRADE_POINT_WITH_SKILL_DATA(skill) &&
                          GET_CURRENT_AVATAR().mSkillPoint >= Data().GET_NEED_LEARN_POINT_WITH_SKILL_DATA(skill);
    SET_SPRITE_COLOR(SkillUpgradeBtnBgSpr, possible ? Bright : Dim);
}

void UISkillInfo::SetActiveSkillInfo(bool isActive) {
    Object().SetActive(isActive);
}

void UISkillInfo::OnClickExitBtn() {
    PlayPressSound();
    // Only hides the panel. UISkill keeps its chosen skill and can show it here again.
    SetActiveSkillInfo(false);
}

int32_t UISkillInfo::GetSpecialSkillLevel() const {
    // The member hides the function of the same name, so the qualifier is needed here as well.
    return UtilitySetting::GetSpecialSkillLevel(currSelectSkillIndex);
}

std::string UISkillInfo::GetSpecialOptionLevelStr() const {
    const int32_t added = GetSpecialSkillLevel();
    // Without added levels the text is empty, so the level stands alone instead of with (+0).
    return added < 1 ? "" : Format("[FFFF00](+{0})[-]", added);
}

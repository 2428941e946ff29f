#pragma once

#include "ui/framework/UIObjContents.h"

#include <vector>

class UIQuickSlotManager;
class UISkillInfo;
class UISkillScrollView;
class UIWeaponPreset;

/// The character screen's page of skills, in four tabs. Beside them show the chosen skill, or the hot keys while one of
/// them shall take it.
class UISkill : public UIObjContents {
public:
    static constexpr int32_t COMMON_SKILL = 0, ATTACK_SKILL = 1, BUFF_SKILL = 2, SPECIAL_SKILL = 3;

    /// What the tabs are sorted by.
    struct SkilSortlInfo {
        int32_t skillIndex = 0, sortPoint = 0;
    };

    // From the layout

    Array<Ref<Sprite>> SelectMenuSpr; // one a tab, on its button
    Array<Ref<Label>> MenuLabel;
    Ref<UIQuickSlotManager> QuickSlotManager;
    Ref<UISkillScrollView> SkillScrollView;
    Ref<UISkillInfo> UiSkillInfoSet;
    Ref<UIWeaponPreset> WeaponPreset;
    Ref<Label> SkillPointLabel;

    std::vector<int32_t> currActivateSkillIndexs; // the open tab's skills, a row each
    int32_t currActiveStep = -1;                  // the open tab
    int32_t currRegistSkillIndex = 0;             // the chosen skill
    int32_t currRegistItemIndex = 0;              // and its row

    void InitializeContents() override;
    void Reset(int32_t type) override;

    void OnClick_COMMON_Skill() { changeStep(COMMON_SKILL); }
    void OnClick_ATTACK_Skill() { changeStep(ATTACK_SKILL); }
    void OnClick_BUFF_Skill() { changeStep(BUFF_SKILL); }
    void OnClick_SPECIAL_SKILL() { changeStep(SPECIAL_SKILL); }
    void OnClick_PASSIVE_Skill() {}
    void changeStep(int32_t nextStep);

    void SetSkillInfo(int32_t currSelectSkillIndex, int32_t currSelectItemIndex);
    /// Asks for the hot key that shall take the skill.
    void SetRegistrationCurrSkill(int32_t currSelectSkillIndex, int32_t currSelectItemIndex);
    /// A skill was learned, or a hot key has changed. The rows keep their order until a tab is opened.
    void UpdateSkillInfoList();
    void OnCloseClikSlot();
    void setSkillPointLabel();
    void TakePoints();

    int32_t GetSkillDataIndex(int32_t currSkillIndex) const; // the skill of a row; -1 for none
    /// The first learned skill for a tab, by its row among the learned ones.
    static int32_t getCurrSkillDataStartIndex(int32_t type);

    static void Describe(Description& d);

private:
    void Shown() override;
    void Hidden() override;

    void initialize();
    void doActive(int32_t step);
    void MarkTab(int32_t step);
    void setCurrActivateSkillSetIndexs(int32_t kind);
    void setSkillListSort();
};

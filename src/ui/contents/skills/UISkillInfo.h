#pragma once

#include "engine/Engine.h"

#include <string>

/// What the chosen skill does, now and at its next level.
class UISkillInfo : public Component {
public:
    // From the layout. Of two, the first is for now and the second for the next level; of the six option rows, the
    // first and the last three.

    Ref<Label> SelectedSkillNameLabel;
    Array<Ref<Label>> SelectedSkillManaCostLabel, CurrSkillManaCost, SelectedSkillLvDesc, SelectedSKillLvValue;
    Array<Ref<Label>> SelectedSkillOptionLabels, SelectedSkillOptionValueLabels;
    Ref<Label> SKillNeedLearnLabel; // not learned, or nothing left to learn
    Ref<Label> SkillNeedLearnPointLabel, SkillLearnBtnLabel;
    Ref<SceneObject> UpperSkillOptionRoot, LowerSkillOptionRoot; // all for now, and all for the next level
    Ref<Sprite> SkillUpgradeBtnBgSpr;
    Ref<TouchArea> UseSkillPointBtnCollider;
    Ref<Sprite> SkillIcon;
    Ref<Label> SpecialOptionLabel, SkillDesc;

    int32_t currSelectSkillIndex = 0;

    void SetSkillInfoData(int32_t skillIndex);
    void SetActiveSkillInfo(bool isActive);
    void OnClickExitBtn();
    void Reset() { SetSkillInfoData(currSelectSkillIndex); }
    void setActivateBoxCollider(bool /*isActivate*/) {}

    int32_t GetSpecialSkillLevel() const; // what equipment adds
    std::string GetSpecialOptionLevelStr() const;

    static void Describe(Description& d);

private:
    void ShowLevels(int32_t level);
    void setSelectedSkillNeedLearnLabel(int32_t skill, int32_t level, bool isEquipment);
    void ShowNote(int32_t text, const Vec3& place);
    void setSkillUpgradeBtnBgSpr();
    void setSelectedSkillOption(int32_t skill, int32_t level, bool isEquipmentSkill);
};

#pragma once

#include "engine/Engine.h"

/// A skill in a list: in the skill window, where it is learned and put on keys, or among the options of automatic
/// hunting, where it is chosen.
class UISkillItem_New : public Component {
public:
    enum class SkillItemStatus : int32_t {
        None,
        NOT_LEARN_SKILL,
        IMPOSSIBLE_REGIST_SKILL, // learned, but never lies on a hot key
        REGIST_SKILL,            // lies on a hot key of the weapon in hand
        NOT_REGIST_SKILL,
        OPTION_AUTO_HUNTING,
        EQUIPMENT_SKILL_NotHave, // only equipment grants it, and that in use does not
        EQUIPMENT_SKILL_HAVE_NotREGIST,
        EQUIPMENT_SKILL_HAVE_IsREGIST,
    };
    enum VisibleType : int32_t { SkillWindow, AutoHunting };

    // From the layout

    Ref<Label> SkillName, SkillLevel;
    Ref<Sprite> SkilIcon;
    Ref<SceneObject> SelectObj, NotLearn_Status_Obj, OptionObj;
    Ref<Label> SkillDesc_1, SkillDesc_2, SkillDesc_3, SkillDesc_4;
    Ref<Label> SelectedSkillManaCostLabel, CurrSkillManaCost;
    Array<Ref<Label>> SelectedSkillOptionLabels, SelectedSkillOptionValueLabels;
    Ref<Label> skillDisableDesc;
    Ref<Button> LearnButton;
    Ref<Label> LearnBtnLabel, SkillLearnCost;
    Ref<SceneObject> LearnBtn_Block_Obj;
    Ref<SceneObject> RegistrationBtn, RegistBtn_Block_Obj;
    Ref<Label> RegistBtnLabel;
    Ref<SceneObject> BlockObj; // covers what riders cannot use
    Ref<Label> BlockText, SpecialOptionLabel;

    SkillItemStatus SkillStatus = SkillItemStatus::None;
    int32_t currSkillVisibletype = SkillWindow;
    int32_t CurrSkillIndex = 0;
    int32_t CurrItemIndex = 0; // its place in the list

    void SetSkillDataType(int32_t currSkillIndex, int32_t curritemIndex, int32_t type);
    void SetOnSelectSkillSpr(bool isActive);

    void OnClickSelectSkillItem();
    void OnClickRegistrationSelectedSkillItem();
    void OnClickLearnCurrSelectSkill();

    int32_t GetSpecialSkillLevel() const;
    bool Check_EquipmentSkill() const { return SkillStatus >= SkillItemStatus::EQUIPMENT_SKILL_NotHave; }
    /// The last jewel in the first four sockets of the weapon in hand; 0 for none.
    static int32_t GetJewelIndex();

    static void Describe(Description& d);

private:
    void SetSkillData(int32_t skill, int32_t level);
    static std::string LevelText(int32_t skill, int32_t level);
    SkillItemStatus StatusNow() const;
    void SekSkillStatusInfo(SkillItemStatus status);
    void setActiveLearnBtn();
    void SetBlockObj();
    void SetOptionSkillInfo();
};

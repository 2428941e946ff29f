#pragma once

#include "ui/hud/UIWeaponSkillList.h"

/// A skill or an item to choose.
class UIWeaponSkillItem : public Component {
public:
    Ref<Sprite> WeaponSkillIcon;
    Ref<Sprite> Bg; // tells an item's grade
    int32_t currIndex = 0;
    EListType currType = EListType::ListType_Skill;

    void SetWeaponSkillData(int32_t index, int32_t currentSkillIndex);
    void SetItemData(int32_t currentItemIndex);
    void OnSelectCurrSkill();

    static void Describe(Description& d);
};

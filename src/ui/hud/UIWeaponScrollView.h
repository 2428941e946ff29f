/*
 * Ties a list view to the UIWeaponSkillList on its parent. Initialize finds that panel and sets
 * the count, and a pressed row gets back to the panel through GetSkillListPanel.
 */
#pragma once

#include "ui/framework/lists/UIListView.h"
#include "ui/hud/UIWeaponSkillList.h"

/// The rows of the list above it.
class UIWeaponScrollView : public Component {
public:
    EListType currListType = EListType::ListType_Skill;
    UIListView ListView;

    // Skill rows are filled only under a detail type that ShowsSkills accepts.
    UIWeaponScrollView() { ListView.E_UI_DetilType = E_UI_DETAIL_TYPE::E_SKILL_ATK; }

    void Initialize(int32_t scrollViewItemTypeMaxCnt, EListType listType);
    void Clear() { ListView.Clear(); }
    Ref<UIWeaponSkillList> GetSkillListPanel() const { return weaponSkillPanel; }

    static void Describe(Description& d);

private:
    void OnUpdateItem(int32_t index, const Ref<SceneObject>& go);

    int32_t currSkillItemMaxCnt = 0;
    Ref<UIWeaponSkillList> weaponSkillPanel;
};

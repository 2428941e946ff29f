#pragma once

#include "engine/Engine.h"
#include "engine/scene/SceneObject.h"

class UIWeaponScrollView;

enum class EListType : int32_t { ListType_Skill, ListType_Item };

/// The list from which the player chooses a skill for a button of the skill bar, or an item for the any-item key.
class UIWeaponSkillList : public Component {
public:
    EListType currListType = EListType::ListType_Skill;
    Ref<UIWeaponScrollView> ScrollView;
    Vec3 placeForSkills{-198, -19.3f, 0}, placeForItems{-153.6f, 180, 0}; // beside the keys that it is for
    std::vector<int32_t> weaponSkillList; // the skills or items, as they stand in the list
    int32_t currTryChangeSkillIndex = -1; // the button that changes, from 0, or the item on the any-item key

    void Initialize();
    /// Closes it.
    void Reset();
    void SetActivate(int32_t tryChangeSlotIndex, bool isActive);
    void SetActivateforItem(int32_t itemIndex, bool isActive);
    bool IsActiveState() const { return Object().Active(); }

    int32_t GetSkillDataIndex(int32_t itemIndex) const; // -1 where there is none
    void OnSelectCurrWeaponSkill(int32_t currSkillIndex);
    void OnSelectItem(int32_t currItemINdex);
    void OnClickExitBtn();

    static void Describe(Description& d);

private:
    void resetWeaponSkillScrollView(int32_t selectedSkillIndex);
    void resetItemScrollView(int32_t selectedItemIndex);
    void AddSpecialSkill(int32_t addedSkill);
    void AddLearned(int32_t selectedSkillIndex);
    void AddOwned(int32_t selectedItemIndex);
    void Add(int32_t entry, int32_t selected);
    void ShowList();
    void Leave();
    void setActivate(bool isActive);
};

#pragma once

#include "engine/Engine.h"

#include <vector>

class UIOptionSkillScrollView;

/// Offers the skills that automatic hunting can use against one enemy or against several.
class UIOptionSkillList : public Component {
public:
    Ref<UIOptionSkillScrollView> ScrollView;
    Ref<Label> skillChangeListLabel;
    std::vector<int32_t> attackSkillList;             // what it offers, in its order
    int32_t currSelectAutoHuntingSkillSlotIndex = -1; // 0 for one enemy, 1 for several, -1 while it is closed

    void Initialize(); // and closes it
    void Reset();
    void SetChangeOptionAutoHungingReservationSlill(int32_t skillSlot, bool isActivate);

    // What its rows ask and tell

    int32_t GetSkillDataIndex(int32_t currSkillIndex) const; // -1 for a row that there is not
    void SetSkillInfo(int32_t currSelectSkillIndex, int32_t currSelectItemIndex);
    void SetRegistrationCurrSkill(int32_t skillIndex);

    void OnClickClose();

    static void Describe(Description& d);

private:
    void Offer(int32_t skillSlot);
};

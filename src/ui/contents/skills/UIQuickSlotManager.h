#pragma once

#include "ui/contents/skills/UIQuickSlot.h"

#include <vector>

/// The four hot keys of the weapon in hand. The skill window opens it with a skill that one of them shall take.
class UIQuickSlotManager : public Component {
public:
    Array<Ref<UIQuickSlot>> QuickSlots;
    Ref<Label> TitleLabel, SubTitleLabel;
    Ref<Atlas> skillAtlas;
    Ref<Atlas> defaultAtlas;                     // with the plus
    int32_t CurrReadyRegistrationSkillIndex = 0; // -1 while it is closed
    std::vector<int32_t> reservationSkillList;   // what the slots show

    void Initialize();
    void loadAtlas();
    void initialize();
    void Reset();
    void setQuickSlotSkills();
    static bool checkCurrSkillReservePossible(int32_t currSkillIndex);
    void SetRegistrationCurrSkill(int32_t skillIndex);
    void SetActiveSkillQuickSlot(bool isActive);
    void OnClickClose();

    static void Describe(Description& d);
};

#pragma once

#include "engine/Engine.h"

/// A hot key for skills, as the skill window shows it. A tap puts the skill on it that the window has offered.
class UIQuickSlot : public Component {
public:
    Ref<Sprite> QuickSlotSkillIconSpr;   // or a plus
    Ref<Sprite> QuickSlotSkillSelectSpr; // invites to a tap
    int32_t currSkillHotkeySlotIndex = 0;
    bool isRegistrationReady = false;

    void Initialize();
    void SetSkillHotKeyData(int32_t hotkeyIndex, int32_t skillIndex, const Ref<Atlas>& atlas);
    void SetReadyRegistrationHotSkill(bool isRegistration);
    void Reset() { isRegistrationReady = false; }
    void OnClickSelectSkillQuickSlot();

    static void Describe(Description& d);

private:
    void setSkillIconSpr(int32_t skillIndex, const Ref<Atlas>& atlas);
    static void setRegistrationSkill(int32_t currRegistrationSlotIndex, int32_t currRegistrationSkillIndex);
};

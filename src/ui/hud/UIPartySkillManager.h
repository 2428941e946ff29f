#pragma once

#include "engine/Engine.h"

class UIPartySkill;

/// The buttons of the three party skills. They tell the player why a skill cannot be used.
class UIPartySkillManager : public Component {
public:
    Array<Ref<UIPartySkill>> partySkills;

    void Initialize();
    void OnClickPartySkill_0() { Use(0); }
    void OnClickPartySkill_1() { Use(1); }
    void OnClickPartySkill_2() { Use(2); }

    static void Describe(Description& d);

private:
    void Use(int32_t button);
    static int32_t Refusal(int32_t skill); // a text; 0 when nothing speaks against it
};

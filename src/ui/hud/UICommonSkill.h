#pragma once

#include "engine/Engine.h"

class UIPartySkillManager;

/// The buttons that every character has. Each holds the common skill that the character keeps in the same row.
class UICommonSkill : public Component {
public:
    Array<Ref<Sprite>> CommonSkills;           // their icons
    Array<Ref<SceneObject>> CommonSkillBlocks; // lie over those that cannot be used now
    Ref<UIPartySkillManager> partySkillManager;
    Ref<Sprite> SpLJumpCoolTime; // lies over the long jump while it cools down

    /// At every zone entry, and then Init.
    void reset();
    void Init();
    void Reset();
    void ResetCommonSkillBlocks();
    // The long jump cools down: the part that is left, and whether it does
    void Refresh_JumpCoolTime(float fillAmount);
    void OnOffLJumpCoolTime(bool isCooltime, float cooltime);

    void OnClick_COMMONSKILL_0() { Use(0); } // recovery
    void OnClick_COMMONSKILL_1() { Use(1); } // running fast
    void OnClick_COMMONSKILL_2() { Use(2); } // the long jump
    void OnClick_COMMONSKILL_3();            // the scroll that leads home
    void OnClick_COMMONSKILL_SUMMON();

    static void Describe(Description& d);

private:
    void Started() override;
    void Destroyed() override;
    void setCommonSkills();
    void Use(size_t button);

    std::vector<int32_t> commonSkillIndex; // -1: none
};

#pragma once

#include "engine/Engine.h"

/// The buttons that every character has. Each holds the common skill that the character keeps in the same row.
class UICommonSkill : public Component {
public:
    void Init();
    void ResetCommonSkillBlocks();
    // The long jump cools down: the part that is left, and whether it does
    void Refresh_JumpCoolTime(float fillAmount);
    void OnOffLJumpCoolTime(bool isCooltime, float cooltime);
    Array<Ref<Sprite>> CommonSkills; // their icons

    /// At every zone entry.
    void reset();
    void OnClick_COMMONSKILL_1(); // running fast

    static void Describe(Description& d);

private:
    void setCommonSkills();
    void Use(size_t button);

    std::vector<int32_t> commonSkillIndex; // -1: none
};

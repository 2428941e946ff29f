#pragma once

#include "engine/Engine.h"

/// A button of the skill bar. A tap uses its skill; held for two seconds, it opens the list of skills to choose from.
class UISkillHotBtn : public Component {
public:
    Ref<Sprite> SkillDeActiveBgSpr; // lies over the icon while the skill cools down
    Ref<Sprite> SkillBgSpr;         // fills while the button is held
    Ref<Sprite> SkillSpr;
    Ref<TouchArea> BoxCollider;
    Ref<SceneObject> BlockObj; // the skill cannot be used now

    int32_t currSkillIndex = 0; // below 1: none
    int32_t currSkillSlotIndex = 0;
    int32_t actCurrSkillSlotIndex = -1; // its own number, from a tap until the skill is used

    void Initialize(int32_t index, int32_t skillIndex);
    void Reset();
    void setSkillSpr(int32_t index, int32_t skillIndex);
    /// The skill was used.
    void SetActiveSkillActEffect();
    void SetBlockObj();
    void setDeActiveSkillBgSpr(bool isActive);
    void setSkillBgSprFillAmount(float t);
    void setEnableBoxCollider(bool isActive);

    void OnPressed();
    void OnReleased();
    void OnClickSkillBtnAction();

    static void Describe(Description& d);

private:
    void Frame() override;
    void reset();
    void CoolDown(float seconds);
    void Hold(float seconds);
    bool IsBlocked() const;

    bool isPressed = false;
    bool activatePressedEffect = false; // the ring fills
    bool deActiveSkillEffect = false;   // the skill cools down
    float delayT = 1, delayDeltaT = 0;  // seconds to hold before the ring fills, and held so far
};

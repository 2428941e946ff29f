#pragma once

#include "engine/Engine.h"

/// The button of one party skill. It is covered while the skill cannot be used.
class UIPartySkill : public Component {
public:
    Ref<Sprite> PartySkillsBg; // a ring that runs out for a second after each use
    Ref<Sprite> PartySkillsBlockSpr;
    Ref<TouchArea> PartySkillsBlockObj; // takes the touches of a covered button
    Ref<Sprite> PartySkillBlockLockSpr;

    void Initialize(int32_t partySkillIndex);
    void OnClickActivePartySkill();

    static void Describe(Description& d);

private:
    void Frame() override;
    void initialize();
    void reset();
    void setPartySkillActive(bool isActive);

    int32_t _currPartySkillIndex = 0;
    float _deltaDelayT = 0;
    bool _isActiveDelay = false;
};

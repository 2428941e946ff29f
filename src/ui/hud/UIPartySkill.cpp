/*
 * Covers the button of a party skill while it cannot be used and runs a ring down after a click. A
 * click fills the ring, starts the delay and hands the skill to the input manager; Frame then
 * drains the ring until reset clears both. Initialize has to name the skill first, as Frame asks
 * about it.
 */
#include "ui/hud/UIPartySkill.h"

#include "engine/base/Clock.h"
#include "engine/scene/Description.h"
#include "engine/ui/Sprite.h"
#include "engine/ui/TouchArea.h"
#include "rules/Fights.h"
#include "rules/Parties.h"
#include "rules/RidingAnimals.h"
#include "ui/framework/Widgets.h"
#include "world/input/InputManager.h"

using namespace UtilitySetting;

DESCRIBE(UIPartySkill, Component, PartySkillsBg, PartySkillsBlockSpr, PartySkillsBlockObj, PartySkillBlockLockSpr);

void UIPartySkill::Initialize(int32_t partySkillIndex) {
    _currPartySkillIndex = partySkillIndex;
    initialize();
}

void UIPartySkill::initialize() {
    if (PartySkillsBlockSpr && PartySkillsBlockObj)
        reset();
}

void UIPartySkill::reset() {
    if (PartySkillsBg)
        PartySkillsBg->SetFillAmount(0);
    _deltaDelayT = 0;
    _isActiveDelay = false;
}

void UIPartySkill::OnClickActivePartySkill() {
    if (PartySkillsBg)
        PartySkillsBg->SetFillAmount(1);
    _isActiveDelay = true;
    if (const Ref<InputManager> commands = InputManager::Instance())
        commands->ACT_SKILL(_currPartySkillIndex);
}

void UIPartySkill::Frame() {
    setPartySkillActive(HasPartySkill(_currPartySkillIndex));
    if (!_isActiveDelay)
        return;
    _deltaDelayT += engine::FrameTime() * GLOBAL_DELTA_T;
    // The delay lasts one scaled second, so the time passed is also the part to take away: after
    // 0.25 the ring is at 0.75.
    if (PartySkillsBg)
        PartySkillsBg->SetFillAmount(1 - _deltaDelayT);
    if (_deltaDelayT >= 1)
        reset();
}

void UIPartySkill::setPartySkillActive(bool isActive) {
    const bool usable = isActive && !IsRidingAnimal();
    // Riding covers the button but shows no lock, which is kept for a skill the character lacks.
    SET_SPRITE(PartySkillsBlockSpr, usable ? "UI_IMG_SKILL_ICON_LIGHT" : "UI_JOYPAD_BTN_78X78");
    SET_ENABLE_BOXCOLLIDER(!usable, PartySkillsBlockObj);
    SET_ACTIVE_GAMEOBJECT(!isActive, PartySkillBlockLockSpr);
}

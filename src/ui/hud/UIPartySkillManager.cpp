/*
 * Gives the party skill buttons their skills and checks each click before a button may act on it.
 * A click runs through Refusal, and either its text is shown or the button starts its ring and the
 * skill.
 */
#include "ui/hud/UIPartySkillManager.h"

#include "actors/player/OwnCharacter.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "core/VDStringTable.h"
#include "engine/scene/Description.h"
#include "rules/Parties.h"
#include "ui/hud/UIPartySkill.h"

using namespace UtilitySetting;

DESCRIBE(UIPartySkillManager, Component, partySkills, OnClickPartySkill_0, OnClickPartySkill_1, OnClickPartySkill_2);

namespace {

constexpr int32_t FirstSkill = 79, CallsParty = 80;

} // namespace

void UIPartySkillManager::Initialize() {
    // The place in the array decides the skill: the buttons 0, 1 and 2 get 79, 80 and 81.
    for (int32_t i = 0; i < partySkills.Length(); ++i)
        if (partySkills[i])
            partySkills[i]->Initialize(FirstSkill + i);
}

// The first reason that applies is the one told, from lacking the skill to standing wrongly for
// the one that calls the party.
int32_t UIPartySkillManager::Refusal(int32_t skill) {
    if (!HasPartySkill(skill))
        return 100350_text;
    if (!HasParty())
        return 100588_text;
    if (!IsEnoughMemberForPartySkillActive())
        return 100589_text;
    if (!IsPossibleToUsePartySkill(skill))
        return 100590_text;
    return skill == CallsParty && !CheckDistanceWithPortal(skill) ? 100622_text : 0;
}

void UIPartySkillManager::Use(int32_t button) {
    if (const int32_t refusal = Refusal(FirstSkill + button))
        Global().SHOW_MESSAGE_1(refusal);
    else if (button < partySkills.Length() && partySkills[button])
        partySkills[button]->OnClickActivePartySkill();
}

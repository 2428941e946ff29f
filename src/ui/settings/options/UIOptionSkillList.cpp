/*
 * Runs the list from which a skill is picked for a slot of automatic hunting. Opening it records
 * the slot, gathers the fitting learned skills into attackSkillList and starts the scroll view,
 * whose rows then ask for their skill by index. A picked skill goes through
 * SetRegistrationCurrSkill to the hunting page, together with the recorded slot. Reset forgets the
 * slot and hides the list.
 */
#include "ui/settings/options/UIOptionSkillList.h"

#include "core/VDStringTable.h"
#include "data/S03_DATA_OBJECT.h"
#include "engine/scene/Description.h"
#include "records/G_AVATAR_INFO.h"
#include "rules/CurrentCharacter.h"
#include "rules/Refusals.h"
#include "rules/Skills.h"
#include "ui/framework/Widgets.h"
#include "ui/settings/options/AutoHuntingOptionSetting.h"
#include "ui/settings/options/OptionPage.h"
#include "ui/settings/options/UIOptionSkillScrollView.h"

DESCRIBE(UIOptionSkillList, Component, ScrollView, skillChangeListLabel, OnClickClose);

using namespace UtilitySetting;

namespace {

Ref<AutoHuntingOptionSetting> HuntingPage() {
    return OptionPage<AutoHuntingOptionSetting>(UIOption::AutoHunting);
}

/// Whether the character could use it, with the weapon in hand, against one enemy or against several.
bool Fits(int32_t skill, int32_t row, int32_t skillSlot) {
    constexpr int32_t attacks = 2, everybody = 1, forSeveral = 4, mostKinds = 5;
    const int32_t who = Data().GET_TRIBE_INFO_2_WITH_SKILL_DATA(skill);
    const int32_t kind = Data().GET_TYPE_INFO_2_WITH_SKILL_DATA(skill);
    // Attack skills pass when they are for everybody or for the tribe that the weapon check gives,
    // and their kind is 2 to 5. Kinds 2 and 3 go with slot 0, kinds 4 and 5 with any other slot.
    // For kind 4 in slot 1 both sides of the last comparison are true, so it passes; in slot 0
    // they differ, and it does not.
    return Data().GET_TYPE_INFO_1_WITH_SKILL_DATA(skill) == attacks &&
           (who == everybody || who == FindCurrCharacterSkillTribeCondition(1, row)) && kind >= 2 &&
           kind <= mostKinds && (kind >= forSeveral) == (skillSlot != 0);
}

} // namespace

void UIOptionSkillList::Initialize() {
    SET_LABEL(skillChangeListLabel, VDStringTable::Get(100340));
    Reset();
}

void UIOptionSkillList::Reset() {
    currSelectAutoHuntingSkillSlotIndex = -1;
    if (ScrollView)
        ScrollView->Reset();
    Object().SetActive(false);
}

void UIOptionSkillList::SetChangeOptionAutoHungingReservationSlill(int32_t skillSlot, bool isActivate) {
    currSelectAutoHuntingSkillSlotIndex = skillSlot;
    Object().SetActive(isActivate);
    // Has to come before the scroll view starts, since that takes its row count from the new list
    // and its rows read from it.
    Offer(skillSlot);
    if (ScrollView)
        ScrollView->Initialize(0, int32_t(attackSkillList.size()));
}

void UIOptionSkillList::Offer(int32_t skillSlot) {
    const Array<int32_t>& learned = GET_CURRENT_AVATAR().mSkillInfo;
    attackSkillList.clear();
    for (int32_t row = 0; row < learned.Length(0); ++row) {
        const int32_t skill = learned(row, 0);
        // Rows with a number of 0 or below hold nothing to offer. A skill that was learned in two
        // rows is offered once, at the place of the first that fits.
        if (skill > 0 && Fits(skill, row, skillSlot) &&
            std::ranges::find(attackSkillList, skill) == attackSkillList.end())
            attackSkillList.push_back(skill);
    }
}

int32_t UIOptionSkillList::GetSkillDataIndex(int32_t currSkillIndex) const {
    // With three skills on offer, 0 to 2 give a skill and 3 gives -1. std::ssize keeps the
    // comparison signed.
    return currSkillIndex >= 0 && currSkillIndex < std::ssize(attackSkillList) ? attackSkillList[currSkillIndex] : -1;
}

void UIOptionSkillList::SetSkillInfo(int32_t currSelectSkillIndex, int32_t currSelectItemIndex) {
    // The first number is the skill and the second its row; a row without a skill does not move
    // the mark.
    if (currSelectSkillIndex > 0 && ScrollView)
        ScrollView->OnCurrSelectItem(currSelectItemIndex);
}

void UIOptionSkillList::SetRegistrationCurrSkill(int32_t skillIndex) {
    const int32_t slot = AutoHuntingOptionSetting::SlotInHand(currSelectAutoHuntingSkillSlotIndex);
    // A negative slot has nothing to compare with, and the check keeps it from being used as an
    // index. Picking the skill that the slot already holds ends here with a message, without a
    // request to the page.
    if (slot >= 0 && GET_CURRENT_AVATAR().mAutoHuntInfo[slot] == skillIndex)
        return Refuse(100339_text);
    if (const Ref<AutoHuntingOptionSetting> page = HuntingPage())
        page->SendNetworkOptionChangeData(currSelectAutoHuntingSkillSlotIndex, skillIndex);
}

void UIOptionSkillList::OnClickClose() {
    if (const Ref<AutoHuntingOptionSetting> page = HuntingPage())
        page->Reset(0);
    Reset();
}

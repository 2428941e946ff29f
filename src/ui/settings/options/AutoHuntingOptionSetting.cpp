/*
 * Shows the automatic hunting options and asks the server to change them. A button that changes an
 * option sends a slot and a value, and UpdataOptionData later stores what was agreed and redraws
 * that part of the page. Skill icons are read from the avatar's record by the weapon in hand,
 * while plan, number of targets and looting are read from the stored options. Slots 0 to 5 of the
 * record are skill pairs for three kinds of weapon, 6 is the plan, 7 the number of targets and 8
 * to 11 the looting grades, so a skill button's 0 or 1 must be translated before it is sent.
 */
#include "ui/settings/options/AutoHuntingOptionSetting.h"

#include "core/OptionData.h"
#include "core/VDStringTable.h"
#include "engine/draw/Atlas.h"
#include "engine/scene/Description.h"
#include "engine/ui/Sprite.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/G_AVATAR_INFO.h"
#include "rules/CurrentCharacter.h"
#include "rules/Skills.h"
#include "ui/framework/PressSound.h"
#include "ui/framework/Tabs.h"

DESCRIBE(AutoHuntingOptionSetting, UIObjContents, AttackSkillSetLabel, OneTargetSkillLabel, MultiTartgetSkillLabel,
         AutoAttackPlanLabel, HoldingAttackPlanLabel, MovingAttackPlanLabel, MultiTargetSkillActiveConditionLabel,
         ItemlootingLabel, Desc_1, ItemlootingConditionLabel, ReservationSkillSprs, SkillSelectedSprs,
         AutoAttackPlanToggleBGSprs, MultiTargetSkillActiveConditionToggleBGSprs, ItemLootingConditionBGSprs,
         atlasDatas, UiOptionSkillList, OnClickOneTargetSkillSet, OnClickMultiTargetSkillSet,
         OnClickRemoveAttackSkillSlot_0, OnClickRemoveAttackSkillSlot_1, OnClickHoldHuntingEnable,
         OnClickMoveHuntingEnable, OnClickTargetMonsterCNT_1, OnClickTargetMonsterCNT_2, OnClickTargetMonsterCNT_3,
         OnClickTargetMonsterCNT_4, OnClickTargetMonsterCNT_5, OnClickItemLootingCondition_1,
         OnClickItemLootingCondition_2, OnClickItemLootingCondition_3, OnClickItemLootingCondition_4);

using namespace UtilitySetting;

namespace {

constexpr int32_t PicksUp = 1, Leaves = 2;

Options& Stored() {
    return OptionData::Instance().OptionSetting;
}

/// The skill in one of the two places of the weapon in hand; 0 for none.
int32_t HuntingSkill(int32_t slot) {
    const G_AVATAR_INFO& own = GET_CURRENT_AVATAR();
    const int32_t place = AutoHuntingOptionSetting::getSkillIndex(slot, own.mWeapon);
    // A weapon outside 1 to 3 gives place -1, which must not reach the array.
    return place >= 0 ? own.mAutoHuntInfo[place] : 0;
}

} // namespace

void AutoHuntingOptionSetting::InitializeContents() {
    ShowTexts();
    setReservationSkillSpr();
    ShowChoices();
    Reset(0);
    if (UiOptionSkillList)
        UiOptionSkillList->Initialize();
    setActive(false);
}

void AutoHuntingOptionSetting::ShowTexts() {
    constexpr int32_t grades[] = {100176_text, 100177_text, 100178_text, 100179_text};
    const std::pair<const Ref<Label>&, int32_t> captions[] = {
        {AttackSkillSetLabel, 100239_text},    {OneTargetSkillLabel, 100240_text},
        {MultiTartgetSkillLabel, 100241_text}, {AutoAttackPlanLabel, 100243_text},
        {HoldingAttackPlanLabel, 100244_text}, {MovingAttackPlanLabel, 100245_text},
        {ItemlootingLabel, 100250_text},       {MultiTargetSkillActiveConditionLabel, 100247_text},
    };
    for (const auto& [label, text] : captions)
        SET_LABEL(label, VDStringTable::Get(text));
    for (int32_t grade = 0; grade < std::min(ItemlootingConditionLabel.Length(), int32_t(std::size(grades))); ++grade)
        SET_LABEL_FIXCOLOR(ItemlootingConditionLabel[grade], VDStringTable::Get(grades[grade]));
}

void AutoHuntingOptionSetting::Reset(int32_t) {
    // No mark has the index -1, so this leaves neither skill marked.
    ShowOnly(SkillSelectedSprs, -1);
}

void AutoHuntingOptionSetting::setReservationSkillSpr() {
    for (int32_t slot = 0; slot < ReservationSkillSprs.Length(); ++slot) {
        const int32_t skill = HuntingSkill(slot);
        // The first atlas is for an empty place, the second for skill icons. If the layout lacks
        // the one needed, the sprite keeps what it showed.
        const int32_t atlas = skill >= 1 ? 1 : 0;
        if (atlas < atlasDatas.Length())
            SET_SPRITE(ReservationSkillSprs[slot], atlasDatas[atlas], skill >= 1 ? SkillIcon(skill) : "");
    }
}

/// What was never chosen is the first of its kind from now on, or picked up.
void AutoHuntingOptionSetting::ShowChoices() {
    // These are references, so raising them changes the stored options themselves. Both choices
    // count from 1, and anything lower means not chosen yet: a plan of 0 with targets 3 becomes 1
    // and 3. The options are saved only when something had to be filled in.
    int32_t &plan = Stored().AttackPlaneIdx, &targets = Stored().MultiTargetSkillActiveConditionIndex;
    if (plan < 1 || targets < 1) {
        plan = std::max(plan, 1);
        targets = std::max(targets, 1);
        OptionData::Instance().SaveOptionSettingData();
    }
    // Choices count from 1 and sprites from 0, so plan 2 lights sprite 1.
    ShowOnly(AutoAttackPlanToggleBGSprs, plan - 1);
    ShowOnly(MultiTargetSkillActiveConditionToggleBGSprs, targets - 1);
    for (int32_t grade = 0; grade < ItemLootingConditionBGSprs.Length(); ++grade)
        SET_ACTIVE_GAMEOBJECT(Stored().GetItemLootingCondition(grade) != Leaves, ItemLootingConditionBGSprs[grade]);
}

// Each kind of weapon has two neighbouring places. Weapon 2 with slot 1 gives 2 * (2 - 1) + 1 = 3,
// and weapon 3 with slot 0 gives 4. The highest result is 5, just below AttackPlan, so the two
// ranges cannot meet. Any slotType other than 0 counts as the second of the pair.
int32_t AutoHuntingOptionSetting::getSkillIndex(int32_t slotType, int32_t weapon) {
    return weapon >= 1 && weapon <= 3 ? 2 * (weapon - 1) + (slotType != 0 ? 1 : 0) : -1;
}

int32_t AutoHuntingOptionSetting::SlotInHand(int32_t slotType) {
    // Only 0 and 1 depend on the weapon. With weapon 3 in hand slot 1 becomes 5, while slot 7
    // stays 7.
    if (slotType != 0 && slotType != 1)
        return slotType;
    const int32_t slot = getSkillIndex(slotType, GET_CURRENT_AVATAR().mWeapon);
    return slot >= 0 ? slot : slotType;
}

// What the server has agreed to

void AutoHuntingOptionSetting::UpdataOptionData(int32_t optionSlotIndex, int32_t optionSlotValue) {
    const int32_t slot = optionSlotIndex, choice = std::max(optionSlotValue, 1);
    // Slots outside the record are ignored, and nothing is saved or redrawn for them.
    if (slot < 0 || slot >= End)
        return;
    // Tested from the end of the record downwards, so the order of the branches matters: 8 to 11
    // are looting grades (slot 10 is grade 10 - 8 = 2), then 7, then 6. What is left is 0 to 5,
    // where even slots hold the skill for one enemy and odd ones the skill for several.
    if (slot >= PickUp)
        Stored().SetItemLootingConditionIndex(slot - PickUp, choice);
    else if (slot == FewestTargets)
        Stored().MultiTargetSkillActiveConditionIndex = choice;
    else if (slot == AttackPlan)
        Stored().AttackPlaneIdx = choice;
    else if (slot % 2 == 0)
        Stored().SetOneTargetSkillIndex(choice);
    else
        Stored().SetMultiTargetSkillIndex(choice);
    OptionData::Instance().SaveOptionSettingData();
    if (slot >= AttackPlan)
        return ShowChoices();
    // The icons are drawn from the avatar's record, not from the choice stored above, so the
    // record must already hold the new skill when this method is called.
    setReservationSkillSpr();
    Reset(0);
    if (UiOptionSkillList)
        UiOptionSkillList->Reset();
}

void AutoHuntingOptionSetting::UpdateAutoSKills() {
    // With a weapon that has no skills of its own the stored pair is left alone, but the icons are
    // still redrawn and show empty places.
    if (getSkillIndex(0, GET_CURRENT_AVATAR().mWeapon) >= 0) {
        Stored().SetOneTargetSkillIndex(HuntingSkill(0));
        Stored().SetMultiTargetSkillIndex(HuntingSkill(1));
    }
    setReservationSkillSpr();
}

// Its buttons

void AutoHuntingOptionSetting::SendNetworkOptionChangeData(int32_t optionSlotIndex, int32_t optionSlotValue) {
    const int32_t slot = SlotInHand(optionSlotIndex);
    // A slot or value of -1 means there is nothing to ask for. A value of 0 does go out, as it
    // empties a skill place.
    if (slot != -1 && optionSlotValue != -1)
        Network().T_SET_AUTO_HUNT_INFO(slot, optionSlotValue);
}

void AutoHuntingOptionSetting::Ask(int32_t slot, int32_t value) {
    PlayPressSound();
    Network().T_SET_AUTO_HUNT_INFO(slot, value);
}

// Asks for the opposite of what is stored: a grade stored as 1 is sent as 2, and one stored as 2
// is sent as 1. Grade 3 goes out as slot 8 + 3 = 11.
void AutoHuntingOptionSetting::AskToPickUp(int32_t grade) {
    Ask(PickUp + grade, Stored().GetItemLootingCondition(grade) == PicksUp ? Leaves : PicksUp);
}

void AutoHuntingOptionSetting::RemoveSkill(int32_t slot) {
    PlayPressSound();
    // Uses getSkillIndex and not SlotInHand, which would fall back to the first kind of weapon:
    // with a weapon that has no skills, the press must not empty a place belonging to another one.
    const int32_t place = getSkillIndex(slot, GET_CURRENT_AVATAR().mWeapon);
    if (place >= 0)
        Network().T_SET_AUTO_HUNT_INFO(place, 0);
}

void AutoHuntingOptionSetting::ChooseSkill(int32_t slot) {
    PlayPressSound();
    // Whether the mark is on has to be read before ShowOnly changes it. Pressing a marked place
    // takes the mark away, pressing the other one moves it there, and the skill list is told the
    // slot in both cases.
    const Ref<Sprite> mark = slot < SkillSelectedSprs.Length() ? SkillSelectedSprs[slot] : nullptr;
    ShowOnly(SkillSelectedSprs, mark && mark->Object().Active() ? -1 : slot);
    if (UiOptionSkillList)
        UiOptionSkillList->SetChangeOptionAutoHungingReservationSlill(slot, true);
}

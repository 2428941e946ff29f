#pragma once

#include "ui/framework/UIObjContents.h"
#include "ui/settings/options/UIOptionSkillList.h"

/// The options' page about automatic hunting: the skills for one enemy and for several, where the character stays, and
/// what it picks up. The server keeps all of it, a pair of skills for each kind of weapon, and the page shows what it
/// has agreed to.
class AutoHuntingOptionSetting : public UIObjContents {
public:
    /// Places in the record that the server keeps.
    enum Slot : int32_t { Skills = 0, AttackPlan = 6, FewestTargets = 7, PickUp = 8, End = 12 };

    // From the layout

    Ref<Label> AttackSkillSetLabel, OneTargetSkillLabel, MultiTartgetSkillLabel;
    Ref<Label> AutoAttackPlanLabel, HoldingAttackPlanLabel, MovingAttackPlanLabel;
    Ref<Label> MultiTargetSkillActiveConditionLabel, ItemlootingLabel, Desc_1;
    Array<Ref<Label>> ItemlootingConditionLabel;
    Array<Ref<Sprite>> ReservationSkillSprs, SkillSelectedSprs; // for one enemy, for several
    Array<Ref<Sprite>> AutoAttackPlanToggleBGSprs, MultiTargetSkillActiveConditionToggleBGSprs;
    Array<Ref<Sprite>> ItemLootingConditionBGSprs;
    Array<Ref<Atlas>> atlasDatas; // of an empty place, and of skills
    Ref<UIOptionSkillList> UiOptionSkillList;

    void InitializeContents() override;
    void Reset(int32_t type) override;
    /// The server has set one of the options.
    void UpdataOptionData(int32_t optionSlotIndex, int32_t optionSlotValue);
    /// The character holds another weapon, with skills of its own.
    void UpdateAutoSKills();
    /// Asks for a change. The slots 0 and 1 are those of the weapon in hand.
    void SendNetworkOptionChangeData(int32_t optionSlotIndex, int32_t optionSlotValue);

    void OnClickOneTargetSkillSet() { ChooseSkill(0); }
    void OnClickMultiTargetSkillSet() { ChooseSkill(1); }
    void OnClickRemoveAttackSkillSlot_0() { RemoveSkill(0); }
    void OnClickRemoveAttackSkillSlot_1() { RemoveSkill(1); }
    void OnClickHoldHuntingEnable() { Ask(AttackPlan, 1); }
    void OnClickMoveHuntingEnable() { Ask(AttackPlan, 2); }
    void OnClickTargetMonsterCNT_1() { Ask(FewestTargets, 1); }
    void OnClickTargetMonsterCNT_2() { Ask(FewestTargets, 2); }
    void OnClickTargetMonsterCNT_3() { Ask(FewestTargets, 3); }
    void OnClickTargetMonsterCNT_4() { Ask(FewestTargets, 4); }
    void OnClickTargetMonsterCNT_5() { Ask(FewestTargets, 5); }
    void OnClickItemLootingCondition_1() { AskToPickUp(0); }
    void OnClickItemLootingCondition_2() { AskToPickUp(1); }
    void OnClickItemLootingCondition_3() { AskToPickUp(2); }
    void OnClickItemLootingCondition_4() { AskToPickUp(3); }

    /// Where the record has the skill of a kind of weapon; -1 for a kind that has none.
    static int32_t getSkillIndex(int32_t slotType, int32_t weapon);
    /// The same for the weapon in hand; that of the first kind for one that has none. Other slots stay.
    static int32_t SlotInHand(int32_t slotType);

    static void Describe(Description& d);

private:
    void Shown() override { UpdateAutoSKills(); } // the weapon may have changed
    void Ask(int32_t slot, int32_t value);
    void AskToPickUp(int32_t grade);
    void ChooseSkill(int32_t slot);
    void RemoveSkill(int32_t slot);
    void ShowTexts();
    void setReservationSkillSpr();
    void ShowChoices();
};

// What the character fights with, what buffs add to it, and what the chosen points would.

#include "core/VDStringTable.h"
#include "engine/ui/Label.h"
#include "records/G_OBJECT_FOR_AVATAR.h"
#include "rules/Colours.h"
#include "rules/CurrentCharacter.h"
#include "rules/ItemAbilityNames.h"
#include "ui/character/stats/CombatValues.h"
#include "ui/character/stats/UIStat.h"
#include "ui/framework/Widgets.h"
#include "ui/hud/UIInGame.h"

using namespace engine;
using namespace UtilitySetting;
using Formulas = S03_DATA_OBJECT;

// One fighting value: how it is computed, where it is shown, and which buff raises it. Rows
// without a buff leave withoutBuffs null and buff 0, and must not reach the bonus step of
// addBuffValue.
struct UIStat::Value {
    CombatValues::Formula formula;
    Ref<Label> UIStat::*value, UIStat::*gain;
    CombatValues::Formula withoutBuffs = nullptr;
    int32_t buff = 0; // the row of its buff
    bool isPercent = false;

    int32_t Own(CombatValues::Formula formula) const {
        constexpr int32_t wholeCritical = 1000; // tenths of a percent
        const int32_t now = CombatValues::Of(GET_CURRENT_AVATAR(), formula);
        // A critical of 1200 shows as 1000, the whole; the other values have no limit here.
        return isPercent ? std::min(now, wholeCritical) : now;
    }
    std::string Text(int32_t number) const { return isPercent ? GetPercentStat(number) : Format("{0:n0}", number); }
};

// The buff numbers 1 to 7 are row numbers in mSkillBuffInfo, which isBuffState walks, so they
// follow that record and not the order here.
const UIStat::Value UIStat::Values[] = {
    {&Formulas::GET_LIFE_WITH_MY_CHARACTER, &UIStat::LBStaminaValue, &UIStat::PreviewNext_VITALITY_Value},
    {&Formulas::GET_MANA_WITH_MY_CHARACTER, &UIStat::LBEffortValue, &UIStat::PreviewNext_MANA_Value},
    {&Formulas::GET_ATTACK_POWER_WITH_MY_CHARACTER, &UIStat::LBAttackValue, &UIStat::PreviewNext_ATTACK_Value,
     &Formulas::GET_ATTACK_POWER_WITH_MY_CHARACTER_NoneBuf, 1},
    {&Formulas::GET_DEFENSE_POWER_WITH_MY_CHARACTER, &UIStat::LBDefenceValue, &UIStat::PreviewNext_DEFENCE_Value,
     &Formulas::GET_DEFENSE_POWER_WITH_MY_CHARACTER_NoneBuf, 2},
    {&Formulas::GET_ATTACK_SUCCESS_WITH_MY_CHARACTER, &UIStat::LBAttackSuccessValue,
     &UIStat::PreviewNext_ATTACKSUCCESS_Value, &Formulas::GET_ATTACK_SUCCESS_WITH_MY_CHARACTER_NoneBuf, 3},
    {&Formulas::GET_ATTACK_BLOCK_WITH_MY_CHARACTER, &UIStat::LBAttackDodgeValue, &UIStat::PreviewNext_ATTACKBLOCK_Value,
     &Formulas::GET_ATTACK_BLOCK_WITH_MY_CHARACTER_NoneBuf, 4},
    {&Formulas::GET_ELEMENT_ATTACK_POWER_WITH_MY_CHARACTER, &UIStat::LBElementAtkPowerValue,
     &UIStat::PreviewNext_ELEMENTATTACK_Value, &Formulas::GET_ELEMENT_ATTACK_POWER_WITH_MY_CHARACTER_NoneBuf, 5},
    {&Formulas::GET_ELEMENT_DEFENSE_POWER_WITH_MY_CHARACTER, &UIStat::LBElementDefenceValue,
     &UIStat::PreviewNext_ELEMENTDEFFENCE_Value, &Formulas::GET_ELEMENT_DEFENSE_POWER_WITH_MY_CHARACTER_NoneBuf, 6},
    {&Formulas::GET_CRITICAL_WITH_MY_CHARACTER, &UIStat::LBCriticalValue, &UIStat::PreviewNext_CRITICAL_Value,
     &Formulas::GET_CRITICAL_WITH_MY_CHARACTER_NoneBuf, 7, true},
};

void UIStat::ShowValues() {
    for (const Value& value : Values)
        ShowValue(value);
    SET_LABEL(LBCowValue, Format("{0:n0}", GET_CURRENT_AVATAR().mOutlawPoint));
}

void UIStat::ShowValue(const Value& value) {
    SET_LABEL(this->*value.value, value.Text(value.Own(value.formula)));
}

void UIStat::updateAvatarAbilibyInfo() {
    for (const Value& value : Values) {
        // Runs one formula over two records, the copy with the pending points and the saved one:
        // 1250 against 1200 shows (+50).
        const int32_t gain =
            CombatValues::Of(tempInfo, value.formula) - CombatValues::Of(GET_CURRENT_AVATAR(), value.formula);
        SET_LABEL(this->*value.gain, Format("(+{0})", value.Text(gain)), Colours::Rise);
        SET_ACTIVE_GAMEOBJECT(gain != 0, this->*value.gain);
    }
    // Change calls this method without ShowValues, so the buff text is brought up to date from
    // here.
    isBuffState();
}

void UIStat::isBuffState() {
    // Without the in-game screen the plain numbers from ShowValues stay.
    if (!UIInGame::Instance())
        return;
    const Array<int32_t>& buffs = CombatValues::OwnInWorld().mSkillBuffInfo;
    // Column 0 decides whether the amount in column 1 counts. A row that is off passes 0 and is
    // not skipped, so its label is still written anew.
    for (int32_t i = 0; i < buffs.Length(0); ++i)
        addBuffValue(i, buffs(i, 0) != 0 ? buffs(i, 1) : 0);
}

void UIStat::addBuffValue(int32_t type, int32_t deltaT) {
    const auto value = std::ranges::find(Values, type, &Value::buff);
    // Type 0 has to be turned away by itself: buff is 0 in the rows for life and mana, so the
    // search finds the life row, whose withoutBuffs is null.
    if (type == 0 || value == std::end(Values))
        return;
    // Writes the number without a bonus, which removes that of a buff that has ended.
    if (deltaT < 1)
        return ShowValue(*value);
    const CombatValues::Formula formula = value->formula, bare = value->withoutBuffs;
    // deltaT only decides that a bonus is shown; its size is the difference of the two formulas.
    // With 1200 buffed and 1000 bare the label reads 1,200 (+200).
    const int32_t bonus =
        CombatValues::Of(GET_CURRENT_AVATAR(), formula) - CombatValues::Of(GET_CURRENT_AVATAR(), bare);
    SET_LABEL(this->*value->value, Format("{0} (+{1})", value->Text(value->Own(formula)), value->Text(bonus)),
              Colours::Yellow);
}

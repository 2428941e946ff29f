/*
 * Decodes the options of costumes, which are packed as single digits into whole numbers, and turns
 * them into stats. An item holds two such codes, plain options in its experience and special ones
 * in its safe date; a combined costume has two more in its sockets. Every getter picks its digit
 * through Digit, then returns it raw, scales it or looks it up in a list of values.
 * Get_CostumeItemStatistics and Get_CostumeItemAdditionalStatistics choose the getter for a stat,
 * and GetItemStatistics adds both. A digit's place means one thing in a plain code and another in
 * a special one, so the two must not be mixed up.
 */
#include "rules/Costumes.h"
#include "core/E_STAT_TYPE.h"
#include "data/S03_DATA_OBJECT.h"
#include "rules/ITEM_EXTENSIONS.h"

using namespace engine;

namespace {

/// The level of an option: a digit of the number, counted from its end. 0 for what is no costume.
int32_t Digit(int32_t itemIndex, int32_t code, int32_t place) {
    // The place runs from 1, the last digit, to 9; other places would read outside this list. For
    // 123456789 place 9 gives 1, and place 2 gives 8, since the rest by 100 is 89 and 89 / 10 is
    // 8. The last power is the largest that fits into 32 bits.
    static constexpr int32_t powers[] = {1, 10, 100, 1000, 10000, 100000, 1000000, 10000000, 100000000, 1000000000};
    return ITEM_EXTENSIONS::Check_IsCostume(itemIndex) ? code % powers[place] / powers[place - 1] : 0;
}

// What special options give at their levels, from 1 on; any other level gives nothing
constexpr float CriticalValues[] = {0.5f, 1, 2};
// These are steps of defense points, not a percentage of anything here: level 2 gives 200.
constexpr float DefenseValues[] = {100, 200, 400};
constexpr float StunValues[] = {2, 4, 8};
// Shared by all four damage options, and the only one of these lists with a fourth level.
constexpr float DamageValues[] = {0.5f, 1, 2, 3};

float ValueOf(std::span<const float> values, int32_t level) {
    // Level 1 reads the first value. A critical level of 2 gives 1, and level 4 gives 0 because
    // that list ends at three, while a damage level of 4 still gives 3. Level 0, which also stands
    // for no costume, gives 0.
    return level >= 1 && level <= int32_t(values.size()) ? values[size_t(level - 1)] : 0;
}

int32_t Improved(float limit, int32_t level, int32_t improve) {
    // One level at one step of improvement is worth the limit divided by the highest improvement.
    // With a limit of 100 and a highest improvement of 50, level 3 improved by 10 gives 2 * 3 * 10
    // = 60. A costume that is not improved gets 0, whatever its level. The limit is a float, so
    // the division keeps its fraction.
    return ToInt(limit / UtilitySetting::MAX_IMPROVE_LIMIT_COSTUME_VALUE * float(level) * float(improve));
}

/// The options of a combined costume stand in two sockets: five digits, then four and one that does not count.
int32_t CombinedCode(const ITEM_FACTOR& costume, int socket) {
    // Sockets with 12345 and 67890 give 123450000 + 6789 = 123456789, a code that Digit reads like
    // one from a costume's own fields. The sum is unsigned so that a value too large wraps round
    // instead of overflowing a signed number, which C++ leaves undefined. The next socket must
    // exist, so the index is that of the first of a pair.
    return int32_t(uint32_t(costume.mSocketInfo[socket]) * 10000 + uint32_t(costume.mSocketInfo[socket + 1] / 10));
}

} // namespace

float S03_DATA_OBJECT::GetCostumeAttackPowerUp(int32_t tItemIndex, int32_t tItemExperience) const {
    // This and the similar getters below return the bare level from 0 to 9 for an ordinary code,
    // not an amount of the stat. The amounts come from the getters that also take the improvement.
    return float(Digit(tItemIndex, tItemExperience, 9));
}

float S03_DATA_OBJECT::GetCostumeDefensePowerUp(int32_t tItemIndex, int32_t tItemExperience) const {
    return float(Digit(tItemIndex, tItemExperience, 8));
}

float S03_DATA_OBJECT::GetCostumeLifeUp(int32_t tItemIndex, int32_t tItemExperience) const {
    return float(Digit(tItemIndex, tItemExperience, 7));
}

float S03_DATA_OBJECT::GetCostumeManaUp(int32_t tItemIndex, int32_t tItemExperience) const {
    return float(Digit(tItemIndex, tItemExperience, 6));
}

float S03_DATA_OBJECT::GetCostumeAttackSuccessUp(int32_t tItemIndex, int32_t tItemExperience) const {
    return float(Digit(tItemIndex, tItemExperience, 5));
}

float S03_DATA_OBJECT::GetCostumeAttackBlockUp(int32_t tItemIndex, int32_t tItemExperience) const {
    return float(Digit(tItemIndex, tItemExperience, 4));
}

float S03_DATA_OBJECT::GetCostumeElementAttackPowerUp(int32_t tItemIndex, int32_t tItemExperience) const {
    return float(Digit(tItemIndex, tItemExperience, 3));
}

float S03_DATA_OBJECT::GetCostumeElementDefensePowerUp(int32_t tItemIndex, int32_t tItemExperience) const {
    // Place 2 is the lowest digit that is read; the last digit of a code has no getter.
    return float(Digit(tItemIndex, tItemExperience, 2));
}

int32_t S03_DATA_OBJECT::Get_CostumeAttackPower(int32_t itemIndex, int32_t tItemExperience, int32_t improve) const {
    // The place must be the same as in GetCostumeAttackPowerUp, since both read the same option,
    // once as a level and once as an amount. The same holds for each pair below.
    return Improved(UtilitySetting::LIMIT_COSTUME_OPTION_ATK_POWER, Digit(itemIndex, tItemExperience, 9), improve);
}

int32_t S03_DATA_OBJECT::Get_CostumeDefense(int32_t itemIndex, int32_t tItemExperience, int32_t improve) const {
    return Improved(UtilitySetting::LIMIT_COSTUME_OPTION_DEF_POWER, Digit(itemIndex, tItemExperience, 8), improve);
}

int32_t S03_DATA_OBJECT::Get_CostumeLife(int32_t itemIndex, int32_t tItemExperience, int32_t improve) const {
    // Only the limit and the place differ from one stat to the next, so a change to the formula in
    // Improved reaches all eight plain stats at once.
    return Improved(UtilitySetting::LIMIT_COSTUME_OPTION_HP_POWER, Digit(itemIndex, tItemExperience, 7), improve);
}

int32_t S03_DATA_OBJECT::Get_CostumeMana(int32_t itemIndex, int32_t tItemExperience, int32_t improve) const {
    return Improved(UtilitySetting::LIMIT_COSTUME_OPTION_MP_POWER, Digit(itemIndex, tItemExperience, 6), improve);
}

int32_t S03_DATA_OBJECT::Get_CostumeAttackSuccess(int32_t itemIndex, int32_t tItemExperience, int32_t improve) const {
    return Improved(UtilitySetting::LIMIT_COSTUME_OPTION_ATK_SUCCESS_POWER, Digit(itemIndex, tItemExperience, 5),
                    improve);
}

int32_t S03_DATA_OBJECT::Get_CostumeAttackBlock(int32_t itemIndex, int32_t tItemExperience, int32_t improve) const {
    return Improved(UtilitySetting::LIMIT_COSTUME_OPTION_ATK_BLOCK_POWER, Digit(itemIndex, tItemExperience, 4),
                    improve);
}

int32_t S03_DATA_OBJECT::Get_CostumeElementAttackPower(int32_t itemIndex, int32_t tItemExperience,
                                                       int32_t improve) const {
    return Improved(UtilitySetting::LIMIT_COSTUME_OPTION_ELE_ATK_POWER, Digit(itemIndex, tItemExperience, 3), improve);
}

int32_t S03_DATA_OBJECT::Get_CostumeElementDefensePower(int32_t itemIndex, int32_t tItemExperience,
                                                        int32_t improve) const {
    // An item that is no costume has level 0, which makes the product 0 without a test here.
    return Improved(UtilitySetting::LIMIT_COSTUME_OPTION_ELE_DEF_POWER, Digit(itemIndex, tItemExperience, 2), improve);
}

float S03_DATA_OBJECT::GetCostumeCritical(int32_t tItemIndex, int32_t tItemImproveSafeDate) const {
    // From here on the code is the safe date, where place 9 is critical and not attack power. The
    // levels are steps in a list and not multiples: 1, 2 and 3 give 0.5, 1 and 2. The improvement
    // plays no part in special options.
    return ValueOf(CriticalValues, Digit(tItemIndex, tItemImproveSafeDate, 9));
}

float S03_DATA_OBJECT::GetCostumeAddDefensePowerUp(int32_t tItemIndex, int32_t tItemImproveSafeDate) const {
    return ValueOf(DefenseValues, Digit(tItemIndex, tItemImproveSafeDate, 8));
}

int32_t S03_DATA_OBJECT::GetCostumeStunDefense(int32_t tItemIndex, int32_t tItemImproveSafeDate) const {
    // The values 2, 4 and 8 are whole, so nothing is lost in the cast.
    return int32_t(ValueOf(StunValues, Digit(tItemIndex, tItemImproveSafeDate, 7)));
}

float S03_DATA_OBJECT::GetCostumeDamageIncrease(int32_t tItemIndex, int32_t tItemImproveSafeDate) const {
    // Increase and decrease read the same list from neighbouring places: a 3 at place 6 raises
    // damage by 2, a 3 at place 5 lowers it by 2.
    return ValueOf(DamageValues, Digit(tItemIndex, tItemImproveSafeDate, 6));
}

float S03_DATA_OBJECT::GetCostumeDamageDecrease(int32_t tItemIndex, int32_t tItemImproveSafeDate) const {
    return ValueOf(DamageValues, Digit(tItemIndex, tItemImproveSafeDate, 5));
}

float S03_DATA_OBJECT::GetCostumeCriticalDamageIncrease(int32_t tItemIndex, int32_t tItemImproveSafeDate) const {
    // Critical damage has its own places, 4 and 3, apart from those for ordinary damage.
    return ValueOf(DamageValues, Digit(tItemIndex, tItemImproveSafeDate, 4));
}

float S03_DATA_OBJECT::GetCostumeCriticalDamageDecrease(int32_t tItemIndex, int32_t tItemImproveSafeDate) const {
    return ValueOf(DamageValues, Digit(tItemIndex, tItemImproveSafeDate, 3));
}

float S03_DATA_OBJECT::Get_CostumeCriticalPower(int32_t itemIndex, int32_t improveSafeData) const {
    // This group only forwards to the getters above under a second set of names, in places with
    // another return type. A changed value therefore needs changing just once.
    return GetCostumeCritical(itemIndex, improveSafeData);
}

int32_t S03_DATA_OBJECT::Get_CostumeAddDefensePower(int32_t itemIndex, int32_t improveSafeData) const {
    // The list holds 100, 200 and 400, so the whole number is exact.
    return int32_t(GetCostumeAddDefensePowerUp(itemIndex, improveSafeData));
}

float S03_DATA_OBJECT::Get_CostumeStunDefensePower(int32_t itemIndex, int32_t improveSafeData) const {
    return float(GetCostumeStunDefense(itemIndex, improveSafeData));
}

float S03_DATA_OBJECT::Get_CostumeDamageIncresePower(int32_t itemIndex, int32_t improveSafeData) const {
    return GetCostumeDamageIncrease(itemIndex, improveSafeData);
}

float S03_DATA_OBJECT::Get_CostumeDamageDecresePower(int32_t itemIndex, int32_t improveSafeData) const {
    return GetCostumeDamageDecrease(itemIndex, improveSafeData);
}

float S03_DATA_OBJECT::Get_CostumeCriticalDamageIncresePower(int32_t itemIndex, int32_t improveSafeData) const {
    return GetCostumeCriticalDamageIncrease(itemIndex, improveSafeData);
}

float S03_DATA_OBJECT::Get_CostumeCriticalDamageDecresePower(int32_t itemIndex, int32_t improveSafeData) const {
    return GetCostumeCriticalDamageDecrease(itemIndex, improveSafeData);
}

float S03_DATA_OBJECT::GetCostumeAdditionalCritical(int32_t tItemIndex, int32_t tItemImproveSafeDate) const {
    // The additional getters without an amount return the level itself, not the value from the
    // list: a 3 gives 3 here but 2 from GetCostumeCritical.
    return float(Digit(tItemIndex, tItemImproveSafeDate, 9));
}

float S03_DATA_OBJECT::GetCostumeAddiditionalAddDefensePowerUp(int32_t tItemIndex, int32_t tItemImproveSafeDate) const {
    return float(Digit(tItemIndex, tItemImproveSafeDate, 8));
}

int32_t S03_DATA_OBJECT::GetCostumeAdditionalStunDefense(int32_t tItemIndex, int32_t tItemImproveSafeDate) const {
    // The code given here is expected to be one made by CombinedCode from the third and fourth
    // socket, as the parameter is only a number and says nothing of its source.
    return Digit(tItemIndex, tItemImproveSafeDate, 7);
}

float S03_DATA_OBJECT::GetCostumeAdditionalDamageIncrease(int32_t tItemIndex, int32_t tItemImproveSafeDate) const {
    return float(Digit(tItemIndex, tItemImproveSafeDate, 6));
}

float S03_DATA_OBJECT::GetCostumeAdditionalDamageDecrease(int32_t tItemIndex, int32_t tItemImproveSafeDate) const {
    return float(Digit(tItemIndex, tItemImproveSafeDate, 5));
}

float S03_DATA_OBJECT::GetCostumeAdditionalCriticalDamageIncrease(int32_t tItemIndex,
                                                                  int32_t tItemImproveSafeDate) const {
    return float(Digit(tItemIndex, tItemImproveSafeDate, 4));
}

float S03_DATA_OBJECT::GetCostumeAdditionalCriticalDamageDecrease(int32_t tItemIndex,
                                                                  int32_t tItemImproveSafeDate) const {
    return float(Digit(tItemIndex, tItemImproveSafeDate, 3));
}

int32_t S03_DATA_OBJECT::Get_CostumeAdditionalAttackPower(int32_t itemIndex, int32_t tItemExperience) const {
    // Additional amounts grow evenly with the level and ignore the improvement. The cast drops the
    // fraction only after the multiplication: a factor of 1.5 at level 3 would give 4.5 and then
    // 4.
    return int32_t(float(Digit(itemIndex, tItemExperience, 9)) * UtilitySetting::COSTUME_OPTION_ADDITIONAL_ATK_POWER);
}

int32_t S03_DATA_OBJECT::Get_CostumeAdditionalDefense(int32_t itemIndex, int32_t tItemExperience) const {
    return int32_t(float(Digit(itemIndex, tItemExperience, 8)) * UtilitySetting::COSTUME_OPTION_ADDITIONAL_DEF_POWER);
}

int32_t S03_DATA_OBJECT::Get_CostumeAdditionalLife(int32_t itemIndex, int32_t tItemExperience) const {
    return int32_t(float(Digit(itemIndex, tItemExperience, 7)) * UtilitySetting::COSTUME_OPTION_ADDITIONAL_HP_POWER);
}

int32_t S03_DATA_OBJECT::Get_CostumeAdditionalAttackSuccess(int32_t itemIndex, int32_t tItemExperience) const {
    // Place 6, mana in a plain code, is skipped: there is no additional amount for mana.
    return int32_t(float(Digit(itemIndex, tItemExperience, 5)) *
                   UtilitySetting::COSTUME_OPTION_ADDITIONAL_ATK_SUCCESS_POWER);
}

int32_t S03_DATA_OBJECT::Get_CostumeAdditionalAttackBlock(int32_t itemIndex, int32_t tItemExperience) const {
    return int32_t(float(Digit(itemIndex, tItemExperience, 4)) *
                   UtilitySetting::COSTUME_OPTION_ADDITIONAL_ATK_BLOCK_POWER);
}

int32_t S03_DATA_OBJECT::Get_CostumeAdditionalElementAttackPower(int32_t itemIndex, int32_t tItemExperience) const {
    return int32_t(float(Digit(itemIndex, tItemExperience, 3)) *
                   UtilitySetting::COSTUME_OPTION_ADDITIONAL_ELE_ATK_POWER);
}

int32_t S03_DATA_OBJECT::Get_CostumeAdditionalElementDefensePower(int32_t itemIndex, int32_t tItemExperience) const {
    return int32_t(float(Digit(itemIndex, tItemExperience, 2)) *
                   UtilitySetting::COSTUME_OPTION_ADDITIONAL_ELE_DEF_POWER);
}

float S03_DATA_OBJECT::Get_CostumeAdditionalCriticalPower(int32_t itemIndex, int32_t tItemImproveSafeDate) const {
    // Unlike the plain amounts, critical stays a float, so a fraction in the factor is kept.
    return float(Digit(itemIndex, tItemImproveSafeDate, 9)) * UtilitySetting::COSTUME_OPTION_ADDITIONAL_CRITICAL;
}

int32_t S03_DATA_OBJECT::Get_CostumeAdditionalAddDefensePower(int32_t itemIndex, int32_t tItemImproveSafeDate) const {
    // Added defense is the one special option here that is cut to a whole number.
    return int32_t(float(Digit(itemIndex, tItemImproveSafeDate, 8)) *
                   UtilitySetting::COSTUME_OPTION_ADDITIONAL_ADD_DEFENSE);
}

float S03_DATA_OBJECT::Get_CostumeAdditionalStunDefensePower(int32_t itemIndex, int32_t tItemImproveSafeDate) const {
    return float(Digit(itemIndex, tItemImproveSafeDate, 7)) * UtilitySetting::COSTUME_OPTION_ADDITIONAL_STUN_DEFENSE;
}

float S03_DATA_OBJECT::Get_CostumeAdditionalDamageIncresePower(int32_t itemIndex, int32_t tItemImproveSafeDate) const {
    return float(Digit(itemIndex, tItemImproveSafeDate, 6)) * UtilitySetting::COSTUME_OPTION_ADDITIONAL_DAMAGE_INCRESE;
}

float S03_DATA_OBJECT::Get_CostumeAdditionalDamageDecresePower(int32_t itemIndex, int32_t tItemImproveSafeDate) const {
    return float(Digit(itemIndex, tItemImproveSafeDate, 5)) * UtilitySetting::COSTUME_OPTION_ADDITIONAL_DAMAGE_DECRESE;
}

float S03_DATA_OBJECT::Get_CostumeAdditionalCriticalDamageIncresePower(int32_t itemIndex,
                                                                       int32_t tItemImproveSafeDate) const {
    return float(Digit(itemIndex, tItemImproveSafeDate, 4)) *
           UtilitySetting::COSTUME_OPTION_ADDITIONAL_CRITICAL_DAMAGE_INCRESE;
}

float S03_DATA_OBJECT::Get_CostumeAdditionalCriticalDamageDecresePower(int32_t itemIndex,
                                                                       int32_t tItemImproveSafeDate) const {
    return float(Digit(itemIndex, tItemImproveSafeDate, 3)) *
           UtilitySetting::COSTUME_OPTION_ADDITIONAL_CRITICAL_DAMAGE_DECRESE;
}

float S03_DATA_OBJECT::Get_CostumeItemStatistics(E_STAT_TYPE statType, const ITEM_FACTOR& item) const {
    // Experience and safe date hold option codes on a costume, whatever their names say elsewhere.
    const int32_t number = item.mIndex, plain = item.mExperience, special = item.mImproveSafeDate;
    const int32_t improve = item.mImprove;
    switch (statType) {
    case E_STAT_TYPE::E5_AttackPower:
        // Plain options take the improvement into account, special ones below do not, so improving
        // a costume raises only the first eight stats. No test for a costume is needed, as Digit
        // gives level 0 for other items.
        return float(Get_CostumeAttackPower(number, plain, improve));
    case E_STAT_TYPE::E6_Defense:
        return float(Get_CostumeDefense(number, plain, improve));
    case E_STAT_TYPE::E12_A_C_Stamina:
        return float(Get_CostumeLife(number, plain, improve));
    case E_STAT_TYPE::E13_A_C_Mana:
        return float(Get_CostumeMana(number, plain, improve));
    case E_STAT_TYPE::E14_A_C_AttackSuccess:
        return float(Get_CostumeAttackSuccess(number, plain, improve));
    case E_STAT_TYPE::E15_A_C_Evasion:
        return float(Get_CostumeAttackBlock(number, plain, improve));
    case E_STAT_TYPE::E16_A_C_ElementalPower:
        return float(Get_CostumeElementAttackPower(number, plain, improve));
    case E_STAT_TYPE::E17_A_C_ElementalDefense:
        return float(Get_CostumeElementDefensePower(number, plain, improve));
    case E_STAT_TYPE::E18_C_Critical:
        return GetCostumeCritical(number, special);
    case E_STAT_TYPE::E19_C_ExtraDefense:
        return GetCostumeAddDefensePowerUp(number, special);
    case E_STAT_TYPE::E20_C_StunResist:
        return float(GetCostumeStunDefense(number, special));
    case E_STAT_TYPE::E28_CriticalDamageIncrease:
        // Critical damage reads places 4 and 3, ordinary damage 6 and 5, so the order of the cases
        // is not that of the digits.
        return GetCostumeCriticalDamageIncrease(number, special);
    case E_STAT_TYPE::E29_CriticalDamageDecrease:
        return GetCostumeCriticalDamageDecrease(number, special);
    case E_STAT_TYPE::E30_DamageIncrease:
        return GetCostumeDamageIncrease(number, special);
    case E_STAT_TYPE::E31_DamageDecrease:
        return GetCostumeDamageDecrease(number, special);
    default:
        // A stat that costumes don't have adds nothing, which lets callers ask for any stat.
        return 0;
    }
}

float S03_DATA_OBJECT::Get_CostumeItemAdditionalStatistics(E_STAT_TYPE statType, const ITEM_FACTOR& item) const {
    // Sockets hold option codes only on costumes; on a pet, for one, the first socket selects a
    // jewel bonus. This keeps other items from being decoded as if they were combined costumes.
    if (!ITEM_EXTENSIONS::Check_IsCostume(item))
        return 0;
    // The first two sockets make the plain code, the next two the special one. Both are built even
    // though a single stat needs just one of them.
    const int32_t number = item.mIndex, plain = CombinedCode(item, 0), special = CombinedCode(item, 2);
    switch (statType) {
    case E_STAT_TYPE::E5_AttackPower:
        return float(Get_CostumeAdditionalAttackPower(number, plain));
    case E_STAT_TYPE::E6_Defense:
        return float(Get_CostumeAdditionalDefense(number, plain));
    case E_STAT_TYPE::E12_A_C_Stamina:
        return float(Get_CostumeAdditionalLife(number, plain));
    case E_STAT_TYPE::E14_A_C_AttackSuccess:
        return float(Get_CostumeAdditionalAttackSuccess(number, plain));
    case E_STAT_TYPE::E15_A_C_Evasion:
        return float(Get_CostumeAdditionalAttackBlock(number, plain));
    case E_STAT_TYPE::E16_A_C_ElementalPower:
        return float(Get_CostumeAdditionalElementAttackPower(number, plain));
    case E_STAT_TYPE::E17_A_C_ElementalDefense:
        return float(Get_CostumeAdditionalElementDefensePower(number, plain));
    case E_STAT_TYPE::E18_C_Critical:
        // Special stats must be given the special code: with the plain one, place 9 would turn the
        // attack level into critical.
        return Get_CostumeAdditionalCriticalPower(number, special);
    case E_STAT_TYPE::E19_C_ExtraDefense:
        return float(Get_CostumeAdditionalAddDefensePower(number, special));
    case E_STAT_TYPE::E20_C_StunResist:
        return Get_CostumeAdditionalStunDefensePower(number, special);
    case E_STAT_TYPE::E28_CriticalDamageIncrease:
        return Get_CostumeAdditionalCriticalDamageIncresePower(number, special);
    case E_STAT_TYPE::E29_CriticalDamageDecrease:
        return Get_CostumeAdditionalCriticalDamageDecresePower(number, special);
    case E_STAT_TYPE::E30_DamageIncrease:
        return Get_CostumeAdditionalDamageIncresePower(number, special);
    case E_STAT_TYPE::E31_DamageDecrease:
        return Get_CostumeAdditionalDamageDecresePower(number, special);
    default:
        // Mana ends up here too, so for mana GetItemStatistics returns only the costume's own
        // part.
        return 0;
    }
}

float S03_DATA_OBJECT::GetItemStatistics(E_STAT_TYPE statType, const ITEM_FACTOR& item) const {
    // The sum is in the unit of the stat. A costume whose sockets hold 0 has additional levels of
    // 0 and gets only the first part.
    return Get_CostumeItemStatistics(statType, item) + Get_CostumeItemAdditionalStatistics(statType, item);
}

int32_t S03_DATA_OBJECT::GET_MAX_COSTUME_OptionCount(const ITEM_FACTOR& item) const {
    // Digits are counted from the costume's own two codes, not from the additional ones in the
    // sockets.
    const int32_t number = item.mIndex, plain = item.mExperience, special = item.mImproveSafeDate;
    int32_t count = 0;
    // Any level from 1 up counts as one option here. The comparison comes before the addition, so
    // each place adds 0 or 1.
    for (int32_t place : {9, 8, 5, 4, 3, 2})
        count += Digit(number, plain, place) >= 1;
    for (int32_t place : {7, 6}) // life and mana count by their level
        if (const int32_t level = Digit(number, plain, place); level == 1 || level == 2)
            count += level;
    for (int32_t place : {9, 8, 7})
        if (const int32_t level = Digit(number, special, place); level >= 1 && level <= 3)
            ++count;
    for (int32_t group : {8, 16}) // options for damage count together
        if (UtilitySetting::CostumeHasType(group, item))
            count += 3;
    return count;
}

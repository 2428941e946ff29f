/*
 * Reads an item set and works out what it gives at each level. One list pairs each stat type with
 * its array, and both the listing of bonuses and the lookup of a single stat go through it, so a
 * new stat must be added there to be seen by either. Read fills the arrays first and then derives
 * setEffectRealStat from them.
 */
#include "data/ITEM_SET_DATA.h"

using enum E_STAT_TYPE;

namespace {

/// All stats of sets, in the order in which they are listed.
constexpr std::pair<E_STAT_TYPE, ITEM_SET_DATA::PerLevel ITEM_SET_DATA::*> Stats[] = {
    {E1_Stat_Helth, &ITEM_SET_DATA::mVitality},
    {E2_Stat_Ki, &ITEM_SET_DATA::mKi},
    {E3_Stat_Power, &ITEM_SET_DATA::mStrength},
    {E4_Stat_Agility, &ITEM_SET_DATA::mWisdom},
    {E12_A_C_Stamina, &ITEM_SET_DATA::mStamina},
    {E13_A_C_Mana, &ITEM_SET_DATA::mMana},
    {E5_AttackPower, &ITEM_SET_DATA::mAttackPower},
    {E6_Defense, &ITEM_SET_DATA::mDefensePower},
    {E7_AttackSuccess, &ITEM_SET_DATA::mAttackSucess},
    {E8_Evasion, &ITEM_SET_DATA::mAttackBlock},
    {E9_ElementalPower, &ITEM_SET_DATA::mElementAttackPower},
    {E10_ElementalDefense, &ITEM_SET_DATA::mElementDefensePower},
    {E11_Critical, &ITEM_SET_DATA::mCritical},
    {E23_C_MoveSpeed, &ITEM_SET_DATA::mMoveSpeed},
    {E100_Set_HiddenEffect, &ITEM_SET_DATA::mHiddenSetCount},
};

} // namespace

void ITEM_SET_DATA::Read(TableReader& cell) {
    cell.Key(mIndex);
    cell.Lenient(mSetName);
    cell.Bracketed(mSetCount);
    for (engine::Fixed<int32_t, 10>& piece : mSetGroupArrayList)
        cell.Bracketed(piece);
    cell.Bracketed(mVitality, mKi, mStrength, mWisdom, mStamina, mMana);
    cell.Bracketed(mAttackPower, mDefensePower, mAttackSucess, mAttackBlock);
    cell.Bracketed(mElementAttackPower, mElementDefensePower, mCritical, mMoveSpeed, mHiddenSetCount);
    cell.Lenient(mHiddenString);
    // This has to follow the reading above, since it collects the bonuses from the filled arrays.
    for (int level = 0; level < Levels; ++level)
        AsignRealStatInfo(level);
}

std::vector<SStatContainer> ITEM_SET_DATA::Bonuses(int32_t level) const {
    std::vector<SStatContainer> bonuses;
    for (const auto& [type, values] : Stats)
        if (const int32_t value = (this->*values)[level])
            bonuses.emplace_back(type, value);
    return bonuses;
}

void ITEM_SET_DATA::AsignRealStatInfo(int32_t setCount) {
    // Drops the -1 entries, except for the hidden effect, which is kept with any value but 0.
    for (const SStatContainer& bonus : Bonuses(setCount))
        if (bonus.value != -1 || bonus.statType == E100_Set_HiddenEffect)
            setEffectRealStat[setCount].push_back(bonus);
}

const ITEM_SET_DATA::PerLevel* ITEM_SET_DATA::GetStatArray(E_STAT_TYPE findStatTye) const {
    const auto* found =
        std::ranges::find(Stats, findStatTye, &std::pair<E_STAT_TYPE, PerLevel ITEM_SET_DATA::*>::first);
    return found == std::end(Stats) ? nullptr : &(this->*found->second);
}

int32_t ITEM_SET_DATA::Get_CurrentVaildStat(E_STAT_TYPE findStatType, int32_t setCount, bool trueCurrValue) const {
    const PerLevel* values = GetStatArray(findStatType);
    if (!values)
        return 0;
    const int32_t value = (*values)[setCount];
    // With values 10, 10, 25, level 2 gives 25 - 10 = 15, or 25 if trueCurrValue is set; levels 0
    // and 1 give their whole value.
    return trueCurrValue || value == -1 || setCount < 2 ? value : value - (*values)[setCount - 1];
}

int32_t ITEM_SET_DATA::Get_SpecialOptionsFromSetEquipAmount(int32_t equipedSetAmount) const {
    // More than six pieces count as six; with none the loop starts at -1 and the result is 0.
    for (int level = std::min(equipedSetAmount, Levels) - 1; level >= 0; --level)
        if (mHiddenSetCount[level] > 1)
            return mHiddenSetCount[level];
    return 0;
}

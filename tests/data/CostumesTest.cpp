/*
 * Checks how a costume's stats are read out of the digits of plain number fields in an
 * ITEM_FACTOR. The type of the item entry decides whether the item is a costume at all. The own
 * and the combined part are asked for separately and must add up to what GetItemStatistics
 * returns.
 */
#include "core/E_STAT_TYPE.h"
#include "data/ITEM_DATA.h"
#include "data/S03_DATA_OBJECT.h"
#include "records/ITEM_FACTOR.h"

#include <gtest/gtest.h>

using enum E_STAT_TYPE;

namespace {

TEST(CostumesTest, DigitsGiveStats) {
    S03_DATA_OBJECT& data = Data();
    data.mITEM_INFO[1].mTypeInfo = {2, 29};
    data.mITEM_INFO[2].mTypeInfo = {2, 9};

    ITEM_FACTOR costume;
    costume.Initialize();
    costume.mIndex = 1;
    costume.mImprove = 10;
    costume.mExperience = 123456780;
    costume.mImproveSafeDate = 214434400;
    costume.mSocketInfo = {31221, 23150, 12345, 67890, 0};
    // In the first eight rows the own values follow the digits 1 to 8 of mExperience from the
    // left: evasion has the 6 and gives 6 * 187.5 = 1125. The fraction of 937.5 is dropped, but
    // combined values such as 7.5 keep theirs.
    const struct {
        E_STAT_TYPE stat;
        float own, combined;
    } cases[] = {
        {E5_AttackPower, 110, 198},
        {E6_Defense, 440, 132},
        {E12_A_C_Stamina, 660, 264},
        {E13_A_C_Mana, 800, 0},
        {E14_A_C_AttackSuccess, 937, 113}, // 937.5
        {E15_A_C_Evasion, 1125, 226},
        {E16_A_C_ElementalPower, 875, 225},
        {E17_A_C_ElementalDefense, 1000, 75},
        {E18_C_Critical, 1, 1},
        {E19_C_ExtraDefense, 100, 120},
        {E20_C_StunResist, 0, 12}, // its levels end at 3, those of a combined costume do not
        {E30_DamageIncrease, 3, 6},
        {E31_DamageDecrease, 2, 7.5f},
        {E28_CriticalDamageIncrease, 3, 9},
        {E29_CriticalDamageDecrease, 3, 10.5f},
        {E11_Critical, 0, 0},
    };
    for (const auto& [stat, own, combined] : cases) {
        EXPECT_EQ(data.Get_CostumeItemStatistics(stat, costume), own) << int32_t(stat);
        EXPECT_EQ(data.Get_CostumeItemAdditionalStatistics(stat, costume), combined) << int32_t(stat);
        EXPECT_EQ(data.GetItemStatistics(stat, costume), own + combined) << int32_t(stat);
    }
    EXPECT_EQ(data.GET_MAX_COSTUME_OptionCount(costume), 6 + 2 + 3) << "life and mana are outside their levels";

    // The digits stay as they are. The type changes from {2, 29} to {2, 9}, and that alone must
    // silence them.
    costume.mIndex = 2;
    for (const auto& one : cases)
        EXPECT_EQ(data.GetItemStatistics(one.stat, costume), 0) << "no costume";
    EXPECT_EQ(data.GET_MAX_COSTUME_OptionCount(costume), 0);
}

} // namespace

/*
 * Checks how skill values are worked out from table rows and how skills are assigned to tribes and
 * weapons. Some tests write rows into the tables by hand, so that each expected number can be
 * worked out from the lines above it. Others open the sample bundles first and read real columns
 * through the getters. A test that needs the bundles has to open them itself, as the fixture only
 * provides the data object.
 */
#include "core/VDLocalization.h"
#include "data/ITEM_DATA.h"
#include "data/S03_DATA_OBJECT.h"
#include "data/SKILL_DATA.h"
#include "data/SKILL_HIT_FRAME_DATA.h"
#include "tests/Bundles.h"

#include <gtest/gtest.h>

namespace {

class SkillsTest : public testing::Test {
protected:
    S03_DATA_OBJECT& data = Data();
};

using AtGrade = int32_t (S03_DATA_OBJECT::*)(int32_t, int32_t) const;

TEST_F(SkillsTest, ValuesRiseWithTheGrade) {
    constexpr int32_t Strike = 8, Chant = 9, Master = 10;
    // Each of the three references is used only until the next row is made, so nothing here relies
    // on rows staying in place while the table grows.
    SKILL_DATA& strike = data.mSKILL_INFO[Strike];
    strike.mNeedLearnPoint = 1;
    strike.mMaxUpgradePoint = 10;
    strike.mMana = {10, 40};
    strike.mAttackInfo = {100, 5, 0, 251, 8, 0};
    strike.mFastRunSpeed = {90, 120};
    strike.mCoolTime = {30, 20};
    SKILL_DATA& chant = data.mSKILL_INFO[Chant];
    chant.mNeedLearnPoint = 1;
    chant.mMaxUpgradePoint = 3;
    // Both get the same pair, so that the cases below can tell apart the two ways of rounding.
    chant.mCriticalUp = chant.mAttackPowerUp = {0, 5};
    chant.mDefensePowerUp = {0, -5};
    SKILL_DATA& master = data.mSKILL_INFO[Master];
    master.mNeedLearnPoint = master.mMaxUpgradePoint = 5;
    master.mMana = {70, 90};

    // A value goes in a straight line from the first number of its pair at mNeedLearnPoint to the
    // second at mMaxUpgradePoint. Strike's mana at grade 4 is 10 + 30 * 3 / 9 = 20. Grades that
    // are too low count as the first, but the line goes on past the highest: grade 13 gives 10 +
    // 30 * 12 / 9 = 50. If both points are equal, as for Master, the first number holds, and
    // nothing is divided by zero.
    const struct {
        const char* what;
        AtGrade value;
        int32_t skill, grade, expected;
    } cases[] = {
        {"below the first grade", &S03_DATA_OBJECT::GetManaSize, Strike, 0, 10},
        {"in between", &S03_DATA_OBJECT::GetManaSize, Strike, 4, 20},
        {"beyond the highest", &S03_DATA_OBJECT::GetManaSize, Strike, 13, 50},
        {"a skill of one grade", &S03_DATA_OBJECT::GetManaSize, Master, 9, 70},
        {"a skill that is missing", &S03_DATA_OBJECT::GetManaSize, 77, 4, 0},
        {"cut toward zero", &S03_DATA_OBJECT::GetAttackPowerUp, Chant, 2, 2},
        {"cut toward zero when it falls", &S03_DATA_OBJECT::GetDefensePowerUp, Chant, 2, -2},
        {"critical: halves to the even number", &S03_DATA_OBJECT::GetCriticalUp, Chant, 2, 2},
        {"critical: more than half", &S03_DATA_OBJECT::GetCriticalUp, Chant, 4, 8},
        {"the second attack value", &S03_DATA_OBJECT::GetApplyElementAttackPower, Strike, 10, 8},
        {"recovery is faster", &S03_DATA_OBJECT::GetLifeRecoveryTime, Strike, 10, 10},
        {"recovery at first", &S03_DATA_OBJECT::GetManaRecoveryTime, Strike, 1, 20},
        {"no recovery", &S03_DATA_OBJECT::GetLifeRecoveryTime, 77, 1, 0},
    };
    // Chant at grade 2 lies at 2.5, which is cut to 2, and at -2.5 when falling, which is cut to
    // -2. Its critical value is rounded instead, with halves going to the even neighbour: 2.5
    // gives 2 and 7.5 at grade 4 gives 8. Recovery comes out ten below the cooldown of the grade,
    // 30 - 10 = 20 at first, yet a missing skill gives 0 and not -10.
    for (const auto& [what, value, skill, grade, expected] : cases)
        EXPECT_EQ((data.*value)(skill, grade), expected) << what;

    EXPECT_EQ(data.GetApplyAttackPower(Strike, 2), 151.f / 9 + 100) << "keeps its fraction";
    EXPECT_EQ(data.GetRunSpeed(Strike, 1), 90 * 0.1f);
    // The speed is cut to a whole number before it is divided by ten: 90 + 30 * 2 / 9 = 96.67
    // becomes 96, then 9.6.
    EXPECT_EQ(data.GetRunSpeed(Strike, 3), 9.6f);
    EXPECT_FLOAT_EQ(data.GetSkillCoolTime(Strike, 10), 20);
    EXPECT_TRUE(data.CheckSkillCoolTimeHave(Strike));
    // Strike was given cooldowns but no active rate, so only the first of the two checks holds.
    EXPECT_FALSE(data.CheckSkillActiveRateHave(Strike));
}

TEST_F(SkillsTest, EachTribeAndWeaponHasItsOwn) {
    EXPECT_EQ(data.GetRecoverySkillIndex(2), 20);
    EXPECT_EQ(data.GetRecoverySkillIndex(4), 39) << "other tribes count as the third";
    EXPECT_EQ(data.GetAttack01SkillIndex(2, 1), 31);
    EXPECT_EQ(data.GetAttack01SkillIndex(2, 2), 27) << "the second tribe's second weapon has the lower numbers";
    // An unknown tribe and weapon still get a skill here, while the eleventh attack answers -1 for
    // an unknown tribe. Callers have to be ready for that.
    EXPECT_EQ(data.GetAttack10SkillIndex(9, 9), 138);
    EXPECT_EQ(data.GetAttack11SkillIndex(3, 1), 145);
    EXPECT_EQ(data.GetAttack11SkillIndex(4, 1), -1);

    EXPECT_EQ(data.GetSkillGradeBySkillIndex(2, 2, 27), 1);
    EXPECT_EQ(data.GetSkillGradeBySkillIndex(2, 1, 27), 0) << "of another weapon";
    EXPECT_EQ(data.GetSkillGradeBySkillIndex(1, 1, 143), 0) << "no slot";

    // No skill belongs to two slots.
    std::set<int32_t> skills;
    // Goes through all nine pairs of tribe and weapon. A skill found under a second pair fails the
    // insertion, and the total of 90 shows that none was lost, which comes to ten for each pair on
    // average.
    for (int32_t tribe = 1; tribe <= 3; ++tribe)
        for (int32_t weapon = 1; weapon <= 3; ++weapon)
            for (int32_t skill = 1; skill <= 145; ++skill)
                if (data.GetSkillGradeBySkillIndex(tribe, weapon, skill) > 0) {
                    EXPECT_TRUE(skills.insert(skill).second) << skill;
                }
    EXPECT_EQ(skills.size(), 90u);
}

TEST_F(SkillsTest, EachColumnIsInItsPlace) {
    OpenSampleBundles();
    VDLocalization::RESetup();
    data.LOAD_SKILL_INFO_FROM_CSV();
    constexpr int32_t Chant = 105; // pairs tell their column: 101 and 102 in the tenth
    using Getter = int32_t (S03_DATA_OBJECT::*)(int32_t) const;
    const std::pair<Getter, int32_t> columns[] = {
        {&S03_DATA_OBJECT::GET_TYPE_INFO_1_WITH_SKILL_DATA, 4},
        {&S03_DATA_OBJECT::GET_2D_DATA_NUMBER_WITH_SKILL_DATA, 405},
        {&S03_DATA_OBJECT::GetNeedLearnPoint, 7},
        {&S03_DATA_OBJECT::GetMaxUpgradePoint, 17},
        {&S03_DATA_OBJECT::GET_RADIUS_WITH_SKILL_DATA, 9},
        {&S03_DATA_OBJECT::GET_MANA_1_WITH_SKILL_DATA, 101},
        {&S03_DATA_OBJECT::GET_FAST_RUN_SPEED_2_WITH_SKILL_DATA, 142},
        {&S03_DATA_OBJECT::GET_STUN_ATTACK_1_WITH_SKILL_DATA, 151},
        {&S03_DATA_OBJECT::GET_STUN_DEFENSE_1_WITH_SKILL_DATA, 161},
        {&S03_DATA_OBJECT::GET_BUFF_TIME_2_WITH_SKILL_DATA, 182},
        {&S03_DATA_OBJECT::GET_CHARGING_DAMAGE_UP_1_WITH_SKILL_DATA, 191},
        {&S03_DATA_OBJECT::GET_ATTACK_POWER_UP_1_WITH_SKILL_DATA, 201},
        {&S03_DATA_OBJECT::GET_DEFENSE_POWER_UP_1_WITH_SKILL_DATA, 211},
        {&S03_DATA_OBJECT::GET_ATTACK_SUCCESS_UP_1_WITH_SKILL_DATA, 221},
        {&S03_DATA_OBJECT::GET_ATTACK_BLOCK_UP_1_WITH_SKILL_DATA, 231},
        {&S03_DATA_OBJECT::GET_ELEMENT_ATTACK_POWER_UP_1_WITH_SKILL_DATA, 241},
        {&S03_DATA_OBJECT::GET_ELEMENT_DEFENSE_POWER_UP_1_WITH_SKILL_DATA, 251},
        {&S03_DATA_OBJECT::GET_CRITICAL_UP_2_WITH_SKILL_DATA, 262},
        {&S03_DATA_OBJECT::GET_MOVE_SPEED_UP_1_WITH_SKILL_DATA, 351},
        {&S03_DATA_OBJECT::GET_SHIELD_LIFE_UP_1_WITH_SKILL_DATA, 361},
        {&S03_DATA_OBJECT::GET_DESTROY_SHIELD_UP_2_WITH_SKILL_DATA, 372},
    };
    for (const auto& [get, value] : columns)
        EXPECT_EQ((data.*get)(Chant), value);
    // Chant goes from point 7 to point 17, so these two grades give exactly the ends of their
    // pairs: the first cooldown, 111, and the second active rate, 122.
    EXPECT_EQ(data.GetSkillCoolTime(Chant, 7), 111);
    EXPECT_EQ(data.GetSkillActiveRate(Chant, 17), 122);
    EXPECT_EQ(data.GET_RECOVER_INFO_2_WITH_SKILL_DATA(Chant, 1), 133);
    // The attack column holds six numbers, three for the first grade and then three for the
    // highest. Place 2 is therefore the second number, 172, in one half and the fifth, 175, in the
    // other. Places count from 1 to 3, and those outside give 0.
    EXPECT_EQ(data.GET_ATTACK_INFO_1_WITH_SKILL_DATA(Chant, 2), 172);
    EXPECT_EQ(data.GET_ATTACK_INFO_2_WITH_SKILL_DATA(Chant, 2), 175);
    for (int32_t place : {0, 4})
        EXPECT_EQ(data.GET_ATTACK_INFO_2_WITH_SKILL_DATA(Chant, place), 0);
    EXPECT_EQ(data.GET_NAME_WITH_SKILL_DATA(Chant), "Chant of Nine Heavens");
    EXPECT_EQ(data.GET_DESCRIPTION_WITH_SKILL_DATA(Chant, 2), "It takes a long breath.");

    // Starting from 0 shows that the call really writes -1 for a missing skill.
    int32_t type = 0, subType = 0;
    data.GET_TYPE_INFO_WITH_SKILL_DATA(999, type, subType);
    EXPECT_EQ(type, -1);
    EXPECT_EQ(data.GET_NAME_WITH_SKILL_DATA(0), "");
    EXPECT_EQ(data.GET_DESCRIPTION_WITH_SKILL_DATA(Chant, 11), "");
}

TEST_F(SkillsTest, HitsAndItemOptionsHaveTheirTables) {
    OpenSampleBundles();
    data.LOAD_SKILL_HIT_FRAME();
    EXPECT_EQ(data.GET_SKILL_TOTALHIT_FRAME(59), 3);
    EXPECT_EQ(data.GET_SKILL_HIT_FRAMES(59)[1], 14);
    // Claims more hits than the row has frames. The answer must stay at 3, or a caller that counts
    // up to it would read past the frames.
    data.mSKILL_HIT_FRAME_DATA[59].mTotalHit = 9;
    EXPECT_EQ(data.GET_SKILL_TOTALHIT_FRAME(59), 3) << "no more than there are frames";
    EXPECT_EQ(data.GET_SKILL_TOTALHIT_FRAME(999), 0);

    constexpr int32_t Ruby = 40151;
    // The row exists before the options are loaded, so the loader has to add to it rather than
    // replace it.
    data.mITEM_INFO[Ruby].mLevel = 7;
    data.LOAD_ITEM_SKILL_OPTION_INFO_CSV();
    EXPECT_EQ(data.GET_SKILL_CRITICAL_WITH_ITEM_DATA(Ruby), 12);
    EXPECT_EQ(data.GET_SKILL_OPTION_DESC_WITH_ITEM_DATA(Ruby), 690001);
    EXPECT_EQ(data.GET_LEVEL_WITH_ITEM_DATA(Ruby), 7) << "the rest stays";
}

TEST_F(SkillsTest, ReachesAsFarAsItsWeapon) {
    data.mSKILL_INFO[8].mRadius = 35;
    // Skill 0 means a plain blow and takes the reach of the weapon, with 1.5 for the unknown
    // weapon 7. A real skill takes a tenth of its mRadius, 35 giving 3.5. A negative number or a
    // skill without a row reaches 0.
    const struct {
        int32_t tribe, weapon, skill;
        float reach;
    } cases[] = {{2, 1, 0, 1.5f}, {1, 1, 0, 2},    {3, 2, 0, 2.5f}, {3, 7, 0, 1.5f},
                 {2, 3, 0, 2},    {1, 1, 8, 3.5f}, {1, 1, -4, 0},   {1, 1, 9, 0}};
    for (const auto& [tribe, weapon, skill, reach] : cases)
        EXPECT_FLOAT_EQ(data.GetAttackRadius(tribe, weapon, skill), reach) << tribe << weapon << skill;
    EXPECT_EQ(data.GetSKillIconIndex(196), 6);
    EXPECT_EQ(data.GetSKillIconIndex(100), 100);
}

} // namespace

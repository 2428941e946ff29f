/*
 * Checks the item and set tables of the sample content and the getters that answer from them. The
 * fixture opens the sample bundles, sets up the localization and loads items and sets, so the
 * tests start with filled tables; the recipes and the market are loaded by the test that needs
 * them. From column positions and texts the tests move on to seals, improvement tiers, set bonuses
 * and their labels. Several of them pin down the difference between 0 and -1, which callers have
 * to keep apart.
 */
#include "core/VDLocalization.h"
#include "core/VDStringTable.h"
#include "data/ITEM_COMPOSE_INFO.h"
#include "data/ITEM_DATA.h"
#include "data/ITEM_SET_DATA.h"
#include "data/MARKET_DATA.h"
#include "data/S03_DATA_OBJECT.h"
#include "engine/draw/Atlas.h"
#include "records/G_AVATAR_INFO.h"
#include "rules/CurrentCharacter.h"
#include "tests/Bundles.h"

#include <gmock/gmock.h>

using namespace engine;
using testing::ElementsAre;
using enum E_STAT_TYPE;

namespace {

/// The items of the sample content.
class ItemsTest : public testing::Test {
protected:
    static constexpr int32_t Astrolabe = 21101; // its stats are the numbers of their columns
    static constexpr int32_t PeakSword = 11103, IronSword = 11102;
    static constexpr int32_t PeakSet = 101, CavalrySet = 2;

    ItemsTest() {
        // The bundles have to be open before the loaders below read their tables from them.
        OpenSampleBundles();
        VDLocalization::RESetup();
        data.LOAD_ITEM_INFO_FROM_CSV();
        data.LOAD_ITEM_SET_INFO_CSV();
    }

    // Initialize() comes before the two fields are set, so that it cannot overwrite them.
    static ITEM_FACTOR Item(int32_t index, int32_t improve = 0) {
        ITEM_FACTOR item;
        item.Initialize();
        item.mIndex = index;
        item.mImprove = improve;
        return item;
    }

    S03_DATA_OBJECT& data = Data();
};

TEST_F(ItemsTest, EachColumnIsInItsPlace) {
    using Stat = int32_t (S03_DATA_OBJECT::*)(int32_t) const;
    // For the first group the expected value is the number of the stat's column, so a wrong answer
    // names the cell that was read instead: 34 for attack power would mean the defense column. The
    // pointer type also picks the overload that takes an item number where a getter accepts an
    // ITEM_FACTOR as well.
    const std::pair<Stat, int32_t> stats[] = {
        {&S03_DATA_OBJECT::GET_VITALITY_WITH_ITEM_DATA, 23},
        {&S03_DATA_OBJECT::GET_KI_WITH_ITEM_DATA, 24},
        {&S03_DATA_OBJECT::GET_STRENGTH_WITH_ITEM_DATA, 25},
        {&S03_DATA_OBJECT::GET_WISDOM_WITH_ITEM_DATA, 26},
        {&S03_DATA_OBJECT::GET_STAMINA_WITH_ITEM_DATA, 27},
        {&S03_DATA_OBJECT::GET_MANA_WITH_ITEM_DATA, 30},
        {&S03_DATA_OBJECT::GET_ATTACK_POWER_WITH_ITEM_DATA, 31},
        {&S03_DATA_OBJECT::GET_DEFENSE_POWER_WITH_ITEM_DATA, 34},
        {&S03_DATA_OBJECT::GET_ATTACK_SUCCESS_WITH_ITEM_DATA, 37},
        {&S03_DATA_OBJECT::GET_ATTACK_BLOCK_WITH_ITEM_DATA, 40},
        {&S03_DATA_OBJECT::GET_ELEMENT_ATTACK_POWER_WITH_ITEM_DATA, 43},
        {&S03_DATA_OBJECT::GET_ELEMENT_DEFENSE_POWER_WITH_ITEM_DATA, 46},
        {&S03_DATA_OBJECT::GET_CRITICAL_WITH_ITEM_DATA, 49},
        {&S03_DATA_OBJECT::GET_STUN_INCREASE_WITH_ITEM_DATA, 52},
        {&S03_DATA_OBJECT::GET_STUN_DECREASE_WITH_ITEM_DATA, 53},
        {&S03_DATA_OBJECT::GET_CRITICAL_DECREASE_WITH_ITEM_DATA, 54},
        {&S03_DATA_OBJECT::GET_CRITICAL_DAMAGE_INCREASE_WITH_ITEM_DATA, 55},
        {&S03_DATA_OBJECT::GET_CRITICAL_DAMAGE_DECREASE_WITH_ITEM_DATA, 56},
        {&S03_DATA_OBJECT::GET_DAMAGE_INCREASE_WITH_ITEM_DATA, 57},
        {&S03_DATA_OBJECT::GET_DAMAGE_DECREASE_WITH_ITEM_DATA, 58},
        {&S03_DATA_OBJECT::GET_ELEMENT_INCREASE_WITH_ITEM_DATA, 59},
        {&S03_DATA_OBJECT::GET_MOVE_SPEED_WITH_ITEM_DATA, 60},
        // The others say something of their own
        {&S03_DATA_OBJECT::GET_TYPE_INFO_2_WITH_ITEM_DATA, 49},
        {&S03_DATA_OBJECT::GET_LEVEL_WITH_ITEM_DATA, 7},
        {&S03_DATA_OBJECT::GET_STEP_WITH_ITEM_DATA, 8},
        {&S03_DATA_OBJECT::GET_JEWEL_SKILL_LEVEL_WITH_ITEM_DATA, 11},
        {&S03_DATA_OBJECT::GET_DOWNGRADE_NEXT_INDEX_WITH_ITEM_DATA, -1},
        {&S03_DATA_OBJECT::GET_CHECK_IMPROVE_WITH_ITEM_DATA, 1},
        {&S03_DATA_OBJECT::GET_EQUIP_INFO_2_WITH_ITEM_DATA, 14},
        {&S03_DATA_OBJECT::GET_SELL_COST_WITH_ITEM_DATA, 2200},
        {&S03_DATA_OBJECT::GET_POTION_TYPE_2_WITH_ITEM_DATA, 65},
        {&S03_DATA_OBJECT::GET_SKILLNUMBER_WITH_ITEM_DATA, 83},
    };
    for (const auto& [stat, value] : stats)
        EXPECT_EQ((data.*stat)(Astrolabe), value);
    const ITEM_DATA& item = data.GET_ITEM_DATA(Astrolabe);
    // The lists hold column and place together: 2910 is the tenth value of column 29, 5001 the
    // first of column 50 and 649 the ninth of column 64.
    EXPECT_EQ(item.mStaminaSETVAL[9], 2910);
    EXPECT_EQ(item.mCriticalSET[0], 5001);
    EXPECT_EQ(item.mAbilityFix[8], 649);
    EXPECT_EQ(item.mExp[8], 10);
    EXPECT_FLOAT_EQ(data.GET_ITEM_TAX_RATE(Astrolabe), 0.05f);
}

TEST_F(ItemsTest, AllHaveTheirTextsAndIcons) {
    // An id without a text comes back as a string that ends in _!S, so that ending means the text
    // is missing.
    const auto hasText = [](int32_t id) { return !VDStringTable::Get(id).ends_with("_!S"); };
    // Without this the loop below would pass on an empty table, having checked nothing.
    EXPECT_GE(data.mITEM_INFO.Size(), 60u);
    for (const auto& [number, item] : data.mITEM_INFO) {
        EXPECT_TRUE(hasText(ParseInt(item.mName, 0))) << number;
        EXPECT_NE(data.GET_DESCRIPTION_WITH_ITEM_DATA(number, 1), "") << number;
        const Ref<Atlas> icons = data.GetItemAtlas(number);
        // ASSERT leaves the test here, because the next line goes through the pointer.
        ASSERT_TRUE(icons) << number;
        // D5 pads the number to five digits, so 42 would be looked up as 002_00042.IMG.
        EXPECT_TRUE(icons->Has(Format("002_{0:D5}.IMG", item.m2DDataNumber))) << number;
    }
    for (const auto& [number, set] : data.mITEM_SET_INFO)
        EXPECT_TRUE(hasText(set.mSetName) && hasText(set.mHiddenString)) << number;
    data.LOAD_ITEM_COMPOSE_INFO_FORM_CSV();
    for (const auto& [number, recipe] : data.GetItemComposeInfo())
        EXPECT_TRUE(hasText(recipe.mResultText)) << number;
    data.LOAD_MARKET_INFO_CSV();
    for (const auto& [number, entry] : data.mMARKET_INFO)
        EXPECT_TRUE(hasText(entry.mItemNameIndex) && hasText(entry.mItemCategory2NameIndex)) << number;
}

TEST_F(ItemsTest, AnswersWhatItIsAsked) {
    EXPECT_EQ(data.GET_NAME_WITH_ITEM_DATA(IronSword), "Cold Iron Sword");
    EXPECT_EQ(data.GET_DESCRIPTION_WITH_ITEM_DATA(IronSword, 2), "Forged in mountain water.");
    for (int line : {0, 3, 11})
        EXPECT_EQ(data.GET_DESCRIPTION_WITH_ITEM_DATA(IronSword, line), "");
    EXPECT_EQ(data.GET_SKILL_ADD_LEVEL_WITH_ITEM_DATA(Astrolabe), 1);
    // Without a skill the answer is 1, with skill 122 it is 3. The next check asks for that 3 as
    // if it were a skill, which must not match.
    EXPECT_EQ(data.GET_SKILL_ADD_LEVEL_WITH_ITEM_DATA(Astrolabe, 122), 3);
    EXPECT_FALSE(data.GET_SKILL_ADD_LEVEL_HAVE_WITH_ITEM_DATA(Astrolabe, 3)) << "a level is no skill";
    EXPECT_TRUE(data.CHECK_EQUIP_ITEM_INDEX(IronSword));
    EXPECT_FALSE(data.CHECK_EQUIP_ITEM_INDEX(36));

    // Missing items have no common answer: the name is empty, the level is 0, and the lock and
    // skill getters give -1, which leaves 0 free as a real answer.
    for (int32_t missing : {0, -1, 99999}) {
        EXPECT_EQ(data.GET_NAME_WITH_ITEM_DATA(missing), "");
        EXPECT_EQ(data.GET_LEVEL_WITH_ITEM_DATA(missing), 0);
        EXPECT_EQ(data.GET_ITEM_CHECK_LOCK(missing), -1);
        EXPECT_EQ(data.GET_SKILL_STRING_WITH_ITEM_DATA(missing), -1);
        EXPECT_EQ(data.GET_SKILL_OPTION_DESC_WITH_ITEM_DATA(missing), -1);
        EXPECT_EQ(data.GET_SKILL_CRITICAL_WITH_ITEM_DATA(missing), -1);
        EXPECT_EQ(data.GET_SKILL_ADD_LEVEL_WITH_ITEM_DATA(missing), -1);
        EXPECT_FALSE(data.GET_SKILL_ADD_LEVEL_HAVE_WITH_ITEM_DATA(missing, 0));
        EXPECT_FALSE(data.GetItemAtlas(missing));
    }
}

TEST_F(ItemsTest, SomeCostumesAreSealedOnExtensionServers) {
    const ITEM_FACTOR robe = Item(6190);
    EXPECT_EQ(data.GET_NAME_WITH_ITEM_DATA(robe), "Robe of the Far Shore");
    EXPECT_EQ(data.GET_ITEM_CHECK_LOCK(robe), 0);
    // The same record is asked before and after the switch, so the server type has to be looked at
    // when a getter is called, not when the table is loaded.
    data.SetServerType(E_SERVER_TYPE::EXTENSION_SERVER);
    EXPECT_EQ(data.GET_NAME_WITH_ITEM_DATA(robe), "[Sealed] Robe of the Far Shore");
    EXPECT_EQ(data.GET_ITEM_CHECK_LOCK(robe), 1);
    // -1 is not the 0 from above, which stands for a listed costume that is open on the current
    // server.
    EXPECT_EQ(data.GET_ITEM_CHECK_LOCK(Item(6191)), -1) << "not in the table";
}

TEST_F(ItemsTest, CountsLockedPlacesOfTheInventoryAsFree) {
    G_AVATAR_INFO& avatar = Global().mG_AVATAR_INFO[UtilitySetting::CURR_AVATAR_INDEX];
    // The size of 20 must not limit the count, which goes by the full length of the array less the
    // one place that holds the sword.
    avatar.mInventoryInfoSize = 20;
    avatar.mInventoryInfo[3].mIndex = IronSword;
    EXPECT_EQ(data.GET_INVENTORY_EMPTY_SLOT_SIZE(), avatar.mInventoryInfo.Length() - 1);
}

TEST_F(ItemsTest, TiersRiseWithTheImprovement) {
    // Thresholds 10, 20, 30, 35, 40 with bonuses 50, 120, 200, 310, 450
    const struct {
        // Reaching a threshold is enough: 10 already gives 50, and 39 still has the 310 of
        // threshold 35. The bonus is the highest one reached, not a sum. Limit and power describe
        // the next threshold and are 0 after the last. Tier 0 covers both 9 and 10, so the tier
        // alone does not tell whether a bonus applies. At 30 the mark matters: with 0 the tier,
        // limit and power are -1, with 1 they are 2, 35 and 310.
        int32_t improve, mark, bonus, tier, limit, power;
    } cases[] = {
        {9, 0, 0, 0, 10, 50},     {10, 0, 50, 0, 20, 120},  {29, 0, 120, 1, 30, 200}, {30, 0, 200, -1, -1, -1},
        {30, 1, 200, 2, 35, 310}, {39, 1, 310, 3, 40, 450}, {40, 1, 450, 4, 0, 0},
    };
    for (const auto& [improve, mark, bonus, tier, limit, power] : cases) {
        EXPECT_EQ(data.GET_ATTACK_POWER_SET_VAL(Item(PeakSword, improve)), bonus) << improve;
        int32_t nextLimit = 0, nextPower = 0;
        EXPECT_EQ(data.GET_ATTACK_POWER_SET_LEVEL(PeakSword, improve, nextLimit, nextPower, mark), tier) << improve;
        EXPECT_THAT(std::pair(nextLimit, nextPower), testing::Pair(limit, power)) << improve;
        // One variable takes both results, so the power has to be written after the limit: at
        // improvement 10 it must end as 120, not 20.
        int32_t both = 0;
        data.GET_ATTACK_POWER_SET_LEVEL(PeakSword, improve, both, both, mark);
        EXPECT_EQ(both, power) << "with one variable for both";
    }
    EXPECT_EQ(data.GET_ABILITY_FIX_ATTACK_SUCCESS_SET_VAL(Item(PeakSword)), 200);
    // Here -1 says that there are no tiers to climb, unlike the tier 0 at improvement 9, which
    // still has one ahead.
    int32_t limit = 0, power = 0;
    EXPECT_EQ(data.GET_DEFENSE_POWER_SET_LEVEL(PeakSword, 5, limit, power, 1), -1) << "a sword has none";
    EXPECT_EQ(data.GET_ATTACK_POWER_SET_LEVEL(IronSword, 5, limit, power, 1), -1) << "of the first step";
    EXPECT_EQ(data.GET_ABILITY_FIX_ATTACK_POWER_SET_VAL(Item(Astrolabe)), 0) << "of another step";
}

TEST_F(ItemsTest, SetsGiveMoreWithEachPiece) {
    const ITEM_SET_DATA& peaks = data.mITEM_SET_INFO.Get(PeakSet);
    EXPECT_FALSE(peaks.setEffectRealStat.contains(1));
    EXPECT_THAT(peaks.setEffectRealStat.at(2),
                ElementsAre(SStatContainer(E5_AttackPower, 50), SStatContainer(E6_Defense, 80)));
    EXPECT_EQ(peaks.setEffectRealStat.at(5).size(), 15u);
    EXPECT_EQ(peaks.setEffectRealStat.at(5).back(), SStatContainer(E100_Set_HiddenEffect, 650013));
    // The list for five pieces already carries the hidden effect, yet it counts from six on. Being
    // in the list is therefore no proof that an effect is active.
    EXPECT_EQ(peaks.Get_SpecialOptionsFromSetEquipAmount(5), 0) << "only shown";
    EXPECT_EQ(peaks.Get_SpecialOptionsFromSetEquipAmount(6), 650013);
    // With true the steps add up, 50 at two pieces and 70 at four, which makes 120; with false the
    // answer is the 70 of the step alone.
    EXPECT_EQ(peaks.Get_CurrentVaildStat(E5_AttackPower, 4, true), 120);
    EXPECT_EQ(peaks.Get_CurrentVaildStat(E5_AttackPower, 4, false), 70);

    const ITEM_SET_DATA& cavalry = data.mITEM_SET_INFO.Get(CavalrySet);
    EXPECT_THAT(cavalry.setEffectRealStat.at(2),
                ElementsAre(SStatContainer(E12_A_C_Stamina, 250), SStatContainer(E13_A_C_Mana, 90),
                            SStatContainer(E23_C_MoveSpeed, 3), SStatContainer(E100_Set_HiddenEffect, 12264)));
}

TEST_F(ItemsTest, WhatASetWillBringDoesNotCountYet) {
    const std::string levels = ",(0)(0)(0)(0)(0)(0)", piece = ",(0)(0)(0)(0)(0)(0)(0)(0)(0)(0)";
    // The row is put together by hand: number and name, six levels, six groups of ten, fifteen
    // stats of six levels and a closing 0. The sixth stat, which Read() takes as mana, is the one
    // with values.
    std::string row = "2,650002" + levels;
    for (int i = 0; i < 6; ++i)
        row += piece;
    for (int stat = 0; stat < 15; ++stat)
        row += stat == 5 ? ",(0)(90)(-1)(0)(0)(0)" : levels;
    row += ",0\r\n";
    // This text has no heading line, so the first NextRow() lands on the data. It has to come
    // before Read(), which takes its cells from the current row.
    TableReader cells("ITEM_SET_INFO", row);
    ITEM_SET_DATA set;
    ASSERT_TRUE(cells.NextRow());
    set.Read(cells);
    // The -1 marks a bonus still to come and is handed back as it is; added to the 90 before it,
    // it would give 89. The 90 is kept under its place, 1, and the -1 gets no entry.
    EXPECT_EQ(set.Get_CurrentVaildStat(E13_A_C_Mana, 2, true), -1);
    EXPECT_THAT(set.setEffectRealStat.at(1), ElementsAre(SStatContainer(E13_A_C_Mana, 90)));
    EXPECT_FALSE(set.setEffectRealStat.contains(2));
}

TEST_F(ItemsTest, BonusesHaveLabels) {
    // Units differ by stat: critical is divided by 100, so 150 reads 1.5%, and movement speed by
    // 10, where 10 reads 1 without a decimal. A negative value brings its own sign in place of the
    // plus. -1 is a mark and not a loss of one, and 0 and hidden effects have no label.
    const std::pair<SStatContainer, const char*> labels[] = {
        {{E11_Critical, 150}, "Critical +1.5%"},      {{E23_C_MoveSpeed, 5}, "Movement speed +0.5"},
        {{E23_C_MoveSpeed, 10}, "Movement speed +1"}, {{E6_Defense, -20}, "Defence -20"},
        {{E6_Defense, -1}, "Still to come"},          {{E6_Defense, 0}, ""},
        {{E100_Set_HiddenEffect, 12264}, ""},
    };
    for (const auto& [bonus, label] : labels)
        EXPECT_EQ(bonus.Get_SetItemEffectLebel(), label);
}

} // namespace

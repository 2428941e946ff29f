/*
 * Checks the loaders of the upgrade, exchange and market tables with rows that repeat a number,
 * are switched off or are malformed. Load() turns a few short rows into a CSV file, opens it as
 * the data_csv bundle and runs one loader, after which the test asks the getters. Repeated keys
 * are not treated alike: some loaders keep the first record, one refuses the table and others stop
 * reading there, so the rule of one cannot be carried over to another.
 */
#include "data/EXCHANGE_DATA.h"
#include "data/ITEM_COMPOSE_INFO.h"
#include "data/ITEM_EARRING_INFO_DATA.h"
#include "data/ITEM_ENCHANT_DATA.h"
#include "data/ITEM_ENHANCED_INFO.h"
#include "data/ITEM_IMPROVE_TRANS_DATA.h"
#include "data/MARKET_DATA.h"
#include "data/MELT_INFO.h"
#include "data/REINFORCE_INFO.h"
#include "data/S03_DATA_OBJECT.h"
#include "tests/Bundles.h"

#include <gmock/gmock.h>

using namespace engine;
using testing::ElementsAre;

namespace {

/// Tables made for one case each.
class ItemUpgradesTest : public testing::Test {
protected:
    /// Rows end in zeros where they are shorter than the table is wide.
    void Load(const char* name, int width, const std::vector<std::string>& rows, void (S03_DATA_OBJECT::*load)()) {
        // The first line is nothing but commas and stands where a table has its headings.
        std::string text = std::string(width - 1, ',') + "\r\n";
        for (const std::string& row : rows) {
            text += row;
            // Padding goes by the number of cells: a row of 500,6 in a table 22 wide gets 20
            // zeros. Cells left empty inside a row stay empty, so a test that needs an empty last
            // cell has to write its comma.
            for (auto cells = std::ranges::count(row, ',') + 1; cells < width; ++cells)
                text += ",0";
            text += "\r\n";
        }
        OpenBundle("data_csv", std::make_unique<MadeFiles>(std::map{std::pair(std::string(name) + ".CSV", text)}));
        (data.*load)();
    }

    S03_DATA_OBJECT& data = Data();
};

TEST_F(ItemUpgradesTest, TheFirstRecordAndTheLastCostOfALevelHold) {
    Load("REINFORCE_INFO", 22, {"500,5,x,31,32,33,,,,,,,,,,,,,,,,100", "500,5,,,,,,,,,,,,,,,,,,,,200", "500,6"},
         &S03_DATA_OBJECT::LOAD_REINFORCE_INFO_CSV);
    // Two rows are for item 500 at level 5. The record comes from the first, with its cost of 100,
    // while the cost getter answers from the second, 200. A missing pair gives a record with index
    // 0 but a cost of -1.
    EXPECT_EQ(data.GET_ITEM_REINFORCE_INFO(500, 5).mAttackPower, 33);
    EXPECT_EQ(data.GET_ITEM_REINFORCE_INFO(500, 5).mSilverCost, 100);
    EXPECT_EQ(data.GET_SILVER_COST_ITEM_REINFORCE_INFO(500, 5), 200);
    EXPECT_EQ(data.GET_ITEM_REINFORCE_INFO(500, 7).mIndex, 0);
    for (const auto& [item, level] : {std::pair(500, 7), std::pair(0, 5), std::pair(501, 5)})
        EXPECT_EQ(data.GET_SILVER_COST_ITEM_REINFORCE_INFO(item, level), -1);

    Load("MELT_INFO", 10, {"500,1,3,4,5,6,7,8,9,10", "500,2,13"}, &S03_DATA_OBJECT::LOAD_MELT_INFO_CSV);
    EXPECT_EQ(data.GET_ITEM_MELT_INFO(500, 1).mElementDefensePower, 10);
    EXPECT_EQ(data.GET_ITEM_MELT_INFO(500, 2).mStamina, 13);
    EXPECT_EQ(data.GET_ITEM_MELT_INFO(500, 3).mIndex, 0);
}

TEST_F(ItemUpgradesTest, ExchangesReadOnlyTheMaterialsThatTheyUse) {
    // The count cell says 2, so two groups of three cells are read. These twelve cells are the
    // space of four more groups, and the words in them must not be parsed as numbers.
    const std::string unused = ",any,thing,at all,,,,,,,,,";
    const auto exchange = [&](const char* begin) {
        return begin + std::string(",2,61,601|602,3,62,,4") + unused + ",700,5,6,7,3||3|x|101,note";
    };
    // A 1 in the second cell does not switch a row on, whereas True and true both do, so number 2
    // goes to the third row.
    Load("EXCHANGE_INFO", 29, {exchange("1,True,11,12"), exchange("2,1,11,12"), exchange("2,true,21,22")},
         &S03_DATA_OBJECT::LOAD_EXCHANGE_INFO_CSV);
    EXPECT_EQ(data.mEXCHANGE_DATA.Size(), 2u);
    EXPECT_EQ(data.GET_EXCHANGE_DATA(2).mTribe, 22) << "what is off takes no number";
    const EXCHANGE_DATA& first = data.GET_EXCHANGE_DATA(1);
    EXPECT_EQ(first.mCategory, 11);
    ASSERT_EQ(first.mMaterialInfo.size(), 2u);
    EXPECT_THAT(first.mMaterialInfo[0].mMaterial_Duplicate_Index, ElementsAre(601, 602));
    EXPECT_EQ(first.mMaterialInfo[1].mMaterialNeedAmount, 4);
    EXPECT_EQ(first.mResultItemIndex, 700);
    EXPECT_EQ(first.mResultImprove, 5);
    EXPECT_EQ(first.mResultAmount, 6);
    // The cell 3||3|x|101 loses its empty piece, its repeat and the piece that is no number.
    EXPECT_THAT(first.mIncludeServerList, ElementsAre(3, 101));
    EXPECT_TRUE(data.GET_EXCHANGE_DATA(9).mMaterialInfo.empty());

    // The count steers how many groups are read, so a negative or too large one must fail the
    // load; 101 is already too large.
    for (const char* count : {"-1", "101", "2000000000"})
        EXPECT_THROW(
            Load("EXCHANGE_INFO", 29, {std::string("1,True,1,1,") + count}, &S03_DATA_OBJECT::LOAD_EXCHANGE_INFO_CSV),
            Failure)
            << count;
}

TEST_F(ItemUpgradesTest, ImprovementsKnowWhereTheyCanGoAndComeFrom) {
    Load("ITEM_IMPROVE_TRANS_INFO", 4,
         {"500,(600)(601)(0)(0)(0)(0)(0)(0)(0)(0),250", "501,(601)(1)(2)(3)(4)(5)(6)(7)(8)(601),9"},
         &S03_DATA_OBJECT::LOAD_ITEM_IMPROVE_TRANS_INFO_CSV);
    EXPECT_TRUE(data.mIMPROVE_TRANS_INFO.Get(500).Check_TransitemElement(601));
    EXPECT_FALSE(data.mIMPROVE_TRANS_INFO.Get(500).Check_TransitemElement(500));
    EXPECT_EQ(data.mIMPROVE_TRANS_INFO.Get(500).mSilverCost, 250);
    // The reverse table is built from the targets. 501 lists 601 first and last but stands here
    // once, and the zeros that fill up a row count as a target too. 500 is a source and no target,
    // so it has no entry.
    EXPECT_THAT(data.mIMPROVE_TRANS_RESULT_INFO.Get(601), ElementsAre(500, 501));
    EXPECT_THAT(data.mIMPROVE_TRANS_RESULT_INFO.Get(0), ElementsAre(500));
    EXPECT_FALSE(data.mIMPROVE_TRANS_RESULT_INFO.Has(500));
}

TEST_F(ItemUpgradesTest, EnchantingGathersTheMaterialsOfAnItem) {
    Load("ITEM_ENCHANT_INFO", 12,
         {"4100,,7002,,5,6,4103,4104,9,10,-1,1", "4100,,7001,,5,6,4101,4102,9,10,11,2", "4200,,7001"},
         &S03_DATA_OBJECT::LOAD_ITEM_ENCHANT_INFO_CSV);
    const ITEM_ENCHANT_DATA& item = data.mITEM_ENCHANT_DATA.Get(4100);
    EXPECT_THAT(item.GetMaterials(), ElementsAre(7002, 7001));
    EXPECT_EQ(item.enchantMaterialData.Get(7002).mFailItem2, -1);
    // The last cell picks which of the two results is announced: 1 in the row of 7002 means the
    // first, 4103, and 2 in the row of 7001 means the second, 4102.
    for (const auto& [result, heard] : {std::pair(4103, true), {4104, false}, {4101, false}, {4102, true}})
        EXPECT_EQ(item.IsBoardCastResult(result), heard) << result;
    EXPECT_THROW(
        Load("ITEM_ENCHANT_INFO", 12, {"4100,,7001", "4100,,7001"}, &S03_DATA_OBJECT::LOAD_ITEM_ENCHANT_INFO_CSV),
        Failure);
}

TEST_F(ItemUpgradesTest, ARepeatedEnhancementCostsOnlyItself) {
    // The seventh cell lists plain resources, the eighth protected ones. 7002 is in both, and its
    // first reading stays, unprotected with a cost of 1. The second row repeats number 1 and is
    // dropped, but reading goes on to number 2.
    Load("ITEM_ENHANCED_INFO", 8, {"1,3,500,,,60,7001^3|7002^1,7002^9|7003^2", "1,4,501,,,61,,", "2,5,502,,,62,,"},
         &S03_DATA_OBJECT::LOAD_ITEM_ENHANCED_INFO_CSV);
    EXPECT_EQ(data.mITEM_ENHANCED_INFO.Size(), 2u);
    const ITEM_ENHANCED_INFO& first = data.mITEM_ENHANCED_INFO.Get(1);
    EXPECT_EQ(first.mEnchantItemIndex, 500);
    EXPECT_EQ(first.mSpendSilverMoney, 60);
    ASSERT_EQ(first.dicResourceItemInfo.Size(), 3u);
    EXPECT_EQ(first.dicResourceItemInfo.Get(7001).resourceItemCost, 3);
    EXPECT_FALSE(first.dicResourceItemInfo.Get(7002).isProteced);
    EXPECT_TRUE(first.dicResourceItemInfo.Get(7003).isProteced);
    EXPECT_TRUE(data.mITEM_ENHANCED_INFO.Get(2).dicResourceItemInfo.Empty());
    for (const char* resources : {"7001", "7001^x", "7001^1|"})
        EXPECT_THROW(Load("ITEM_ENHANCED_INFO", 8, {std::string("1,3,500,,,60,") + resources},
                          &S03_DATA_OBJECT::LOAD_ITEM_ENHANCED_INFO_CSV),
                     Failure)
            << resources;
}

TEST_F(ItemUpgradesTest, ComposingAndEarringsEndAtARepeatedNumber) {
    // Reading ends at the second row with number 2, so -5, 1 and 2 are kept and 3 is not loaded.
    // The first row holds a -1 on purpose: asking for -1 must still give an empty record.
    Load("ITEM_COMPOSE_INFO", 14, {"-5,-1", "1,60,2,61,3,4,5,6,7,8,9,10,note,11", "2,60,3", "2,62,1", "3,63,1"},
         &S03_DATA_OBJECT::LOAD_ITEM_COMPOSE_INFO_FORM_CSV);
    EXPECT_EQ(data.GetItemComposeInfo().Size(), 3u);
    EXPECT_EQ(data.GET_ITEM_COMPOSE_INFO(60).mRes_1Count, 2) << "the first that begins with it";
    EXPECT_EQ(data.GET_ITEM_COMPOSE_INFO(60).mBroadcastingType, 11);
    EXPECT_EQ(data.GET_ITEM_COMPOSE_INFO(-1).mRes_1, 0);

    Load("ITEM_EARRING_INFO", 9, {"70,2,3,4,5,6,7,8,9", "70,1", "71,1"}, &S03_DATA_OBJECT::LOAD_ITEM_EARRING_INFO_CSV);
    EXPECT_EQ(data.GET_EARRING_INFO(70).mAddDamageDefensePVE_Per, 9);
    EXPECT_EQ(data.GET_EARRING_INFO(71).mIndex, -1);
}

TEST_F(ItemUpgradesTest, TheMarketKeepsTheOrderOfItsTable) {
    Load("MARKET_INFO", 13,
         {"1,2,,3,33,,True,1,91,,81,,71", "2,2,,1,31,,True,2,92,,82,,72", "3,2,,3,39,,True,2,93,,83,,73",
          "4,5,,1,51,,False,1", "4,2,,x,30,,True,3,94,,84,,74"},
         &S03_DATA_OBJECT::LOAD_MARKET_INFO_CSV);
    EXPECT_EQ(data.mMARKET_INFO.Get(4).mItemCategory1, MARKET_CLASS_TYPE::ARMOR) << "what is off takes no number";
    EXPECT_EQ(data.GET_MARKET_DIC_LIST(5), nullptr);
    ASSERT_NE(data.GET_MARKET_DIC_LIST(2), nullptr);
    // One name stands for each second category, the first in the table: category 3 gives 33 and
    // not the later 39.
    EXPECT_THAT(data.GET_MARKET_SECOND_NAME_INDEX_LIST(2), ElementsAre(33, 31, 30));
    // Asking for 2 leaves out the entries marked 1 and 3, so category 3 is now named by 39. It
    // still comes before 31, whose row is earlier, because the order is that in which the
    // categories first appear in the whole table.
    EXPECT_THAT(data.GET_MARKET_SECOND_NAME_INDEX_LIST(2, 2), ElementsAre(39, 31));
    EXPECT_THAT(data.GET_MARKET_SECOND_NAME_INDEX_LIST(5), ElementsAre());
    ASSERT_EQ(data.GET_MARKET_LIST(2, 3).size(), 2u);
    EXPECT_EQ(data.GET_MARKET_LIST(2, 3)[1].mMarketSearchIndex, 73);
    ASSERT_EQ(data.GET_MARKET_LIST(2, 3, 2).size(), 1u) << "without what is for everybody";
    EXPECT_EQ(data.GET_MARKET_LIST(2, 3, 2)[0].mItemIconIndex, 83);
    EXPECT_TRUE(data.GET_MARKET_LIST(4, 9).empty());
}

} // namespace

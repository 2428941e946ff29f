/*
 * Checks what enhancing, raising and smelting cost in stones and money. The stones depend on the
 * item, its improvement and the kind of stone, and the prices on the item or the step. Items come
 * from the sample bag and their improvement is set by hand before each question, so a row stands
 * for one moment in an item's growth.
 */
#include "rules/UpgradeCosts.h"

#include "data/REINFORCE_INFO.h"
#include "tests/ui/items/SampleBag.h"

using namespace UtilitySetting;

namespace {

constexpr int32_t Usual = 11102, ThirdStep = 11103, Late = 11104, Earring = 20701, WeaponCostume = 6501;

class UpgradeCostsTest : public SampleBag {};

TEST_F(UpgradeCostsTest, StonesDependOnTheFamilyTheStepAndTheKind) {
    constexpr int32_t kinds[] = {1019, 1020, 1021, 1551};
    const struct {
        int32_t item, improve;
        // One amount for each entry of kinds, in that order; -1 means that this stone cannot be
        // used at this step, as opposed to a price of one.
        int32_t need[4];
    } cases[] = {
        {Usual, 0, {1, 1, 1, 1}},          {Usual, 38, {10, 5, 1, 1}},     {Usual, 40, {7, 3, 1, 1}},
        {Usual, 50, {-1, -1, 1, 1}},       {ThirdStep, 20, {1, 1, 1, 1}},  {Late, 9, {10, 5, -1, -1}},
        {Late, 10, {-1, -1, 1, -1}},       {Earring, 12, {-1, -1, 1, -1}}, {Late, 33, {1, 1, 1, 1}},
        {WeaponCostume, 50, {1, 1, 1, 1}},
    };
    for (const auto& test : cases)
        for (int kind = 0; kind < 4; ++kind) {
            ITEM_FACTOR item = Thing(test.item);
            item.mImprove = test.improve;
            EXPECT_EQ(get_RequireStoneAmount(item, kinds[kind]), test.need[kind])
                << test.item << " at " << test.improve << ", kind " << kind;
        }
}

TEST_F(UpgradeCostsTest, PricesRiseWithTheStep) {
    const auto enhance = [](int32_t number, int32_t improve) {
        ITEM_FACTOR item = Thing(number);
        item.mImprove = improve;
        return get_EnhanceCost(item);
    };
    EXPECT_EQ(enhance(Usual, 10), 5000);
    EXPECT_EQ(enhance(Usual, 11), 10000);
    EXPECT_EQ(enhance(Usual, 60), 400000);
    EXPECT_EQ(enhance(ThirdStep, 3), 500000);
    EXPECT_EQ(enhance(Late, 2), 30000); // as its table says for the next step
    // This empties the shared data, so it comes after the prices that are read from a table and
    // touches the earring's alone.
    Data().mREINFORCE_INFO[Earring].clear();
    EXPECT_EQ(enhance(Earring, 2), 800000); // without a table
    EXPECT_EQ(enhance(21102, 0), 0);        // enchanted

    EXPECT_EQ(CostToRaise(125), 300000);
    EXPECT_EQ(StonesToRaise(125), 2);
    EXPECT_EQ(CostToRaise(146), 1000000);
    EXPECT_EQ(StonesToRaise(146), 4);
    // Raising can be free of money and still take a stone, so the two answers have to be asked
    // separately.
    EXPECT_EQ(CostToRaise(110), 0);
    EXPECT_EQ(StonesToRaise(110), 1);

    EXPECT_EQ(CostToSmelt(5), 50000);
    EXPECT_EQ(CostToSmelt(18), 500000);
}

} // namespace

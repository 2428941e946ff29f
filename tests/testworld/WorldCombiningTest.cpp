/*
 * Checks how things in the bag are turned into others: moving an improvement, joining costumes,
 * recipes, products, composing and reinforcing. The fixture starts from an empty bag and known
 * sums of money, so a test can lay out its slots with Put, send a request and read the slots back
 * with In. Where luck decides, a test steers the chance to 0 or 100 first. Most checks are about
 * what is used up and what stays after a refusal, a failure or a success.
 */
#include "rules/Costumes.h"
#include "rules/UpgradeEligibility.h"
#include "tests/testworld/ZoneGuest.h"
#include "testworld/zone/Bag.h"
#include "testworld/zone/Told.h"

using namespace testworld;

namespace {

// Several tests rely on the better thing having the next number: Sword to NextSword, Lantern to
// Lantern + 1, Bracelet to Bracelet + 1.
constexpr int32_t Sword = 11103, NextSword = 11104, Coat = 6001, Robe = 6190, Lantern = 21201, Sand = 1052,
                  Bracelet = 21001, DragonBall = 1515, RedJade = 1025;

class WorldCombiningTest : public ZoneGuest {
protected:
    // Clears what the sample character carries and sets both sums, since the tests count exact
    // slots and prices. The last call deals with the news of the arrival before a test begins.
    WorldCombiningTest() {
        Come(0);
        for (ITEM_FACTOR& item : zone.character.mInventoryInfo)
            item.Initialize();
        zone.character.mInventorySilverMoney = 1000000;
        zone.character.mGoldMoney = 6000;
        Hear(0);
    }
    // Overwrites whatever lay in the slot. The reference lets a test set improvement or experience
    // on the thing at once.
    ITEM_FACTOR& Put(int32_t slot, int32_t item, int32_t amount = 1) {
        return zone.character.mInventoryInfo[slot] = Item(item, amount);
    }
    const ITEM_FACTOR& In(int32_t slot) const { return zone.character.mInventoryInfo[slot]; }
    /// How a use was answered, and the reasons for what has changed in a slot of the bag.
    std::pair<int32_t, std::vector<int32_t>> Use(int32_t first, int32_t second, int32_t third) {
        Ask(21, first, second, third);
        // Hearing the answer alters the news, so they are kept and put back for the second
        // hearing, which looks for changes of the bag.
        const std::string news = zone.news;
        const int32_t result = Number(Hear(ItemUsed).at(0), 0);
        zone.news = news;
        std::vector<int32_t> reasons;
        // The slot looked at depends on the kind of use: Use(-10, 3, 4) looks at slot 3, Use(0, 1,
        // -1) at slot 1, and otherwise it is the first one given.
        for (const std::string& change : Hear(BagHolds))
            if (Number(change, 4) == (first < 0 ? second : third < 0 && first < 2 ? 1 : first))
                reasons.push_back(Number(change, 0));
        return {result, reasons};
    }
};

TEST_F(WorldCombiningTest, ImprovementMovesOnlyWhereTheTablesAllow) {
    ITEM_FACTOR& sword = Put(0, Sword);
    sword.mImprove = 17;
    sword.mMelt = 8;
    Put(1, Coat);
    EXPECT_EQ(Use(0, 1, -1).first, 1);
    Put(1, NextSword);
    EXPECT_EQ(Use(0, 1, -1), std::pair(0, std::vector<int32_t>{126}));
    EXPECT_EQ(In(1).mImprove, 17);
    EXPECT_EQ(In(1).mMelt, 8);
    EXPECT_EQ(In(0).mIndex, 0);
    // The refused try and the transfer together cost 250000.
    EXPECT_EQ(zone.character.mInventorySilverMoney, 750000);
}

TEST_F(WorldCombiningTest, CostumesAreCombinedForGold) {
    Put(0, Coat); // as they are sold
    Put(1, Robe);
    EXPECT_FALSE(UtilitySetting::CanImprove(In(0)));
    // Worked out before the use, which changes the first slot and empties the second.
    const ITEM_FACTOR expected = UtilitySetting::CostumeCombineSampleResult(In(0), In(1));
    EXPECT_EQ(Use(0, 1, -1).first, 0);
    EXPECT_EQ(In(0).mExperience, expected.mExperience);
    EXPECT_TRUE(UtilitySetting::CanImprove(In(0)));
    EXPECT_EQ(In(1).mIndex, 0);
    EXPECT_EQ(zone.character.mGoldMoney, 5500);
    // One short of the 500 that the first combining took.
    zone.character.mGoldMoney = 499;
    Put(1, Robe).mExperience = 200000000;
    EXPECT_EQ(Use(0, 1, -1).first, 1) << "too poor";
    EXPECT_EQ(In(1).mIndex, Robe);
}

TEST_F(WorldCombiningTest, ARecipeMakesItOfTheSwordThatWasNamed) {
    constexpr int32_t plan = 1561, otherBall = 1516;
    Put(6, Sword).mImprove = 60;
    Put(7, Sword).mImprove = 40;
    Put(8, Sword).mImprove = 39;
    // The failure has to come first: it leaves the sword in slot 7 for the success, which uses it
    // up. The materials are laid out again in each round because both outcomes consume them.
    for (const auto& [chance, left] : {std::pair("chance 0", Sword), {"chance 100", 0}}) {
        Put(0, plan);
        Put(2, 1048, 3);
        Put(3, 1021, 3);
        Put(4, otherBall); // as good as the one in the table
        Put(5, 1052, 2);
        Steer(chance);
        EXPECT_EQ(Use(0, 8, -1).first, 1) << "not improved far enough";
        EXPECT_EQ(Use(0, 7, -1).first, 0);
        EXPECT_EQ(In(7).mIndex, left) << "a failure costs the materials alone";
        EXPECT_EQ(In(4).mIndex, 0);
    }
    // The product carries the 40 of the sword that was named, not the 60 of the better one in slot
    // 6.
    EXPECT_EQ(In(0).mImprove, 40);
    EXPECT_EQ(In(6).mImprove, 60);
}

TEST_F(WorldCombiningTest, EachTribeMakesItsOwnWeapon) {
    constexpr int32_t plan = 1561;
    Steer("chance 100");
    for (const auto& [tribe, weapon] : {std::pair(1, 11103), {2, 12103}, {3, 13103}}) {
        zone.character.mTribe[0] = tribe;
        int32_t slot = 0;
        // Fills slots 0 to 4, so the weapon comes to lie in slot 5. The product then takes the
        // place of the plan in slot 0.
        for (const auto& [item, amount] : {std::pair(plan, 1), {1048, 3}, {1021, 3}, {DragonBall, 1}, {Sand, 2}})
            Put(slot++, item, amount);
        Put(slot, weapon).mImprove = 40;
        EXPECT_EQ(Use(0, slot, -1).first, 0);
        EXPECT_EQ(In(0).mIndex, weapon + 1);
    }
}

TEST_F(WorldCombiningTest, AProductUsesUpThePlainestSwordThatServes) {
    constexpr int32_t swords = 2, earlySword = 11102, once = 1;
    // At least 10 is needed: 9 falls short, and of 50 and 10 the lower one is taken, so slot 1
    // changes.
    const int32_t improved[] = {50, 10, 9};
    for (int32_t slot = 0; slot < 3; ++slot) {
        Put(slot, earlySword).mImprove = improved[slot];
        zone.character.mInventoryInfo[slot].mMelt = 2;
    }
    Put(3, 1021, 20);
    Ask(131, swords, once);
    EXPECT_EQ(In(0).mImprove, 50);
    EXPECT_EQ(In(1).mIndex, Sword);
    EXPECT_EQ(In(2).mImprove, 9) << "not improved far enough";
}

TEST_F(WorldCombiningTest, ComposingTakesBothAndLeavesOne) {
    constexpr int32_t compose = -10, composed = 136, notComposed = 137;
    for (const auto& [chance, reason, item] :
         {std::tuple{"chance 0", notComposed, Lantern}, {"chance 100", composed, Lantern + 1}}) {
        Steer(chance);
        Put(3, Lantern);
        Put(4, Sand, 3);
        Put(5, Sand, 2);
        EXPECT_EQ(Use(compose, 3, 4).second.back(), reason);
        EXPECT_EQ(In(3).mIndex, item) << "where the first was";
        EXPECT_EQ(In(4).mIndex, 0);
        // Four sands are used: the three of the named slot and one of the two beside it. The one
        // left is too little for the try after the loop.
        EXPECT_EQ(In(5).mDuplication, 1);
    }
    Put(3, Lantern);
    EXPECT_EQ(Use(compose, 3, 5).first, 1) << "too little sand";
    EXPECT_EQ(In(5).mDuplication, 1);
}

TEST_F(WorldCombiningTest, ReinforcingBreaksWhatNothingProtects) {
    // The values are those that the answer carries, so their order matters.
    enum { Refused = -1, Broken, Reinforced, Kept };
    const struct {
        const char* chance;
        int32_t material, amount, result, item;
    } cases[] = {{"chance 100", RedJade, 1, Refused, Bracelet},
                 {"chance 100", RedJade, 2, Reinforced, Bracelet + 1},
                 {"chance 0", RedJade, 2, Kept, Bracelet},
                 {"chance 0", DragonBall, 1, Broken, 0}};
    // One jade is too few and is refused with nothing used up. When the chance fails, two jades
    // keep the bracelet while the ball lets it break.
    for (const auto& [chance, material, amount, result, item] : cases) {
        Steer(chance);
        Put(0, Bracelet);
        Put(1, material, amount);
        Ask(126, 0, 1);
        const std::string answer = Hear(ItemReinforced).at(0);
        EXPECT_EQ(Number(answer, 0), result);
        // The money is not set back between the cases, so the answer is compared with what is left
        // at that moment.
        EXPECT_EQ(Number(answer, 8), zone.character.mInventorySilverMoney);
        EXPECT_EQ(In(0).mIndex, item);
        EXPECT_EQ(In(1).mIndex, result == Refused ? material : 0);
    }
}

} // namespace

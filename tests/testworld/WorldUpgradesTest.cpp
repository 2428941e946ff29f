#include "tests/testworld/ZoneGuest.h"
#include "testworld/zone/Bag.h"
#include "testworld/zone/Told.h"

using namespace testworld;

namespace {

constexpr int32_t Sword = 11102, Stone = 1019, RaisingStone = 1025, Descent = 1115, Charm = 1127, Sand = 1052;

class WorldUpgradesTest : public ZoneGuest {
protected:
    WorldUpgradesTest() {
        Come(0);
        for (ITEM_FACTOR& item : zone.character.mInventoryInfo)
            item.Initialize();
        zone.character.mInventorySilverMoney = 2000000;
        Hear(0);
    }
    ITEM_FACTOR& Put(int32_t slot, int32_t item, int32_t amount = 1) {
        return zone.character.mInventoryInfo[slot] = Item(item, amount);
    }
    int32_t Amount(int32_t slot) const { return zone.character.mInventoryInfo[slot].mDuplication; }
    /// The first number of the only such message.
    int32_t Told(int32_t id) {
        const std::vector<std::string> heard = Hear(id);
        return heard.size() == 1 ? Number(heard[0], 0) : -1000;
    }
};

TEST_F(WorldUpgradesTest, EnhancingTakesWhatTheRulesSay) {
    ITEM_FACTOR& sword = Put(0, Sword);
    sword.mImprove = 38; // takes ten
    Put(1, Stone, 3);
    Put(2, Stone, 9);
    Steer("chance 100");
    Ask(32, -1, 0, 1, 1, 1, 2, 2, 2, 2, 2, 2, 2);
    EXPECT_EQ(Told(Enhanced), 0);
    EXPECT_EQ(sword.mImprove, 39);
    EXPECT_EQ(Amount(1), 0);
    EXPECT_EQ(Amount(2), 2);
    EXPECT_EQ(zone.character.mInventorySilverMoney, 1950000);

    Ask(32, -1, 0, 2, 2, 2, 2, 2, 2, 2, 2, 2, 2); // there are only two
    EXPECT_EQ(Told(Enhanced), 2);
    EXPECT_EQ(Amount(2), 2);

    Put(2, Stone, 10);
    Steer("chance 0");
    Ask(32, -1, 0, 2, 2, 2, 2, 2, 2, 2, 2, 2, 2);
    EXPECT_EQ(Told(Enhanced), 2);
    EXPECT_EQ(sword.mImprove, 39);
    EXPECT_EQ(Amount(2), 0);
}

TEST_F(WorldUpgradesTest, RaisingLowersAgainWithAnotherStone) {
    ITEM_FACTOR& sword = Put(0, Sword);
    Put(1, RaisingStone, 4);
    Steer("chance 100");
    Ask(33, -1, 0, 1, 1, 1, 1);
    EXPECT_EQ(Told(LevelRaised), 1);
    EXPECT_EQ(sword.mIndex, Sword + 1);
    sword.mMelt = 12;
    Ask(85, -1, 0, 1, -1, -1, -1); // no such stone there
    EXPECT_EQ(Told(LevelLowered), 0);
    Put(1, Descent, 2);
    Ask(85, -1, 0, 1, -1, -1, -1);
    EXPECT_EQ(Told(LevelLowered), 1);
    EXPECT_EQ(sword.mIndex, Sword);
    EXPECT_EQ(sword.mMelt, 0) << "such an item keeps none of it";
    EXPECT_EQ(Amount(1), 1);
}

TEST_F(WorldUpgradesTest, AnItemCannotBeSmeltedWithItself) {
    ITEM_FACTOR& sword = Put(0, Sword + 1);
    Put(1, Sword);
    Steer("chance 100");
    Ask(34, -1, 0, 0);
    EXPECT_EQ(Told(Smelted), 2);
    Ask(34, -1, 0, 1);
    EXPECT_EQ(Told(Smelted), 0);
    EXPECT_EQ(sword.mMelt, 1);
    EXPECT_EQ(zone.character.mInventoryInfo[1].mIndex, 0);
}

TEST_F(WorldUpgradesTest, UsesThatBeginACraft) {
    constexpr int32_t enchant = -11, astrolabe = 21101, usual = 141, same = 143, restored = 78;
    Put(0, astrolabe);
    Put(1, Sand, 2);
    Put(2, Charm);
    Put(3, Sword).mImproveSafeNum = 4;
    for (const auto& [chance, result, item] :
         {std::tuple{"chance 0", same, astrolabe}, {"chance 100", usual, astrolabe + 1}}) {
        Steer(chance);
        Ask(21, enchant, 0, 1);
        EXPECT_EQ(Number(Hear(BagHolds).back(), 0), result);
        EXPECT_EQ(zone.character.mInventoryInfo[0].mIndex, item);
    }
    EXPECT_EQ(Amount(1), 0);
    Ask(21, 2, 3, -1);
    EXPECT_EQ(Number(Hear(BagHolds).back(), 0), restored);
    EXPECT_EQ(zone.character.mInventoryInfo[3].mImproveSafeNum, 0);
    EXPECT_EQ(Amount(2), 0);
}

} // namespace

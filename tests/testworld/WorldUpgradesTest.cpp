/*
 * Tries item upgrades on the sample world's zone: items are laid in chosen bag slots, a request is
 * sent, and the character and the messages that come back are compared with what the rules say.
 * Put() fills a slot, Steer() settles the chances, Ask() sends, and Told() or Hear() reads the
 * answer. They all work on the one zone, so a request finds what the earlier ones left and the
 * steps within a test cannot change places.
 */
#include "core/E_STAT_TYPE.h"
#include "rules/UpgradeEligibility.h"
#include "tests/testworld/ZoneGuest.h"
#include "testworld/zone/Bag.h"
#include "testworld/zone/Told.h"

using namespace testworld;

namespace {

// Raising adds one to the index, so Sword + 1 is this sword one step up.
constexpr int32_t Sword = 11102, Stone = 1019, RaisingStone = 1025, Descent = 1115, Charm = 1127, Sand = 1052;

class WorldUpgradesTest : public ZoneGuest {
protected:
    WorldUpgradesTest() {
        Come(0);
        // With the bag emptied, a test can choose its slots freely and count exactly what it put
        // there.
        for (ITEM_FACTOR& item : zone.character.mInventoryInfo)
            item.Initialize();
        zone.character.mInventorySilverMoney = 2000000;
        // Hear() empties the news whatever id it is asked for, so this drops what the arrival
        // brought.
        Hear(0);
    }
    // The reference belongs to the slot, not to the item: what later requests do there shows
    // through it, and so does another Put() to the same slot.
    ITEM_FACTOR& Put(int32_t slot, int32_t item, int32_t amount = 1) {
        return zone.character.mInventoryInfo[slot] = Item(item, amount);
    }
    int32_t Amount(int32_t slot) const { return zone.character.mInventoryInfo[slot].mDuplication; }
    /// The first number of the only such message.
    int32_t Told(int32_t id) {
        const std::vector<std::string> heard = Hear(id);
        // -1000 stands for no message and also for several, so an answer sent twice fails as well.
        // The other messages are gone after this call, so one answer cannot be read for two ids.
        return heard.size() == 1 ? Number(heard[0], 0) : -1000;
    }
};

TEST_F(WorldUpgradesTest, EnhancingTakesWhatTheRulesSay) {
    ITEM_FACTOR& sword = Put(0, Sword);
    sword.mImprove = 38; // takes ten
    Put(1, Stone, 3);
    Put(2, Stone, 9);
    Steer("chance 100");
    // Slot 1 is named three times and slot 2 seven times, one stone for each mention: 3 - 3 = 0
    // and 9 - 7 = 2 are left. The price is 2000000 - 1950000 = 50000 silver.
    Ask(32, -1, 0, 1, 1, 1, 2, 2, 2, 2, 2, 2, 2);
    EXPECT_EQ(Told(Enhanced), 0);
    EXPECT_EQ(sword.mImprove, 39);
    EXPECT_EQ(Amount(1), 0);
    EXPECT_EQ(Amount(2), 2);
    EXPECT_EQ(zone.character.mInventorySilverMoney, 1950000);

    Ask(32, -1, 0, 2, 2, 2, 2, 2, 2, 2, 2, 2, 2); // there are only two
    EXPECT_EQ(Told(Enhanced), 2);
    // Too few stones and a failed attempt both answer 2, so the stones tell them apart: here they
    // stay, below all ten are gone.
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
    Steer("chance 0"); // that is for other crafts
    Ask(33, -1, 0, 1, 1, 1, 1);
    EXPECT_EQ(Told(LevelRaised), 1);
    EXPECT_EQ(sword.mIndex, Sword + 1);
    sword.mMelt = 12;
    sword.mImproveSafeNum = 9;
    Ask(85, -1, 0, 1, -1, -1, -1); // no such stone there
    EXPECT_EQ(Told(LevelLowered), 0);
    Put(1, Descent, 2);
    Ask(85, -1, 0, 1, -1, -1, -1);
    EXPECT_EQ(Told(LevelLowered), 1);
    EXPECT_EQ(sword.mIndex, Sword);
    EXPECT_EQ(sword.mMelt, 0) << "such an item keeps none of it";
    EXPECT_EQ(sword.mImproveSafeNum, 0) << "none count so far down";
    EXPECT_EQ(Amount(1), 1);

    // With an enhancement of 50 the count of 9 survives the step down that wiped it above. The
    // Descent left over from there pays for this one.
    sword.mImprove = 50;
    sword.mImproveSafeNum = 9;
    Ask(85, -1, 0, 1, -1, -1, -1);
    EXPECT_EQ(Told(LevelLowered), 1);
    EXPECT_EQ(sword.mImproveSafeNum, 9) << "new ones have their price";
}

TEST_F(WorldUpgradesTest, AnItemCannotBeSmeltedWithItself) {
    ITEM_FACTOR& sword = Put(0, Sword + 1);
    Put(1, Sword);
    Steer("chance 100");
    // The last number is the slot of the material, here the sword's own. The refusal must leave
    // the sword alone, since the next request works on it.
    Ask(34, -1, 0, 0);
    EXPECT_EQ(Told(Smelted), 2);
    Ask(34, -1, 0, 1);
    EXPECT_EQ(Told(Smelted), 0);
    EXPECT_EQ(sword.mMelt, 1);
    EXPECT_EQ(zone.character.mInventoryInfo[1].mIndex, 0);
}

TEST_F(WorldUpgradesTest, UsesThatBeginACraft) {
    constexpr int32_t enchant = -11, astrolabe = 21102, dragonBall = 1515, usual = 141, same = 143, restored = 78;
    Put(0, astrolabe);
    Put(1, dragonBall, 2);
    Put(2, Charm);
    Put(3, Sword).mImproveSafeNum = 4;
    // Both rounds spend a ball, the failed one too: 2 - 1 - 1 = 0. The failure comes first because
    // success turns the item into astrolabe + 1.
    for (const auto& [chance, result, item] :
         {std::tuple{"chance 0", same, astrolabe}, {"chance 100", usual, astrolabe + 1}}) {
        Steer(chance);
        Ask(21, enchant, 0, 1);
        EXPECT_EQ(Number(Hear(BagHolds).back(), 0), result);
        EXPECT_EQ(zone.character.mInventoryInfo[0].mIndex, item);
    }
    EXPECT_EQ(Amount(1), 0);
    // Here the charm's slot comes first and then that of the sword it is used on.
    Ask(21, 2, 3, -1);
    EXPECT_EQ(Number(Hear(BagHolds).back(), 0), restored);
    EXPECT_EQ(zone.character.mInventoryInfo[3].mImproveSafeNum, 0);
    EXPECT_EQ(Amount(2), 0);
}

TEST_F(WorldUpgradesTest, JewelsGoIntoSocketsAndComeOutForGold) {
    constexpr int32_t ruby = 40101, amethyst = 40801;
    ITEM_FACTOR& sword = Put(0, Sword);
    Put(1, ruby, 3);
    Put(2, amethyst, 2);
    zone.character.mGoldMoney = 200;
    // The first ruby lands in socket 0 and the second in socket 2. The third is refused and stays
    // in the bag: 3 - 2 = 1.
    for (const int32_t result : {0, 0, 2}) { // its own socket, the one for all, no other
        Ask(34, -1, 0, 1);
        EXPECT_EQ(Told(Smelted), result);
    }
    EXPECT_EQ(sword.mSocketInfo[0], ruby);
    EXPECT_EQ(sword.mSocketInfo[2], ruby);
    EXPECT_EQ(Amount(1), 1);
    // The first round empties socket 2, the second tries socket 0. 200 gold pays for one of them
    // but not for both, and the ruby that comes out joins its stack: 1 + 1 = 2.
    for (const int32_t result : {0, 2}) { // once, then the gold has gone
        Ask(35, -1, 0, result == 0 ? 2 : 0);
        EXPECT_EQ(Told(SocketEmptied), result);
    }
    EXPECT_EQ(Amount(1), 2);
    Ask(34, -1, 0, 2);
    EXPECT_EQ(Told(Smelted), 0);
    EXPECT_EQ(sword.mSocketInfo[2], amethyst);
}

TEST_F(WorldUpgradesTest, WhatAGreatJewelOfAPetCanDoCounts) {
    constexpr int32_t pet = 1012, small = 2080, great = 2167, dragonBall = 1515;
    Put(0, small);
    Put(1, dragonBall);
    Steer("chance 100");
    Ask(21, 0, -1, -1);
    // A single jewel changes in its own slot, which is where the request below takes it from.
    // Without the great jewel the comparison would mean nothing, so the test stops here.
    ASSERT_EQ(zone.character.mInventoryInfo[0].mIndex, great);
    zone.character.mEquipInfo[0] = Item(pet);
    const auto critical = [&] { return Data().GET_CRITICAL_WITH_MY_CHARACTER(zone.character, zone.own); };
    const int32_t before = critical();
    Ask(123, -1, 0, 0, true);
    EXPECT_GE(critical(), before + 20) << "two percent at least";
}

TEST_F(WorldUpgradesTest, ADragonBallRaisesOneSpiritJewel) {
    constexpr int32_t small = 2080, great = 2167, dragonBall = 1515, upgraded = 102;
    Put(0, small, 3);
    Put(1, dragonBall, 2);
    Steer("chance 100");
    Hear(0);
    Ask(21, 0, -1, -1);
    EXPECT_EQ(Amount(0), 2);
    // Two of the three stay in slot 0, so the raised one needs a slot of its own. SlotOf() gives
    // -1 if it is nowhere, and 0 would mean that it took the place of the stack; both fail.
    const int32_t place = SlotOf(zone, great);
    ASSERT_GT(place, 0);
    EXPECT_EQ(Amount(place), 1);
    const std::vector<std::string> told = Hear(BagHolds);
    EXPECT_EQ(Number(told.back(), 0), upgraded);
    EXPECT_EQ(Number(told.back(), 4), place) << "the smith shows what lies there";
}

TEST_F(WorldUpgradesTest, APetsJewelKeepsItsOptions) {
    constexpr int32_t pet = 1012, great = 2167, small = 2080;
    zone.character.mEquipInfo[0] = Item(pet);
    // The option in place 2 of the jewel's list goes to place 2 of the pet's, while place 0 there
    // takes the index of the jewel itself.
    Put(3, great).mSocketInfo[2] = 7;
    Ask(123, -1, 3, 0, true);
    Hear(0);
    EXPECT_EQ(zone.character.mEquipInfo[0].mSocketInfo[0], great);
    EXPECT_EQ(zone.character.mEquipInfo[0].mSocketInfo[2], 7);
    Put(5, small);
    Ask(123, -1, 5, 0, true); // changes places with the first
    EXPECT_EQ(zone.character.mInventoryInfo[5].mIndex, great);
    EXPECT_EQ(zone.character.mInventoryInfo[5].mSocketInfo[2], 7);
    // With false the jewel comes out into the bag slot that is named, and the pet's socket reads 0
    // again.
    Ask(123, -1, 0, 0, false);
    EXPECT_EQ(zone.character.mInventoryInfo[0].mIndex, small);
    EXPECT_EQ(zone.character.mEquipInfo[0].mSocketInfo[0], 0);
    Put(6, small, 3);
    Ask(123, -1, 6, 0, true);
    EXPECT_EQ(Amount(6), 2) << "only one of them goes in";
}

TEST_F(WorldUpgradesTest, RefiningTakesTheJewelWhateverComesOfIt) {
    constexpr int32_t ruby = 40101, great = 40151, dragonBall = 1515;
    Put(0, ruby, 2);
    Put(1, Sand, 9);
    Put(2, great, 3);
    Put(3, dragonBall, 9);
    // A ruby is spent on success, which answers 1, and on failure, which answers 4: 2 - 1 - 1 = 0.
    // Great jewels go two at a time, 3 - 2 = 1, which is too few for the last row. A refusal
    // answers 0 and takes no jewel.
    for (const auto& [chance, jewel, material, result] : {std::tuple{"chance 100", 0, 1, 1},
                                                          {"chance 0", 0, 1, 4},
                                                          {"chance 100", 2, 1, 0},    // not with sand
                                                          {"chance 100", 2, 3, 1},    // two of them
                                                          {"chance 100", 2, 3, 0}}) { // there is one left
        Steer(chance);
        Ask(33, -1, jewel, material, 0, 0, 0);
        EXPECT_EQ(Told(LevelRaised), result);
    }
    EXPECT_EQ(SlotOf(zone, ruby), -1);
    EXPECT_NE(SlotOf(zone, ruby + 1), -1);
    EXPECT_NE(SlotOf(zone, great + 1), -1);
    EXPECT_EQ(Amount(2), 1);
}

TEST_F(WorldUpgradesTest, ACapGetsTwoDifferentAbilities) {
    constexpr int32_t cap = 4017, dragonBall = 1515, often = 200;
    const ITEM_FACTOR& changed = Put(0, cap);
    Put(1, dragonBall, often);
    Steer("chance 100");
    // Two abilities could differ once by luck, so the cap is changed 200 times, with a ball in
    // stock for each.
    for (int32_t i = 0; i < often; ++i) {
        Ask(21, 0, -1, -1);
        EXPECT_NE(UtilitySetting::GetCapSocketKind(changed, 0), UtilitySetting::GetCapSocketKind(changed, 1));
    }
}

TEST_F(WorldUpgradesTest, TheSmithTakesDragonBalls) {
    constexpr int32_t sword = 11103, stone = 2109, dragonBall = 1515, upgraded = 102, transcended = 129;
    Put(0, sword).mImprove = 45;
    Put(1, stone, 2);
    Put(2, dragonBall, 3);
    // The slots are those of the stone, the ball and the sword, in this order.
    Ask(21, 1, 2, 0);
    EXPECT_EQ(Told(ItemUsed), 1) << "it is enhanced beyond what the stone allows";
    zone.character.mInventoryInfo[0].mImprove = 39;
    Steer("chance 0");
    Ask(21, 1, 2, 0);
    // The outcome is the fourth number of the payload, at byte 3 * 4 = 12.
    EXPECT_EQ(Number(Hear(ItemUsed).back(), 12), 2) << "the player hears that it failed";
    Steer("chance 100");
    Ask(21, 1, 2, 0);
    EXPECT_EQ(Number(Hear(BagHolds).back(), 0), transcended);
    Ask(21, 0, -1, -1);
    EXPECT_EQ(Number(Hear(BagHolds).back(), 0), upgraded);
    EXPECT_EQ(zone.character.mInventoryInfo[0].mIndex, sword + 1);
    EXPECT_EQ(zone.character.mInventoryInfo[0].mImprove, 39);
    // One ball each went to the failed attempt, the successful one and the raising: 3 - 3 = 0. The
    // refused request took none.
    EXPECT_EQ(Amount(2), 0);
    Ask(21, 0, -1, -1);
    EXPECT_EQ(Told(ItemUsed), 1);
}

} // namespace

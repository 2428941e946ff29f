/*
 * Checks the pet and the riding animal that a character wears, from egg to grown animal. The tests
 * send requests to the zone, let its time pass or steer growth and chance, and then compare the
 * answers with the character's state. That state is kept twice, in zone.character and in zone.own,
 * and the checks look at one or the other. Hunger, growth, feeding, nests and the animal's gear
 * each have their tests, with refusals beside the successes.
 */
#include "rules/RidingAnimals.h"
#include "tests/testworld/ZoneGuest.h"
#include "testworld/zone/Bag.h"
#include "testworld/zone/Companions.h"
#include "testworld/zone/Wearing.h"

using namespace testworld;

namespace {

class WorldCompanionsTest : public ZoneGuest {
protected:
    WorldCompanionsTest() { Come(0); }

    static constexpr int32_t Pet = 0, Animal = 7;
    // Refers to the thing in zone.character itself, so a test can put on another one or change its
    // numbers directly.
    ITEM_FACTOR& Worn(int32_t slot) { return WornIn(zone.character, slot); }
    // State 1 calls the animal and 0 sends it away; an answer of 0 means that this was done.
    bool Summon(int32_t state) {
        Ask(88, state);
        return Number(Hear(AnimalSummonAnswered).at(0), 0) == 0;
    }
};

TEST_F(WorldCompanionsTest, AnAnimalFollowsUntilItIsHungry) {
    constexpr int32_t full = UtilitySetting::SOUL_ANIMAL_MAX_HUNGRY;
    EXPECT_FALSE(Summon(7));
    Worn(Animal) = Item(2601);
    for (const int32_t state : {1, 0, 1})
        EXPECT_TRUE(Summon(state));
    EXPECT_EQ(zone.own.mAnimalSummonState, 1);
    // Satiety is kept in mImproveSafeDate. A new animal starts full and loses half in 1800
    // seconds, so the 7200 that follow are more than enough to empty it.
    Steer("pass 1800");
    EXPECT_NEAR(Worn(Animal).mImproveSafeDate, full / 2, full / 100) << "however often it was called";
    Steer("pass 7200");
    EXPECT_EQ(zone.own.mAnimalSummonState, 0);
    EXPECT_FALSE(Summon(1)) << "it is hungry";
    Ask(21, SlotOf(zone, 600), -1, -1);
    EXPECT_TRUE(Summon(1));
    EXPECT_TRUE(Summon(0));
    EXPECT_EQ(zone.character.mAnimalSummonState, 0);
    EXPECT_TRUE(Summon(1));
    // Looking for item 0 finds an empty slot, here the one into which the animal is put.
    Ask(24, Animal, SlotOf(zone, 0));
    EXPECT_EQ(zone.character.mAnimalSummonState, 0) << "taken off, it goes";
}

TEST_F(WorldCompanionsTest, WhoIsFullAndGrownEatsNothing) {
    Steer("grow pet 100");
    Worn(Animal) = Item(2611);
    EXPECT_TRUE(Summon(1));
    for (const int32_t food : {600, 1145}) {
        // Tells whether the food was accepted. It is tried twice for each food: refused at first,
        // and taken once sixty seconds have passed.
        const auto eats = [&] {
            Ask(21, SlotOf(zone, food), -1, -1);
            return Number(Hear(ItemUsed).at(0), 0) == 0;
        };
        EXPECT_FALSE(eats()) << food;
        Steer("pass 60");
        EXPECT_TRUE(eats()) << food;
    }
}

TEST_F(WorldCompanionsTest, TheLifeThatTheyBringShowsAtOnce) {
    constexpr int32_t dice = 114, ofRobe = 500, healer = 1005;
    // Read before the pet is put on, as the life told afterwards has to exceed it.
    const int32_t before = zone.own.mLifeInfo[0];
    Worn(Pet) = Item(healer);
    Steer("grow pet 100");
    Ask(dice);
    const int32_t withPet = Number(Hear(LifeIs).at(0), 12);
    EXPECT_GT(withPet, before);
    // Set by hand, so nothing is told of it until the next request brings the life anew.
    zone.character.mCastleCostumeState = 1;
    Ask(dice);
    EXPECT_EQ(Number(Hear(LifeIs).at(0), 12), withPet + ofRobe);
}

TEST_F(WorldCompanionsTest, TheyGrowAndAreSeenToGrow) {
    // Takes the earlier news of growth away, so that the first one heard below belongs to the 1000
    // given here.
    Hear(PetGrows);
    GrowCompanions(zone, 1000, 1000);
    EXPECT_EQ(Worn(Pet).mExperience, 1000);
    EXPECT_EQ(Worn(Animal).mExperience, 0) << "it was not there";
    EXPECT_EQ(Number(Hear(PetGrows).at(0), 12), 1000);
    for (const float percent : {0.f, 30.f, 100.f}) {
        Steer("grow pet " + std::to_string(int(percent)));
        const float ofAnimal = std::min(percent, 99.f); // then it becomes another
        Steer("grow animal " + std::to_string(int(ofAnimal)));
        // Read from zone.own, while the pet is read from zone.character, so the steered growth has
        // to reach both.
        const ITEM_FACTOR& animal = zone.own.mEquipInfo[Animal];
        EXPECT_NEAR(Data().GetPetGrowth(Worn(Pet).mIndex, Worn(Pet).mExperience), percent, 1);
        EXPECT_NEAR(Data().GetAnimalTotalGrowth(animal.mIndex, animal.mExperience, animal.mImprove), ofAnimal, 1);
    }
    // Back to nothing, so that any experience found after the meal comes from the meal.
    Steer("grow pet 0");
    // Kept for the last check: once eaten, the food could no longer be found by its number.
    const int32_t food = SlotOf(zone, 1012);
    engine::Array<int32_t> foods(10);
    // Unused places are -1, because 0 is a slot of the bag like any other.
    std::ranges::fill(foods, -1);
    foods[0] = food;
    Ask(109, Pet, 0, foods);
    EXPECT_EQ(Number(Hear(CompanionFed).at(0), 0), 1);
    EXPECT_GT(Worn(Pet).mExperience, 0);
    EXPECT_EQ(zone.character.mInventoryInfo[food].mIndex, 0);
}

TEST_F(WorldCompanionsTest, AGrownAnimalBecomesAnother) {
    constexpr int32_t young = 2601, grown = 2611, evolved = -1;
    ASSERT_EQ(Worn(Animal).mIndex, young);
    EXPECT_TRUE(Summon(1));
    // Remembered before it grows, since the new animal has to take over the satiety of the young
    // one.
    const int32_t satiety = Worn(Animal).mImproveSafeDate;
    Steer("grow animal 100");
    EXPECT_EQ(Worn(Animal).mIndex, grown);
    EXPECT_EQ(Worn(Animal).mImproveSafeDate, satiety);
    const std::string told = Hear(AnimalEvolves).at(0);
    // The first number marks the change with -1, the second names the new animal.
    EXPECT_EQ(std::pair(Number(told, 0), Number(told, 4)), std::pair(evolved, grown));
    EXPECT_EQ(zone.own.mAnimalSummonState, 0) << "nobody sits up without wanting to";
}

TEST_F(WorldCompanionsTest, NobodyPaysForAMealThatTeachesNothing) {
    constexpr int32_t littleSpirit = 1002, silver = 5000000;
    // Lays a spirit with the given experience into an empty slot and offers it to the pet. The
    // silver is set anew for each meal, so both calls are compared with the same sum.
    const auto feed = [&](int32_t experience) {
        const int32_t slot = SlotOf(zone, 0);
        zone.character.mInventoryInfo[slot] = Item(littleSpirit);
        zone.character.mInventoryInfo[slot].mExperience = experience;
        engine::Array<int32_t> foods(10);
        std::ranges::fill(foods, -1);
        foods[0] = slot;
        zone.character.mInventorySilverMoney = silver;
        Ask(109, Pet, 0, foods);
        return Number(Hear(CompanionFed).at(0), 0) == 1;
    };
    EXPECT_FALSE(feed(0));
    EXPECT_EQ(zone.character.mInventorySilverMoney, silver);
    // The refused spirit is still in the bag.
    EXPECT_GE(SlotOf(zone, littleSpirit), 0);
    EXPECT_TRUE(feed(1000));
    EXPECT_LT(zone.character.mInventorySilverMoney, silver);
}

/// Laid, hatched and opened in turn; the world's time may run ahead of every clock.
TEST_F(WorldCompanionsTest, EggsHatchAndOpen) {
    // The -3 stands in the place of a bag slot and makes the request open a nest instead of laying
    // an egg.
    constexpr int32_t egg = 2501, hatched = -3, hours = 4, empty = 3, white = 2503;
    const auto use = [&](int32_t slot, int32_t nest) {
        Ask(21, slot, nest, -1);
        return Number(Hear(ItemUsed).at(0), 0) == 0;
    };
    const int32_t gold = zone.character.mGoldMoney;
    EXPECT_FALSE(use(SlotOf(zone, egg), 0)) << "another lies there";
    EXPECT_FALSE(use(SlotOf(zone, egg), 9)) << "it has no such nest";
    EXPECT_TRUE(use(SlotOf(zone, egg), empty));
    // The two refused eggs and the one laid cost 300 together, so a refusal has to be free.
    EXPECT_EQ(zone.character.mGoldMoney, gold - 300);
    // Too early: the time for hatching has not passed yet.
    EXPECT_FALSE(use(hatched, empty));
    // Four hours and one second, 14401 in all, to be past the end and not just at it.
    Steer("pass " + std::to_string(hours * 3600 + 1));
    Steer("chance 100");
    EXPECT_TRUE(use(hatched, empty));
    EXPECT_GE(SlotOf(zone, 2601), 0);
    // Opening has emptied the nest, so a second try finds nothing.
    EXPECT_FALSE(use(hatched, empty));

    Ask(89);
    EXPECT_EQ(Number(Hear(NestBought).at(0), 0), 0);
    // With five nests the last has number 4, which is where the white egg is laid below.
    EXPECT_EQ(zone.character.mEggInfoSize, 5);
    zone.character.mGoldMoney = 499;
    Ask(89);
    EXPECT_NE(Number(Hear(NestBought).at(0), 0), 0);
    Steer("give " + std::to_string(white));
    EXPECT_TRUE(use(SlotOf(zone, white), 4));
}

TEST_F(WorldCompanionsTest, AnAnimalChangesItsGearAndKeepsTheRestInTheBag) {
    constexpr int32_t wornAnimal = -1, helmets = 0, helmet = UtilitySetting::HELMET_BASE_INDEX;
    // Puts the thing from a bag slot into a socket of the worn animal, or takes off what is there;
    // the slot is then given as 0.
    const auto change = [&](int32_t slot, int32_t socket, bool putsOn) {
        Ask(118, wornAnimal, slot, socket, putsOn);
        return Number(Hear(AnimalDressed).at(0), 0) == 0;
    };
    // Stays valid through the test because the same animal is worn throughout. The socket is
    // cleared first, so that taking off has to fail.
    int32_t& worn = Worn(Animal).mSocketInfo[helmets];
    worn = 0;
    EXPECT_FALSE(change(0, helmets, false)) << "it wears none";
    Give(zone, Item(helmet));
    EXPECT_FALSE(change(SlotOf(zone, helmet), 1, true)) << "no saddle";
    EXPECT_TRUE(change(SlotOf(zone, helmet), helmets, true));
    Give(zone, Item(helmet + 1));
    // Changing in one step has to return the first helmet to the bag, or it would be lost.
    EXPECT_TRUE(change(SlotOf(zone, helmet + 1), helmets, true));
    EXPECT_EQ(worn, helmet + 1);
    EXPECT_NE(SlotOf(zone, helmet), -1);
    EXPECT_TRUE(change(0, helmets, false));
    EXPECT_EQ(worn, 0);
    EXPECT_NE(SlotOf(zone, helmet + 1), -1);
}

TEST_F(WorldCompanionsTest, GearRisesStaysOrBreaks) {
    constexpr int32_t wornAnimal = -1, inBag = -2, saddles = 1, saddle = UtilitySetting::SADDLE_BASE_INDEX;
    constexpr int32_t plain = 2060, divine = 2066, cost = 100000;
    // Brings the silver to exactly 400000, whatever the character had. Four attempts at 100000
    // each use it up, failures included, and the fifth is refused.
    AddCoins(zone, 4 * cost - zone.character.mInventorySilverMoney);
    for (const int32_t item : {plain, divine, saddle})
        Give(zone, Item(item, 5));
    // Answers with the outcome, 1 for success, 0 for failure and -1 for a refusal, and with the
    // number of the piece afterwards, which is 0 if it broke.
    const auto reinforce = [&](int32_t animal, int32_t piece, int32_t stone) {
        Ask(119, animal, piece, SlotOf(zone, stone));
        const std::string answer = Hear(AnimalGearReinforced).at(0);
        return std::pair(Number(answer, 0), Number(answer, 16)); // what it has become
    };
    // Counted instead of taken to be five, so the check below holds whatever the bag had before.
    const int32_t saddlesInBag = AmountIn(zone, SlotOf(zone, saddle));
    Worn(Animal).mSocketInfo[saddles] = saddle;
    Steer("chance 100");
    EXPECT_EQ(reinforce(wornAnimal, saddles, plain), std::pair(1, saddle + 1));
    // One saddle of the pile is improved, so the pile shrinks by one and the better saddle lies in
    // a slot of its own.
    EXPECT_EQ(reinforce(inBag, SlotOf(zone, saddle), plain), std::pair(1, saddle + 1));
    EXPECT_EQ(AmountIn(zone, SlotOf(zone, saddle)), saddlesInBag - 1);
    EXPECT_EQ(AmountIn(zone, SlotOf(zone, saddle + 1)), 1);
    // The chance now fails both times: the divine stone leaves the saddle as it was, the plain one
    // breaks it.
    Steer("chance 0");
    EXPECT_EQ(reinforce(wornAnimal, saddles, divine), std::pair(0, saddle + 1));
    EXPECT_EQ(reinforce(wornAnimal, saddles, plain), std::pair(0, 0));
    EXPECT_EQ(Worn(Animal).mSocketInfo[saddles], 0);
    EXPECT_EQ(zone.character.mInventorySilverMoney, 0);
    EXPECT_EQ(reinforce(inBag, SlotOf(zone, saddle), plain).first, -1) << "nobody works for nothing";
}

} // namespace

/*
 * Checks the bonuses of pets and soul animals by asking the getters of the S03_DATA_OBJECT that
 * Data() returns. No table is loaded: where a test needs item entries, it writes them into
 * mITEM_INFO itself, and they go into that object, not into a copy. Pet bonuses hang on item
 * number, model and experience, so Pet() has to run before the getters. Animal getters take stage,
 * experience and a last argument whose 0 means hungry, and the equipment bonus reads the sockets
 * of an ITEM_FACTOR.
 */
#include "data/ITEM_DATA.h"
#include "data/S03_DATA_OBJECT.h"
#include "records/ITEM_FACTOR.h"

#include <gtest/gtest.h>

namespace {

constexpr int32_t M = 1000000;

class CompanionsTest : public testing::Test {
protected:
    // Marks an entry as a pet with the type pair {3, 22} and gives it a model. A second call for
    // the same number replaces the model: pet 1002 gives 250 attack with model 2 and 400 with
    // model 16 at the same experience.
    void Pet(int32_t item, int32_t model) {
        data.mITEM_INFO[item].mTypeInfo = {3, 22};
        data.mITEM_INFO[item].m3DDataNumber = model;
    }

    S03_DATA_OBJECT& data = Data();
};

TEST_F(CompanionsTest, PetsGiveMoreTheMoreTheyGrow) {
    const struct {
        int32_t pet, model, experience;
        float attack, defense, life, mana;
    } cases[] = {
        {1002, 2, 10 * M, 250, 0, 0, 0},
        {1002, 2, 40 * M, 1100, 0, 0, 0},
        {1002, 16, 10 * M, 400, 0, 0, 0},
        {1016, 3, 320 * M, 1320, 2640, 2640, 2376},
        {1016, 17, 320 * M, 1320, 2640, 3840, 2772}, // a phoenix, but not the one that attacks
        {1082, 16, 320 * M, 0, 1600, 1600, 1260},
        {1083, 3, 640 * M, 0, 0, 2200, 1980},
        {1081, 3, 0, 0, 0, 0, 0},
        {1003, 16, 640 * M, 0, 0, 0, 0}, // never grows
    };
    for (const auto& [pet, model, experience, attack, defense, life, mana] : cases) {
        Pet(pet, model);
        EXPECT_EQ(data.GetPetAttackPowerUp(pet, experience), attack) << pet;
        EXPECT_EQ(data.GetPetDefensePowerUp(pet, experience), defense) << pet;
        EXPECT_EQ(data.GetPetLifeUp(pet, experience), life) << pet;
        EXPECT_EQ(data.GetPetManaUp(pet, experience), mana) << pet;
    }
    // 10M is a quarter of 40M and gives 25, while 50M stops at 100 instead of going on to 125.
    EXPECT_EQ(data.GetPetGrowth(1002, 10 * M), 25);
    EXPECT_EQ(data.GetPetGrowthDouble(1002, 50 * M), 100);
}

TEST_F(CompanionsTest, PhoenixesHaveOptionsAndStrengthenJewels) {
    Pet(1003, 16);
    Pet(1081, 17);
    Pet(1082, 18);
    EXPECT_EQ(data.GetPetDamageIncrease(1003, 5), 1) << "even one that does not grow";
    EXPECT_EQ(data.GetPetCritical(1081, 320 * M), 3);
    EXPECT_EQ(data.GetPetCriticalDecrease(1081, 640 * M), 5);
    EXPECT_EQ(data.GetPetDamageDecrease(1081, 640 * M), 0);
    EXPECT_EQ(data.GetPetCriticalDamageDecrease(1082, 0), 1);

    constexpr int32_t jewel = 2080;
    data.mITEM_INFO[jewel].mAttackPower = 100;
    data.mITEM_INFO[jewel].mStamina = 50;
    data.mITEM_INFO[jewel].mMana = 30;
    data.mITEM_INFO[jewel].mDefensePower = -7;
    // The jewel's stat is multiplied by a factor that goes with the pet: attack 100 becomes 400
    // for 1081, stamina 50 becomes 150 for 1016, and mana 30 becomes 60 for 1012 but stays 30 for
    // 1002. The negative defense must come out as 0 and not as a loss.
    EXPECT_EQ(data.GetPetJewelAttackUp(1081, jewel), 400);
    EXPECT_EQ(data.GetPetJewelLifeUp(1016, jewel), 150);
    EXPECT_EQ(data.GetPetJewelManaUp(1012, jewel), 60);
    EXPECT_EQ(data.GetPetJewelManaUp(1002, jewel), 30);
    EXPECT_EQ(data.GetPetJewelDefenseUp(1002, jewel), 0);
}

TEST_F(CompanionsTest, SoulAnimalsGrowInStages) {
    EXPECT_EQ(data.GetAnimalLifeUp(2601, 2, 50 * M, 1), 7.5f);
    EXPECT_EQ(data.GetAnimalElementAttackPowerUp(2601, 2, 50 * M, 1), 7.5f);
    EXPECT_EQ(data.GetAnimalManaUp(2601, 2, 50 * M, 1), 0);
    EXPECT_EQ(data.GetAnimalLifeUp(2601, 4, 50 * M, 1), 0) << "there is no fourth stage";
    EXPECT_EQ(data.GetAnimalLifeUp(2601, 2, 50 * M, 0), 0) << "hungry";
    EXPECT_EQ(data.GetAnimalAttackBlockUp(2605, 3, 94 * M, 1), 7);
    EXPECT_EQ(data.GetAnimalAttackSuccessUp(2612, 9, -1, 1), 7) << "complete";
    EXPECT_EQ(data.GetAnimalDefensePowerUp(2633, 3, 120 * M, 1), 16);

    // The fixed values tell two kinds of nothing apart: 0 is a bonus withheld by hunger, -1 a
    // bonus that the animal does not have. The -1 holds even for a hungry animal, so a caller has
    // to test for it before adding.
    EXPECT_EQ(data.GetAnimalLifeUpFixedValue(2610, 3, 60 * M, 1), 1250);
    EXPECT_EQ(data.GetAnimalElementDefensePowerUpFixedValue(2610, 3, 60 * M, 0), 0) << "hungry";
    EXPECT_EQ(data.GetAnimalAttackPowerUpFixedValue(2610, 3, 60 * M, 0), -1) << "never any";
    EXPECT_EQ(data.GetAnimalLifeUpFixedValue(2601, 3, 60 * M, 1), -1);
    EXPECT_EQ(data.GetAnimalElementAttackPowerUpFixedValue(2619, 0, 0, 1), 500);

    EXPECT_EQ(data.GetAnimalGrowth(2602, 3, 47 * M), 50);
    EXPECT_EQ(data.GetAnimalTotalGrowth(2601, 50 * M, 2), 46.875f);
    EXPECT_EQ(data.GetAnimalTotalGrowthDouble(2601, 320 * M, 1), 100);
    EXPECT_EQ(data.GetAnimalTotalGrowth(2611, 50 * M, 2), 0);
    EXPECT_EQ(data.GetMaxTotalAnimalExperience(2608), 250 * M);
    EXPECT_EQ(data.GetAnimalImproveModifier(2633, 3), 400 * M);
    EXPECT_EQ(data.GetAnimalConsumeImproveModifier(2602, 2), 78 * M);
    EXPECT_EQ(data.GetAnimalConsumeImproveModifier(2618, 1), 250 * M);
    EXPECT_EQ(data.GetAnimalConsumeImproveModifier(0, 1), 0) << "an empty slot";
}

TEST_F(CompanionsTest, TheLeastPieceOfAnAnimalsEquipmentCounts) {
    data.mITEM_INFO[2601].mTypeInfo = {3, 27};
    for (int32_t improve = 0; improve <= 15; ++improve)
        for (int32_t piece = 0; piece < 3; ++piece)
            data.mITEM_INFO[3501 + piece * 100 + improve].mTypeInfo = {2, 40 + piece};
    ITEM_FACTOR animal;
    animal.Initialize();
    animal.mIndex = 2601;
    const struct {
        int32_t helmet, saddle, glove;
        float part;
    } cases[] = {{10, 12, 15, 0.01f}, {15, 15, 15, 0.03f}, {15, 9, 15, 0}};
    // The lowest improvement decides: 10, 12 and 15 count as 10 and give 0.01, while a single
    // piece at 9 takes the bonus away from two at 15.
    for (const auto& [helmet, saddle, glove, part] : cases) {
        animal.mSocketInfo = {3501 + helmet, 3601 + saddle, 3701 + glove, 0, 0};
        EXPECT_EQ(data.GET_ANIMAL_EQUIP_SET_STAT_UP(animal), part);
    }
    animal.mSocketInfo[1] = 0;
    EXPECT_EQ(data.GET_ANIMAL_EQUIP_SET_LIFE_UP(animal), 0);
    EXPECT_EQ(data.GET_ANIMAL_EQUIP_SET_STAT_UP(16), 0);
}

} // namespace

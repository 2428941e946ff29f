/*
 * Describes the combat stats as data: each entry points at the fields and table methods that add
 * to one stat, so that one calculation can serve all nine. The pointers to members yield a value
 * only together with an item, a character record or the tables object. An entry names just the
 * sources it has, in the order in which CombatStat declares them, and the others keep their
 * defaults. Shares refer to the primary stats by address. With constinit all this is ready before
 * any code runs, whatever the order in which other files set up their statics.
 */
#include "data/CombatStat.h"

#include "data/S03_DATA_OBJECT.h"
#include "data/S15_GAME_DEF.h"

using Tables = S03_DATA_OBJECT;
using Slot = S15_GAME_DEF;
using enum E_STAT_TYPE;
using enum CombatStat::Upgrades;

// The values go by position: points spent, points from potions, the item's field, the name among
// sets. The first two have the same type, so swapping them would still compile.
constinit const PrimaryStat PrimaryStat::Vitality{&G_AVATAR_INFO::mVitality, &G_AVATAR_INFO::mDrugStatVitality,
                                                  &ITEM_DATA::mVitality, E1_Stat_Helth};
constinit const PrimaryStat PrimaryStat::Ki{&G_AVATAR_INFO::mKi, &G_AVATAR_INFO::mDrugStatKi, &ITEM_DATA::mKi,
                                            E2_Stat_Ki};
constinit const PrimaryStat PrimaryStat::Strength{&G_AVATAR_INFO::mStrength, &G_AVATAR_INFO::mDrugStatStrength,
                                                  &ITEM_DATA::mStrength, E3_Stat_Power};
constinit const PrimaryStat PrimaryStat::Wisdom{&G_AVATAR_INFO::mWisdom, &G_AVATAR_INFO::mDrugStatWisdom,
                                                &ITEM_DATA::mWisdom, E4_Stat_Agility};

// The same stat has different names by source: E21 among upgrades and caps, E12 among costumes and
// sets. The cloak's upgrades count from the third step on, the cloth's only for improvements, not
// melts. The animal's gear socket must be written although it is 0, because the default -1 means
// none.
constinit const CombatStat CombatStat::Life{
    .item = &ITEM_DATA::mStamina,
    .upgrade = E21_C_Stamina,
    .upgradedSlots = {{Slot::EQUIP_SLOT_01_CLOAK, FromThirdStep}, {Slot::EQUIP_SLOT_02_CLOTH, ImprovingFromThirdStep}},
    .tiers = &Tables::GET_STAMINA_SET_VAL,
    .fixed = &Tables::GET_ABILITY_FIX_LIFE_SET_VAL,
    .jewel = E_ITEM_TYPE::E_34_JEWEL_GREEN,
    .cap = E21_C_Stamina,
    .costume = E12_A_C_Stamina,
    .sinSet = SinSet::Multiplies,
    .set = E12_A_C_Stamina,
    .level = &Tables::GET_LIFE_WITH_LEVEL_DATA,
    .shares = {{&PrimaryStat::Vitality, 20}},
    .potions = &G_AVATAR_INFO::mLifePotion,
    .potion = 20,
    .pet = &Tables::GetPetLifeUp,
    .petJewel = &Tables::GetPetJewelLifeUp,
    .animalPercent = &Tables::GetAnimalLifeUp,
    .animalFixed = &Tables::GetAnimalLifeUpFixedValue,
    .animalGear = 0,
};

// Tiers, fixed and animalFixed stay null and jewel stays -1, so whoever goes through the sources
// must test each before using it. Like Life it has no row among the buffs, and buff stays 0.
constinit const CombatStat CombatStat::Mana{
    .item = &ITEM_DATA::mMana,
    .upgrade = E22_C_Mana,
    .upgradedSlots = {{Slot::EQUIP_SLOT_03_NECKLACE, ImprovingFromThirdStep}},
    .cap = E22_C_Mana,
    .costume = E13_A_C_Mana,
    .sinSet = SinSet::Multiplies,
    .set = E13_A_C_Mana,
    .level = &Tables::GET_MANA_WITH_LEVEL_DATA,
    .shares = {{&PrimaryStat::Ki, 15.31f}},
    .potions = &G_AVATAR_INFO::mManaPotion,
    .potion = 25,
    .pet = &Tables::GetPetManaUp,
    .petJewel = &Tables::GetPetJewelManaUp,
    .animalPercent = &Tables::GetAnimalManaUp,
};

// With OfWeapons an item whose own value is 1000 gains 30 for each improvement and 4.2 for each
// melt; the default parts would give 25 and 8.4. The shares name three factors because the
// weapon's kind matters: 10 Strength count as 25.1, or as 26.5 and 28 with the two special kinds.
// Elsewhere the last two repeat the first.
constinit const CombatStat CombatStat::AttackPower{
    .item = &ITEM_DATA::mAttackPower,
    .upgrade = E5_AttackPower,
    .upgradedSlots = {{Slot::EQUIP_SLOT_05_WEAPON}},
    .upgradeParts = UpgradeParts::OfWeapons,
    .tiers = &Tables::GET_ATTACK_POWER_SET_VAL,
    .fixed = &Tables::GET_ABILITY_FIX_ATTACK_POWER_SET_VAL,
    .jewel = E_ITEM_TYPE::E_32_JEWEL_RED,
    .secondJewel = E_ITEM_TYPE::E_46_JEWEL_DARKSTONE,
    .costume = E5_AttackPower,
    .sinSet = SinSet::Multiplies,
    .set = E5_AttackPower,
    .level = &Tables::GET_ATTACK_POWER_WITH_LEVEL_DATA,
    .shares = {{&PrimaryStat::Strength, 2.51f, 2.65f, 2.8f}, {&PrimaryStat::Ki, 1.35f, 1.43f, 1.51f}},
    .potions = &G_AVATAR_INFO::mStrengthPotion,
    .potion = 3,
    .buff = 1,
    .pet = &Tables::GetPetAttackPowerUp,
    .petJewel = &Tables::GetPetJewelAttackUp,
    .animalPercent = &Tables::GetAnimalAttackPowerUp,
    .animalFixed = &Tables::GetAnimalAttackPowerUpFixedValue,
    .animalGear = 2,
};

// Fills all five places of upgradedSlots, so a sixth slot needs a longer array in CombatStat. It
// alone has a second costume stat. As no secondJewel is named, that field repeats the jewel; only
// AttackPower names another one.
constinit const CombatStat CombatStat::DefensePower{
    .item = &ITEM_DATA::mDefensePower,
    .upgrade = E6_Defense,
    .upgradedSlots = {{Slot::EQUIP_SLOT_01_CLOAK},
                      {Slot::EQUIP_SLOT_02_CLOTH},
                      {Slot::EQUIP_SLOT_04_GLOVES},
                      {Slot::EQUIP_SLOT_06_SHOES},
                      {Slot::EQUIP_SLOT_08_RING, ImprovingFromThirdStep}},
    .tiers = &Tables::GET_DEFENSE_POWER_SET_VAL,
    .fixed = &Tables::GET_ABILITY_FIX_DEFFENCE_POWER_SET_VAL,
    .jewel = E_ITEM_TYPE::E_33_JEWEL_PERPLE,
    .costume = E6_Defense,
    .secondCostume = E19_C_ExtraDefense,
    .sinSet = SinSet::Multiplies,
    .set = E6_Defense,
    .level = &Tables::GET_DEFENSE_POWER_WITH_LEVEL_DATA,
    .shares = {{&PrimaryStat::Wisdom, 1.63f}},
    .buff = 2,
    .pet = &Tables::GetPetDefensePowerUp,
    .petJewel = &Tables::GetPetJewelDefenseUp,
    .animalPercent = &Tables::GetAnimalDefensePowerUp,
    .animalFixed = &Tables::GetAnimalDefensePowerUpFixedValue,
    .animalGear = 1,
};

// Takes its potions from mWisdomPotion, as AttackBlock does, so one count raises both stats. Its
// set goes by the upgrade's name E7, while the costume has E14.
constinit const CombatStat CombatStat::AttackSuccess{
    .item = &ITEM_DATA::mAttackSuccess,
    .upgrade = E7_AttackSuccess,
    .upgradedSlots = {{Slot::EQUIP_SLOT_04_GLOVES}, {Slot::EQUIP_SLOT_05_WEAPON}},
    .tiers = &Tables::GET_ATTACK_SUCCESS_POWER_SET_VAL,
    .fixed = &Tables::GET_ABILITY_FIX_ATTACK_SUCCESS_SET_VAL,
    .jewel = E_ITEM_TYPE::E_35_JEWEL_TOPAZ,
    .costume = E14_A_C_AttackSuccess,
    .set = E7_AttackSuccess,
    .level = &Tables::GET_ATTACK_SUCCESS_WITH_LEVEL_DATA,
    .shares = {{&PrimaryStat::Strength, 1.71f}},
    .potions = &G_AVATAR_INFO::mWisdomPotion,
    .potion = 2,
    .buff = 3,
    .animalPercent = &Tables::GetAnimalAttackSuccessUp,
};

// Draws on two primary stats with one factor each: 10 Wisdom and 10 Vitality count as 16.7 and 9.
constinit const CombatStat CombatStat::AttackBlock{
    .item = &ITEM_DATA::mAttackBlock,
    .upgrade = E8_Evasion,
    .upgradedSlots = {{Slot::EQUIP_SLOT_02_CLOTH}, {Slot::EQUIP_SLOT_06_SHOES}},
    .tiers = &Tables::GET_ATTACK_BLOCK_SET_VAL,
    .fixed = &Tables::GET_ABILITY_FIX_ATTACK_BLOCK_SET_VAL,
    .jewel = E_ITEM_TYPE::E_36_JEWEL_JASPER,
    .cap = E8_Evasion,
    .costume = E15_A_C_Evasion,
    .set = E8_Evasion,
    .level = &Tables::GET_ATTACK_BLOCK_WITH_LEVEL_DATA,
    .shares = {{&PrimaryStat::Wisdom, 1.67f}, {&PrimaryStat::Vitality, 0.9f}},
    .potions = &G_AVATAR_INFO::mWisdomPotion,
    .potion = 2,
    .buff = 4,
    .animalPercent = &Tables::GetAnimalAttackBlockUp,
};

// The cloak adds nothing below the fourth step, while the ring counts in full. No primary stat,
// potion or pet adds to it.
constinit const CombatStat CombatStat::ElementAttackPower{
    .item = &ITEM_DATA::mElementAttackPower,
    .upgrade = E9_ElementalPower,
    .upgradedSlots = {{Slot::EQUIP_SLOT_01_CLOAK, FromTables}, {Slot::EQUIP_SLOT_08_RING}},
    .tiers = &Tables::GET_ELEMENT_ATTACK_POWER_SET_VAL,
    .fixed = &Tables::GET_ABILITY_FIX_ELEMENT_POWER_SET_VAL,
    .jewel = E_ITEM_TYPE::E_37_JEWEL_ONYX,
    .cap = E9_ElementalPower,
    .costume = E16_A_C_ElementalPower,
    .set = E9_ElementalPower,
    .level = &Tables::GET_ELEMENT_ATTACK_POWER_WITH_LEVEL_DATA,
    .buff = 5,
    .animalPercent = &Tables::GetAnimalElementAttackPowerUp,
    .animalFixed = &Tables::GetAnimalElementAttackPowerUpFixedValue,
};

// Differs from its attacking counterpart at the cloak: upgrades below the fourth step count too,
// but the tiers of the third step only in the whole stat.
constinit const CombatStat CombatStat::ElementDefensePower{
    .item = &ITEM_DATA::mElementDefensePower,
    .upgrade = E10_ElementalDefense,
    .upgradedSlots = {{Slot::EQUIP_SLOT_01_CLOAK, AllButTiers}, {Slot::EQUIP_SLOT_03_NECKLACE}},
    .tiers = &Tables::GET_ELEMENT_DEFENSE_POWER_SET_VAL,
    .fixed = &Tables::GET_ABILITY_FIX_ELEMENT_DEFENCE_SET_VAL,
    .jewel = E_ITEM_TYPE::E_38_JEWEL_LAZURITE,
    .cap = E10_ElementalDefense,
    .costume = E17_A_C_ElementalDefense,
    .set = E10_ElementalDefense,
    .level = &Tables::GET_ELEMENT_DEFENSE_POWER_WITH_LEVEL_DATA,
    .buff = 6,
    .animalPercent = &Tables::GetAnimalElementDefensePowerUp,
    .animalFixed = &Tables::GetAnimalElementDefensePowerUpFixedValue,
};

// The only stat without a level curve, so it starts from 3 instead. The units differ by source: a
// set's 250 counts as 2.5, a jewel's 15 as 1.5. Sin sets add to it, where they multiply Life, Mana
// and the two powers.
constinit const CombatStat CombatStat::Critical{
    .item = &ITEM_DATA::mCritical,
    .jewel = E_ITEM_TYPE::E_39_JEWEL_AMETHYST,
    .cap = E11_Critical,
    .costume = E18_C_Critical,
    .sinSet = SinSet::Adds,
    .set = E11_Critical,
    .setUnit = 0.01f,
    .tenths = 10,
    .start = 3,
    .buff = 7,
};

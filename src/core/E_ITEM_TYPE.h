#pragma once

#include <cstdint>

/// Kinds of items.
enum class E_ITEM_TYPE : int32_t {
    E_NONE = 0,
    E_GAME_MONEY = 1,
    E_POTION = 2,
    E_SUB_ITEM = 3, // materials, tickets and what else is used up
    E_QUEST = 4,
    E_SKILL_BOOK = 5,
    E_DECORATION = 6,
    E_NECKLACE = 7,
    E_CLOAK = 8,
    E_CLOTH = 9,
    E_GLOVES = 10,
    E_RING = 11,
    E_BOOTS = 12,
    // Three weapons a tribe
    E_JUNG_SWORD = 13,
    E_JUNG_KNIFE = 14,
    E_JUNG_MANDOLIN = 15,
    E_SAPA_SABER = 16,
    E_SAPA_KNIFE = 17,
    E_SAPA_MANDOLIN = 18,
    E_MAKYO_SABER = 19,
    E_MAKYO_KNIFE = 20,
    E_MAKYO_MANDOLIN = 21,
    E_MYSTIC = 22, // pets
    E_SOUL_ANIMAL = 27,
    E_DECO_BOTTOM = 28,
    E_COSTUME = 29,
    E_PACKAGE = 30,
    E_GACHA = 31,
    // Jewels, by what they raise: attack, defense, life, attack success, evasion, element attack, element
    // defense, critical
    E_32_JEWEL_RED = 32,
    E_33_JEWEL_PERPLE = 33,
    E_34_JEWEL_GREEN = 34,
    E_35_JEWEL_TOPAZ = 35,
    E_36_JEWEL_JASPER = 36,
    E_37_JEWEL_ONYX = 37,
    E_38_JEWEL_LAZURITE = 38,
    E_39_JEWEL_AMETHYST = 39,
    E_40_SOUL_ANIMAL_HELMET = 40,
    E_41_SOUL_ANIMAL_SADDLE = 41,
    E_42_SOUL_ANIMAL_GLOVE = 42,
    E_45_JEWEL_PET = 45,
    E_46_JEWEL_DARKSTONE = 46,
    E_47_EVENT_COSTUME = 47,
    E_48_SUMMON_ITEM = 48, // calls monsters
    E_49_RIGHT_BRACELET = 49,
    E_52_EARRING = 52,
    E_61_WEAPON_COSTUME = 61,
    E_62_FIRECRACKER = 62,
    E_100_BULLET = 100,
};

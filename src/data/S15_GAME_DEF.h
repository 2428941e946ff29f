#pragma once

#include "engine/base/Maths.h"

#include <cstdint>

/// Numbers and names that many parts of the game share.
class S15_GAME_DEF {
public:
    // What stops a walk or a shot. Each tribe walks through its own gates only.

    static constexpr int32_t LM_CHECK_WATER = 1 << 9 | 1 << 10 | 1 << 11 | 1 << 16 | 1 << 17;
    static constexpr int32_t LM_CHECK_Y_COORD = LM_CHECK_WATER, LM_CHECK_MOVE = LM_CHECK_WATER;
    static constexpr int32_t LM_CHECK_JEONGPA_MOVE = LM_CHECK_MOVE | 1 << 19 | 1 << 20 | 1 << 21;
    static constexpr int32_t LM_CHECK_SAPA_MOVE = LM_CHECK_MOVE | 1 << 18 | 1 << 20 | 1 << 21;
    static constexpr int32_t LM_CHECK_MAGYO_MOVE = LM_CHECK_MOVE | 1 << 18 | 1 << 19 | 1 << 21;
    static constexpr int32_t LM_CHECK_VAGABOND_MOVE = LM_CHECK_MOVE | 1 << 18 | 1 << 19 | 1 << 20;
    static constexpr int32_t LM_CHECK_BULLET = 1 << 9 | 1 << 10 | 1 << 11 | 1 << 16;
    /// What stops the walk of a tribe; 0 for other numbers.
    static constexpr int32_t WallsOfTribe(int32_t tribe) {
        constexpr int32_t walls[] = {0, LM_CHECK_JEONGPA_MOVE, LM_CHECK_SAPA_MOVE, LM_CHECK_MAGYO_MOVE,
                                     LM_CHECK_VAGABOND_MOVE};
        return tribe >= JeongPa && tribe <= Vagabond ? walls[tribe] : 0;
    }

    static constexpr float YJ_MOVE_ACC = 10, YJ_DEF_SPEED = 10, YJ_MAX_SPEED = 100; // a game master's way to move
    static constexpr float VEHICLE_SPEED = 13;

    // Tribes, and the highest raw level of each tier

    static constexpr int32_t JeongPa = 1, Sapa = 2, MaGyo = 3, Vagabond = 4;
    static constexpr int32_t MAX_SEONG_LV = 112, MAX_GAP_LV = 145, MAX_KYUNG_LV = 157, MAX_TAE_KYUNG_LV = 169;
    static constexpr int32_t VAGABOND_LV = 146;

    // Equipment. A character's first record array holds slots 0 to 15, the second one 16 to 37.

    static constexpr int32_t SlotCount = 16, SlotAddCount = 16, Slot2Count = 22;
    static constexpr int32_t Equip2_GodthingIndex = 4, Equip2_BeltIndex = 5, Equip2_TechnicalNotationIndex = 6;
    static constexpr int32_t EQUIP_SLOT_00_PET = 0;
    static constexpr int32_t EQUIP_SLOT_01_CLOAK = 1;
    static constexpr int32_t EQUIP_SLOT_02_CLOTH = 2;
    static constexpr int32_t EQUIP_SLOT_03_NECKLACE = 3;
    static constexpr int32_t EQUIP_SLOT_04_GLOVES = 4;
    static constexpr int32_t EQUIP_SLOT_05_WEAPON = 5;
    static constexpr int32_t EQUIP_SLOT_06_SHOES = 6;
    static constexpr int32_t EQUIP_SLOT_07_SOUL_ANIMAL = 7;
    static constexpr int32_t EQUIP_SLOT_08_RING = 8;
    static constexpr int32_t EQUIP_SLOT_09_COSTUME = 9;
    static constexpr int32_t EQUIP_SLOT_10_DECO_1 = 10;
    static constexpr int32_t EQUIP_SLOT_11_DECO_2 = 11;
    static constexpr int32_t EQUIP_SLOT_12_SUB_WEAPON = 12;
    static constexpr int32_t EQUIP_SLOT_13_MASK = 13;
    static constexpr int32_t EQUIP_SLOT_14_EVENT_COSTUME = 14;
    static constexpr int32_t EQUIP_SLOT_15_BRACELET = 15;
    static constexpr int32_t EQUIP_SLOT_16_EARRING_01 = 16;
    static constexpr int32_t EQUIP_SLOT_17_EARRING_02 = 17;
    static constexpr int32_t EQUIP_SLOT_18_UNDEFINE_01 = 18;
    static constexpr int32_t EQUIP_SLOT_19_WEAPON_COSTUME = 19;
    static constexpr int32_t EQUIP_SLOT_20_GODTHING = 20;
    static constexpr int32_t EQUIP_SLOT_21_BELT = 21;
    static constexpr int32_t EQUIP_SLOT_22_TECHNICAL_NOTATION = 22;
    static constexpr int32_t EQUIP_SLOT_23_GODTHING_DECO_01 = 23;
    static constexpr int32_t EQUIP_SLOT_24_GODTHING_DECO_02 = 24;
    static constexpr int32_t EQUIP_SLOT_25_GODTHING_DECO_03 = 25;
    static constexpr int32_t EQUIP_SLOT_26_GODTHING_DECO_04 = 26;
    static constexpr int32_t EQUIP_SLOT_27_GODTHING_DECO_05 = 27;
    static constexpr int32_t EQUIP_SLOT_28_BELT_DECO_01 = 28;
    static constexpr int32_t EQUIP_SLOT_29_BELT_DECO_02 = 29;
    static constexpr int32_t EQUIP_SLOT_30_BELT_DECO_03 = 30;
    static constexpr int32_t EQUIP_SLOT_31_BELT_DECO_04 = 31;
    static constexpr int32_t EQUIP_SLOT_32_BELT_DECO_05 = 32;
    static constexpr int32_t EQUIP_SLOT_33_TECHNIQUE_PARTS_01 = 33;
    static constexpr int32_t EQUIP_SLOT_34_TECHNIQUE_PARTS_02 = 34;
    static constexpr int32_t EQUIP_SLOT_35_TECHNIQUE_PARTS_03 = 35;
    static constexpr int32_t EQUIP_SLOT_36_TECHNIQUE_PARTS_04 = 36;
    static constexpr int32_t EQUIP_SLOT_37_TECHNIQUE_PARTS_05 = 37;

    // Sockets and item sets

    static constexpr int32_t EQUIPMENT_MAX_SOCKET = 4, SOCKET_T = 4;
    static constexpr int32_t PetJewel = 2167; // an item; the pet's other sockets hold its options: a kind, then a value
    static constexpr int32_t MAX_SET_ITEM_ELEMENT = 10, MAX_SET_ITEM_COMBINATION_COUNT = 6;
    static constexpr int32_t ArrayInfo_AvatarSet_0_SetIndex = 0, ArrayInfo_AvatarSet_1_Count = 1;
    static constexpr int32_t SET_101 = 101, SETEFFECTKEY_HELLHORSE_12264 = 12264;
    // The war horse that the set's effect gives, by tribe
    static constexpr int32_t HELLHORSE_JeongPa = 2621, HELLHORSE_Sapa = 2622, HELLHORSE_MaGyo = 2623,
                             HELLHORSE_Vagabond = 2624;

    // Kinds of objects in the zone

    static constexpr int32_t ObectSender_Avatar = 1, ObectSender_NPC = 2, ObectSender_Monster = 3, ObectSender_Item = 4;

    // Wars and raids

    static constexpr int32_t TribeLevelWarArrayLength = 14;
    static constexpr int32_t DRaidTribe = 4, DRaidChannel = 5, DRaidStep = 4;
    /// The raw level from which characters fight in the tribes' battle for one place.
    static int32_t TribeOccupationBattleLevel();

    // Screens

    static constexpr const char* UICharacter = "UICharacter";
    static constexpr const char* UIImproveTrans = "UI_IMPROVE_TRANS_PANEL";
    static constexpr const char* UI4GodItemOpen = "UI4thItemOpen";
    static const char* UICostumeCombine();
    static constexpr int32_t UserBuffIconIndex_DoNotUsePotionHP = 1000, UserBuffIconIndex_DoNotUsePotionMP = 1000;
    static constexpr int32_t UI_ITEM_SLOT_15_TYPE_IMPROVE_TRANS = 15, UI_ITEM_SLOT_16_LIST_ITEM_SELECT = 16,
                             UI_ITEM_SLOT_17_COSTUME_COMBINE_RESULT = 17,
                             UI_ITEM_SLOT_100_TYPE_ENHANCE_EQUIP_MATERIAL = 100;
    static constexpr engine::Vec3 TOP_MENU_POSITION{0, 0, -1500};
};

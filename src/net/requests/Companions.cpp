/*
 * Sends the requests about animals: summoning, picking up, feeding, equipping and reinforcing. All
 * refuse while P is held, and those that change items set P until their answer comes.
 */
#include "net/Request.h"

int32_t S02_NETWORK_OBJECT::T_ANIMAL_SUMMON_STATE(int32_t tState) {
    return Send({.name = "T_ANIMAL_SUMMON_STATE",
                 .id = 88,
                 .answer = 149,
                 .refusesWhile = P | A | I | S,
                 .sets = A | I | S,
                 .showsWait = true},
                tState);
}

int32_t S02_NETWORK_OBJECT::T_EGG_INFO_SIZE() {
    return Send({.name = "T_EGG_INFO_SIZE", .id = 89, .answer = 151, .refusesWhile = P, .sets = P});
}

// Has no answer, so it sets nothing and several can follow one another.
int32_t S02_NETWORK_OBJECT::T_ANIMAL_PICK_ITEM(int32_t tOtherObjectSort, int32_t tOtherObjectIndex,
                                               int32_t tOtherUniqueNumber) {
    return Send({.name = "T_ANIMAL_PICK_ITEM", .id = 90, .refusesWhile = P}, tOtherObjectSort, tOtherObjectIndex,
                tOtherUniqueNumber);
}

// The materials are written element by element with no count before them: three entries add 12
// bytes. The array must therefore already have the length the server reads.
int32_t S02_NETWORK_OBJECT::T_PET_ANIMAL_EXTRA_ADD_EXP(int32_t tEquipInfoIndex, int32_t tInventoryInfoIndex,
                                                       const engine::Array<int32_t>& tInventoryInfoIndex_material) {
    return Send({.name = "T_PET_ANIMAL_EXTRA_ADD_EXP", .id = 109, .answer = 179, .refusesWhile = P, .sets = P},
                tEquipInfoIndex, tInventoryInfoIndex, tInventoryInfoIndex_material);
}

// The bool takes one byte on the wire, not four, so the fields come to 13 bytes.
int32_t S02_NETWORK_OBJECT::T_ANIMAL_ITEM_EQUIP(int32_t tInventoryInfoIndex, int32_t tItemInventoryInfoIndex,
                                                int32_t tEquipInfoIndex, bool tIsEquip) {
    return Send({.name = "T_ANIMAL_ITEM_EQUIP", .id = 118, .answer = 184, .refusesWhile = P, .sets = P},
                tInventoryInfoIndex, tItemInventoryInfoIndex, tEquipInfoIndex, tIsEquip);
}

int32_t S02_NETWORK_OBJECT::T_ANIMAL_ITEM_REINFORCE(int32_t tAnimalInventoryInfoIndex, int32_t tEquipInfoIndex,
                                                    int32_t tReinforceAssistItemInventoryInfoIndex) {
    return Send({.name = "T_ANIMAL_ITEM_REINFORCE", .id = 119, .answer = 186, .refusesWhile = P, .sets = P},
                tAnimalInventoryInfoIndex, tEquipInfoIndex, tReinforceAssistItemInventoryInfoIndex);
}

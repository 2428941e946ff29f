#include "net/Request.h"

int32_t S02_NETWORK_OBJECT::T_PET_ITEM_EQUIP(int32_t tInventoryInfoIndex, int32_t tItemInventoryInfoIndex,
                                             int32_t tEquipInfoIndex, bool tIsEquip) {
    return Send({.name = "T_PET_ITEM_EQUIP", .id = 123, .answer = 193, .refusesWhile = P, .sets = P},
                tInventoryInfoIndex, tItemInventoryInfoIndex, tEquipInfoIndex, tIsEquip);
}

int32_t S02_NETWORK_OBJECT::T_BRACELET_ITEM_REINFORCE(int32_t tInventoryInfoIndex,
                                                      int32_t tReinforceAssistItemInventoryInfoIndex) {
    return Send({.name = "T_BRACELET_ITEM_REINFORCE",
                 .id = 126,
                 .answer = 202,
                 .refusesWhile = P,
                 .sets = P,
                 .reportsFailure = false},
                tInventoryInfoIndex, tReinforceAssistItemInventoryInfoIndex);
}

int32_t S02_NETWORK_OBJECT::T_ITEM_PRODUCT(int32_t tProduct_Index, int32_t tProduct_Count) {
    return Send(
        {.name = "T_ITEM_PRODUCT", .id = 131, .answer = 215, .refusesWhile = P, .sets = P, .reportsFailure = false},
        tProduct_Index, tProduct_Count);
}

int32_t S02_NETWORK_OBJECT::T_USE_DRUG_STAT_POINT(int32_t tStatPoint_1, int32_t tStatPoint_2, int32_t tStatPoint_3,
                                                  int32_t tStatPoint_4) {
    return Send({.name = "T_USE_DRUG_STAT_POINT",
                 .id = 141,
                 .answer = 232,
                 .refusesWhile = P | I,
                 .sets = I,
                 .showsWait = true,
                 .reportsFailure = false},
                tStatPoint_1, tStatPoint_2, tStatPoint_3, tStatPoint_4);
}

int32_t S02_NETWORK_OBJECT::T_SOCKET_INVEN_TO_EQUIP(int32_t equipSlotIndex, int32_t invenSlotIndex,
                                                    int32_t insertInvenSlotIndex, int32_t itemSocketIndex) {
    return Send({.name = "T_SOCKET_INVEN_TO_EQUIP",
                 .id = 144,
                 .answer = 240,
                 .refusesWhile = P | I,
                 .sets = I,
                 .showsWait = true,
                 .reportsFailure = false},
                equipSlotIndex, invenSlotIndex, insertInvenSlotIndex, itemSocketIndex);
}

int32_t S02_NETWORK_OBJECT::T_SOCKET_EQUIP_TO_INVEN(int32_t equipSlotIndex, int32_t invenSlotIndex,
                                                    int32_t itemSocketIndex) {
    return Send({.name = "T_SOCKET_EQUIP_TO_INVEN",
                 .id = 145,
                 .answer = 241,
                 .refusesWhile = P | I,
                 .sets = I,
                 .showsWait = true,
                 .reportsFailure = false},
                equipSlotIndex, invenSlotIndex, itemSocketIndex);
}

int32_t S02_NETWORK_OBJECT::T_WEAPON_COSTUME_SOCKET_ACTIVE(int32_t equipSlotIndex, int32_t socketIndex,
                                                           int32_t active) {
    return Send({.name = "T_WEAPON_COSTUME_SOCKET_ACTIVE",
                 .id = 146,
                 .answer = 242,
                 .refusesWhile = P,
                 .showsWait = true,
                 .reportsFailure = false},
                equipSlotIndex, socketIndex, active);
}

int32_t S02_NETWORK_OBJECT::T_CHECK_TRADE_AND_MAIL(int32_t tWorkSort) {
    return Send({.name = "T_CHECK_TRADE_AND_MAIL",
                 .id = 147,
                 .answer = 245,
                 .refusesWhile = P,
                 .sets = P,
                 .showsWait = true,
                 .reportsFailure = false},
                tWorkSort);
}

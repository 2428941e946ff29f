#include "net/Request.h"

int32_t S02_NETWORK_OBJECT::T_ITEM_IMPROVE(int32_t tObjectEquipInfoIndex, int32_t tObjectInventoryInfoIndex,
                                           int32_t tStoneInventoryInfoIndex_1, int32_t tStoneInventoryInfoIndex_2,
                                           int32_t tStoneInventoryInfoIndex_3, int32_t tStoneInventoryInfoIndex_4,
                                           int32_t tStoneInventoryInfoIndex_5, int32_t tStoneInventoryInfoIndex_6,
                                           int32_t tStoneInventoryInfoIndex_7, int32_t tStoneInventoryInfoIndex_8,
                                           int32_t tStoneInventoryInfoIndex_9, int32_t tStoneInventoryInfoIndex_10) {
    return Send({.name = "T_ITEM_IMPROVE", .id = 32, .answer = 58, .refusesWhile = P | I, .sets = I, .showsWait = true},
                tObjectEquipInfoIndex, tObjectInventoryInfoIndex, tStoneInventoryInfoIndex_1,
                tStoneInventoryInfoIndex_2, tStoneInventoryInfoIndex_3, tStoneInventoryInfoIndex_4,
                tStoneInventoryInfoIndex_5, tStoneInventoryInfoIndex_6, tStoneInventoryInfoIndex_7,
                tStoneInventoryInfoIndex_8, tStoneInventoryInfoIndex_9, tStoneInventoryInfoIndex_10);
}

int32_t S02_NETWORK_OBJECT::T_ITEM_LEVEL_UP(int32_t tObjectEquipInfoIndex, int32_t tObjectInventoryInfoIndex,
                                            int32_t tStoneInventoryInfoIndex_1, int32_t tStoneInventoryInfoIndex_2,
                                            int32_t tStoneInventoryInfoIndex_3, int32_t tStoneInventoryInfoIndex_4) {
    return Send(
        {.name = "T_ITEM_LEVEL_UP", .id = 33, .answer = 59, .refusesWhile = P | I, .sets = I, .showsWait = true},
        tObjectEquipInfoIndex, tObjectInventoryInfoIndex, tStoneInventoryInfoIndex_1, tStoneInventoryInfoIndex_2,
        tStoneInventoryInfoIndex_3, tStoneInventoryInfoIndex_4);
}

int32_t S02_NETWORK_OBJECT::T_ITEM_MELT(int32_t tObjectEquipInfoIndex, int32_t tObjectInventoryInfoIndex,
                                        int32_t tStoneInventoryInfoIndex) {
    return Send({.name = "T_ITEM_MELT", .id = 34, .answer = 60, .refusesWhile = P | I, .sets = I, .showsWait = true},
                tObjectEquipInfoIndex, tObjectInventoryInfoIndex, tStoneInventoryInfoIndex);
}

int32_t S02_NETWORK_OBJECT::T_SOCKET_EXTRACT(int32_t tObjectEquipInfoIndex, int32_t tObjectInventoryInfoIndex,
                                             int32_t tSocketInfoIndex) {
    return Send(
        {.name = "T_SOCKET_EXTRACT", .id = 35, .answer = 61, .refusesWhile = P | I, .sets = I, .showsWait = true},
        tObjectEquipInfoIndex, tObjectInventoryInfoIndex, tSocketInfoIndex);
}

int32_t S02_NETWORK_OBJECT::T_ITEM_LEVEL_DOWN(int32_t tObjectEquipInfoIndex, int32_t tObjectInventoryInfoIndex,
                                              int32_t tStoneInventoryInfoIndex_1, int32_t tStoneInventoryInfoIndex_2,
                                              int32_t tStoneInventoryInfoIndex_3, int32_t tStoneInventoryInfoIndex_4) {
    return Send(
        {.name = "T_ITEM_LEVEL_DOWN", .id = 85, .answer = 141, .refusesWhile = P | I, .sets = I, .showsWait = true},
        tObjectEquipInfoIndex, tObjectInventoryInfoIndex, tStoneInventoryInfoIndex_1, tStoneInventoryInfoIndex_2,
        tStoneInventoryInfoIndex_3, tStoneInventoryInfoIndex_4);
}

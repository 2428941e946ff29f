#include "core/E_ITEM_TYPE.h"
#include "engine/scene/Callback.h"
#include "net/Request.h"
#include "rules/InventorySearch.h"
#include "rules/ItemKinds.h"
#include "rules/LastItemUse.h"

namespace {

/// Whoever opens one of a stack wants to open all.
bool IsOpened(int32_t item) {
    return UtilitySetting::IsKind(item, E_ITEM_TYPE::E_GACHA) || UtilitySetting::IsKind(item, E_ITEM_TYPE::E_PACKAGE);
}

} // namespace

int32_t S02_NETWORK_OBJECT::T_USE_INVENTORY_ITEM(int32_t tInventoryInfoIndex_1, int32_t tInventoryInfoIndex_2,
                                                 int32_t tEquipInfoIndex, const engine::Callback& sent) {
    const int32_t item = UtilitySetting::GET_SELECT_ITEM_FACTOR(tInventoryInfoIndex_1, false).mIndex;
    const bool isAlone = tInventoryInfoIndex_2 < 0 && tEquipInfoIndex < 0; // else the barterer takes it
    const int32_t result = Send({.name = "T_USE_INVENTORY_ITEM",
                                 .id = 21,
                                 .answer = 46,
                                 .refusesWhile = P | I,
                                 .sets = I,
                                 .showsWait = true,
                                 .repeats = isAlone && IsOpened(item)},
                                tInventoryInfoIndex_1, tInventoryInfoIndex_2, tEquipInfoIndex);
    if (result) {
        LastItemUse() = {item, tInventoryInfoIndex_1, {}};
        sent();
    }
    return result;
}

int32_t S02_NETWORK_OBJECT::T_INVENTORY_TO_EQUIP(int32_t tInventoryInfoIndex, int32_t tEquipInfoIndex) {
    return Send({.name = "T_INVENTORY_TO_EQUIP",
                 .id = 23,
                 .answer = 49,
                 .refusesWhile = P | A | I,
                 .sets = A | I,
                 .showsWait = true},
                tInventoryInfoIndex, tEquipInfoIndex);
}

int32_t S02_NETWORK_OBJECT::T_EQUIP_TO_INVENTORY(int32_t tEquipInfoIndex, int32_t tInventoryInfoIndex) {
    return Send({.name = "T_EQUIP_TO_INVENTORY",
                 .id = 24,
                 .answer = 50,
                 .refusesWhile = P | A | I,
                 .sets = A | I,
                 .showsWait = true},
                tEquipInfoIndex, tInventoryInfoIndex);
}

int32_t S02_NETWORK_OBJECT::T_INVENTORY_TO_TRADE(int32_t tInventoryInfoIndex, int32_t tDuplication,
                                                 int32_t tTradeInfoIndex) {
    return Send(
        {.name = "T_INVENTORY_TO_TRADE", .id = 25, .answer = 51, .refusesWhile = P | I, .sets = I, .showsWait = true},
        tInventoryInfoIndex, tDuplication, tTradeInfoIndex);
}

int32_t S02_NETWORK_OBJECT::T_TRADE_TO_INVENTORY(int32_t tTradeInfoIndex, int32_t tDuplication,
                                                 int32_t tInventoryInfoIndex) {
    return Send(
        {.name = "T_TRADE_TO_INVENTORY", .id = 26, .answer = 52, .refusesWhile = P | I, .sets = I, .showsWait = true},
        tTradeInfoIndex, tDuplication, tInventoryInfoIndex);
}

int32_t S02_NETWORK_OBJECT::T_INVENTORY_TO_SHOP(int32_t tInventoryInfoIndex, int32_t tDuplication) {
    return Send(
        {.name = "T_INVENTORY_TO_SHOP", .id = 27, .answer = 53, .refusesWhile = P | I, .sets = I, .showsWait = true},
        tInventoryInfoIndex, tDuplication);
}

int32_t S02_NETWORK_OBJECT::T_SHOP_TO_INVENTORY(int32_t tShopType, int32_t tItemIndex, int32_t tDuplication,
                                                int32_t tInventoryInfoIndex) {
    return Send(
        {.name = "T_SHOP_TO_INVENTORY", .id = 28, .answer = 54, .refusesWhile = P | I, .sets = I, .showsWait = true},
        tShopType, tItemIndex, tDuplication, tInventoryInfoIndex);
}

int32_t S02_NETWORK_OBJECT::T_DEMAND_SHOP_GOLD_INFO() {
    return Send({.name = "T_DEMAND_SHOP_GOLD_INFO",
                 .id = 29,
                 .answer = 55,
                 .refusesWhile = P | I,
                 .sets = I,
                 .waits = Waits::Newest});
}

int32_t S02_NETWORK_OBJECT::T_DEMAND_SHOP_SILVER_INFO() {
    return Send({.name = "T_DEMAND_SHOP_SILVER_INFO",
                 .id = 30,
                 .answer = 56,
                 .refusesWhile = P | I,
                 .sets = I,
                 .showsWait = true,
                 .waits = Waits::Newest});
}

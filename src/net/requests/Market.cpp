#include "core/BroadCastMessenger.h"
#include "net/Request.h"

namespace {

/// Once a request is on its way, the market takes no input until the reply has come.
int32_t LockMarket(int32_t sent) {
    if (sent)
        BroadCastMessenger::Broadcast(BCMsgID::UI_MARKET_LOCK, true);
    return sent;
}

} // namespace

int32_t S02_NETWORK_OBJECT::T_MARKET_REGISTER(int32_t tInventoryInfoIndex, int32_t tDuplication, int32_t tGoldMoney,
                                              int32_t tSilverMoney) {
    return LockMarket(Send({.name = "T_MARKET_REGISTER", .id = 50, .answer = 85, .refusesWhile = P, .sets = P},
                           tInventoryInfoIndex, tDuplication, tGoldMoney, tSilverMoney));
}

int32_t S02_NETWORK_OBJECT::T_MARKET_SEARCH(int32_t tSearchType, int32_t tItemTribe, int32_t tItemType,
                                            int32_t tItemCategory_1, int32_t tItemCategory_2, int32_t tItemCategory_3,
                                            int32_t tItemLowLevel, int32_t tItemHighLevel) {
    return Send({.name = "T_MARKET_SEARCH", .id = 51, .answer = 88, .refusesWhile = P, .sets = P}, tSearchType,
                tItemTribe, tItemType, tItemCategory_1, tItemCategory_2, tItemCategory_3, tItemLowLevel,
                tItemHighLevel);
}

int32_t S02_NETWORK_OBJECT::T_MARKET_BUY(int32_t tMarketInfoIndex, int32_t tInventoryInfoIndex) {
    return LockMarket(Send({.name = "T_MARKET_BUY", .id = 52, .answer = 89, .refusesWhile = P, .sets = P},
                           tMarketInfoIndex, tInventoryInfoIndex));
}

int32_t S02_NETWORK_OBJECT::T_MARKET_COLLECT(int32_t tMarketInfoIndex, int32_t tInventoryInfoIndex) {
    return LockMarket(
        Send({.name = "T_MARKET_COLLECT", .id = 53, .answer = 90, .refusesWhile = P, .sets = P, .unanswered = TryAgain},
             tMarketInfoIndex, tInventoryInfoIndex));
}

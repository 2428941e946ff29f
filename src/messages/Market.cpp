#include "core/BroadCastMessenger.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "core/VDStringTable.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/MARKET_ITEMINFO.h"

void S02_NETWORK_OBJECT::R_MARKET_SEARCH_START(wire::WireReader&) {
    ListMarketItemInfo.clear();
    BroadCastMessenger::Broadcast(BCMsgID::UI_MARKET_LOCK, true);
}

void S02_NETWORK_OBJECT::R_MARKET_SEARCH_ITEM(wire::WireReader& message) {
    MARKET_ITEMINFO offer;
    offer.Initialize();
    message(offer);
    if (!std::ranges::count(ListMarketItemInfo, offer.mMarketInfoIndex, &MARKET_ITEMINFO::mMarketInfoIndex))
        ListMarketItemInfo.push_back(offer);
}

void S02_NETWORK_OBJECT::R_MARKET_SEARCH_END(wire::WireReader&) {
    BroadCastMessenger::Broadcast(BCMsgID::SERVER_R_MARKET_SEARCHRESULT);
    BroadCastMessenger::Broadcast(BCMsgID::UI_MARKET_LOCK, false);
}

/// The new bid itself comes as news.
void S02_NETWORK_OBJECT::R_AUCTION_OK(wire::WireReader& message) {
    const auto result = message.Read<int32_t>();
    if (result == 1 || result == 2)
        Global().SHOW_MESSAGE_1(10302, result);
    else if (result == 3)
        Global().SHOW_MESSAGE_1(10303);
}

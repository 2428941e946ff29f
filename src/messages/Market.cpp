#include "core/BroadCastMessenger.h"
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

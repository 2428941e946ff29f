/*
 * Gathers the offers of a market search and locks or frees the market's input around the replies.
 * A search comes as a start, its items one by one, and an end: the start empties the list and
 * locks, the items fill it, and the end announces the result. The replies to registering, buying
 * and collecting report what happened and call Uncover last.
 */
#include "core/BroadCastMessenger.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "core/VDStringTable.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/MARKET_ITEMINFO.h"
#include "rules/Colours.h"

namespace {

/// The market takes input again, unless somebody who heard the reply has already asked for more.
void Uncover() {
    // The flag is passed on as it stands: true keeps the lock, false lifts it. It is read at this
    // moment, so Uncover has to follow the broadcasts whose listeners might send a request.
    BroadCastMessenger::Broadcast(BCMsgID::UI_MARKET_LOCK, Network().mWaitForPacketResult);
}

} // namespace

void S02_NETWORK_OBJECT::R_MARKET_SEARCH_START(wire::WireReader&) {
    ListMarketItemInfo.clear();
    BroadCastMessenger::Broadcast(BCMsgID::UI_MARKET_LOCK, true);
}

void S02_NETWORK_OBJECT::R_MARKET_SEARCH_ITEM(wire::WireReader& message) {
    MARKET_ITEMINFO offer;
    offer.Initialize();
    message(offer);
    // Offers are told apart by mMarketInfoIndex, and the first one stays. Indexes 7, 8 and 7 leave
    // two entries.
    if (!std::ranges::count(ListMarketItemInfo, offer.mMarketInfoIndex, &MARKET_ITEMINFO::mMarketInfoIndex))
        ListMarketItemInfo.push_back(offer);
}

void S02_NETWORK_OBJECT::R_MARKET_SEARCH_END(wire::WireReader&) {
    BroadCastMessenger::Broadcast(BCMsgID::SERVER_R_MARKET_SEARCHRESULT);
    Uncover();
}

void S02_NETWORK_OBJECT::R_MARKET_REGISTER_OK(wire::WireReader& message) {
    if (message.Read<int32_t>() == 0)
        BroadCastMessenger::Broadcast(BCMsgID::SERVER_R_MARKET_REGIST);
    Uncover();
}

void S02_NETWORK_OBJECT::R_MARKET_BUY_OK(wire::WireReader& message) {
    // The result is the index: 0 to 4 have a text, and any other number shows nothing when no page
    // listens.
    constexpr int32_t texts[] = {10832_text, 10251_text, 10252_text, 10253_text, 10254_text};
    const auto result = message.Read<int32_t>();
    if (BroadCastMessenger::HaveKey(BCMsgID::SERVER_R_MARKET_BUY)) // the page looks again, and tells the player
        BroadCastMessenger::Broadcast(BCMsgID::SERVER_R_MARKET_BUY, result);
    else if (result >= 0 && result < int32_t(std::size(texts)))
        Global().SHOW_MESSAGE_2(texts[result], Colours::White);
    Uncover();
}

void S02_NETWORK_OBJECT::R_MARKET_COLLECT_OK(wire::WireReader& message) {
    // In place of a slot, -1 means that money was collected. It chooses the text of a failure, and
    // a success with money stays silent when nobody listens.
    constexpr int32_t money = -1;
    const auto result = message.Read<int32_t>(), slot = message.Read<int32_t>();
    if (result != 0) {
        BroadCastMessenger::Broadcast(BCMsgID::SERVER_R_MARKETCOLLECT_FAIL);
        Global().SHOW_MESSAGE_2(slot == money ? 10255_text : 10256_text, Colours::White);
    } else if (BroadCastMessenger::HaveKey(BCMsgID::SERVER_R_MARKETCOLLECT_COMPLETE)) {
        BroadCastMessenger::Broadcast(BCMsgID::SERVER_R_MARKETCOLLECT_COMPLETE, slot);
    } else if (slot != money) {
        Global().SHOW_MESSAGE_2(10895_text, Colours::White);
    }
    Uncover();
}

/// The new bid itself comes as news.
void S02_NETWORK_OBJECT::R_AUCTION_OK(wire::WireReader& message) {
    const auto result = message.Read<int32_t>();
    // Results 1 and 2 share a text that takes the result as its argument. Any result outside 1 to
    // 3, 0 included, shows nothing.
    if (result == 1 || result == 2)
        Global().SHOW_MESSAGE_1(10302, result);
    else if (result == 3)
        Global().SHOW_MESSAGE_1(10303);
}

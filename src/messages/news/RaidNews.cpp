/*
 * Turns the news of a raid's auction into events for the screens, and opens the auction in the
 * main menu. The handlers keep nothing: each reads its fields and broadcasts them at once. Most
 * are templates that differ only in the event, so news with the same layout share one reader and
 * the table names the event.
 */
#include "core/BroadCastMessenger.h"
#include "messages/Objects.h"
#include "messages/news/NewsKind.h"
#include "ui/framework/UIController.h"
#include "ui/menu/hub/UIMainMenu.h"

// The bidding for what a raid's boss has left.

namespace {

using Id = BCMsgID;

// If the main menu is not found, the news has no effect.
void OpenAuction(wire::WireReader&) {
    if (const Ref<UIMainMenu> menu = UIController::Find<UIMainMenu>("MainMenu"))
        menu->OpenRaidAuction();
}

template <auto event> void Raise(wire::WireReader&) {
    BroadCastMessenger::Broadcast(event);
}

template <auto event> void RaiseItem(wire::WireReader& message) {
    BroadCastMessenger::Broadcast(event, ReadItem(message));
}

struct Bid {
    ITEM_FACTOR item;
    std::string bidder;
    int32_t price, seconds;
};

// The named locals fix the order of reading: item, bidder, price, then seconds. As arguments of
// one call, the reads could run in any order.
Bid ReadBid(wire::WireReader& message) {
    const ITEM_FACTOR item = ReadItem(message);
    const std::string bidder = ReadName(message);
    const auto price = message.Read<int32_t>();
    return {item, bidder, price, message.Read<int32_t>()};
}

template <auto event> void RaiseBid(wire::WireReader& message) {
    const auto [item, bidder, price, seconds] = ReadBid(message);
    BroadCastMessenger::Broadcast(event, item, bidder, price, seconds);
}

// Has one more number behind the bid than the other bidding news, which is why RaiseBid does not
// serve here. The bid is complete before that number is read.
void BeginAnew(wire::WireReader& message) {
    const auto [item, bidder, price, seconds] = ReadBid(message);
    BroadCastMessenger::Broadcast(Id::UI_AUCTION_RESTART, item, bidder, price, seconds, message.Read<int32_t>());
}

void TellGimmicks(wire::WireReader& message) {
    // The array is made with all eight places first, because copy writes into existing elements
    // and adds none.
    Array<int32_t> states(8);
    std::ranges::copy(ReadNumbers<8>(message), states.begin());
    BroadCastMessenger::Broadcast(Id::SERVER_R_HIGH_RAID_MAP_GIMMICK_STATE, states);
}

constexpr NewsKind Kinds[] = {{16, OpenAuction},
                              {17, RaiseItem<Id::UI_AUCTION_RECEIVE_ITEM_INFO>},
                              {18, Raise<Id::UI_AUCTION_RECEIVE_END>},
                              {19, RaiseBid<Id::UI_AUCTION_START>},
                              {20, RaiseBid<Id::UI_AUCTION_TIMER>},
                              {21, RaiseBid<Id::UI_AUCTION_BID>},
                              {22, RaiseBid<Id::UI_AUCTION_CANCEL>},
                              {23, BeginAnew},
                              {24, RaiseBid<Id::UI_AUCTION_SUCCESS>},
                              {43, Raise<Id::SERVER_R_HIGH_RAID_STEP_ITEMS_SHOW>},
                              {44, RaiseItem<Id::SERVER_R_HIGH_RAID_ITEMS_SHOW_START>},
                              {46, TellGimmicks}};

} // namespace

std::span<const NewsKind> RaidNews() {
    return Kinds;
}

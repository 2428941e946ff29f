/*
 * Sells a fixed list of lots one after another, with the player and invented rivals bidding.
 * RunAuction moves zone.auction on by one second at a call: a pause, the offer, the countdown with
 * rival bids, the sale, and then the next lot. Bids of both sides go through Raise, which gives
 * the player back what he had staked. His stake lies in zone.setAside, apart from the auction's
 * state, until he is outbid or wins.
 */
#include "testworld/zone/Auctions.h"

#include "rules/TribeChange.h"
#include "testworld/Names.h"
#include "testworld/zone/Bag.h"
#include "testworld/zone/Market.h"
#include "testworld/zone/Shops.h"
#include "testworld/zone/Zone.h"

#include <cmath>

namespace testworld {
namespace {

struct Lot {
    int32_t item, amount;
};
// Sold in this order; AuctionState's lot is an index into it, and its size means that nothing is
// left.
constexpr Lot Lots[] = {{11103, 1}, {20103, 1}, {1515, 1}, {1048, 30}, {2004, 3}, {1025, 5}};

/// Nobody else pays as much as the shops ask, or dealers for what no shop has.
int32_t HighestBid(const Lot& lot) {
    constexpr double bargain = 0.8;
    const double shop = GoldForPiece(lot.item) * lot.amount;
    // An infinite price means that no shop sells it, and is asked for before the conversion, as
    // infinity has no int32_t value. A shop price of 1000 a piece for 3 pieces gives a limit of
    // 2400.
    return int32_t(bargain * (std::isinf(shop) ? GoldOnMarket(Item(lot.item, lot.amount)) : shop));
}

// Kinds of news
constexpr int32_t Opens = 16, Brings = 17, HasBrought = 18, Begins = 19, Counts = 20, Bids = 21, NobodyBids = 22,
                  Sells = 24, ShowsSpoils = 43, Shows = 44;

/// The weapon is one of the player's tribe.
ITEM_FACTOR ItemOf(const Zone& zone, const Lot& lot) {
    return Item(UtilitySetting::ItemForTribe(zone.character, lot.item), lot.amount);
}

// Reads the current lot, so it must not be called once the last one is sold.
void Tell(Zone& zone, int32_t news) {
    const AuctionState& now = zone.auction;
    zone.Tell(NewsAre, news, ItemOf(zone, Lots[now.lot]), Name{now.bidder}, now.price, now.seconds);
}

void OpenWindow(Zone& zone) {
    zone.Tell(NewsAre, Opens);
    for (size_t lot = zone.auction.lot; lot < std::size(Lots); ++lot)
        zone.Tell(NewsAre, Brings, ItemOf(zone, Lots[lot]));
    zone.Tell(NewsAre, HasBrought);
}

void Offer(Zone& zone) {
    constexpr int32_t seconds = 30;
    zone.auction.price = 0;
    zone.auction.bidder.clear();
    zone.auction.seconds = seconds;
    Tell(zone, Begins);
}

// extract removes the entry as it hands it over, so a second call finds nothing and no gold is
// returned twice.
void GiveBack(Zone& zone) {
    if (const auto held = zone.setAside.extract(zone.character.mAvatarName))
        AddGold(zone, held.mapped());
}

void Raise(Zone& zone, const std::string& bidder, int32_t price) {
    constexpr int32_t fewest = 10; // seconds, for whoever wants to answer
    GiveBack(zone);
    zone.auction.bidder = bidder;
    zone.auction.price = price;
    // A bid with 4 seconds left puts the clock back to 10; one with 25 left changes nothing.
    zone.auction.seconds = std::max(zone.auction.seconds, fewest);
    Tell(zone, Bids);
}

/// At first the player has a moment for himself, however slow his network is.
void LetRivalsBid(Zone& zone) {
    constexpr int32_t opening = 100, theirTurn = 20; // seconds before the end
    const AuctionState& now = zone.auction;
    if (now.seconds > theirTurn)
        return;
    const std::string rival = Beside(zone, NameOfBidder(zone.chance()));
    // Without other bids the price goes 100, 110, 121, 133, as the tenth is rounded down.
    const int32_t price = now.price == 0 ? opening : now.price + now.price / 10;
    // A chance of one in four each second. A rival does not outbid himself, and nobody goes above
    // HighestBid.
    if (zone.chance() % 4 == 0 && now.bidder != rival && price <= HighestBid(Lots[now.lot]))
        Raise(zone, rival, price);
}

void Sell(Zone& zone) {
    const AuctionState& now = zone.auction;
    if (now.bidder == zone.character.mAvatarName) {
        // The gold left the player when he bid, so dropping the entry completes the payment.
        zone.setAside.erase(now.bidder);
        Give(zone, ItemOf(zone, Lots[now.lot]));
    }
    Tell(zone, now.price > 0 ? Sells : NobodyBids);
}

void TakeBid(Zone& zone, const Request& request) {
    enum Result : int32_t { Taken, NotNow, NoMoney, TooLow };
    const int32_t price = request.At<int32_t>(4);
    const AuctionState& now = zone.auction;
    const bool isOwn = now.bidder == zone.character.mAvatarName;
    // The first reason that holds is the answer. As price is 0 before the first bid, a bid has to
    // be at least 1.
    const Result result = now.seconds <= 0 || isOwn           ? NotNow
                          : price > zone.character.mGoldMoney ? NoMoney
                          : price <= now.price                ? TooLow
                                                              : Taken;
    if (result == Taken) {
        // Raise comes before the gold is set aside, as its GiveBack would hand a new stake
        // straight back. It also makes the player the bidder, under whose name the stake is then
        // kept.
        Raise(zone, zone.character.mAvatarName, price);
        zone.setAside[now.bidder] = price;
        AddGold(zone, -price);
    }
    zone.Tell(BidAnswered, result);
}

/// The auction may have ended while he was away.
void Greet(Zone& zone) {
    // The stake stays put only while he leads a bid that is still running.
    if (zone.auction.seconds <= 0 || zone.auction.bidder != zone.character.mAvatarName)
        GiveBack(zone);
}

} // namespace

const Topic Auctioning{.answers = {{82, TakeBid}}, .greet = Greet};

void ShowSpoils(Zone& zone) {
    zone.Tell(NewsAre, ShowsSpoils);
    for (const Lot& lot : Lots)
        zone.Tell(NewsAre, Shows, ItemOf(zone, lot));
}

void BeginAuction(Zone& zone) {
    constexpr int32_t pause = 3;
    // Replaces the whole state, so the first lot is up again and price and bidder are cleared.
    // Stakes in setAside are not touched.
    zone.auction = {.pause = pause};
    OpenWindow(zone);
}

void JoinAuction(Zone& zone) {
    if (zone.auction.lot == std::size(Lots))
        return;
    OpenWindow(zone);
    if (zone.auction.seconds > 0)
        Tell(zone, Begins);
    if (zone.auction.price > 0)
        Tell(zone, Bids);
}

bool RunAuction(Zone& zone) {
    constexpr int32_t pause = 4;
    AuctionState& now = zone.auction;
    // With a pause of 3, two calls just wait, and the third goes on to the offer. After the last
    // lot its pause runs out as well before false is returned.
    if (now.pause > 0 && --now.pause > 0)
        return true;
    if (now.lot == std::size(Lots))
        return false;
    // The second of the offer is not counted: the next call takes 30 down to 29.
    if (now.seconds <= 0)
        return Offer(zone), true;
    // Before the countdown, so a bid in the last second lifts the clock to 10, it then shows 9,
    // and the lot is not sold yet.
    LetRivalsBid(zone);
    --now.seconds;
    Tell(zone, Counts);
    if (now.seconds == 0) {
        // Sell reads the current lot, so the index moves on only afterwards.
        Sell(zone);
        ++now.lot;
        now.pause = pause;
    }
    return true;
}

} // namespace testworld

/*
 * Carries a trade between the player and a partner who is played by timers or by script. What the
 * player offers leaves his bag at once and lies in his record, so an ending must either return it
 * or clear it. BeginTrade opens the trade, Put and TakeBack change the offer through Try, and then
 * both sides lock and agree. The partner's answers come through Later, and the second agreement
 * leads to Exchange. End closes completed and broken trades alike.
 */
#include "testworld/zone/Trades.h"

#include "data/Items.h"
#include "testworld/zone/Bag.h"
#include "testworld/zone/Dealings.h"
#include "testworld/zone/Zone.h"

namespace testworld {
namespace {

constexpr int32_t Done = 0, Refused = 1;
constexpr int32_t Places = 5, Silver = -1; // silver has no slot and no place
constexpr double Thinks = 1.5;             // seconds

enum Table : int32_t { OwnSilver = 2, OwnItem = 4, OtherSilver = 6, OtherItem = 8 };

// Silver travels as an item with index 0 whose amount is the sum, at place 0 of its own table.
void TellSilver(Zone& zone, Table whose, int32_t amount) {
    zone.Tell(TableHolds, whose, int32_t(0), Item(0, amount));
}

/// Both are seen to trade, and how far they are.
void TellProgress(Zone& zone) {
    constexpr int32_t trade = 6;
    if (const Stroller* other = FindStroller(zone, zone.trade.partner))
        TellTogether(zone, *other, trade, {zone.trade.own.locked, zone.trade.other.locked});
}

// What the player lays on the table

int32_t FreePlace(const Zone& zone, int32_t wish) {
    // The wished place counts only if it exists and is empty. With places 0 and 2 taken, a wish
    // for 2 gives 1; a full table gives -1.
    const engine::Array<ITEM_FACTOR>& table = zone.character.mTradeInfo;
    const auto isFree = [](const ITEM_FACTOR& offer) { return offer.mIndex == 0; };
    if (wish >= 0 && wish < Places && isFree(table[wish]))
        return wish;
    const auto found = std::ranges::find_if(table, isFree);
    return found == table.end() ? -1 : int32_t(found - table.begin());
}

void SetOffer(Zone& zone, int32_t place, const ITEM_FACTOR& item) {
    zone.character.mTradeInfo[place].Assign(item);
    zone.Tell(TableHolds, OwnItem, place, item);
}

bool PutItem(Zone& zone, int32_t slot, int32_t amount, int32_t wish) {
    const int32_t place = FreePlace(zone, wish);
    // The amount is checked before the slot is looked into, so the order of these conditions
    // matters.
    if (place < 0 || amount < 1 || amount > AmountIn(zone, slot) ||
        ItemTable().GET_ITEM_CHECK_LOCK(zone.character.mInventoryInfo[slot]) != 0)
        return false;
    // Copied before anything is taken, as the slot may be empty afterwards. Of a heap of 10,
    // offering 3 lays a copy with 3 on the table and leaves 7 in the bag.
    ITEM_FACTOR offer = CopyOf(zone.character.mInventoryInfo[slot]);
    offer.mDuplication = amount;
    TakeFrom(zone, slot, amount);
    SetOffer(zone, place, offer);
    return true;
}

bool TakeItem(Zone& zone, int32_t place) {
    // PutIntoBag stands last because it changes the bag. The place is cleared only after it
    // succeeded, so an item that finds no room stays on the table and is not lost.
    if (place < 0 || place >= Places || zone.character.mTradeInfo[place].mIndex == 0 ||
        !PutIntoBag(zone, zone.character.mTradeInfo[place], Moved))
        return false;
    SetOffer(zone, place, Fresh<ITEM_FACTOR>());
    return true;
}

/// Onto the table, or back from it.
bool MoveSilver(Zone& zone, int32_t amount) {
    G_AVATAR_INFO& own = zone.character;
    // A positive amount goes from purse to table, a negative one back: 300 makes the purse 300
    // poorer and the table 300 richer, and -300 undoes it. Either all of it moves or nothing.
    if (amount > own.mInventorySilverMoney || -amount > own.mTradeSilverMoney || !FitsIntoPurse(zone, -int64_t(amount)))
        return false;
    AddCoins(zone, -amount);
    TellSilver(zone, OwnSilver, own.mTradeSilverMoney += amount);
    return true;
}

// What the partner does

/// After a while, if this trade still goes on.
void Later(Zone& zone, double seconds, void (*deed)(Zone&)) {
    // The number is remembered at the time of asking. If trade 7 ends and trade 8 begins before
    // the time is up, the deed of 7 finds another number and is dropped.
    zone.In(seconds, [deed, number = zone.trade.number](Zone& later) {
        if (later.trade.partner != 0 && later.trade.number == number)
            deed(later);
    });
}

void SetOtherOffer(Zone& zone, int32_t place, const ITEM_FACTOR& item) {
    zone.trade.offers[place] = item;
    zone.Tell(TableHolds, OtherItem, place, item);
}

bool Add(Zone& zone, const ITEM_FACTOR& item) {
    // An offer with index 0 is an empty place, so this finds the first one free.
    const auto place = std::ranges::find(zone.trade.offers, 0, &ITEM_FACTOR::mIndex);
    if (zone.trade.other.locked || place == zone.trade.offers.end())
        return false;
    SetOtherOffer(zone, int32_t(place - zone.trade.offers.begin()), item);
    return true;
}

bool Pay(Zone& zone, int32_t amount) {
    if (!zone.trade.other.locked)
        TellSilver(zone, OtherSilver, zone.trade.silver = amount);
    return !zone.trade.other.locked;
}

/// As much as the smith.
void PayForOffer(Zone& zone) {
    int32_t worth = 0;
    // Items that do not stack may have an amount of 0 and still count once: at a price of 50, an
    // amount of 0 is worth 50 and one of 3 is worth 150. Silver on the table adds nothing.
    for (const ITEM_FACTOR& offer : zone.character.mTradeInfo)
        worth += ItemTable().GET_SELL_COST_WITH_ITEM_DATA(offer.mIndex) * std::max(offer.mDuplication, 1);
    if (worth != zone.trade.silver)
        Pay(zone, worth);
}

void LockOther(Zone& zone) {
    zone.trade.other.locked = true;
    TellProgress(zone);
}

// What the player asks

/// Who has locked his offer changes nothing any more.
template <class Move> void Try(Zone& zone, const Request& request, Told reply, Move move) {
    const auto from = request.At<int32_t>(4), amount = request.At<int32_t>(8), to = request.At<int32_t>(12);
    // The move runs only when the offer is open and the amount positive, so MoveSilver gets its
    // sign from the caller alone. The reply repeats the request, whether it was done or not.
    const bool done = !zone.trade.own.locked && amount > 0 && move(from, amount, to);
    zone.Tell(reply, done ? Done : Refused, from, amount, to);
    if (done)
        Later(zone, Thinks, PayForOffer);
}

void Put(Zone& zone, const Request& request) {
    Try(zone, request, PutUp, [&](int32_t slot, int32_t amount, int32_t place) {
        return slot == Silver ? MoveSilver(zone, amount) : PutItem(zone, slot, amount, place);
    });
}

void TakeBack(Zone& zone, const Request& request) {
    // An item goes back whole, whatever amount was asked; only silver heeds it.
    Try(zone, request, TakenBack, [&](int32_t place, int32_t amount, int32_t) {
        return place == Silver ? MoveSilver(zone, -amount) : TakeItem(zone, place);
    });
}

// The end

void End(Zone& zone, int32_t result, DealingSort sort) {
    // With the partner at 0, deeds that still wait do nothing. The old number is kept here because
    // the last messages need it.
    const int32_t partner = std::exchange(zone.trade.partner, 0);
    zone.trade.trader.clear();
    zone.trade.own = zone.trade.other = {};
    if (const Stroller* other = FindStroller(zone, partner))
        TellTogether(zone, *other, 0, {});
    TellDealing(zone, result, sort, partner);
}

/// What finds no room with him stays ready for the next trade.
void TakeAllBack(Zone& zone) {
    // Goes past the locks, which only Try looks at. Places that cannot be emptied keep their
    // goods, and BeginTrade shows them again.
    for (int32_t place = 0; place < Places; ++place)
        TakeItem(zone, place);
    MoveSilver(zone, -zone.character.mTradeSilverMoney);
}

void BreakOff(Zone& zone, int32_t result) {
    TakeAllBack(zone);
    End(zone, result, StopTrading);
}

/// A trade ends with the visit, whatever has ended that. What lay ready without a trade stays so.
void Greet(Zone& zone) {
    // The name is still there only if no End came before the visit was over. That of another
    // character is kept until he comes himself.
    if (zone.trade.trader == zone.character.mAvatarName) {
        TakeAllBack(zone);
        zone.trade.trader.clear();
    }
    // The number outlives the reset, so that a deed from before cannot fit a later trade.
    zone.trade = {.trader = zone.trade.trader, .number = zone.trade.number};
}

bool HasRoomForOffers(const Zone& zone) {
    // Every offer is reckoned as a slot of its own: with 3 of the 5 places empty, 2 free slots are
    // needed.
    return FitsIntoPurse(zone, zone.trade.silver) &&
           FreeSlots(zone) >= Places - std::ranges::count(zone.trade.offers, 0, &ITEM_FACTOR::mIndex);
}

void Exchange(Zone& zone) {
    constexpr int32_t noRoom = 2, completed = 3;
    const int32_t partner = zone.trade.partner;
    // Looked at again, since the bag may have filled after the player agreed. Only his agreement
    // is withdrawn; the partner's stands, so the next time he agrees the exchange follows at once.
    if (!HasRoomForOffers(zone)) {
        zone.trade.own.agrees = false;
        return TellDealing(zone, noRoom, Approval, partner);
    }
    // The player's goods left his bag when he offered them, so clearing the table is what hands
    // them over. It has to come before End, or they would be his again in the next trade.
    for (int32_t place = 0; place < Places; ++place)
        SetOffer(zone, place, Fresh<ITEM_FACTOR>());
    TellSilver(zone, OwnSilver, zone.character.mTradeSilverMoney = 0);
    for (const ITEM_FACTOR& offer : zone.trade.offers)
        if (offer.mIndex != 0)
            Give(zone, offer, Moved);
    AddCoins(zone, zone.trade.silver);
    End(zone, completed, Approval);
}

void AgreeOther(Zone& zone) {
    zone.trade.other.agrees = true;
    if (zone.trade.own.agrees)
        Exchange(zone);
}

// By script

void SteerPartner(Zone& zone, const app::Arguments& with) {
    // In the order of the words in the command's text below; both must change together.
    enum { Adds, Pays, TakesBack, Locks, Agrees, Leaves };
    const int32_t what = with.Has(1) ? int32_t(with.Number(1)) : 0;
    constexpr int32_t partnerLeft = 2;
    if (zone.trade.partner == 0)
        throw engine::Failure("nobody trades");
    switch (with.Choice(0)) {
    case Adds:
        if (!Add(zone, ItemNamed(with, 1)))
            throw engine::Failure("that cannot be added");
        return;
    case Pays:
        if (!Pay(zone, what))
            throw engine::Failure("the offer is locked");
        return;
    case TakesBack:
        if (what >= Places || zone.trade.other.locked)
            throw engine::Failure("that cannot be taken back");
        return SetOtherOffer(zone, what, Fresh<ITEM_FACTOR>());
    case Locks:
        return LockOther(zone);
    case Agrees:
        return AgreeOther(zone);
    case Leaves:
        return BreakOff(zone, partnerLeft);
    }
}

} // namespace

const Topic Trading{
    .answers = {{25, Put}, {26, TakeBack}},
    .commands = {{"trade adds|pays|takes-back|locks|agrees|leaves [WHAT] [AMOUNT]", SteerPartner,
                  "what the partner in a trade does"}},
    .greet = Greet,
};

void BeginTrade(Zone& zone, Stroller& other) {
    // Replaces the whole state but counts the number on, which makes deeds of earlier trades
    // stale.
    zone.trade = {.partner = other.index,
                  .trader = zone.character.mAvatarName,
                  .number = zone.trade.number + 1,
                  .offers = std::vector<ITEM_FACTOR>(Places, Fresh<ITEM_FACTOR>())};
    TellProgress(zone);
    for (int32_t place = 0; place < Places; ++place)
        if (const ITEM_FACTOR& ready = zone.character.mTradeInfo[place]; ready.mIndex != 0)
            zone.Tell(TableHolds, OwnItem, place, ready);
    if (zone.character.mTradeSilverMoney > 0)
        TellSilver(zone, OwnSilver, zone.character.mTradeSilverMoney);
    // Goods left from before get their price even if the player moves nothing.
    Later(zone, Thinks, PayForOffer);
}

void InterruptTrade(Zone& zone) {
    constexpr int32_t somebodyWasHit = 3;
    if (zone.trade.partner != 0)
        BreakOff(zone, somebodyWasHit);
}

void LeaveTrade(Zone& zone, Stroller& other) {
    if (zone.trade.partner == other.index)
        BreakOff(zone, Done);
    else
        TellDealing(zone, Refused, StopTrading, other.index);
}

void LockOffer(Zone& zone, Stroller& other) {
    constexpr int32_t isLocked = 2;
    // A lock is not taken off again within a trade; it goes only when the trade ends or another
    // begins.
    if (zone.trade.partner != other.index || zone.trade.own.locked)
        return TellDealing(zone, zone.trade.own.locked ? isLocked : Refused, LockGoods, other.index);
    zone.trade.own.locked = true;
    TellDealing(zone, Done, LockGoods, other.index);
    TellProgress(zone);
    // The same delay as for payments keeps their order: goods laid down at 0 seconds are paid at
    // 1.5, and a lock at 0.5 is answered at 2, when the price is already set.
    Later(zone, Thinks, LockOther);
}

void AgreeToTrade(Zone& zone, Stroller& other) {
    constexpr int32_t noRoom = 2;
    const bool allLocked = zone.trade.own.locked && zone.trade.other.locked;
    // Refused until both offers are locked, so neither can change after the player has agreed.
    if (zone.trade.partner != other.index || !allLocked || !HasRoomForOffers(zone))
        return TellDealing(zone, allLocked ? noRoom : Refused, Approval, other.index);
    zone.trade.own.agrees = true;
    TellDealing(zone, Done, Approval, other.index);
    if (zone.trade.other.agrees)
        Exchange(zone);
    else
        Later(zone, Thinks, AgreeOther);
}

} // namespace testworld

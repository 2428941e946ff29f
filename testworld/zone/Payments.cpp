/*
 * Takes a purchase for money from the question whether it may begin to the goods in the player's
 * hands. Allow answers before payment; afterwards a report, a request for the rest or the timer
 * set in Greet leads through DeliverPaid, which asks zone.payments for paid products and passes
 * each to Deliver. Deliver changes the character and then tells the client. Open payments live in
 * zone.payments, which Greet has to bind to the player's slot before it is asked what it owes.
 */
#include "testworld/zone/Payments.h"

#include "core/ChatKind.h"
#include "rules/ShopProducts.h"
#include "testworld/zone/Bag.h"
#include "testworld/zone/Chat.h"
#include "testworld/zone/Days.h"
#include "testworld/zone/Gifts.h"
#include "testworld/zone/Shops.h"
#include "testworld/zone/Zone.h"

namespace testworld {
namespace {

// HasItAlready and NothingIsOpen can share 1 because they go out in different answers, the first
// in PaymentAllowed and the second in PurchaseAnswered.
constexpr int32_t Done = 0, HasItAlready = 1, ClockIsWrong = 2, NothingIsOpen = 1, NotPaidYet = 10;
constexpr int CodeWidth = 257;

constexpr int32_t Other = 5; // goods without a kind of their own

using namespace UtilitySetting;
using enum MoneyProduct::Goods;

void NoteFirstPurchase(Zone& zone, const MoneyProduct* product) {
    using Account = G_MEMBER_INFO;
    // The position in this list is the number that PlaceOfFirstPurchase returns, so the order must
    // stay in step with it.
    constexpr int32_t Account::*bought[] = {&Account::mFirstBuyGold_1_for_mycard, &Account::mFirstBuyGold_2_for_mycard,
                                            &Account::mFirstBuyGold_3_for_mycard, &Account::mFirstBuyGold_4_for_mycard,
                                            &Account::mFirstBuyGold_5_for_mycard, &Account::mFirstBuyGold_6_for_mycard,
                                            &Account::mFirstBuyGold_7_for_mycard, &Account::mFirstBuyGold_8_for_mycard};
    if (const int32_t place = PlaceOfFirstPurchase(product ? product->shopIndex : 0); place != -1)
        zone.mail.account.*bought[place] = 1;
}

void Deliver(Zone& zone, const std::string& id) {
    if (DeliverFromSale(zone, id))
        return;
    // Null for an unknown id: it is still answered as Done, under the sort Other and with an
    // amount of 0.
    const MoneyProduct* product = FindMoneyProduct(id);
    NoteFirstPurchase(zone, product);
    // Kinds numbered above 5 are folded into Other, so what must tell them apart looks at
    // product->goods instead.
    const int32_t sort = product ? std::min(int32_t(product->goods), Other) : Other;
    const int32_t amount = product ? product->amount : 0;
    if (sort == Gold)
        AddGold(zone, amount);
    if (product && product->goods == SmallPackage)
        BeginSevenDays(zone);
    // The sum is stored and sent in one go: an amount of 30 adds 1800, and the client hears the
    // new total.
    if (sort == DungeonTime)
        zone.Tell(PremiumTimeIs, zone.character.mPremiumDungeonTime += amount * 60);
    // The first day of the gold is today.
    const int32_t lastDay = DayFromNow(sort == DailyGold ? amount - 1 : sort == DungeonPass ? amount : 0);
    // With an amount of 30 the last day is 29 days from now, which makes thirty with today.
    if (sort == DailyGold)
        BeginGoldPackage(zone.character, lastDay);
    zone.Tell(PurchaseAnswered, sort, Done, lastDay, wire::Put(id, 101));
}

/// What was paid with this code, or with any for an empty one.
void DeliverPaid(Zone& zone, std::string_view code, int32_t resultForNone) {
    const std::vector<std::string> products = zone.payments->HandOut(code);
    for (const std::string& product : products)
        Deliver(zone, product);
    // With nothing to deliver the client still gets one answer, and the caller chooses what it
    // says.
    if (products.empty())
        zone.Tell(PurchaseAnswered, Other, resultForNone, int32_t(0), wire::Put("", 101));
}

bool RunsByDays(const MoneyProduct& product) {
    return product.goods == DailyGold || product.goods == SmallPackage || product.goods == DungeonPass;
}

/// Nobody pays for seven days that run already: until he comes again the client does not know of them. Nor for days
/// that will be over once his clock is right.
void Allow(Zone& zone, const Request& request) {
    // The sizes of the fields before the product's id; they add up to 427.
    constexpr int productPlace = 4 + 257 + 31 + 51 + 2 + 51 + 31;
    const MoneyProduct* product = FindMoneyProduct(request.TextAt(productPlace, 101));
    if (product && product->goods == SmallPackage && SevenDaysRun(zone.character))
        return zone.Tell(PaymentAllowed, HasItAlready);
    const bool wouldBeLost = product && RunsByDays(*product) && IsClockBehind();
    if (wouldBeLost)
        Say(zone, ChatKind::Broadcast, "", "기기의 날짜를 먼저 맞춰 주세요. · Please set your device's date first.");
    zone.Tell(PaymentAllowed, wouldBeLost ? ClockIsWrong : Done);
}

/// The client asks for what it misses. A world that was killed may have forgotten what it had delivered.
void Greet(Zone& zone) {
    constexpr double looksAround = 5; // seconds
    zone.payments->Serve(zone.slot);
    // Whether anything is owed is asked when the time is up, so deliveries made in the meantime
    // are not announced again.
    zone.In(looksAround, [](Zone& later) {
        if (later.payments->Owes())
            DeliverPaid(later, "", NothingIsOpen);
    });
}

void TakeReport(Zone& zone, const Request& request) {
    DeliverPaid(zone, request.TextAt(109, CodeWidth), NotPaidYet);
}

void DeliverRest(Zone& zone, const Request&) {
    // IsAnyOpen is evaluated before DeliverPaid hands anything out, so it describes the payments
    // as they were on arrival.
    DeliverPaid(zone, "", zone.payments->IsAnyOpen() ? NotPaidYet : NothingIsOpen);
}

void GiveUp(Zone& zone, const Request& request) {
    zone.payments->GiveUp(request.TextAt(4, CodeWidth));
}

void Steer(Zone& zone, const app::Arguments& with) {
    // A time left out of the command counts as 0 seconds.
    const auto seconds = [&](size_t index) { return with.Has(index) ? with.Number(index) : 0; };
    // The position of the chosen word becomes the Outcome, so the words in the command and that
    // enumeration must keep the same order.
    zone.payments->Set(PaymentService::Outcome(with.Choice(0)), seconds(1), seconds(2));
}

} // namespace

const Topic Paying{
    .answers = {{115, Allow}, {116, TakeReport}, {117, GiveUp}, {120, DeliverRest}},
    .commands = {{"payment paid|cancelled|refused|silent|nonsense [SCREEN] [BANK]", Steer,
                  "how the next payments end, and how many seconds the player and then the bank take"}},
    .greet = Greet,
};

} // namespace testworld

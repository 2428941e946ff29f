#include "testworld/zone/Payments.h"

#include "testworld/zone/Bag.h"
#include "testworld/zone/Gifts.h"
#include "testworld/zone/Shops.h"
#include "testworld/zone/Zone.h"
#include "ui/economy/store/IAPManager.h"

namespace testworld {
namespace {

constexpr int32_t Done = 0, NotPaid = 10;
constexpr int CodeWidth = 257;

enum Sort : int32_t { Gold = 1, DungeonTime, DungeonPass, GoldPackage, Other };
struct Goods {
    std::string_view product;
    Sort sort;
    int32_t amount; // minutes, or days after today
};
constexpr Goods Lasting[] = {{"vardelm_2000", GoldPackage, 19},  {"vardelm_5000", DungeonPass, 10},
                             {"vardelm_5001", DungeonPass, 20},  {"vardelm_5002", DungeonPass, 30},
                             {"vardelm_5003", DungeonTime, 100}, {"vardelm_5004", DungeonTime, 200},
                             {"vardelm_5005", DungeonTime, 300}};

void Deliver(Zone& zone, const std::string& product) {
    if (DeliverFromSale(zone, product))
        return;
    const int32_t gold = IAPManager::GetBuyGoldMoneySize(IAPManager::GetShopIndex(product));
    const auto* found = std::ranges::find(Lasting, product, &Goods::product);
    const Goods goods = found != std::end(Lasting) ? *found : Goods{product, gold > 0 ? Gold : Other, 0};
    if (gold > 0)
        AddGold(zone, gold);
    if (goods.sort == DungeonTime)
        zone.Tell(PremiumTimeIs, zone.character.mPremiumDungeonTime += goods.amount * 60);
    const int32_t lastDay = DayFromNow(goods.amount);
    if (goods.sort == GoldPackage)
        BeginGoldPackage(zone.character, lastDay);
    zone.Tell(PurchaseAnswered, goods.sort, Done, lastDay, wire::Put(product, 101));
}

/// What was paid with this code, or with any for an empty one.
void DeliverPaid(Zone& zone, std::string_view code) {
    const std::vector<std::string> products = zone.payments->HandOut(code);
    for (const std::string& product : products)
        Deliver(zone, product);
    if (products.empty())
        zone.Tell(PurchaseAnswered, int32_t(Other), NotPaid, int32_t(0), wire::Put("", 101));
}

void Allow(Zone& zone, const Request&) {
    zone.Tell(PaymentAllowed, Done);
}

void TakeReport(Zone& zone, const Request& request) {
    DeliverPaid(zone, request.TextAt(109, CodeWidth));
}

void DeliverRest(Zone& zone, const Request&) {
    DeliverPaid(zone, "");
}

void Ignore(Zone&, const Request&) {}

void Steer(Zone& zone, const app::Arguments& with) {
    zone.payments->Set(PaymentService::Outcome(with.Choice(0)));
}

} // namespace

const Topic Paying{
    .answers = {{115, Allow}, {116, TakeReport}, {117, Ignore}, {120, DeliverRest}},
    .commands = {{"payment paid|cancelled|refused|never|nonsense", Steer}},
};

} // namespace testworld

/*
 * Turns shops, market, auctions, recipes, boxes and gifts into one list of deals, and checks that
 * none brings back more than it costs, that costs of the same goods don't lie far apart, and that
 * larger packs are no dearer by the piece. The fixture's constructor fills the list from the data
 * tables and from a running zone. Prices then works out from it the least cost of an item, and
 * BringsBack what a deal's goods sell for. The tests compare the two.
 */
#include "data/EXCHANGE_DATA.h"
#include "data/GACHA_INFO.h"
#include "data/GOLD_SHOP_DATA.h"
#include "data/GUILD_SHOP_DATA.h"
#include "data/ITEM_COMPOSE_INFO.h"
#include "data/ITEM_DATA.h"
#include "data/ITEM_PRODUCT_INFO_RATE.h"
#include "data/ITEM_PRODUCT_INFO_RES.h"
#include "data/Items.h"
#include "data/LEVEL_EVENT_DATA.h"
#include "data/RECIPE_INFO.h"
#include "data/SHOP_CASTLE_DATA.h"
#include "data/SHOP_GUERILLA_DATA.h"
#include "rules/Eggs.h"
#include "rules/ItemKinds.h"
#include "rules/ShopProducts.h"
#include "rules/UpgradeCosts.h"
#include "rules/UpgradeMaterials.h"
#include "tests/testworld/ZoneGuest.h"
#include "testworld/zone/Auctions.h"
#include "testworld/zone/Bag.h"
#include "testworld/zone/Dealings.h"
#include "testworld/zone/Market.h"
#include "testworld/zone/Shops.h"
#include "testworld/zone/Using.h"

#include <cmath>

using namespace testworld;

// All that is sold, made, opened and given beside each other, in silver.

namespace {

constexpr int32_t Silver = 1;

struct Pile {
    int32_t item;
    // An expected number, so it may be a fraction: two pieces at a chance of 25 percent are 0.5.
    double amount = 1;
    int32_t improve = 0;
};
/// What somebody gives, and what he gets for it.
struct Deal {
    // Tests group and excuse deals by this text, and BringsBack finds boxes by it, so it must
    // match the names in Opening, Cheaper and Dearer to the letter.
    std::string door;
    int32_t number;
    // For the whole deal and not for a piece. In silver, but for the packs in `sold` that cost
    // real money and the offers that are paid with points.
    double price = 0;
    std::vector<Pile> takes, brings;
    bool isLimited = false; // possible once in a while

    std::string Name() const { return door + " " + std::to_string(number); }
};
using Deals = std::vector<Deal>;

/// What a piece costs wherever that is least, for whoever wants many. What money doesn't buy costs infinitely much.
class Prices {
public:
    // What is made gets a price only once its materials have one. A recipe that stands before the
    // shop of its material costs infinitely much in the first pass and is priced in the second.
    // Limited deals are left out, as whoever wants many can't rely on them.
    explicit Prices(const Deals& deals) {
        constexpr int steps = 5; // from what shops sell to what is made of it
        for (int i = 0; i < steps; ++i)
            for (const Deal& deal : deals)
                if (!deal.isLimited)
                    Learn(deal);
    }
    double Of(const std::vector<Pile>& piles) const {
        double sum = 0;
        // An amount of 0 must be skipped: for a thing without a price, infinity times 0 is not a
        // number and would spoil the sum. Combining that cannot fail has such a pile.
        for (const Pile& pile : piles)
            sum += pile.amount > 0 ? Of(pile) : 0;
        return sum;
    }
    // Infinite as soon as one of the things taken has no known price.
    double CostOf(const Deal& deal) const { return deal.price + Of(deal.takes); }
    // Throws for an item without a price. Its caller gets here only when a check fails, and that
    // takes a finite cost elsewhere.
    const std::string& Door(int32_t item) const { return least.at(item).second; }

private:
    double Of(const Pile& pile) const {
        const auto known = least.find(pile.item);
        double price = known == least.end() ? HUGE_VAL : known->second.first;
        // Each step of improvement is paid on top of the plain piece: one wanted at 3 that starts
        // at 0 adds the costs at 0, 1 and 2.
        for (ITEM_FACTOR piece = Item(pile.item); piece.mImprove < pile.improve; ++piece.mImprove)
            price += UtilitySetting::get_EnhanceCost(piece);
        return price * pile.amount;
    }
    // The full cost is laid on each thing that a deal brings, not shared out: a deal for 100 that
    // brings 2 of one and 5 of another prices them at 50 and 20. Dividing by an amount of 0 gives
    // infinity or no number, and neither is less than a known price. Improvements brought are not
    // looked at, since prices are kept for plain pieces.
    void Learn(const Deal& deal) {
        for (const Pile& pile : deal.brings)
            if (const double price = CostOf(deal) / pile.amount; price < Of(Pile{pile.item}))
                least[pile.item] = {price, deal.Name()};
    }

    // Silver is the measure of all other prices, so it has to be known before the first deal is
    // learned.
    std::map<int32_t, std::pair<double, std::string>> least = {{Silver, {1, "purse"}}};
};

/// What the smith gives for a piece, or the market after its tax.
double SellsFor(int32_t item, int32_t improve) {
    ITEM_FACTOR piece = Item(item);
    piece.mImprove += improve;
    const bool isForMarket = ItemTable().GET_MARKET_USED_WITH_ITEM_DATA(item) != 0;
    // The tax rate is a fraction: at 0.1, 50 gold leave 45, which are then turned into silver.
    // What isn't for the market falls back to the smith's price, which doesn't depend on
    // improvements.
    const double gold = isForMarket ? GoldOnMarket(piece) * (1 - ItemTable().GET_ITEM_TAX_RATE(item)) : 0;
    return std::max(gold * SilverForGold, double(ItemTable().GET_SELL_COST_WITH_ITEM_DATA(item)));
}

/// Whoever sells, gives or makes something in a new way adds it here.
class ShopsBesideEachOtherTest : public ZoneGuest {
protected:
    ShopsBesideEachOtherTest() {
        Data().LoadCommonCsvData();
        // The market, auctions, boxes and gifts below need a guest in the zone.
        Come(0);
        AddShops();
        // Copied while the list holds shops alone; further down, MoreMoneyBuysMore would compare
        // what is made or opened as if it were packs. AddGoldForMoney adds to the copy only,
        // because its prices are real money and would pass for silver in `deals`.
        sold = deals;
        AddGoldForMoney();
        AddMarket();
        AddAuctions();
        AddProducts();
        AddRecipes();
        AddCombining();
        AddExchanges();
        AddRaising();
        AddEnhancing();
        AddBoxes();
        AddGifts();
    }

    static constexpr const char* Opening = "opening";
    static constexpr int32_t ForGuildsGold = 4;
    // 250000 / Certain is 0.25; as a double it keeps the division from dropping the fraction.
    static constexpr double Certain = 1000000; // of a rate

    // What is sold

    /// A coin of what it takes is worth so much silver.
    template <class Product> void Sell(const char* door, int32_t number, const Product& product, double coin,
                                       bool isLimited, int32_t discount = 0) {
        // The discount is in percent: a cost of 50 with 10 off, in coins worth 100 silver, makes
        // 50 * 90 / 100 * 100 = 4500.
        const double price = product.mBuyCost * (100 - discount) / 100. * coin;
        deals.push_back({door, number, price, {}, {{product.mItemIndex, double(product.mBuyCount)}}, isLimited});
    }
    /// As much as the largest pack of gold gives for it.
    static double SilverForMoney() {
        // Has to be among the money products and in the gold shop, as the pointer is followed
        // without a check. A pack of 1000 gold for 50 would make one unit of money worth 20 gold,
        // in silver.
        constexpr int32_t largest = 10109;
        return double(UtilitySetting::FindMoneyProduct(largest)->amount) * SilverForGold /
               Data().GET_GOLD_SHOP_DATA(largest).mBuyCost;
    }
    void AddShops() {
        constexpr int32_t gold = 2, castlesGold = 1;
        // A price alone doesn't put a piece on sale here; GoldForPiece must be finite for it too.
        for (const auto& [number, item] : ItemTable().mITEM_INFO)
            if (item.mBuyCost > 0 && std::isfinite(GoldForPiece(number)))
                deals.push_back({"silver shop", number, double(item.mBuyCost), {}, {{number}}});
        // Events and products with a limit on purchases count as limited, so their prices don't
        // become the measure for others. What isn't paid with gold is passed over.
        for (const auto& [number, product] : Data().mGOLDSHOP_DATA)
            if (const bool isEvent = UtilitySetting::IsEventProduct(product.mShopType); product.mPointType == gold)
                Sell(isEvent ? "event shop" : "gold shop", number, product, SilverForGold,
                     isEvent || product.mBuyDateType != 0, product.mDiscountRate);
        // Sales are limited without exception, and what isn't paid with gold is paid with money,
        // valued by SilverForMoney.
        for (const auto& [number, product] : Data().mSHOP_GUERILLA_DATA)
            Sell("sale", number, product, product.mPointType == gold ? SilverForGold : SilverForMoney(), true,
                 product.mDiscountRate);
        // Goods for other coins of the guild have no price in silver;
        // PointsBuyAsMuchWhateverIsChosen compares them with each other.
        for (const GUILD_SHOP_DATA& product : Data().mGUILDSHOP_DATA)
            if (product.mBuyCostType == ForGuildsGold)
                Sell("guild's shop", product.mShopIndex, product, SilverForGold, product.mBuyDateType != 0);
        for (const auto& [number, product] : Data().mSHOP_CASTLE_DATA)
            Sell("castle's shop", number, product, product.mPointType == castlesGold ? SilverForGold : 1,
                 product.mBuyDateCount != 0);
    }
    void AddGoldForMoney() {
        constexpr int32_t gold = 3;
        for (const auto& [number, offer] : Data().mGOLDSHOP_DATA)
            if (const auto* product = UtilitySetting::FindMoneyProduct(number); product && offer.mItemIndex == gold) {
                // Packs are compared within a door, so a first purchase needs one of its own, or
                // its better rate would make the usual packs look dear.
                const bool isFirst = UtilitySetting::PlaceOfFirstPurchase(number) != -1;
                sold.push_back({isFirst ? "first gold" : "gold for money",
                                number,
                                double(offer.mBuyCost),
                                {},
                                {{gold, double(product->amount)}}});
            }
    }
    /// Whatever dealers offer in some hours, as the cheapest of them sells it.
    void AddMarket() {
        // An item that is offered several times becomes one deal, since its price comes from
        // GoldOnMarket and not from the offers seen.
        std::set<int32_t> goods;
        for (int hour = 0; hour < 10; ++hour, Steer("pass 3600"))
            for (const MARKET_ITEMINFO& offer : zone.market.offers)
                goods.insert(offer.mItemFactor.mIndex);
        for (const int32_t item : goods)
            deals.push_back({"market", item, GoldOnMarket(Item(item)) * SilverForGold, {}, {{item}}});
    }
    /// What others pay for the spoils of raids.
    void AddAuctions() {
        constexpr int32_t sells = 24;
        Hear(0);
        for (int auction = 0; auction < 20; ++auction)
            for (BeginAuction(zone); RunAuction(zone);)
                ;
        // The kind of news stands at 0, the item at 4, the amount at 8, and the gold paid 8 bytes
        // before the end. An amount of 0 counts as one piece.
        for (const std::string& news : Hear(NewsAre))
            if (const int32_t item = Number(news, 4), amount = Number(news, 8); Number(news, 0) == sells)
                deals.push_back({"raid's auction",
                                 item,
                                 double(Number(news, news.size() - 8) * SilverForGold),
                                 {},
                                 {{item, std::max(amount, 1) * 1.}},
                                 true});
    }

    // What is made

    /// What has been put into a piece passes on.
    void Make(Deal deal) {
        // The most improved material decides, and it never lowers what the deal itself promises:
        // materials at 3 and 7 turn a result at 5 into one at 7. This holds for all that the deal
        // brings.
        for (const Pile& taken : deal.takes)
            for (Pile& made : deal.brings)
                made.improve = std::max(made.improve, taken.improve);
        deals.push_back(std::move(deal));
    }
    void AddProducts() {
        Data().LOAD_ITEM_PRODUCT_INFO_RES_FROM_CSV();
        Data().LOAD_ITEM_PRODUCT_INFO_RATE_FROM_CSV();
        // Materials and results come from separate tables and meet here under the number of their
        // product.
        std::map<int32_t, Deal> products;
        for (const ITEM_PRODUCT_INFO_RES& taken : Data().GetItemProductInfoRes())
            products[taken.mProduct_Index].takes.push_back(
                {taken.mRes_Index, double(taken.mRes_Count), taken.mRes_Improve});
        // Chance times the average count: a rate of 500000 with 1 to 3 pieces is 0.5 * (1 + 3) / 2
        // = 1 piece.
        for (const ITEM_PRODUCT_INFO_RATE& made : Data().GetItemProductInfoRate())
            products[made.mProduct_Index].brings.push_back(
                {made.mResult_Index,
                 made.mProductRate / Certain * (made.mResult_Min_Count + made.mResult_Max_Count) / 2,
                 made.mResult_Improve});
        for (const auto& [number, product] : products)
            Make({"production", number, 0, product.takes, product.brings});
    }
    void AddRecipes() {
        using namespace UtilitySetting;
        for (const auto& [number, recipe] : Data().mRECIPE_INFO) {
            // The recipe is an item itself and is used up, so it is the first thing taken.
            Deal made{"recipe", number, 0, {{number}}, {{recipe.mItemIndex, recipe.mRate / Certain}}};
            // A 0 marks an empty place. Where several items are accepted, the first stands for all
            // of them. Equipment is counted as improved to RecipeEquipmentImprove, which Make
            // passes on to the result.
            for (int32_t place = 0; place < recipe.mRecipeRes.Length(); ++place)
                if (recipe.mRecipeRes[place] != 0)
                    made.takes.push_back({AcceptedItems(recipe, place)[0], double(recipe.mRecipeResCount[place]),
                                          TakesEquipment(recipe, place) ? RecipeEquipmentImprove : 0});
            Make(made);
        }
    }
    void AddCombining() {
        for (const auto& [number, recipe] : Data().GetItemComposeInfo()) {
            // Success and failure share one deal, weighed by chance: at a rate of 300000, one
            // piece for success and two for failure count as 0.3 and 0.7 * 2 = 1.4.
            const double chance = recipe.mRate / Certain;
            deals.push_back({"combining",
                             number,
                             double(recipe.mSilverCost),
                             {{recipe.mRes_1, double(recipe.mRes_1Count)}, {recipe.mRes_2, double(recipe.mRes_2Count)}},
                             {{recipe.mSuccessIndex, chance * recipe.mSuccess_Count},
                              {recipe.mFailIndex, (1 - chance) * recipe.mFail_Count}}});
        }
    }
    void AddExchanges() {
        for (const auto& [number, exchange] : Data().mEXCHANGE_DATA) {
            Deal made{"barterer",
                      number,
                      0,
                      {},
                      {{exchange.mResultItemIndex, double(exchange.mResultAmount), exchange.mResultImprove}}};
            // These materials carry no improvement, so the result keeps the one from the table.
            for (const EXCHANGE_MATERIAL_INFO& material : exchange.mMaterialInfo)
                made.takes.push_back({material.mMaterial_Icon_Index, double(material.mMaterialNeedAmount)});
            Make(made);
        }
    }
    void AddRaising() {
        constexpr int32_t redJade = 1025;
        // A target level of 0 or less means that the piece can't be raised. Both pieces are
        // counted as plain, without Make, so the deal doesn't show that improvements pass on; that
        // is why raising stands among Dearer.
        for (const auto& [number, item] : ItemTable().mITEM_INFO)
            if (const int32_t level = UtilitySetting::TargetLevel(number); level > 0)
                deals.push_back({"raising",
                                 number,
                                 double(UtilitySetting::CostToRaise(level)),
                                 {{number}, {redJade, double(UtilitySetting::StonesToRaise(level))}},
                                 {{item.mUpgradeIndex}}});
    }
    void AddEnhancing() {
        constexpr int32_t blackIron = 1019, steps = 10;
        for (const auto& [number, item] : ItemTable().mITEM_INFO)
            if (UtilitySetting::Check_IsEquipmentItem(number))
                Make({"enhancing", number, 0, {{number, 1, steps}, {blackIron, steps}}, {{number, 1, steps}}});
    }

    // What is given

    void EmptyBag() { std::ranges::for_each(zone.character.mInventoryInfo, &ITEM_FACTOR::Initialize); }
    /// In as many equal parts of a chance.
    void AddBag(Deal& deal, int32_t parts = 1) const {
        // A stack of 0 counts as one piece. With four parts, a stack of 2 adds 2 / 4 = 0.5. The
        // improvement is kept as what exceeds that of a new piece.
        for (const ITEM_FACTOR& held : zone.character.mInventoryInfo)
            if (held.mIndex != 0)
                deal.brings.push_back({held.mIndex, std::max(held.mDuplication, 1) / double(parts),
                                       held.mImprove - Item(held.mIndex).mImprove});
    }
    /// Each is opened once for everything that it may hold.
    void AddBoxes() {
        using namespace UtilitySetting;
        for (const auto& [box, contents] : Data().mGacha_Info) {
            // Only eggs cost something to open, in gold that is counted as silver.
            const int32_t hatching = IsSoulAnimalEgg(box) ? SOUL_ANIMAL_HATCHING_COST * SilverForGold : 0;
            const auto count = int32_t(contents.RewardsFor(zone.character.mTribe[0]).size());
            Deal opened{Opening, box, double(hatching), {{box}}};
            for (int32_t first = 0; first < count; ++first) {
                // Otherwise AddBag would count the rewards of earlier rounds again.
                EmptyBag();
                // Spreads the luck evenly from 0 to 100 so that each reward has its turn: four of
                // them are opened at 0, 34, 67 and 100. The maximum avoids a division by 0 where
                // there is a single reward.
                zone.luck = int32_t(std::ceil(100. * first / std::max(count - 1, 1)));
                // A failure leaves only this function: the box and those after it are missing from
                // the list, while the constructor goes on.
                ASSERT_TRUE(OpenBox(zone, ItemTable().GET_ITEM_DATA(box)));
                AddBag(opened, count);
            }
            deals.push_back(opened);
        }
    }
    /// The cap of the season, and what somebody gives in a trade for nothing.
    void AddGifts() {
        constexpr int32_t yes = 1, aCap = -1;
        EmptyBag();
        Ask(21, aCap, 0, -1);
        Steer("ask trade Sohee");
        Ask(38, int32_t(TradeAnswer), yes, 0);
        Steer("pass 5");
        // At a cost of 0, NobodyGetsRichWithoutPlaying passes only if nothing in here can be sold
        // for silver.
        Deal gifts{"gift", 0, 0, {}, {{Silver, double(zone.trade.silver)}}};
        AddBag(gifts);
        // What is offered is read from the trade, as AddBag sees only what already lies in the
        // bag.
        for (const ITEM_FACTOR& offer : zone.trade.offers)
            gifts.brings.push_back({offer.mIndex, double(offer.mDuplication)});
        deals.push_back(gifts);
    }

    /// Whoever gets a box may open it, and sell what it holds.
    double BringsBack(const Deal& deal) const {
        // A box is worth the better of selling it and opening it: if it sells for 40, and its
        // contents bring 80 after 30 for hatching, it counts as max(80 - 30, 40) = 50. Boxes
        // within boxes are followed too, so no box may hold itself, even by way of others, or this
        // would not end.
        double sum = 0;
        for (const auto& [item, amount, improve] : deal.brings) {
            const auto opened = std::ranges::find_if(
                deals, [box = item](const Deal& each) { return each.door == Opening && each.number == box; });
            const double contents = opened == deals.end() ? 0 : BringsBack(*opened) - opened->price;
            sum += amount * std::max(contents, SellsFor(item, improve));
        }
        return sum;
    }

    Deals deals, sold; // the second by shops alone, also for real money
};

/// A door whose prices differ, and why.
struct Exception {
    // The reason is for readers; the code compares only the door.
    const char *door, *reason;
};
// Excuses limited deals only; an unlimited one from these doors is checked like the rest.
constexpr Exception Cheaper[] = {{"guild's shop", "once a day, for its members"},
                                 {"raid's auction", "for whoever has won a raid"}};
constexpr Exception Dearer[] = {{"raising", "what has been put into a piece passes on"}};

bool IsOneOf(std::span<const Exception> doors, const Deal& deal) {
    return std::ranges::any_of(doors, [&](const Exception& known) { return deal.door == known.door; });
}

TEST_F(ShopsBesideEachOtherTest, NobodyGetsRichWithoutPlaying) {
    // Limited deals are checked as well, though Prices has not learned from them. A deal with an
    // infinite cost passes, since nobody can make it.
    const Prices prices(deals);
    for (const Deal& deal : deals)
        EXPECT_TRUE((deal.isLimited && IsOneOf(Cheaper, deal)) || BringsBack(deal) <= prices.CostOf(deal))
            << deal.Name() << " costs " << prices.CostOf(deal) << " and brings " << BringsBack(deal);
}

TEST_F(ShopsBesideEachOtherTest, NothingCostsSeveralTimesWhatItDoesElsewhere) {
    constexpr double several = 2.5;
    const Prices prices(deals);
    // An infinite price means that something can't be bought, which is no finding, and nothing
    // lies above an infinite other. Against 100 elsewhere, 250 is still accepted and 251 is not.
    const auto isFarAbove = [](double price, double other) { return std::isfinite(price) && price > several * other; };
    for (const Deal& deal : deals) {
        const double cost = prices.CostOf(deal), elsewhere = prices.Of(deal.brings);
        // Only limited deals can be too cheap: the others have already set the least price
        // themselves.
        const bool isDear = isFarAbove(cost, elsewhere) && !IsOneOf(Dearer, deal),
                   isCheap = isFarAbove(elsewhere, cost) && deal.isLimited && !IsOneOf(Cheaper, deal);
        EXPECT_FALSE(isDear || isCheap) << deal.Name() << " costs " << cost << ", and " << elsewhere << " at "
                                        << prices.Door(deal.brings[0].item);
    }
}

TEST_F(ShopsBesideEachOtherTest, MoreMoneyBuysMore) {
    // The first pile is enough, as each deal in `sold` brings just one.
    const auto piece = [](const Deal& deal) { return deal.price / deal.brings[0].amount; };
    const auto isBeside = [](const Deal& pack, const Deal& smaller) { // events may be cheaper than the gold shop
        return pack.door == smaller.door || (pack.door == "event shop" && smaller.door == "gold shop");
    };
    // 100 pieces for 900 beside 10 for 80 would fail, at 9 a piece against 8. A pack also meets
    // itself here, which passes because its price is not above its own.
    for (const Deal& pack : sold)
        for (const Deal& smaller : sold)
            EXPECT_FALSE(isBeside(pack, smaller) && pack.brings[0].item == smaller.brings[0].item &&
                         pack.brings[0].amount >= smaller.brings[0].amount && piece(pack) > piece(smaller))
                << pack.Name() << " beside " << smaller.number;
    constexpr int32_t twentyDays = 10012, sevenDays = 12017;
    const auto costOf = [](int32_t product) { return Data().GET_GOLD_SHOP_DATA(product).mBuyCost; };
    // Compares the cost for each piece of gold, out of 20 * 200 = 4000 and 7 * 600 = 4200.
    EXPECT_LE(costOf(twentyDays) / (20 * 200.), costOf(sevenDays) / (7 * 600.)) << "he waits longer for his gold";
}

TEST_F(ShopsBesideEachOtherTest, PointsBuyAsMuchWhateverIsChosen) {
    constexpr double several = 3;
    // Prices in here are points, so these deals must stay out of `deals`, where they would count
    // as silver.
    std::map<int32_t, Deals> byPoints; // those of guilds by their kind
    for (const GUILD_SHOP_DATA& product : Data().mGUILDSHOP_DATA)
        if (product.mBuyCostType != ForGuildsGold)
            byPoints[product.mBuyCostType].push_back({"guild's shop",
                                                      product.mShopIndex,
                                                      double(product.mBuyCost),
                                                      {},
                                                      {{product.mItemIndex, double(product.mBuyCount)}}});
    // Level gifts take the key 0, which keeps them apart from the guild's goods as long as no kind
    // of cost there is 0.
    for (const auto& [number, offer] : Data().mLEVEL_EVENT_INFO)
        byPoints[0].push_back({"level gifts",
                               number,
                               double(offer.mBuyCost),
                               {},
                               {{offer.mItemIndex, double(offer.mBuyCount), offer.mItemImprove}}});
    const Prices prices(deals);
    const auto buys = [&](const Deal& deal) { return prices.Of(deal.brings) / deal.price; };
    for (auto& [points, offers] : byPoints) {
        // Sorted by the silver's worth that a point buys, so that the offer in the middle becomes
        // the measure. If that one buys 90, each of the others has to buy at least 90 / 3 = 30. Of
        // an even number, the upper of the two in the middle is taken.
        std::ranges::sort(offers, {}, buys);
        for (const Deal& deal : offers)
            EXPECT_GE(buys(deal), buys(offers[offers.size() / 2]) / several) << deal.Name();
    }
}

} // namespace

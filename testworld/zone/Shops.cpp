/*
 * Lists what the shops offer, sells it and keeps count of what is limited. Sell hands a request to
 * the function for its shop, which checks the product, the limits and the money before anything
 * changes hands, and its result goes back in the answer. Three counts are kept apart: the stock
 * sold and the purchases in the limited-time sale lie in zone.shops, while the limits of a
 * character lie in his own mBuyCashItemInfo. For the last, IsUsedUp must be asked before
 * CountPurchase, because it clears a count whose time is over.
 */
#include "testworld/zone/Shops.h"

#include "data/GOLD_SHOP_DATA.h"
#include "data/ITEM_DATA.h"
#include "data/Items.h"
#include "data/S03_DATA_OBJECT.h"
#include "data/S15_GAME_DEF.h"
#include "data/SHOP_CASTLE_DATA.h"
#include "data/SHOP_GUERILLA_DATA.h"
#include "records/G_SHOP_GOLD_INFO.h"
#include "records/G_SHOP_GUERILLA_BUY.h"
#include "records/G_SHOP_GUERILLA_INFO.h"
#include "records/G_SHOP_SILVER_INFO.h"
#include "rules/ShopProducts.h"
#include "rules/Wearing.h"
#include "testworld/zone/Bag.h"
#include "testworld/zone/Days.h"
#include "testworld/zone/GuildShop.h"
#include "testworld/zone/LevelGifts.h"
#include "testworld/zone/Wearing.h"
#include "testworld/zone/Zone.h"

#include <cmath>

namespace testworld {
namespace {

enum Result : int32_t { Done, Refused, SoldOut };
// As the buyer's request names them; any other number is refused.
enum Shop : int32_t { ForSilver = 1, ForGold = 2, OfGuild = 3, ForPoints = 4, AtCastle = 5 };
// Products of this kind are refused to whoever would pay with gold, in the gold shop as in the
// sale.
constexpr int32_t RealMoney = 1;

// Multiplies in 64 bits, as a high cost times 100 would not fit into 32. Rounds down, but never
// below 1: 15 less 10 percent is 13, and 1 less 50 percent is still 1.
int32_t Reduced(int32_t cost, int32_t percent) {
    return std::max(int32_t(int64_t(cost) * (100 - percent) / 100), 1);
}

// What there is

/// All that costs silver, but for what only soul animals wear.
bool IsSoldForSilver(const ITEM_DATA& item) {
    constexpr int32_t animalWear = 40, lastAnimalWear = 42;
    return item.mBuyCost > 0 && (item.mTypeInfo[1] < animalWear || item.mTypeInfo[1] > lastAnimalWear);
}

/// The lists of gear show weapons and clothes alone: jewellery and cloaks lie among the other things.
int32_t ShelfOf(const ITEM_DATA& item) {
    constexpr int32_t medicine = 1, gear = 2, others = 6, aMedicine = 2;
    constexpr WornAs besides[] = {WornAs::NotWorn, WornAs::Necklace, WornAs::Cloak, WornAs::Ring};
    // Whatever is worn in another way than these counts as gear; the rest is told apart by its
    // type.
    if (std::ranges::count(besides, UtilitySetting::HowWorn(item.mIndex)) == 0)
        return gear;
    return item.mTypeInfo[1] == aMedicine ? medicine : others;
}

/// What is for lower levels comes first: gear was numbered as it was made.
void ListSilver(Zone& zone, const Request&) {
    std::vector<const ITEM_DATA*> goods;
    for (const auto& [number, item] : ItemTable().mITEM_INFO)
        if (IsSoldForSilver(item) && IsForTribeOf(zone.character, item))
            goods.push_back(&item);
    std::ranges::stable_sort(goods, {}, &ITEM_DATA::mLevel);
    auto shop = Fresh<G_SHOP_SILVER_INFO>();
    // When there are more goods than places the end is cut off, and after the sort these are the
    // highest levels.
    for (int32_t place = 0; place < std::min(shop.mShopSilverInfo.Length(), int32_t(goods.size())); ++place) {
        SHOP_SILVER_FACTOR& listed = shop.mShopSilverInfo[place];
        // Both are the item's number, because BuyForSilver looks up what is wanted among the items
        // and not in a list of products.
        listed.mShopIndex = listed.mItemIndex = goods[place]->mIndex;
        listed.mShopType = ShelfOf(*goods[place]);
    }
    zone.Tell(SilverGoodsAre, int32_t(Done), shop);
}

// What has not been sold yet has no entry and leaves the whole count.
int32_t StockOf(const Zone& zone, const GOLD_SHOP_DATA& product) {
    const auto sold = zone.shops.sold.find(product.mShopItemIndex);
    return product.mBuyDateCount - (sold == zone.shops.sold.end() ? 0 : sold->second);
}

/// Some things are sold until a day.
bool IsOver(const GOLD_SHOP_DATA& product) {
    // A limit of 0 means no end, and on the last day itself the product is still sold.
    return product.mBuyLimitTime > 0 && product.mBuyLimitTime < DayFromNow(0);
}

/// Rockets burn only in the middle of one's home town, and for Sapa that lies outside the walls of Reed Ferry.
bool IsOfUse(const Zone& zone, const GOLD_SHOP_DATA& product) {
    constexpr int32_t rocket = 1820;
    return product.mItemIndex != rocket || zone.character.mTribe[0] != S15_GAME_DEF::Sapa;
}

void ListGold(Zone& zone, const Request&) {
    auto shop = Fresh<G_SHOP_GOLD_INFO>();
    int32_t place = 0;
    for (const auto& [number, product] : Data().mGOLDSHOP_DATA) {
        if (place == shop.mShopGoldInfo.Length())
            break;
        // Passed over before a place is taken, so the list has no gaps.
        if (IsOver(product) || !IsOfUse(zone, product))
            continue;
        SHOP_GOLD_FACTOR& listed = shop.mShopGoldInfo[place++];
        listed.mShopIndex = number;
        listed.mName = std::to_string(product.mName);
        listed.m2DDataNumber = product.m2DDataNumber;
        listed.mShopType = product.mShopType;
        listed.mPointType = product.mPointType;
        listed.mNewSymbol = product.mNewSymbol;
        listed.mDiscountRate = product.mDiscountRate;
        listed.mItemIndex = product.mItemIndex;
        listed.mItemDuplication = product.mBuyCount;
        // The full price, with the discount sent beside it; BuyForGold works out the reduced one
        // itself.
        listed.mGoldMoney = product.mBuyCost;
        listed.mDateLimitType = product.mBuyDateType;
        listed.mDateLimitCount = product.mBuyDateCount;
        // Other products have no common stock, so 0 here does not mean sold out.
        listed.mRemainNum = UtilitySetting::IsEventProduct(product.mShopType) ? StockOf(zone, product) : 0;
    }
    zone.Tell(GoldGoodsAre, int32_t(Done), shop);
}

// Buying

int32_t BuyForSilver(Zone& zone, int32_t item, int32_t amount) {
    constexpr int32_t most = 999;
    const ITEM_DATA* sold = std::as_const(ItemTable().mITEM_INFO).Find(item);
    if (!sold || !IsSoldForSilver(*sold) || amount < 1 || amount > most)
        return Refused;
    // In 64 bits: 999 pieces at 3,000,000 each make 2,997,000,000, too much for 32.
    const int64_t cost = int64_t(sold->mBuyCost) * amount;
    // The money is looked at first, because PutIntoBag already hands the thing over; if that
    // fails, nothing has been paid.
    if (cost > zone.character.mInventorySilverMoney || !PutIntoBag(zone, Item(item, amount), Bought))
        return Refused;
    TakeCoins(zone, int32_t(cost));
    return Done;
}

/// The place where the character keeps how often he has bought it: that of another limit, once this has begun anew. -1
/// when there is none today.
int32_t LimitRow(const Zone& zone, int32_t product) {
    // A row holds the product, the time when its limit begins anew, and how often it was bought.
    const engine::Array<int32_t>& rows = zone.character.mBuyCashItemInfo;
    int32_t free = -1;
    // Going backwards leaves the lowest free row in the end. The product's own row is taken even
    // when its time is over, so it never gets a second one.
    for (int32_t row = rows.Length(0) - 1; row >= 0; --row) {
        if (rows(row, 0) == product)
            return row;
        if (rows(row, 1) <= Now())
            free = row;
    }
    return free;
}

/// Once it has begun anew, nothing of it has been bought.
int32_t BoughtOf(Zone& zone, int32_t row) {
    engine::Array<int32_t>& rows = zone.character.mBuyCashItemInfo;
    // Clears the count in the row itself, which may still be that of another product.
    // CountPurchase relies on this to see that a new day begins.
    if (rows(row, 1) <= Now())
        rows(row, 2) = 0;
    return rows(row, 2);
}

int32_t BuyForGold(Zone& zone, int32_t number) {
    const GOLD_SHOP_DATA* product = std::as_const(Data().mGOLDSHOP_DATA).Find(number);
    if (!product || product->mPointType == RealMoney)
        return Refused;
    // Checked and paid at this one price, so both must use the reduced cost.
    const int32_t cost = Reduced(product->mBuyCost, product->mDiscountRate);
    const bool isLimited = product->mBuyDateType != 0;
    const bool isOfStock = UtilitySetting::IsEventProduct(product->mShopType);
    if (IsOver(*product) || (isOfStock && StockOf(zone, *product) < 1))
        return SoldOut;
    // PutIntoBag stands last, since it is the one check here that changes something: when it
    // succeeds, nothing may refuse the purchase any more.
    if ((isLimited && IsUsedUp(zone, number, product->mBuyDateCount)) || cost > zone.character.mGoldMoney ||
        !PutIntoBag(zone, Item(product->mItemIndex, product->mBuyCount), Bought))
        return Refused;
    AddGold(zone, -cost);
    // Counted after the sale has succeeded, so a refused purchase does not lower the stock.
    if (isOfStock)
        ++zone.shops.sold[number];
    if (isLimited)
        CountPurchase(zone, number);
    return Done;
}

/// What is limited has been counted when the bag tells of it.
int32_t BuyAtCastle(Zone& zone, int32_t number) {
    // Not to be mixed up with RealMoney, which is the same number in the other shops.
    constexpr int32_t gold = 1;
    const SHOP_CASTLE_DATA* product = std::as_const(Data().mSHOP_CASTLE_DATA).Find(number);
    const bool isLimited = product && product->mBuyDateCount > 0;
    // Room is checked here because the purchase is counted before Give, whose outcome is not asked
    // for.
    if (!product || FreeSlots(zone) < 1 || (isLimited && IsUsedUp(zone, number, product->mBuyDateCount)))
        return Refused;
    const bool forGold = product->mPointType == gold;
    // There is no discount here: the cost is compared and taken as the table has it.
    if (product->mBuyCost > (forGold ? zone.character.mGoldMoney : zone.character.mInventorySilverMoney))
        return Refused;
    if (isLimited)
        CountPurchase(zone, number);
    Give(zone, Item(product->mItemIndex, product->mBuyCount), BoughtAtCastle);
    forGold ? AddGold(zone, -product->mBuyCost) : TakeCoins(zone, product->mBuyCost);
    return Done;
}

// The amount matters for silver alone; elsewhere the product itself says how many pieces it has.
int32_t Buy(Zone& zone, int32_t shop, int32_t wanted, int32_t amount) {
    switch (shop) {
    case ForSilver:
        return BuyForSilver(zone, wanted, amount);
    case ForGold:
        return BuyForGold(zone, wanted);
    case OfGuild:
        return BuyFromGuild(zone, wanted) ? Done : Refused;
    case AtCastle:
        return BuyAtCastle(zone, wanted);
    case ForPoints:
        return SellForPoints(zone, wanted) ? Done : Refused;
    }
    return Refused;
}

void Sell(Zone& zone, const Request& request) {
    const int32_t shop = request.At<int32_t>(4), wanted = request.At<int32_t>(8), amount = request.At<int32_t>(12);
    // For other shops product 0 is looked up, merely to have something to refer to; its item is
    // not read then.
    const GOLD_SHOP_DATA& product = Data().GET_GOLD_SHOP_DATA(shop == ForGold ? wanted : 0);
    // The gold shop is asked for a product but answers with the item in it; the others give back
    // the number that was wanted.
    zone.Tell(ThingBought, Buy(zone, shop, wanted, amount), shop, shop == ForGold ? product.mItemIndex : wanted);
}

// The limited-time sale

G_SHOP_GUERILLA_BUY PurchasesIn(const Zone& zone) {
    auto purchases = Fresh<G_SHOP_GUERILLA_BUY>();
    int32_t place = 0;
    for (const auto& [product, count] : zone.shops.boughtInSale) {
        SHOP_GUERILLA_BUY& bought = purchases.mSHOP_GUERILLA_BUY_LIST[place++];
        // The place has already moved on, so these numbers begin at 1.
        bought.mSeqNo = place;
        bought.mSHOP_GUERILLA_SEQNO = zone.shops.sale;
        bought.mSHOP_GUERILLA_PRODUCT_INFO_INDEX = product;
        bought.mBuyCount = count;
    }
    return purchases;
}

// The product's number is the index, so the first entry belongs to none. Product 3 may be bought
// three times, product 6 five times.
constexpr int32_t SaleLimits[] = {0, 2, 1, 3, 2, 1, 5, 2, 50000}; // how many of each product one player may buy

int32_t DateOfSale(const Zone& zone) {
    // Turns the zone's own clock into a date: a sale that began 100 seconds ago gives Now() - 100.
    return Now() + int32_t(zone.shops.saleBegins - zone.now);
}

void TellSale(Zone& zone) {
    constexpr int32_t moneyLimit = 300;
    auto sales = Fresh<G_SHOP_GUERILLA_INFO>();
    // One sale runs at a time, so the first entry is enough.
    SHOP_GUERILLA_INFO& sale = sales.mSHOP_GUERILLA_INFO_LIST[0];
    sale.mSeqNo = zone.shops.sale;
    sale.mStartTimeSec = DateOfSale(zone);
    sale.mEndTimeSec = sale.mStartTimeSec + int32_t(zone.shops.saleLasts);
    sale.mLimitBuyCost = moneyLimit;
    for (int32_t product = 1; product < int32_t(std::size(SaleLimits)); ++product) {
        // Products count from 1 and the places in the list from 0.
        sale.mSHOP_GUERILLA_ITEM_INFO_LIST[product - 1].mSHOP_GUERILLA_PRODUCT_INFO_INDEX = product;
        sale.mSHOP_GUERILLA_ITEM_INFO_LIST[product - 1].mBuyCount = SaleLimits[product];
    }
    zone.Tell(SalesAre, sales, PurchasesIn(zone), int32_t(0), int32_t(0));
}

void BeginSale(Zone& zone, double seconds) {
    ++zone.shops.sale;
    // Begins a second ago, so that it is already open when the player hears of it, and lasts a
    // second longer to make up for that: 60 seconds run from now - 1 to now + 60.
    zone.shops.saleBegins = zone.now - 1;
    zone.shops.saleLasts = seconds + 1;
    // The limits hold for one sale, and this must be cleared before TellSale sends the purchases.
    zone.shops.boughtInSale.clear();
    TellSale(zone);
}

int32_t BuyInSale(Zone& zone, int32_t sale, int32_t number) {
    const SHOP_GUERILLA_DATA* product = std::as_const(Data().mSHOP_GUERILLA_DATA).Find(number);
    // The sale's number turns away requests for an earlier one. The product's number is compared
    // with the size of SaleLimits before it is used as an index there.
    if (!product || sale != zone.shops.sale || zone.now > zone.shops.saleBegins + zone.shops.saleLasts ||
        product->mPointType == RealMoney || number >= int32_t(std::size(SaleLimits)) ||
        zone.shops.boughtInSale[number] >= SaleLimits[number])
        return Refused;
    const int32_t cost = Reduced(product->mBuyCost, product->mDiscountRate);
    if (cost > zone.character.mGoldMoney || !PutIntoBag(zone, Item(product->mItemIndex, product->mBuyCount), Bought))
        return Refused;
    AddGold(zone, -cost);
    ++zone.shops.boughtInSale[number];
    return Done;
}

void SellInSale(Zone& zone, const Request& request) {
    // Sent as 1 for success and 0 for failure, the other way round from Result, where Done is 0.
    // The purchases go along even after a refusal.
    const bool done = BuyInSale(zone, request.At<int32_t>(4), request.At<int32_t>(8)) == Done;
    zone.Tell(SaleAnswered, int32_t(done), PurchasesIn(zone));
}

// Steering

void BeginSaleByScript(Zone& zone, const app::Arguments& with) {
    BeginSale(zone, with.Number(0));
}
void SetStock(Zone& zone, const app::Arguments& with) {
    const auto product = int32_t(with.Number(0));
    // Stock is kept as what has been sold: to leave 3 of a product with a count of 50, 47 are
    // entered as sold.
    zone.shops.sold[product] = Data().GET_GOLD_SHOP_DATA(product).mBuyDateCount - int32_t(with.Number(1));
}

/// There is one a day. Newcomers have nothing to spend yet: a sale is no news for them.
void Greet(Zone& zone) {
    constexpr double threeHours = 10800;
    constexpr int32_t firstBuyers = 20;
    if (zone.character.mLevel < firstBuyers)
        return;
    // Who comes back on the same day hears of the sale that is there, with its old beginning and
    // his purchases, instead of getting a new one.
    if (ComesToday(zone, "sale"))
        BeginSale(zone, threeHours);
    else
        TellSale(zone);
}

} // namespace

// The cheaper of two ways to get it. What silver cannot buy counts as endlessly dear, so that the
// gold price wins.
double GoldForPiece(int32_t item) {
    const ITEM_DATA& goods = ItemTable().GET_ITEM_DATA(item);
    const double silver = IsSoldForSilver(goods) ? double(goods.mBuyCost) / SilverForGold : HUGE_VAL;
    return std::min(silver, UtilitySetting::LeastGoldFor(item));
}

bool IsUsedUp(Zone& zone, int32_t product, int32_t allowed) {
    const int32_t row = LimitRow(zone, product);
    // Without a free row the purchase could not be counted, so this too means used up, even for a
    // product never bought before.
    return row < 0 || BoughtOf(zone, row) >= allowed;
}

void CountPurchase(Zone& zone, int32_t product) {
    engine::Array<int32_t>& rows = zone.character.mBuyCashItemInfo;
    const int32_t row = LimitRow(zone, product);
    if (row < 0)
        return;
    // The first purchase starts the day and later ones do not lengthen it. This works only if an
    // old count has been cleared, so IsUsedUp has to come first.
    if (rows(row, 2)++ == 0)
        rows(row, 1) = Now() + Day;
    // The row may have belonged to another product until now.
    rows(row, 0) = product;
    zone.Tell(PurchasesAre, row, rows(row, 0), rows(row, 1), rows(row, 2));
}

// Gives out the first offer with this product id. No gold is taken and SaleLimits is not asked,
// but the purchase is counted, so it shows in the list sent next. False, with nothing changed, if
// no offer has the id.
bool DeliverFromSale(Zone& zone, const std::string& product) {
    constexpr int32_t boughtInSale = 3; // a result
    for (const auto& [number, offer] : std::as_const(Data().mSHOP_GUERILLA_DATA)) {
        if (offer.MyCard_ProductID != product)
            continue;
        Give(zone, Item(offer.mItemIndex, offer.mBuyCount), Bought);
        ++zone.shops.boughtInSale[number];
        zone.Tell(SaleAnswered, int32_t(1), PurchasesIn(zone));
        zone.Tell(PurchaseAnswered, offer.mSort, boughtInSale, number, wire::Put(product, 101));
        return true;
    }
    return false;
}

const Topic Selling{.answers = {{28, Sell},
                                {29, ListGold},
                                {30, ListSilver},
                                {139, [](Zone& zone, const Request&) { TellSale(zone); }},
                                {140, SellInSale}},
                    .commands = {{"sale SECONDS", BeginSaleByScript, "sells things for a while"},
                                 {"stock PRODUCT AMOUNT", SetStock, "how much of a product is left"}},
                    .greet = Greet};

} // namespace testworld

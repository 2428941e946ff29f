#include "testworld/zone/Market.h"

#include "data/ITEM_DATA.h"
#include "data/MARKET_DATA.h"
#include "data/S03_DATA_OBJECT.h"
#include "rules/InventorySearch.h"
#include "rules/ItemKinds.h"
#include "rules/ItemLook.h"
#include "rules/MarketTax.h"
#include "testworld/zone/Bag.h"
#include "testworld/zone/Days.h"
#include "testworld/zone/Shops.h"
#include "testworld/zone/Zone.h"

#include <cmath>

namespace testworld {
namespace {

using UtilitySetting::LIMIT_SILVER_AMOUNT;

enum State : int32_t { ForSale = 1, Sold = 3 };
constexpr int32_t Done = 0, Refused = 1;
constexpr int32_t Money = -1; // in place of a slot: it goes into the purse
constexpr size_t Offers = 300, MostOfOne = 10;
constexpr int32_t LowestGold = 10, LeastGreed = 5, MostGreed = 9;

bool IsOwn(const Zone& zone, const MARKET_ITEMINFO& offer) {
    return offer.mSeller == zone.character.mAvatarName;
}

MARKET_ITEMINFO* Find(Zone& zone, int32_t number) {
    const auto found = std::ranges::find(zone.market.offers, number, &MARKET_ITEMINFO::mMarketInfoIndex);
    return found == zone.market.offers.end() ? nullptr : &*found;
}

void Remove(Zone& zone, const MARKET_ITEMINFO& offer) {
    zone.market.offers.erase(zone.market.offers.begin() + (&offer - zone.market.offers.data()));
}

void Add(Zone& zone, const std::string& seller, const ITEM_FACTOR& item, int32_t gold, int32_t silver) {
    constexpr int32_t lasts = 3 * Day;
    auto offer = Fresh<MARKET_ITEMINFO>();
    offer.mMarketInfoIndex = ++zone.market.last;
    offer.mState = ForSale;
    offer.mSeller = seller;
    offer.mItemFactor = CopyOf(item);
    offer.mGoldMoney = gold;
    offer.mSilverMoney = silver;
    offer.mPeriod = Now() + lasts;
    zone.market.offers.push_back(offer);
}

// What others sell

/// Dealers from afar.
std::string Somebody(Zone& zone) {
    constexpr const char* dealers[] = {"Old Danbi",   "Tall Maru",  "Young Haneul",
                                       "Quiet Garam", "Old Byeori", "Young Sora"};
    return dealers[zone.chance() % std::size(dealers)];
}

/// No character's name has two words. All other offers are those of the player's characters, whichever he plays now.
bool IsOfDealer(const MARKET_ITEMINFO& offer) {
    return offer.mSeller.find(' ') != std::string::npos;
}

bool IsOver(const MARKET_ITEMINFO& offer, int32_t date = Now()) {
    return offer.mPeriod <= date;
}

/// Weapons are looked for by their kind, all else by itself. Those of the arena nobody may sell.
bool Serves(const MARKET_DATA& wish, int32_t item) {
    const ItemLookup& items = ItemTable();
    return wish.mItemCategory1 == MARKET_CLASS_TYPE::WEAPON
               ? items.GET_TYPE_INFO_2_WITH_ITEM_DATA(item) ==
                         items.GET_TYPE_INFO_2_WITH_ITEM_DATA(wish.mItemIconIndex) &&
                     items.GET_MARKET_USED_WITH_ITEM_DATA(item) != 0
               : item == wish.mItemIconIndex;
}

std::vector<int32_t> ItemsFor(const MARKET_DATA& wish) {
    std::vector<int32_t> items;
    for (const auto& [number, item] : ItemTable().mITEM_INFO)
        if (Serves(wish, number))
            items.push_back(number);
    return items;
}

/// Of what is cheap so many, or one that was enhanced so often, that it is worth the lowest price.
ITEM_FACTOR AnyOf(Zone& zone, const std::vector<int32_t>& items) {
    constexpr int32_t most = 20, enough = 2;
    const int32_t chosen = items[zone.chance() % items.size()], fewest = 1 + int32_t(LowestGold / GoldForPiece(chosen));
    ITEM_FACTOR goods = Item(chosen, UtilitySetting::isDuplication(chosen) ? fewest + zone.chance() % most : 1);
    if (UtilitySetting::Check_IsEquipmentItem(chosen))
        goods.mImprove = zone.chance() % 5 + (fewest > 1 ? enough : 0);
    return goods;
}

/// Enhancements of a thing since it was new: costumes come with some.
int32_t StepsOf(const ITEM_FACTOR& goods) {
    return std::max(goods.mImprove - Item(goods.mIndex).mImprove, 0);
}

/// What others can look for; in the rest nobody deals.
bool IsDealtIn(int32_t item) {
    return std::ranges::any_of(std::as_const(Data().mMARKET_INFO),
                               [=](const auto& wish) { return Serves(wish.second, item); });
}

/// In gold: no less than the smith pays, and for what dealers have little less than shops ask. Greed counts for what
/// is found, and for each enhancement.
double PriceOf(const ITEM_FACTOR& goods, int32_t greed) {
    constexpr double little = 0.8, step = 50; // as much as the smith takes for the first ones
    const double shop = GoldForPiece(goods.mIndex),
                 smith = double(ItemTable().GET_SELL_COST_WITH_ITEM_DATA(goods.mIndex)) / SilverForGold;
    const int32_t grade = UtilitySetting::GetItemGrade(goods.mIndex);
    const double worth = grade * grade * greed;
    const bool isSold = !std::isinf(shop) && IsDealtIn(goods.mIndex);
    const double asNew = std::clamp(worth, isSold ? little * shop : smith, shop);
    return (asNew + std::min(worth, step) * StepsOf(goods)) * goods.mDuplication;
}

int32_t AskedFor(Zone& zone, const ITEM_FACTOR& goods) {
    return std::max(int32_t(std::ceil(PriceOf(goods, LeastGreed + zone.chance() % (MostGreed - LeastGreed + 1)))),
                    LowestGold);
}

/// Some want half of it in silver.
void OfferSomething(Zone& zone, const MARKET_DATA& wish) {
    const std::vector<int32_t> items = ItemsFor(wish);
    if (items.empty())
        return;
    const ITEM_FACTOR goods = AnyOf(zone, items);
    const int32_t price = AskedFor(zone, goods),
                  inSilver = zone.chance() % 3 ? 0 : std::min(price / 2, price - LowestGold);
    Add(zone, Somebody(zone), goods, price - inSilver, inSilver * SilverForGold);
}

/// Most deal in weapons. Each kind has its turn, also where one offer is bought after the other. What nobody has bought
/// in time dealers take back; players do that themselves.
void FillMarket(Zone& zone) {
    std::erase_if(zone.market.offers, [](const MARKET_ITEMINFO& offer) { return IsOver(offer) && IsOfDealer(offer); });
    std::vector<const MARKET_DATA*> wishes;
    for (const auto& [number, wish] : Data().mMARKET_INFO)
        wishes.insert(wishes.end(), wish.mItemCategory1 == MARKET_CLASS_TYPE::WEAPON ? 3 : 1, &wish);
    for (size_t missed = 0; zone.market.offers.size() < Offers && missed < wishes.size();) {
        const size_t before = zone.market.offers.size();
        OfferSomething(zone, *wishes[(size_t(zone.market.last) + missed) % wishes.size()]);
        missed = zone.market.offers.size() == before ? missed + 1 : 0;
    }
}

// What others buy

int32_t PriceOf(const MARKET_ITEMINFO& offer) {
    return offer.mGoldMoney + offer.mSilverMoney / SilverForGold;
}

bool IsOfPlayer(const MARKET_ITEMINFO& offer) {
    return !IsOfDealer(offer);
}

/// Nobody pays more than the cheapest dealer asks.
bool IsWorthIt(const MARKET_ITEMINFO& offer) {
    return PriceOf(offer) <= GoldOnMarket(offer.mItemFactor);
}

template <class Test> MARKET_ITEMINFO* Oldest(Zone& zone, const Test& serves, int32_t date = Now()) {
    for (MARKET_ITEMINFO& offer : zone.market.offers)
        if (offer.mState == ForSale && !IsOver(offer, date) && serves(offer))
            return &offer;
    return nullptr;
}

/// Players collect their money later.
void Sell(Zone& zone, MARKET_ITEMINFO& offer, const std::string& buyer) {
    if (IsOfDealer(offer))
        return Remove(zone, offer);
    offer.mState = Sold;
    offer.mBuyer = buyer;
}

constexpr int32_t Pause = 20; // seconds until others look at the market again

/// They spend on the player's goods what they have earned meanwhile: whatever he buys or makes for silver, it never
/// becomes gold without end. False once they have earned enough, and there is nothing for them.
bool LookAtGoodsOfPlayer(Zone& zone, int32_t date) {
    constexpr int32_t mostSaved = 1000;
    int32_t& savings = zone.market.savings;
    const bool earn = savings < mostSaved;
    savings += earn;
    const auto wanted = [&](const MARKET_ITEMINFO& offer) {
        return savings > 0 && IsOfPlayer(offer) && IsWorthIt(offer);
    };
    MARKET_ITEMINFO* offer = Oldest(zone, wanted, date);
    if (!offer)
        return earn;
    savings -= PriceOf(*offer);
    Sell(zone, *offer, Somebody(zone));
    return true;
}

/// They do so while he is away, too.
void CatchUp(Zone& zone) {
    int32_t& looked = zone.market.looked;
    const int32_t now = Now();
    for (int32_t date = looked != 0 ? looked + Pause : now; date < now && LookAtGoodsOfPlayer(zone, date);)
        date += Pause;
    looked = now;
}

void LetOthersBuy(Zone& zone) {
    LookAtGoodsOfPlayer(zone, Now());
    zone.market.looked = Now();
    if (MARKET_ITEMINFO* offer = Oldest(zone, IsOfDealer))
        Sell(zone, *offer, Somebody(zone));
    FillMarket(zone);
    zone.In(Pause, LetOthersBuy);
}

// What the player asks

/// What his search says; 0 stands for any grade and level.
bool IsFound(const MARKET_ITEMINFO& offer, const MARKET_DATA& wish, const Request& request) {
    const auto grade = request.At<int32_t>(12), lowest = request.At<int32_t>(28), highest = request.At<int32_t>(32);
    const int32_t item = offer.mItemFactor.mIndex, level = ItemTable().GET_LEVEL_WITH_ITEM_DATA(item);
    return offer.mState == ForSale && Serves(wish, item) &&
           (grade == 0 || grade == UtilitySetting::GetItemGrade(offer.mItemFactor)) &&
           (highest == 0 || (std::max(level, 1) >= lowest && level <= highest));
}

const MARKET_DATA* WishOf(const Request& request) {
    const auto type = MARKET_CLASS_TYPE(request.At<int32_t>(16));
    const bool isMade = type == MARKET_CLASS_TYPE::MAKE_MATERIAL || type == MARKET_CLASS_TYPE::RECIPE;
    const auto goods = request.At<int32_t>(isMade ? 24 : 20);
    for (const auto& [number, wish] : Data().mMARKET_INFO)
        if (wish.mItemCategory1 == type && wish.mMarketSearchIndex == goods)
            return &wish;
    return nullptr;
}

void Search(Zone& zone, const Request& request) {
    constexpr int32_t ownOffers = 2;
    const bool own = request.At<int32_t>(4) == ownOffers;
    const MARKET_DATA* wish = own ? nullptr : WishOf(request);
    zone.Tell(OffersBegin);
    for (const MARKET_ITEMINFO& offer : zone.market.offers)
        if (IsOwn(zone, offer) == own && (own || (wish && IsFound(offer, *wish, request))))
            zone.Tell(OfferIs, offer);
    zone.Tell(OffersEnd);
}

bool IsPrice(int32_t money, int32_t lowest) {
    return money >= lowest && money <= LIMIT_SILVER_AMOUNT;
}

void Register(Zone& zone, const Request& request) {
    const auto slot = request.At<int32_t>(4), amount = request.At<int32_t>(8), gold = request.At<int32_t>(12),
               silver = request.At<int32_t>(16);
    const auto isOwn = [&](const MARKET_ITEMINFO& offer) { return IsOwn(zone, offer); };
    if (amount < 1 || amount > AmountIn(zone, slot) || !IsPrice(gold, LowestGold) || !IsPrice(silver, 0) ||
        std::ranges::count_if(zone.market.offers, isOwn) >= int64_t(MostOfOne))
        return zone.Tell(OfferTaken, Refused);
    ITEM_FACTOR goods = CopyOf(zone.character.mInventoryInfo[slot]);
    goods.mDuplication = amount;
    TakeFrom(zone, slot, amount);
    Add(zone, zone.character.mAvatarName, goods, gold, silver);
    zone.Tell(OfferTaken, Done);
}

void Buy(Zone& zone, const Request& request) {
    enum Result : int32_t { Bought, Gone, NoMoney, NoRoom, NotForYou };
    MARKET_ITEMINFO* offer = Find(zone, request.At<int32_t>(4));
    const auto answer = [&] {
        if (!offer || offer->mState != ForSale)
            return Gone;
        if (IsOwn(zone, *offer))
            return NotForYou;
        if (offer->mGoldMoney > zone.character.mGoldMoney || offer->mSilverMoney > zone.character.mInventorySilverMoney)
            return NoMoney;
        return PutIntoBag(zone, offer->mItemFactor, Moved) ? Bought : NoRoom;
    };
    const Result result = answer();
    if (result == Bought) {
        AddGold(zone, -offer->mGoldMoney);
        AddCoins(zone, -offer->mSilverMoney);
        Sell(zone, *offer, zone.character.mAvatarName);
    }
    zone.Tell(OfferBought, result);
}

/// What is left of a price, if the purse can take it.
bool PayOut(Zone& zone, const MARKET_ITEMINFO& offer) {
    const auto left = [&](int32_t price) {
        return price - int32_t(UtilitySetting::MarketTax(offer.mItemFactor.mIndex, price));
    };
    if (!FitsIntoPurse(zone, left(offer.mSilverMoney), left(offer.mGoldMoney)))
        return false;
    AddGold(zone, left(offer.mGoldMoney));
    AddCoins(zone, left(offer.mSilverMoney));
    return true;
}

void Collect(Zone& zone, const Request& request) {
    const auto slot = request.At<int32_t>(8);
    const MARKET_ITEMINFO* offer = Find(zone, request.At<int32_t>(4));
    const bool isHis = offer && IsOwn(zone, *offer) && offer->mState == (slot == Money ? Sold : ForSale);
    const bool done = isHis && (slot == Money ? PayOut(zone, *offer) : PutIntoBag(zone, offer->mItemFactor, Moved));
    if (done)
        Remove(zone, *offer);
    zone.Tell(OfferCollected, done ? Done : Refused, slot);
}

// By script

void SteerMarket(Zone& zone, const app::Arguments& with) {
    enum { Buys, Offers };
    const int32_t number = with.Has(1) ? int32_t(with.Number(1)) : 0;
    if (with.Choice(0) == Offers) {
        if (!ItemTable().mITEM_INFO.Has(number))
            throw engine::Failure("there is no such item");
        return Add(zone, Somebody(zone), Item(number), with.Has(2) ? int32_t(with.Number(2)) : LowestGold, 0);
    }
    MARKET_ITEMINFO* offer = number ? Find(zone, number) : Oldest(zone, IsOfPlayer);
    if (!offer || offer->mState != ForSale)
        throw engine::Failure("nobody offers that");
    Sell(zone, *offer, Somebody(zone));
}

} // namespace

const Topic Marketing{
    .answers = {{50, Register}, {51, Search}, {52, Buy}, {53, Collect}},
    .commands = {{"market buys|offers [NUMBER] [GOLD]", SteerMarket,
                  "somebody buys what the player offers, or offers more"}},
    .greet =
        [](Zone& zone) {
            CatchUp(zone);
            FillMarket(zone);
            zone.In(Pause, LetOthersBuy);
        },
};

double GoldOnMarket(const ITEM_FACTOR& goods) {
    return PriceOf(goods, LeastGreed);
}

bool HasOffers(const Zone& zone) {
    return std::ranges::any_of(zone.market.offers, [&](const MARKET_ITEMINFO& offer) { return IsOwn(zone, offer); });
}

} // namespace testworld

/*
 * Trades in a zone's market as a guest would, by requests, while the Steer command makes others
 * buy and time pass. The tests check that the market stays full and mixed, that its prices leave
 * no easy profit, and that goods and money are neither lost nor doubled. Most expectations compare
 * an answer with the server's own offers, bag and purse. Search and Own do the reading for them,
 * and both send a request of their own, so an answer that is still wanted has to be read before
 * them.
 */
#include "testworld/zone/Market.h"
#include "data/Items.h"
#include "data/MARKET_DATA.h"
#include "tests/testworld/ZoneGuest.h"
#include "testworld/zone/Bag.h"
#include "testworld/zone/Shops.h"

#include <cmath>
#include <set>

using namespace testworld;

namespace {

/// What the player has, on offer and in the bag, without money.
using Possessions = std::map<int32_t, int64_t>;

class WorldMarketTest : public ZoneGuest {
protected:
    WorldMarketTest() { Come(0); }

    // The answers bring only the numbers of offers; the rest is looked up in the market by that
    // number. The results are copies, so they keep the state of that moment while the market goes
    // on. Kind 2 asks for the player's own offers.
    std::vector<MARKET_ITEMINFO> Search(int32_t kind, int32_t type = 0, int32_t goods = 0) {
        Hear(0);
        Ask(51, kind, 0, 0, type, goods, 0, 0, 0);
        std::vector<MARKET_ITEMINFO> found;
        for (const std::string& offer : Hear(OfferIs))
            found.push_back(
                *std::ranges::find(zone.market.offers, Number(offer, 0), &MARKET_ITEMINFO::mMarketInfoIndex));
        return found;
    }
    // Adds up the bag and the offers still open, so putting something on offer or taking it back
    // leaves the sum equal. Sold offers are left out, since they stand for money by then.
    Possessions Own() {
        Possessions own;
        for (const ITEM_FACTOR& item : zone.character.mInventoryInfo)
            if (item.mIndex != 0)
                own[item.mIndex] += std::max(item.mDuplication, 1);
        for (const MARKET_ITEMINFO& offer : Search(2))
            if (offer.mState == 1)
                own[offer.mItemFactor.mIndex] += offer.mItemFactor.mDuplication;
        return own;
    }
    int32_t Result(int32_t id) { return Number(Hear(id).at(0), 0); }
};

TEST_F(WorldMarketTest, GoesOnWhereNobodyIsAround) {
    zone.strollers.clear();
    // With the strollers gone, the new offer must still get a seller's name from somewhere.
    Steer("market offers 1019");
    EXPECT_FALSE(zone.market.offers.back().mSeller.empty());
}

TEST_F(WorldMarketTest, Has300OffersThatAreFoundByTheirKind) {
    EXPECT_EQ(zone.market.offers.size(), 300u);
    const std::vector<MARKET_ITEMINFO> swords = Search(1, 1, 1001);
    ASSERT_GT(swords.size(), 2u);
    for (const MARKET_ITEMINFO& offer : swords)
        EXPECT_EQ(offer.mItemFactor.mIndex / 100, 111);
    // Somebody else buys it first, so the request that follows comes too late and must be answered
    // with 1.
    Steer("market buys " + std::to_string(swords[0].mMarketInfoIndex));
    Ask(52, swords[0].mMarketInfoIndex, 0);
    EXPECT_EQ(Result(OfferBought), 1) << "it is gone";
    Steer("pass 100");
    EXPECT_EQ(zone.market.offers.size(), 300u) << "others come";
}

TEST_F(WorldMarketTest, StaysMixedHoweverMuchIsBought) {
    const auto kinds = [&] {
        std::set<int32_t> items;
        for (const MARKET_ITEMINFO& offer : zone.market.offers)
            items.insert(offer.mItemFactor.mIndex);
        return int(items.size());
    };
    const int before = kinds();
    for (int hour = 0; hour < 3; ++hour)
        Steer("pass 3600");
    // A quarter of the different items may vanish in three hours: of 100 kinds, at least 76 must
    // be left.
    EXPECT_GT(kinds(), before * 3 / 4);
}

TEST_F(WorldMarketTest, NobodyPaysMoreThanShopsAndDealersAsk) {
    constexpr int32_t sword = 11103, pill = 35, iron = 1019, sells = 50, sold = 3;
    // Pairs on both sides of a limit: a sword sells for 500 but not for 501, an improved one for
    // 600 but not for 601, and 999 pills for 219 but not for 220.
    constexpr struct {
        int32_t item, amount, gold;
        bool isSold;
        int32_t improve = 0;
    } offers[] = {{sword, 1, 1900000000, false}, {sword, 1, 501, false},  {sword, 1, 500, true}, {pill, 1, 10, false},
                  {pill, 999, 220, false},       {pill, 999, 219, true},  {iron, 20, 13, false}, {iron, 20, 12, true},
                  {sword, 1, 601, false, 2},     {sword, 1, 600, true, 2}};
    for (const auto& [item, amount, gold, isSold, improve] : offers) {
        // The same slot is filled anew for each offer, so the rows do not depend on what the one
        // before left there.
        zone.character.mInventoryInfo[80] = Item(item, amount);
        zone.character.mInventoryInfo[80].mImprove = improve;
        Ask(sells, 80, amount, gold, 0);
    }
    Steer("pass 40000"); // they save for it
    const std::vector<MARKET_ITEMINFO> own = Search(2);
    // Ends the test if an offer was refused, because the loop matches offers and rows by their
    // position.
    ASSERT_EQ(own.size(), std::size(offers));
    for (size_t i = 0; i < own.size(); ++i)
        EXPECT_EQ(own[i].mState == sold, offers[i].isSold) << own[i].mItemFactor.mIndex << " for " << offers[i].gold;
}

TEST_F(WorldMarketTest, DealersAskLittleLessThanTheShops) {
    constexpr int32_t others = 3;
    // The hour passes after each round, so the first one checks the offers that were there from
    // the start.
    for (int hour = 0; hour < others; ++hour, Steer("pass 3600"))
        for (const MARKET_ITEMINFO& offer : zone.market.offers) {
            const int32_t item = offer.mItemFactor.mIndex, amount = offer.mItemFactor.mDuplication;
            const double shop = GoldForPiece(item) * amount,
                         price = offer.mGoldMoney + double(offer.mSilverMoney) / SilverForGold;
            // What no shop sells has an infinite price there and gives no lower limit.
            EXPECT_TRUE(std::isinf(shop) || price > shop / 2) << item << " for " << price;
            const bool isNew = offer.mItemFactor.mImprove == Item(item).mImprove;
            // Improved goods may cost more than in a shop, so they enter as 0. For others the
            // shop's price is rounded up to whole gold, and a single piece may cost up to 10 even
            // if the shop asks less.
            EXPECT_LE(isNew ? price : 0, std::max(std::ceil(shop), amount == 1 ? 10. : 0)) << item;
            // Below what a shop pays for it, anyone could buy here and sell there at a profit.
            EXPECT_GE(price * SilverForGold, ItemTable().GET_SELL_COST_WITH_ITEM_DATA(item) * amount) << item;
        }
}

TEST_F(WorldMarketTest, SilverBecomesGoldOnlySlowly) {
    constexpr int32_t pill = 35, sells = 50, collects = 53, sold = 3, money = -1, tenHours = 36000;
    const int32_t before = zone.character.mGoldMoney;
    // 180 rounds offer 999 pills for 219 each time. If all were bought, that would bring 39420
    // gold; the limits below allow only what about five to eleven such sales bring.
    for (int32_t time = 0; time < tenHours; time += 200) {
        zone.character.mInventoryInfo[80] = Item(pill, 999);
        Ask(sells, 80, 999, 219, 0);
        Steer("pass 200");
        for (const MARKET_ITEMINFO& offer : Search(2))
            if (offer.mState == sold)
                Ask(collects, offer.mMarketInfoIndex, money);
    }
    EXPECT_GT(zone.character.mGoldMoney, before + 1000);
    EXPECT_LT(zone.character.mGoldMoney, before + 2500);
}

TEST_F(WorldMarketTest, EachCharacterGetsWhatHisGoodsBringWhileAnotherPlays) {
    constexpr int32_t sword = 11103, sells = 50, buys = 52, sold = 3, day = 86400;
    // Two swords at a price that others pay and one that is too dear for anybody, so that sold and
    // unsold goods can be told apart later.
    for (const int32_t slot : {80, 81, 82}) {
        zone.character.mInventoryInfo[slot] = Item(sword);
        Ask(sells, slot, 1, slot == 82 ? 1900000000 : 80, 0);
    }
    const int32_t first = Search(2)[0].mMarketInfoIndex;
    // From here another character plays, who must not see the offers of the first as his own. He
    // buys one of them, and time passes for the second.
    Come(1);
    EXPECT_TRUE(Search(2).empty());
    zone.character.mGoldMoney = 100;
    Ask(buys, first, 0);
    EXPECT_EQ(Result(OfferBought), 0);
    Steer("pass 30");
    // Sets the end of every offer back by four days, so that all of them have run out when the
    // first character returns.
    for (MARKET_ITEMINFO& offer : zone.market.offers)
        offer.mPeriod -= 4 * day;
    Come(0);
    const std::vector<MARKET_ITEMINFO> own = Search(2);
    ASSERT_EQ(own.size(), 3u);
    EXPECT_EQ(own[0].mBuyer, "Yeonhwa");
    EXPECT_EQ(own[1].mState, sold);
    EXPECT_NE(own[2].mState, sold);
    // The three that have run out and are still there are his own, sold or not.
    EXPECT_EQ(std::ranges::count_if(zone.market.offers, [](const auto& each) { return each.mPeriod < time(nullptr); }),
              3)
        << "what dealers have not sold in time is gone";
}

TEST_F(WorldMarketTest, OddTablesBringFewOffers) {
    // One row with an unknown item must not keep the market from filling up. Then it is the only
    // row left, and entering has to come to an end with no offers at all.
    MARKET_DATA& nothing = Data().mMARKET_INFO[999];
    nothing.mItemIconIndex = 999999;
    zone.market.offers.clear();
    Enter(zone);
    EXPECT_EQ(zone.market.offers.size(), 300u);
    Data().mMARKET_INFO = {};
    Data().mMARKET_INFO[999].mItemIconIndex = 999999;
    zone.market.offers.clear();
    Enter(zone);
    EXPECT_TRUE(zone.market.offers.empty());
}

TEST_F(WorldMarketTest, NothingIsLostOrDoubledWhateverIsAsked) {
    // A fixed seed, so that a failing step can be met again with the same build.
    std::mt19937 chance(5);
    // Both ends are included: any(3) gives 0 to 3, and is true three times in four where it serves
    // as a condition.
    const auto any = [&](int32_t most) { return int32_t(chance() % (most + 1)); };
    const auto anyOf = [&](const std::vector<MARKET_ITEMINFO>& offers) {
        // Without offers a number is made up, which may belong to none.
        return offers.empty() ? any(400) : offers[any(int32_t(offers.size()) - 1)].mMarketInfoIndex;
    };
    int32_t sold = 0;
    for (int i = 0; i < 1500; ++i) {
        const Possessions before = Own();
        const int32_t gold = zone.character.mGoldMoney;
        switch (any(3)) {
        case 0:
            // Amounts go from -1 to 11, and now and then the price is the largest or the smallest
            // number there is, to try refusals and overflow.
            Ask(50, any(60), any(12) - 1, any(3) ? 10 + any(90) : INT32_MAX, any(2) ? any(500) : INT32_MIN);
            EXPECT_EQ(Own(), before) << "it only changes its place";
            break;
        case 1: { // a price is paid for what comes, or nothing happens
            const int32_t number = any(3) ? anyOf(zone.market.offers) : any(400);
            Ask(52, number, any(60));
            const bool bought = Result(OfferBought) == 0;
            EXPECT_EQ(Own() != before, bought);
            EXPECT_EQ(zone.character.mGoldMoney < gold, bought);
            break;
        }
        case 2: { // money once, or the thing itself
            // Slot -1 asks for the money, any other for the thing itself.
            const int32_t number = anyOf(Search(2)), slot = any(1) ? -1 : any(60);
            Ask(53, number, slot);
            const bool done = Result(OfferCollected) == 0;
            EXPECT_EQ(Own(), before);
            EXPECT_EQ(zone.character.mGoldMoney > gold, done && slot == -1);
            // The same request again must bring nothing, whether the first one succeeded or not.
            Ask(53, number, slot);
            EXPECT_EQ(Result(OfferCollected), 1) << "a second time";
            break;
        }
        case 3:
            sold += testworld::Steer(zone, "market buys") == "ok";
        }
        EXPECT_GE(std::min(zone.character.mGoldMoney, zone.character.mInventorySilverMoney), 0);
        // Stops at the first broken step, since those after it would only repeat the damage.
        if (HasFailure())
            FAIL() << "at step " << i;
    }
    // Makes sure that enough was sold for the collecting of money to be tried at all.
    EXPECT_GT(sold, 20);
}

} // namespace

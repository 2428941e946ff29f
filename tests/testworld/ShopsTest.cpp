/*
 * Buys from the zone's shops as a guest, and checks what is paid, what reaches the bag and what is
 * refused. Tests set purse, bag and limits directly in the zone's character, then send a request
 * through Buy, or a sale's own request, and read the result from the answer. Limits, stocks and
 * the clock last from one purchase to the next within a test, so the order of steps matters.
 */
#include "testworld/zone/Shops.h"

#include "data/GOLD_SHOP_DATA.h"
#include "data/GUILD_SHOP_DATA.h"
#include "data/LEVEL_EVENT_DATA.h"
#include "data/S15_GAME_DEF.h"
#include "data/SHOP_CASTLE_DATA.h"
#include "data/SHOP_GUERILLA_DATA.h"
#include "records/G_SHOP_GOLD_INFO.h"
#include "records/G_SHOP_SILVER_INFO.h"
#include "rules/ShopProducts.h"
#include "tests/testworld/ZoneGuest.h"
#include "testworld/zone/Bag.h"
#include "testworld/zone/Guilds.h"

using namespace testworld;

namespace {

class ShopsTest : public ZoneGuest {
protected:
    // The values are sent as they are, as the first number of the request.
    enum Shop { ForSilver = 1, ForGold = 2, OfGuild = 3, ForPoints = 4, AtCastle = 5 };
    ShopsTest() {
        Data().LoadCommonCsvData();
        Come(0);
    }
    /// 0 when it was bought.
    int32_t Buy(Shop shop, int32_t number, int32_t amount = 0) {
        // Has to come before the request, so that the first answer read below belongs to this
        // purchase.
        Hear(0);
        Ask(28, int32_t(shop), number, amount, 0);
        return Number(Hear(ThingBought).at(0), 0);
    }
    int32_t& silver = zone.character.mInventorySilverMoney;
    int32_t& gold = zone.character.mGoldMoney;
};

TEST_F(ShopsTest, OnlyWhatCanBePaidAndCarriedIsSold) {
    constexpr int32_t tea = 34, feathers = 1002, steelForMoney = 10101;
    silver = 100;
    gold = 500;
    EXPECT_EQ(Buy(ForSilver, tea, 2), 0);
    // Two teas cost 70, so one costs 35, and the 30 left don't pay for another.
    EXPECT_EQ(silver, 30);
    // At 35 each, the last amount would cost more than 32 bits can hold.
    for (const int32_t amount : {1, 0, -5, 1000, 2000000000})
        EXPECT_NE(Buy(ForSilver, tea, amount), 0) << amount;
    EXPECT_NE(Buy(ForSilver, 1, 1), 0) << "coins are not for sale";
    EXPECT_EQ(silver, 30);
    EXPECT_EQ(Buy(ForGold, feathers), 0);
    EXPECT_EQ(gold, 50) << "ten percent less";
    // The 50 gold left don't pay for feathers again, and the others can't be had for gold at all.
    for (const int32_t product : {feathers, steelForMoney, 999999, 0})
        EXPECT_NE(Buy(ForGold, product), 0) << product;
    gold = 10000;
    for (ITEM_FACTOR& slot : zone.character.mInventoryInfo)
        slot.mIndex = 2004;
    EXPECT_NE(Buy(ForGold, feathers), 0) << "the bag is full";
    // A refused purchase must not take the money.
    EXPECT_EQ(gold, 10000);
}

/// By somebody with an empty bag, and enough of everything, who has bought nothing else.
TEST_F(ShopsTest, WhateverIsListedCanBeBought) {
    constexpr int32_t realMoney = 1;
    const auto expectSale = [&](Shop shop, int32_t number, int32_t item, int32_t amount = 0) {
        // Bag, limits and purse are reset for each product, or earlier purchases would get later
        // ones refused.
        for (ITEM_FACTOR& slot : zone.character.mInventoryInfo)
            slot.Initialize();
        std::ranges::fill(zone.character.mBuyCashItemInfo, 0);
        silver = gold = zone.character.mLevelEventPoint = 1000000000;
        EXPECT_EQ(Buy(shop, number, amount), 0) << shop << " " << number;
        EXPECT_GE(SlotOf(zone, item), 0) << shop << " " << number;
    };
    for (const auto& [number, product] : Data().mGOLDSHOP_DATA)
        if (product.mPointType == realMoney)
            EXPECT_TRUE(UtilitySetting::FindMoneyProduct(number)) << "no store sells " << number;
        else
            expectSale(ForGold, number, product.mItemIndex);
    G_GUILD_INFO& guild = *OwnGuild(zone);
    for (const GUILD_SHOP_DATA& product : Data().mGUILDSHOP_DATA) {
        // The guild's shop has to stand at the step of the product, and points are filled up again
        // before each purchase.
        guild.mShopStep = product.mShopType;
        guild.mScore[1] = zone.character.mContributionPoint = 1000000;
        expectSale(OfGuild, product.mItemIndex, product.mItemIndex);
    }
    for (const auto& [number, product] : Data().mSHOP_CASTLE_DATA)
        expectSale(AtCastle, number, product.mItemIndex);
    // Offers above the guest's level would be refused.
    for (const auto& [number, offer] : Data().mLEVEL_EVENT_INFO)
        if (offer.mLevel <= zone.character.mLevel)
            expectSale(ForPoints, number, offer.mItemIndex);
    Hear(0);
    // The goods for silver come from the zone's own answer and not from a table, so this also
    // checks that what it lists can be bought.
    Ask(30);
    auto listed = Fresh<G_SHOP_SILVER_INFO>();
    const std::string goods = Hear(SilverGoodsAre).at(0);
    wire::WireReader({reinterpret_cast<const uint8_t*>(goods.data()), goods.size()}, 4)(listed);
    // With an empty list the loop below would pass without buying anything.
    ASSERT_NE(listed.mShopSilverInfo[0].mItemIndex, 0);
    for (const SHOP_SILVER_FACTOR& product : listed.mShopSilverInfo)
        if (product.mItemIndex != 0)
            expectSale(ForSilver, product.mItemIndex, product.mItemIndex, 1);
}

TEST_F(ShopsTest, EveryProductOfASaleCanBeBought) {
    constexpr int32_t realMoney = 1;
    Steer("sale 60");
    gold = 100000;
    for (const auto& [number, product] : Data().mSHOP_GUERILLA_DATA) {
        Hear(0);
        Ask(140, zone.shops.sale, number, 0, wire::Put("", 9217));
        // Here 1 means bought, unlike in Buy, and goods for real money must answer 0.
        EXPECT_EQ(Number(Hear(SaleAnswered).at(0), 0), product.mPointType != realMoney) << number;
    }
}

TEST_F(ShopsTest, RocketsAreOfferedToWhomTheyBurn) {
    for (const int32_t tribe : {S15_GAME_DEF::JeongPa, S15_GAME_DEF::Sapa, S15_GAME_DEF::MaGyo}) {
        zone.character.mTribe[0] = tribe;
        Hear(0);
        Ask(29);
        auto listed = Fresh<G_SHOP_GOLD_INFO>();
        const std::string goods = Hear(GoldGoodsAre).at(0);
        wire::WireReader({reinterpret_cast<const uint8_t*>(goods.data()), goods.size()}, 4)(listed);
        EXPECT_EQ(std::ranges::count(listed.mShopGoldInfo, 1820, &SHOP_GOLD_FACTOR::mItemIndex) > 0,
                  tribe != S15_GAME_DEF::Sapa);
    }
}

TEST_F(ShopsTest, LimitsAndStocksRunOut) {
    constexpr int32_t twice = 1025, egg = 30001;
    gold = 100000;
    // The limit is two, and 1 is the answer once it is reached; a product that has run out or is
    // past its time answers 2.
    for (const int32_t refused : {0, 0, 1})
        EXPECT_EQ(Buy(ForGold, twice), refused);
    Steer("stock 30001 1");
    EXPECT_EQ(Buy(ForGold, egg), 0);
    EXPECT_EQ(Buy(ForGold, egg), 2);
    constexpr int32_t until2030 = 30002;
    // The last day still counts. The clock stays in 2031 for the sales below.
    for (const auto& [day, result] : {std::pair(engine::DateTime(2030, 12, 31), 0), {{2031, 1, 1}, 2}}) {
        engine::SetLocal(day);
        EXPECT_EQ(Buy(ForGold, until2030), result) << day.Year();
    }

    const auto buyInSale = [&] {
        Hear(0);
        Ask(140, zone.shops.sale, 2, 0, wire::Put("", 9217));
        return Number(Hear(SaleAnswered).at(0), 0) == 1;
    };
    EXPECT_TRUE(buyInSale());
    EXPECT_FALSE(buyInSale());
    // A new sale starts with a new limit.
    Steer("sale 60");
    EXPECT_TRUE(buyInSale());
    // Started anew, so that the refusal comes from the time that has passed and not from the
    // limit.
    Steer("sale 60");
    Steer("pass 61");
    EXPECT_FALSE(buyInSale()) << "it has ended";
}

TEST_F(ShopsTest, ALimitHoldsHoweverManyOthersThereAre) {
    constexpr int32_t twice = 1025, others = 500;
    engine::Array<int32_t>& limits = zone.character.mBuyCashItemInfo;
    // A row holds a product, the time when its limit ends, and the number bought. All rows are
    // taken by other products, so there is no place to count this one and it is refused. The
    // numbers stay clear of 1025 for up to 525 rows.
    for (int32_t row = 0; row < limits.Length(0); ++row) {
        limits(row, 0) = others + row;
        limits(row, 1) = int32_t(engine::UtcNow().Unix()) + 3600;
        limits(row, 2) = 1;
    }
    gold = 100000;
    EXPECT_EQ(Buy(ForGold, twice), 1) << "nobody could count it";
    // A day later the rows, which last an hour, have run out and make room, and the usual limit of
    // two applies.
    SetClockOn(1);
    for (const int32_t result : {0, 0, 1})
        EXPECT_EQ(Buy(ForGold, twice), result);
}

} // namespace

/*
 * Checks the client's view of sales that run for a limited time: which one is open, what may still
 * be bought, and how a paid purchase survives a lost connection. Tests fill the fixture's sales
 * and purchases, pass them to the network object as messages 228 and 229, and read the outcome
 * from the global shop record. Prices come from the product table, which the constructor fills.
 */
#include "core/BroadCastMessenger.h"
#include "core/InGameTimeManager.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "data/S03_DATA_OBJECT.h"
#include "data/SHOP_GUERILLA_DATA.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/G_SHOP_GUERILLA_BUY.h"
#include "records/G_SHOP_GUERILLA_INFO.h"
#include "testworld/GameServer.h"
#include "testworld/Message.h"

#include <gtest/gtest.h>

namespace {

constexpr int32_t Ring = 11, Cloak = 12, Gem = 13; // products

class LimitedTimeShopTest : public testing::Test {
protected:
    LimitedTimeShopTest() {
        auto& products = Data().mSHOP_GUERILLA_DATA;
        // The prices are chosen for a limit of 1000: two rings cost 600 and leave 400, one less
        // than a cloak.
        products[Ring] = {.mIndex = Ring, .mPointType = 1, .mBuyCost = 300};
        products[Cloak] = {.mIndex = Cloak, .mPointType = 1, .mBuyCost = 401};
        products[Gem] = {.mIndex = Gem, .mPointType = 2, .mBuyCost = 500};
        sales.Initialize();
        purchases.Initialize();
    }

    void SellAt(int place, int32_t number, int32_t start, int32_t end) {
        SHOP_GUERILLA_INFO& sale = sales.mSHOP_GUERILLA_INFO_LIST[place];
        sale.mSeqNo = number;
        sale.mStartTimeSec = start;
        sale.mEndTimeSec = end;
        sale.mLimitBuyCost = 1000;
        int slot = 0;
        // Product 99 is sold here without an entry in the product table. The first element is
        // spelled as a pair to give the braced ones their type.
        for (const auto& [product, count] : {std::pair(Ring, 49999), {Cloak, 50000}, {Gem, 1}, {99, 1}}) {
            sale.mSHOP_GUERILLA_ITEM_INFO_LIST[slot].mSHOP_GUERILLA_PRODUCT_INFO_INDEX = product;
            sale.mSHOP_GUERILLA_ITEM_INFO_LIST[slot++].mBuyCount = count;
        }
    }
    void Buy(int place, int32_t sale, int32_t product, int32_t count) {
        SHOP_GUERILLA_BUY& row = purchases.mSHOP_GUERILLA_BUY_LIST[place];
        row.mSHOP_GUERILLA_SEQNO = sale;
        row.mSHOP_GUERILLA_PRODUCT_INFO_INDEX = product;
        row.mBuyCount = count;
    }
    void Receive(const std::string& message) {
        net.Receive({reinterpret_cast<const uint8_t*>(message.data()), message.size()});
    }

    S02_NETWORK_OBJECT& net = Network();
    const G_SHOP_GUERILLA_INFO& shop = Global().mG_SHOP_GUERILLA_INFO;
    G_SHOP_GUERILLA_INFO sales;    // as the server sends them
    G_SHOP_GUERILLA_BUY purchases; // as the server sends them
};

TEST_F(LimitedTimeShopTest, ASaleIsOpenFromItsFirstSecondThroughItsLast) {
    SellAt(0, 0, 0, 9000); // no sale, whatever its times
    SellAt(3, 8, 1000, 2000);
    SellAt(5, 9, 1500, 3000);
    Receive(testworld::Message(228, sales, purchases, 0, 0));
    // At 1500 both sales are open and place 3 wins; at 2001 the first is over and place 5 takes
    // its turn. The result is a place in the list, not a sale number, and -1 if none is open.
    for (const auto& [now, open] : {std::pair(999, -1), {1000, 3}, {1500, 3}, {2000, 3}, {2001, 5}, {3001, -1}}) {
        InGameTimeManager::Instance().UpdateServerTime(now);
        EXPECT_EQ(shop.GetActiveIndexNo(), open) << now;
    }
}

TEST_F(LimitedTimeShopTest, PurchasesLowerWhatIsLeftOfTheirSale) {
    SellAt(0, 8, 1000, 2000);
    SellAt(1, 9, 1000, 2000);
    Receive(testworld::Message(228, sales, purchases, 0, 1));
    Receive(testworld::Message(228, sales, purchases, 0, 0));

    // The reference stays in use after message 229, so that message has to update this record in
    // place.
    const SHOP_GUERILLA_INFO& sale = shop.mSHOP_GUERILLA_INFO_LIST[0];
    EXPECT_EQ(sale.GetLimitBuyCost(), 1000);
    EXPECT_TRUE(sale.CheckActiveLimitBuyLb());
    EXPECT_EQ(sale.GetLeftAmount(Gem), 1);

    Buy(0, 8, Ring, 2);
    Buy(1, 8, Gem, 3); // paid in gold, which no limit counts
    Buy(2, 8, 99, 1);  // no longer in the table
    Buy(3, 9, Ring, 1);
    Receive(testworld::Message(229, 1, purchases));
    EXPECT_EQ(sale.GetLimitBuyCost(), 400);
    EXPECT_TRUE(sale.CheckCanMoreBuy(Ring));
    EXPECT_FALSE(sale.CheckCanMoreBuy(Cloak)) << "it costs one more than is left";
    // Only the cost is weighed here: the gem passes although its amount left is -2.
    EXPECT_TRUE(sale.CheckCanMoreBuy(Gem));
    EXPECT_FALSE(sale.CheckCanMoreBuy(99));
    EXPECT_EQ(sale.GetLeftAmount(Ring), 49997);
    EXPECT_EQ(sale.GetLeftAmount(Cloak), 50000) << "any number";
    // One for sale less three bought; the amount is not held at zero, so callers must expect
    // negative numbers.
    EXPECT_EQ(sale.GetLeftAmount(Gem), -2);
    EXPECT_EQ(sale.GetLeftAmount(14), 0) << "not sold here";
}

TEST_F(LimitedTimeShopTest, AReportedPurchaseIsResumedUntilTheServerAnswers) {
    S01_GLOBAL_OBJECT& global = Global();
    const testworld::GameServer server(testworld::Role::Zone);
    global.Set_mGuerillaIAP_PurchaseToken("paid");
    for (const bool answered : {false, true}) {
        global.Set_mGuerillaIAP_PurchaseToken(""); // reported
        if (answered)
            Receive(testworld::Message(229, 1, purchases));
        // Connecting is what brings back a token whose report had no answer. The first round
        // thereby restores "paid" for the second.
        ASSERT_EQ(net.Connect_2("127.0.0.1", server.Port()), 0);
        EXPECT_EQ(global.mGuerillaIAP_PurchaseToken(), answered ? "" : "paid");
    }
}

} // namespace

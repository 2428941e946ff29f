/*
 * Feeds the client the server's answers to purchases and checks what it keeps and what it tells. A
 * test sends an answer with Buy or Receive, reads the resulting events and notices with Told, then
 * looks at the character's fields or the first purchase flags. The constructor has to subscribe
 * the witness before a purchase is answered, since an event without a listener leaves nothing for
 * Told to read.
 */
#include "engine/base/Clock.h"
#include "tests/messages/Told.h"
#include "ui/economy/store/IAPManager.h"

namespace {

class PurchasesTest : public ToldInZone {
protected:
    enum Sort { Gold = 1, DungeonTime, DungeonPass, GoldPackage };
    PurchasesTest() {
        character.Initialize();
        witness.Listen<BCMsgID::SERVER_R_SHOP_GOLD_ITEM_BUY_SUCCESS, BCMsgID::SERVER_R_SHOP_DUNGEON_TIME_BUY_SUCCESS,
                       BCMsgID::SERVER_R_SHOP_DUNGEON_DAY_BUY_SUCCESS, BCMsgID::SERVER_R_SHOP_DAYGOLD_BUY_SUCCESS,
                       BCMsgID::SERVER_R_SHOP_DAYGOLD_CHECK_SUCCESS>();
        // Empties the journal, so that the first answer of a test is not mixed with what setting
        // up the scene wrote.
        Told();
    }
    /// What the client hears of a purchase for money.
    std::string Buy(Sort sort, int32_t result, int32_t product, const std::string& name = "", int32_t value = 0) {
        // The answer carries a name but no product number, so the number the player chose must be
        // in place before it arrives.
        IAPManager::Instance().CurrBuyItemShopIndex = product;
        Receive(122, int32_t(sort), result, value, wire::Put(name, 101));
        return Told();
    }
    // Reads the flags as decimal digits, the last flag in the units: 10001 means that 10015, fifth
    // from the right, and 10022, the last, are marked.
    int32_t FirstPurchases() const {
        int32_t flags = 0;
        for (const int32_t flag : Global().mFirstBuyGold)
            flags = flags * 10 + flag;
        return flags;
    }
};

TEST_F(PurchasesTest, OnlyWhatWasBoughtIsKept) {
    // Results 1 and 10 mark nothing, and 10019 has no flag to mark even when bought. The flags add
    // up from row to row.
    for (const auto& [result, product, flags] :
         {std::tuple(1, 10015, 0), {10, 10015, 0}, {0, 10019, 0}, {0, 10015, 10000}, {0, 10022, 10001}}) {
        Buy(Gold, result, product);
        EXPECT_EQ(FirstPurchases(), flags) << result << ", " << product;
    }
    // The payment for 10014 is answered while the player looks at another.
    EXPECT_TRUE(Buy(Gold, 0, 10016, "vardelm_1006").starts_with("2102")) << "the gold shop offers something else now";
    // The name in the answer outweighs the chosen 10016: the eighth digit from the right is new,
    // for 10014.
    EXPECT_EQ(FirstPurchases(), 10010001);
    // A refusal is told with the same 2105 as a success, so the date has to show the difference.
    EXPECT_EQ(Buy(DungeonPass, 1, 0, "", 77), "2105");
    EXPECT_EQ(character.mPremiumDungeonDate, 0);
    EXPECT_EQ(Buy(DungeonPass, 0, 0, "", 77), "2105");
    EXPECT_EQ(character.mPremiumDungeonDate, 77);
    EXPECT_EQ(Buy(DungeonTime, 10, 0), "");

    character.mDayGoldAddDate[3] = 5;
    EXPECT_EQ(Buy(GoldPackage, 0, 0, "vardelm_2001", 20270101), "");
    EXPECT_EQ(character.mDayGoldAddDate[3], 5);
    EXPECT_EQ(Buy(GoldPackage, 0, 0, "vardelm_2000", 20270101), "2106");
    EXPECT_EQ(character.mDayGoldBuyDate, 20270101);
    EXPECT_EQ(character.mDayGoldAddDate[3], 0);
}

TEST_F(PurchasesTest, LimitsAndDaysGoToTheirPlaces) {
    Receive(124, 4, 1011, 1800000000, 2);
    EXPECT_EQ(Told(), "2102");
    EXPECT_EQ(character.mBuyCashItemInfo(4, 2), 2);
    Receive(134, 0, 19, 55);
    Receive(134, 1, 18, 55); // refused
    EXPECT_EQ(Told(), "2107; 2107");
    EXPECT_EQ(character.mDayGoldAddDate[19], 55);
    EXPECT_EQ(character.mDayGoldAddDate[18], 0);
    // Seven days count the first one too: 30 January and six more end on 5 February, past the end
    // of the month.
    engine::SetLocal({2027, 1, 30});
    Receive(180, 1, 0, 0); // refused
    EXPECT_EQ(character.mDayGoldBuyDate_7Days, 0);
    for (const int32_t day : {0, 1}) { // the first comes with the purchase
        Receive(180, 0, day, 55);
        EXPECT_EQ(character.mDayGoldBuyDate_7Days, 20270205);
    }
    VDStringTable::Set(10297, "taken");
    Receive(125, 5);
    EXPECT_EQ(Told(), "");
    Receive(125, 0);
    EXPECT_EQ(Told(), "taken");
}

} // namespace

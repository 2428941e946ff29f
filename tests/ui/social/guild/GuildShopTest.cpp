/*
 * Checks which goods the guild's shop shows, which it covers, and what stands between a click and
 * a purchase. The fixture lays out six goods over four steps and opens the shop at step 2; Rows
 * then refreshes the list and puts it into one string with a character per place. The tests change
 * the guild's step, the record of purchases or the points, and read that string, the notices or
 * the request.
 */
#include "core/BroadCastMessenger.h"
#include "data/GUILD_SHOP_DATA.h"
#include "data/S03_DATA_OBJECT.h"
#include "tests/ui/social/guild/GuildWindow.h"
#include "ui/social/guild/UIGuildTotalInfo.h"
#include "ui/social/guild/shop/UIGuildShopBuyPopup.h"
#include "ui/social/guild/shop/UIGuildShopItem.h"
#include "ui/social/guild/shop/UIGuildShopScrollView.h"
#include "ui/social/guild/shop/UIGuildShopTab.h"

using namespace engine;

namespace {

constexpr int32_t Buy = 28, Bought = 54;

/// It sells a thing for points at steps 2 and 3, and at 2 some for gold and for the guild's points.
class GuildShopTest : public GuildWindow {
protected:
    GuildShopTest() {
        const auto goods = [](int32_t step, int32_t item, int32_t cost, int32_t price, int32_t allowed) {
            return GUILD_SHOP_DATA{.mShopIndex = item + 1,
                                   .mShopType = step,
                                   .mItemIndex = item,
                                   .mBuyCount = 5,
                                   .mBuyCostType = cost,
                                   .mBuyCost = price,
                                   .mBuyDateType = allowed > 0,
                                   .mBuyDateCount = allowed};
        };
        // The places in Rows follow this order, and its loop is fixed to six, so another entry
        // here needs a change there. The last number is the purchase limit, with zero for none.
        Data().mGUILDSHOP_DATA = {goods(1, 23, 1, 10, 0), goods(2, 24, 1, 10, 3), goods(2, 25, 4, 0, 0),
                                  goods(2, 31, 3, 10, 0), goods(3, 32, 1, 10, 1), goods(4, 33, 1, 10, 0)};
        guild.mShopStep = 2;
        Open("Cranes").GuildInfo->OnClick_ShopTab();
        Free();
    }
    UIGuildShopTab& Shop() { return *window->GuildInfo->GuildShopTab; }
    UIGuildShopItem& Row(size_t place) { return *Shop().GuildShopScrollView->GuildShopItemList[place]; }
    /// For each of the goods: hidden, open or covered.
    std::string Rows() {
        Shop().SetGuildShopInfo();
        std::string rows;
        for (size_t i = 0; i < 6; ++i)
            rows += !Row(i).Object().Active() ? '-' : Row(i).BlockObj->Active() ? 'x' : 'o';
        return rows;
    }
    // Writes the first row of the purchase record: the shop index, which is the item plus one, the
    // time at which the limit starts anew, and the number bought. A second call replaces the
    // first.
    void SetBought(int32_t item, int32_t resets, int32_t count) {
        int32_t column = 0;
        for (const int32_t value : {item + 1, resets, count})
            character.mBuyCashItemInfo(0, column++) = value;
    }
};

TEST_F(GuildShopTest, SellsThePresentStep) {
    // Step 1 is past and hidden, step 2 is open, step 3 is shown under a cover as the next one,
    // and step 4 is still hidden.
    EXPECT_EQ(Rows(), "-ooox-");
    EXPECT_EQ(TextOf(Row(1).CountLabel), "0 / 3");
    EXPECT_EQ(TextOf(Row(4).RequireGuildLevelLabel).substr(0, 5), "10635");
    constexpr int32_t later = std::numeric_limits<int32_t>::max();
    SetBought(24, later, 3);
    EXPECT_EQ(Rows(), "-xoox-");
    // The three purchases are still recorded, but their time, second 1, has long passed, so they
    // no longer count against the limit.
    SetBought(24, 1, 3);
    EXPECT_EQ(Rows(), "-ooox-") << "the limit has begun anew";
    SetBought(32, later, 0);
    EXPECT_EQ(Rows(), "-ooox-") << "what the step locks stays locked";
    guild.mShopStep = 7;
    EXPECT_EQ(Rows(), "------") << "nothing comes after the highest";
}

TEST_F(GuildShopTest, EverythingHasItsPurse) {
    UIGuildShopBuyPopup& popup = *Shop().BuyPopup;
    guild.mScore[1] = 9;
    character.mContributionPoint = 9;
    // Row 1 costs the character's contribution and row 3 the guild's points, where 9 falls short
    // of 10. Row 2 has a price of zero and is refused all the same.
    const std::pair<size_t, const char*> refusals[] = {{1, "10634"}, {2, "10633"}, {3, "10632"}};
    for (const auto& [row, told] : refusals) {
        Row(row).OnClickShopItem_New();
        popup.OnClick_Buy();
        EXPECT_EQ(Told(), told) << "even what costs nothing needs one coin";
    }
    guild.mMaster = "Sohee";
    Row(3).OnClickShopItem_New();
    // Whoever is not the master is turned away from goods paid with the guild's points as soon as
    // he clicks the row, before Buy is pressed.
    EXPECT_EQ(Told(), "10636");
    character.mContributionPoint = 10;
    Row(1).OnClickShopItem_New();
    Heard();
    popup.OnClick_Buy();
    EXPECT_EQ(Sent(Buy), Bytes(3, 24, 5, 0));
    // A first value other than zero is a failure and leaves the popup open; zero closes it.
    Receive(Bought, 1, 3, 24);
    EXPECT_TRUE(popup.Object().Active());
    Receive(Bought, 0, 3, 24);
    EXPECT_FALSE(popup.Object().Active());
}

} // namespace

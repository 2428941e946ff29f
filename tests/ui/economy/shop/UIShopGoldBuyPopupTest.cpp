/*
 * Presses products of the gold shop and checks what follows: a request to buy, a notice, a
 * question first, or the choice of a payment channel. Buy clears what an earlier press left open,
 * then goes through OpenBuyPopup and OnClickBuy as a player does. The fixture gives the character
 * exactly the price of the usual product and an item anybody may use, so each test changes just
 * the one condition it is about.
 */
#include "ui/economy/shop/UIShopGoldBuyPopup.h"

#include "core/VDStringTable.h"
#include "data/CONTENTS_DATA.h"
#include "data/Contents.h"
#include "engine/ui/Label.h"
#include "records/G_MEMBER_INFO.h"
#include "rules/LevelTexts.h"
#include "tests/ui/hud/PlayScreenTest.h"
#include "ui/economy/store/UIMCBuillingPopup.h"
#include "ui/framework/popups/UIPopUpCommon.h"

#include <gmock/gmock.h>

using testing::ElementsAre;
using testing::HasSubstr;

namespace {

constexpr int32_t Buys = 28, BuysInSale = 140, Feather = 36, Everybody = 1;

class UIShopGoldBuyPopupTest : public PlayScreenTest {
protected:
    UIShopGoldBuyPopupTest() {
        Enter();
        // Fits every tribe from level 1 on, so that no question comes up unless a test changes
        // this.
        Data().mITEM_INFO[Feather].mEquipInfo = {Everybody, 1};
        popup.Lb_Price = engine::Create("price", root).Add<Label>();
        popup.mycardBuillingSelectPopup = channels;
        // Exactly the price of Product: 100 less 10 %.
        character.mGoldMoney = 90;
        // Drops what was told while entering, so the tests see only their own notices.
        Notices();
    }
    static SHOP_GOLD_FACTOR Product(int32_t index, int32_t tab, bool forMoney = false) {
        SHOP_GOLD_FACTOR product;
        product.mShopIndex = index;
        product.mShopType = tab;
        // False is paid with gold from the character, true with real money.
        product.mPointType = forMoney;
        product.mItemIndex = Feather;
        product.mItemDuplication = 1;
        product.mGoldMoney = 100;
        product.mDiscountRate = 10;
        return product;
    }
    void FillBag() {
        for (int32_t slot = 0; slot < character.mInventoryInfoSize; ++slot)
            Give(slot, 1, 1);
    }
    /// Presses the product, then the golden button.
    template <class Info> void Buy(const Info& product) {
        channels.Object().SetActive(false);
        screens.ClearPopup();
        popup.OpenBuyPopup(product, 1);
        popup.OnClickBuy();
        EXPECT_FALSE(popup.Object().Active()) << "one press buys once";
    }

    UIShopGoldBuyPopup& popup = engine::Create("popup", root).Add<UIShopGoldBuyPopup>();
    UIMCBuillingPopup& channels = engine::Create("channels", root).Add<UIMCBuillingPopup>();
};

TEST_F(UIShopGoldBuyPopupTest, SellsForGoldAtThePriceThatItShows) {
    constexpr int32_t costumes = 9, event = 3;
    const SHOP_GOLD_FACTOR product = Product(77, costumes);
    // The discount must not be written back into the product: a second press would then show 81.
    for (int time = 0; time < 2; ++time) {
        Buy(product);
        EXPECT_EQ(popup.Lb_Price->Text(), "90") << "not less each time";
        EXPECT_EQ(Asked(Buys), "2 77 0 0 ");
    }
    Buy(Product(78, event));
    EXPECT_THAT(Notices(), ElementsAre(HasSubstr("11140"))) << "nothing is left of it";
    // The same product now gets the notice about the bag, so room is checked before what is left
    // of it.
    FillBag();
    Buy(Product(78, event));
    EXPECT_THAT(Notices(), ElementsAre(HasSubstr("10830")));
    // One gold short while the bag is still full: the popup shows that the purse is checked first.
    character.mGoldMoney = 89;
    Buy(product);
    EXPECT_TRUE(screens.popup) << "too little gold is told before all else";
    EXPECT_EQ(Asked(Buys), "");

    // 100 less 20 % is 80, which the remaining 89 gold can pay. The request starts with the sale's
    // type and the product, 12 and 5.
    ShopItem_Info inSale{.ShopIndex = 5, .PointType = 2, .ItemIndex = Feather, .ItemDuplication = 1, .Money = 100};
    inSale.DateLimitType = 12;
    inSale.RemainCount = 1;
    inSale.DiscountRate = 20;
    // Makes room again, as the bag is still full from above.
    character.mInventoryInfo[4].mIndex = 0;
    Global().SetGuerillaShopActive(true);
    Buy(inSale);
    EXPECT_TRUE(screens.IsActiveSetActiveServerLoadingSequence());
    EXPECT_TRUE(Asked(BuysInSale).starts_with("12 5 "));
    Buy(inSale);
    Buy(inSale); // before the answer
    EXPECT_EQ(Heard().size(), 1u) << "he would pay twice";
}

TEST_F(UIShopGoldBuyPopupTest, AsksWhoCannotUseIt) {
    constexpr int32_t costumes = 9, ofJeongpa = 2;
    Data().mITEM_INFO[Feather].mLevel = 50;
    character.mLevel = 49;
    Buy(Product(77, costumes));
    ASSERT_TRUE(screens.popup);
    EXPECT_THAT(screens.popup->LBCenterMsg->Text(), HasSubstr(UtilitySetting::GetLevelText(50)));
    EXPECT_EQ(Asked(Buys), "");
    // The level is only a warning: agreeing sends the same request that a press without a question
    // would.
    screens.popup->OnClickOK();
    EXPECT_EQ(Asked(Buys), "2 77 0 0 ");
    // The required level itself is enough, so no question comes.
    character.mLevel = 50;
    Buy(Product(77, costumes));
    EXPECT_EQ(Asked(Buys), "2 77 0 0 ");
    Data().mITEM_INFO[Feather].mEquipInfo = {ofJeongpa, 1};
    character.mTribe[0] = 3;
    Buy(Product(77, costumes));
    ASSERT_TRUE(screens.popup);
    EXPECT_EQ(screens.popup->LBCenterMsg->Text(), VDStringTable::Get(993681)) << "he would wait for that level in vain";
}

TEST_F(UIShopGoldBuyPopupTest, AsksWhoHasNoUseForItAnyMore) {
    constexpr int32_t elixir = 506;
    // The elixir takes over the harmless conditions of the other item, so only its own limit can
    // raise a question.
    Data().mITEM_INFO[elixir] = Data().mITEM_INFO[Feather];
    SHOP_GOLD_FACTOR elixirs = Product(77, 9);
    elixirs.mItemIndex = elixir;
    character.mLifePotion = 99;
    Buy(elixirs);
    EXPECT_EQ(Asked(Buys), "2 77 0 0 ");
    // At 99 one more still counts, at 100 it would be wasted; the request then waits for a yes.
    character.mLifePotion = 100;
    Buy(elixirs);
    EXPECT_EQ(Asked(Buys), "");
    ASSERT_TRUE(screens.popup);
    EXPECT_EQ(screens.popup->LBCenterMsg->Text(), VDStringTable::Get(993527));
}

TEST_F(UIShopGoldBuyPopupTest, AsksHowToPayForSomeProducts) {
    constexpr int32_t gold = 0, packages = 1;
    const struct {
        int32_t product, tab;
        bool asksForChannel;
    } cases[] = {{10022, gold, true}, {10023, gold, false}, {10022, packages, false}};
    // Product and tab decide together: 10022 leads to the channels only on the gold tab, and the
    // other cases get the common popup.
    for (const auto& [product, tab, asksForChannel] : cases) {
        Buy(Product(product, tab, true));
        EXPECT_EQ(channels.Object().Active(), asksForChannel) << product << " in " << tab;
        EXPECT_EQ(bool(screens.popup), !asksForChannel);
    }
    Buy(Product(10022, gold, true));
    // Opened directly and not through Buy, which would hide the channels itself and prove nothing.
    popup.OpenBuyPopup(Product(10021, gold, true), 1);
    EXPECT_FALSE(channels.Object().Active()) << "he would pay for the other one";
}

TEST_F(UIShopGoldBuyPopupTest, NeedsRoomForTheGiftOfAServer) {
    Global().SelectRealServerNumber = 7;
    // The two lists belong together by position: the gift of 10021 is for server 3, that of 10022
    // for server 7, which is the one selected.
    Contents().mCONTENTS_ACTIVE_INFO[721] = {
        .mIndex = 721, .mActive = true, .mDetailType = "1.1|36.2", .mScales = {10021, 10022}, .mOptions = {3, 7}};
    FillBag();
    // For real money the choice of a channel is the sign that the sale goes on.
    const auto sells = [&](int32_t product) {
        Buy(Product(product, 0, true));
        return channels.Object().Active();
    };
    EXPECT_TRUE(sells(10021)) << "its gift belongs to another server";
    EXPECT_FALSE(sells(10022));
    EXPECT_THAT(Notices(), ElementsAre(HasSubstr("10830")));
    // Once the gift has been given there is nothing left to put into the bag, so a full one no
    // longer matters.
    net.mG_MEMBER_INFO_FOR_PACKET.mGiveItemState = 1;
    EXPECT_TRUE(sells(10022)) << "the account has had it";
}

} // namespace

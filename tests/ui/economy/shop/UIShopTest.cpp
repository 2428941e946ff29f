/*
 * Drives the shop window, its pages and single product cards against a sample game world. Requests
 * travel over a loopback connection; Exchange takes them from the server, lets the zone answer and
 * hands the answers to the client, so a test can look at the window both before and after. The
 * client's character, the contents switches and the clocks are shared state, which tests set
 * before the window or a card reads them. Results are read back from the rows behind the lists and
 * from the active cards.
 */
#include "ui/economy/shop/UIShop.h"

#include "core/BroadCastMessenger.h"
#include "core/InGameTimeManager.h"
#include "core/VDStringTable.h"
#include "data/CONTENTS_DATA.h"
#include "data/Contents.h"
#include "data/GOLD_SHOP_DATA.h"
#include "data/ITEM_DATA.h"
#include "data/SHOP_GUERILLA_DATA.h"
#include "engine/base/Clock.h"
#include "engine/ui/Grid.h"
#include "engine/ui/Label.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/Slider.h"
#include "engine/ui/Sprite.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/CopyOf.h"
#include "records/G_SHOP_GUERILLA_INFO.h"
#include "rules/Wearing.h"
#include "tests/Notices.h"
#include "tests/ui/items/SampleBag.h"
#include "testworld/zone/Zone.h"
#include "ui/economy/shop/UIShopItem.h"
#include "ui/economy/shop/UIShopItemSubData.h"
#include "ui/economy/shop/UIShopScrollView.h"
#include "ui/economy/shop/UIShopScrollView_New.h"
#include "ui/economy/shop/UIShopSilverBuyPopup.h"
#include "ui/economy/shop/UIShopSubTab.h"
#include "ui/economy/shop/UIShop_Event.h"
#include "ui/economy/shop/UIShop_Gold.h"
#include "ui/economy/shop/UIShop_Guerilla.h"
#include "ui/framework/UIController.h"

#include <gmock/gmock.h>

using namespace engine;
using testing::ElementsAre;

namespace {

using Numbers = std::vector<int32_t>;

/// The shop of the sample content, and the sample world that sells there.
class UIShopTest : public SampleBag {
protected:
    UIShopTest() {
        window.Object().Attach(screens.Object());
        window.Object().SetName("UIShop");
        window.Initialize(20);
        screens.AddCurrentSceneUIPrefabs(window);
        own.mInventorySilverMoney = 5000;
        own.mGoldMoney = 10000;
        Global().SelectRealServerNumber = 1;
        EXPECT_EQ(Network().Connect_2("127.0.0.1", server.Port()), 0);
    }
    /// So many requests reach the world, and its answers the player.
    std::vector<testworld::Request> Exchange(size_t count) {
        // The zone works on a copy of the client's character as it is now, so a test must change
        // the purse or bag before it calls this.
        zone.character = CopyOf(own);
        std::vector<testworld::Request> requests;
        while (requests.size() < count) {
            requests.push_back(server.TakeRequests(1).at(0));
            EXPECT_TRUE(Answer(zone, requests.back()));
            const std::string news = std::exchange(zone.news, {});
            for (size_t at = 0; at < news.size();) { // one message after another
                // Each message begins with its whole length, these four bytes included: lengths of
                // 12 and 20 are read at 0 and 12, and the loop ends at 32.
                int32_t size;
                std::memcpy(&size, news.data() + at, 4);
                Network().Receive({reinterpret_cast<const uint8_t*>(news.data()) + at, size_t(size)});
                at += size;
            }
        }
        return requests;
    }
    // Opening sends two requests, and the pages have their goods only after both answers. A test
    // that wants to see the window before that calls ActivateUI itself.
    void Open() {
        window.ActivateUI();
        Exchange(2);
    }
    Numbers Listed() const {
        Numbers items;
        for (const shopItemData& row : window.SelectItemSubData->ScrollView->sortingOrderShopItemList)
            items.push_back(row.itemIndex);
        return items;
    }
    static Numbers Shown(const UIShopScrollView_New& list) {
        Numbers products;
        for (const Ref<UIShopItem>& card : list.listShopItem)
            if (card->Object().Active())
                products.push_back(card->mIndex);
        return products;
    }
    static void Switch(int32_t key, bool on) { Contents().mCONTENTS_ACTIVE_INFO[key].mActive = on; }
    template <class Deed> static std::string Told(Deed deed) {
        // The first call throws away what earlier steps left, so an empty result means that the
        // deed itself told nothing.
        Notices();
        deed();
        const std::vector<std::string> told = Notices();
        return told.empty() ? "" : told.back();
    }

    UIController& screens = ShowNotices();
    UIShop& window = Make<UIShop>("UIShop");
    testworld::Zone zone;
    testworld::GameServer server{testworld::Role::Zone};
};

TEST_F(UIShopTest, SilverBuysSomeOfWhatComesInStacks) {
    constexpr int32_t tea = 34, cost = 35;
    // Five more would make 1001 in slot 7. The fourth number of the request is therefore 0 instead
    // of 7.
    own.mInventoryInfo[7] = Thing(tea, 996);
    Open();
    window.OnClickSilverShop();
    EXPECT_THAT(Listed(), testing::Contains(tea));
    UIShopSilverBuyPopup& popup = *window.BuyInfo;
    window.OnCurrSelectShopItem(tea);
    EXPECT_EQ(popup.maxAmount, 5000 / cost);
    popup.SliderAmount->SetValue(0);
    EXPECT_EQ(popup.buyItemAmount, 1);
    // Half a step above five keeps float rounding from tipping the amount to four: 5.5 / 142 of
    // 142 gives 5.5, which counts as 5, and 5 * 35 is 175.
    popup.SliderAmount->SetValue(5.5f / float(popup.maxAmount));
    EXPECT_EQ(popup.LbBuyTotalSilverMoney->Text(), "175");

    popup.Onclick_BuyButton();
    popup.Onclick_BuyButton(); // one purchase at a time
    const testworld::Request request = Exchange(1).at(0);
    EXPECT_THAT(
        (Numbers{request.At<int32_t>(4), request.At<int32_t>(8), request.At<int32_t>(12), request.At<int32_t>(16)}),
        ElementsAre(1, tea, 5, 0))
        << "the stack has no room for five";
    EXPECT_EQ(own.mInventorySilverMoney, 5000 - 5 * cost);
    EXPECT_FALSE(popup.Object().Active());

    window.OnCurrSelectShopItem(11113); // dearer than all he has
    EXPECT_TRUE(popup.ObjLackMoney->Active());
    EXPECT_EQ(popup.buyItemAmount, 0);
}

TEST_F(UIShopTest, TabsListWhatFitsThemAndTheCharacter) {
    Open();
    // Collects the distinct values that one lookup gives for the listed items. A set with one
    // element thus proves that every row is of the same kind, and that the list is not empty.
    const auto kinds = [&](auto of) {
        std::set<int32_t> kinds;
        for (const int32_t item : Listed())
            kinds.insert((ItemTable().*of)(item));
        return kinds;
    };
    // Order matters here: tribe 4 does not open the window again, so it is tested on the window
    // last opened for tribe 1, and must follow it.
    const struct { int32_t tribe, weapon, wearer; } cases[] = {{2, 17, 3}, {3, 19, 4}, {1, 13, 2}, {4, 13, 5}};
    for (const auto& [tribe, weapon, wearer] : cases) {
        own.mTribe[0] = tribe;
        if (tribe != 4) // for whom nothing is made
            Open();
        window.OnClickSilverShop();
        // Whatever the handlers are called, the page behind this one is checked for weapon kinds
        // and the page behind OnClickShopWeapon for who can wear its clothes.
        window.OnClickShopEquipment();
        EXPECT_THAT(kinds(&ItemLookup::GET_TYPE_INFO_2_WITH_ITEM_DATA), ElementsAre(weapon));
        window.OnClickShopWeapon();
        const std::set<int32_t> wearers = kinds(&ItemLookup::GET_EQUIP_INFO_1_WITH_ITEM_DATA);
        EXPECT_EQ(wearers, tribe == 4 ? std::set<int32_t>() : std::set{wearer}) << "there are no clothes for all";
    }
    own.mTribe[0] = 1;
    Open();
    window.OnClickSilverShop();
    window.OnClickShopPotion();
    const Numbers medicine = Listed();
    // Potion types above 2 count as mana. The list passes if no lower type comes after one of
    // them, so 1, 2, 3, 4 is fine and 1, 3, 2 is not.
    const auto givesMana = [](int32_t item) { return ItemTable().GET_POTION_TYPE_1_WITH_ITEM_DATA(item) > 2; };
    EXPECT_TRUE(std::ranges::is_partitioned(medicine, std::not_fn(givesMana))) << "those for life stand first";
    const Ref<UIShopItemSubData> tabs = window.SelectItemSubData;
    window.OnClickShopEtc();
    Numbers others = Listed();
    ASSERT_GT(others.size(), medicine.size());
    EXPECT_TRUE(std::equal(medicine.begin(), medicine.end(), others.begin()));
    others.erase(others.begin(), others.begin() + std::ssize(medicine));
    const auto isOther = [&](int32_t item) {
        constexpr WornAs elsewhere[] = {WornAs::Weapon, WornAs::Clothes, WornAs::Gloves, WornAs::Boots};
        return std::ranges::count(elsewhere, UtilitySetting::HowWorn(item)) + std::ranges::count(medicine, item) == 0;
    };
    EXPECT_TRUE(std::ranges::all_of(others, isOther)) << "neither gear nor medicine again";
    constexpr int32_t ring = 20501, manual = 5006, othersManual = 5306;
    EXPECT_THAT(others, testing::IsSupersetOf({ring, manual}));
    EXPECT_THAT(others, testing::Not(testing::Contains(othersManual)));
    tabs->SubMenuItem[0]->OnClickSubMenuTab();
    EXPECT_TRUE(tabs->SelectSubMenuTabSpr[0]->Object().Active());
    tabs->SubMenuItem[0]->sortItemLists(12, window);
    EXPECT_TRUE(Listed().empty());
}

TEST_F(UIShopTest, WhoMayEnterSeesWhatHisTribeCanBuy) {
    Global().mGuest = true;
    Open();
    EXPECT_EQ(Told([&] { window.OnClickGoldShop(); }), VDStringTable::Get(12006));
    Switch(21, true);
    EXPECT_EQ(Told([&] { window.OnClickEventShop(); }), VDStringTable::Get(12092));
    Switch(21, false);
    Global().mGuest = false;

    const struct {
        int32_t tribe, flag;
        Numbers sets;
    } cases[] = {{1, 1533, {30018, 30021}}, {2, 1534, {30019, 30023}}, {4, 1556, {}}};
    for (const auto& [tribe, flag, sets] : cases) {
        own.mTribe[0] = tribe;
        Open();
        Numbers flags, offered;
        for (const SHOP_GOLD_FACTOR& product : window.ListGoldShopItem())
            if (product.mItemIndex >= 1533 && product.mItemIndex <= 1556 && product.mItemIndex != 1547)
                flags.push_back(product.mItemIndex);
        for (const SHOP_GOLD_FACTOR& product : window.ListEventShopItem())
            if (product.mShopIndex >= 30018)
                offered.push_back(product.mShopIndex);
        EXPECT_THAT(flags, ElementsAre(flag));
        EXPECT_EQ(offered, sets) << tribe;
    }
}

TEST_F(UIShopTest, AnOpenPageFillsWhenTheGoodsCome) {
    // Open is not used, because it would deliver both answers at once and the page would never be
    // seen empty.
    window.ActivateUI();
    window.OnClickGoldShop();
    const UIShopScrollView_New& list = *window.gold_shop->Scrollview_Small;
    EXPECT_TRUE(Shown(list).empty());
    Exchange(2);
    EXPECT_FALSE(Shown(list).empty());
}

TEST_F(UIShopTest, FirstPurchasesOfGoldGiveMore) {
    Open();
    window.OnClickGoldShop();
    UIShopScrollView_New& list = *window.gold_shop->Scrollview_Small;
    EXPECT_THAT(Shown(list), ElementsAre(10014, 10016, 10018, 10015, 10017, 10020, 10021, 10022));
    // Entry 3 belongs to the product in place 3: 10015 stands there while the entry is 0, and
    // 10105 takes its place once it is 1 and the success message makes the page read it again.
    Global().mFirstBuyGold[3] = 1;
    BroadCastMessenger::Broadcast(BCMsgID::SERVER_R_SHOP_GOLD_ITEM_BUY_SUCCESS);
    EXPECT_EQ(Shown(list)[3], 10105);
    Global().SelectRealServerNumber = 3;
    window.gold_shop->Onclick_Tab_Package();
    RunFrame(0.01f), RunFrame(0.01f), RunFrame(0.01f);
    EXPECT_THAT(Shown(list), testing::Contains(1099)) << "sold on this server only";
    Global().SelectRealServerNumber = 1;
    window.gold_shop->Onclick_Tab_Package();
    EXPECT_THAT(Shown(list), testing::Not(testing::Contains(1099)));
}

TEST_F(UIShopTest, TheEventShopFollowsTheStock) {
    Open();
    window.OnClickEventShop();
    Exchange(1);
    UIShopScrollView_New& list = *window.event_shop->EventList;
    const auto left = [&] { return list.listShopItemInfo.at(0).RemainCount; };
    const ShopItem_Info first = list.listShopItemInfo.at(0);
    const int32_t before = left();
    // Success comes with the code 0 and takes one off the displayed stock without asking the
    // server. Code 2 below gives a notice instead.
    BroadCastMessenger::Broadcast(BCMsgID::SERVER_R_SHOP_ITEM_BUY_SUCCESS, 0, first.ItemIndex);
    EXPECT_EQ(left(), before - 1) << "at once";
    EXPECT_EQ(Told([&] { BroadCastMessenger::Broadcast(BCMsgID::SERVER_R_SHOP_ITEM_BUY_SUCCESS, 2, first.ItemIndex); }),
              VDStringTable::Get(11134));
    // The stock changes in the zone alone; the client still has its old number until it asks
    // again.
    Steer(zone, Format("stock {0} 0", first.ShopIndex));
    // Fourteen frames of 0.25 s make 3.5 s, in which the open page has to send a new request by
    // itself. Exchange then finds it, and would fail without one.
    for (float seconds = 0; seconds < 3.5f; seconds += 0.25f)
        RunFrame(0.25f);
    Exchange(1);
    EXPECT_EQ(left(), 0);
    EXPECT_THAT(Shown(list), testing::Not(testing::Contains(first.ShopIndex)));
}

TEST_F(UIShopTest, FewEventProductsStandInTheMiddle) {
    Switch(2002, true);
    Open();
    window.OnClickEventShop();
    Exchange(1);
    UIShopScrollView_New& list = *window.event_shop->EventList;
    std::vector<SHOP_GOLD_FACTOR> products(9);
    for (SHOP_GOLD_FACTOR& product : products)
        product.mItemIndex = product.mRemainNum = 1;
    // Eight are centred and nine start at the left. The second nine shows that the list also finds
    // its way back from the middle.
    for (const size_t count : {9, 8, 9}) {
        list.Reset_Event_RemainCount(std::span(products).first(count));
        list.Reset();
        EXPECT_EQ(list.Grid_Shop->pivot, count == 9 ? Pivot::Left : Pivot::Center) << count;
    }
}

/// A card by itself, at noon of a day.
class UIShopItemTest : public UIShopTest {
protected:
    UIShopItemTest() {
        // Local time is eight hours ahead of UTC, and both clocks stand on 20 March, so today is
        // the same date by either.
        SetLocal(DateTime(2027, 3, 20, 12));
        SetUtc(DateTime(2027, 3, 20, 4));
        info.ShopIndex = 1011;
        info.ItemIndex = 1127;
        info.ItemDuplication = 3;
        info.ShopType = 1;
        info.ShopClassType = SHOP_CLASS_TYPE::GOLD_SHOP;
    }
    bool IsCovered() {
        card.SetShopItem(info);
        EXPECT_EQ(card.isImpossibleBuy, card.Obj_ImpossibleBuy->Active());
        return card.isImpossibleBuy;
    }
    void Bought(int32_t times, TimeSpan until) {
        // The row holds the product, the end of its period in UTC seconds and how often it was
        // bought. Row 4 is not the first, so the card has to search for the product.
        own.mBuyCashItemInfo(4, 0) = info.ShopIndex;
        own.mBuyCashItemInfo(4, 1) = int32_t((UtcNow() + until).Unix());
        own.mBuyCashItemInfo(4, 2) = times;
    }

    ShopItem_Info info;
    UIShopItem& card = Make<UIShopItem>("ShopCard");
};

TEST_F(UIShopItemTest, ALimitHoldsUntilItBeginsAnew) {
    info.DateLimitType = 1;
    info.DateLimitCount = 3;
    EXPECT_FALSE(IsCovered());
    EXPECT_EQ(card.Lb_RemainCount->Text(), VDStringTable::Get(11149, 3));
    Bought(2, TimeSpan::Seconds(3600));
    EXPECT_FALSE(IsCovered());
    EXPECT_EQ(card.Lb_RemainCount->Text(), VDStringTable::Get(11149, 1));
    // That is 10890 s, or 3 h 1 min 30 s; the label drops the seconds.
    Bought(3, TimeSpan::Seconds(3 * 3600 + 90));
    EXPECT_TRUE(IsCovered());
    EXPECT_EQ(card.Lb_BuyRemainTime->Text(), "3 h 1 min");
    // Once the period has ended the old number no longer counts: after 1 or 3 purchases the card
    // offers all three again.
    for (const int32_t times : {1, 3}) {
        Bought(times, TimeSpan::Seconds(-1));
        EXPECT_FALSE(IsCovered());
        EXPECT_EQ(card.Lb_RemainCount->Text(), VDStringTable::Get(11149, 3)) << times;
    }
    info.ShopIndex = 40004; // no time is told
    Bought(3, TimeSpan::Seconds(3600));
    EXPECT_TRUE(IsCovered());
    EXPECT_EQ(card.Lb_BuyRemainTime->Text() + card.Lb_BuyRemainCount->Text(), "");
}

TEST_F(UIShopItemTest, TicketsOfGoldRunOutFirst) {
    info.ShopType = 8;
    info.ItemIndex = 1114;
    const struct {
        int32_t lastDay;
        bool covered;
    } twentyDays[] = {{0, false}, {20270325, true}, {20270310, true}, {20270309, false}};
    // Dates are written as year, month and day, and today is 20270320. A last day up to ten days
    // back still covers the card: 20270310 does, 20270309 does not, and neither does 0.
    for (const auto& [lastDay, covered] : twentyDays) {
        own.mDayGoldBuyDate = lastDay;
        EXPECT_EQ(IsCovered(), covered) << lastDay;
    }
    info.ItemIndex = 1129;
    // For this ticket the border is today itself: 20270320 still covers and 20270319 does not.
    for (const auto& [lastDay, covered] : {std::pair(20270321, true), {20270320, true}, {20270319, false}}) {
        own.mDayGoldBuyDate_7Days = lastDay;
        EXPECT_EQ(IsCovered(), covered) << lastDay;
    }
    own.mDayGoldBuyDate_7Days = 20270320;
    // The same last day covered the card above; a time in entry 6 is what uncovers it.
    own.mDayGoldAddDate_7Days[6] = int32_t(UtcNow().Unix()); // the last day's gold is taken
    EXPECT_FALSE(IsCovered());
}

TEST_F(UIShopItemTest, EventProductsSayHowLongTheyAreSold) {
    UIShopItem& event = Make<UIShopItem>("ShopItem_Event");
    info.ShopClassType = SHOP_CLASS_TYPE::EVENT_SHOP;
    info.ShopType = 3;
    info.RemainCount = 7;
    // Summer comes before the festival when both switches are on. In the other cases the end date
    // chooses between two captions: 0 shows the stock, a date shows the last day.
    const struct {
        bool summer, festival;
        int32_t ends;
        std::string caption, ribbon;
    } cases[] = {{false, false, 0, VDStringTable::Get(12031), "UI_IMG_LIMITED_RIBBON"},
                 {false, false, 20271231, VDStringTable::Get(12066), "UI_IMG_LIMITED_GREEN_RIBBON"},
                 {false, true, 0, VDStringTable::Get(12542), "UI_EVENT_SHOP_NOTE_BG_02"},
                 {false, true, 20271231, VDStringTable::Get(12543), "UI_EVENT_SHOP_NOTE_BG_01"},
                 {true, true, 0, "여름한정", "UI_EVENT_SHOP_NOTE_BG_03"}};
    for (const auto& [summer, festival, ends, caption, ribbon] : cases) {
        Switch(2000, summer);
        Switch(2002, festival);
        // The end comes from the shop's table and not from info, so it must be written before
        // SetShopItem reads it.
        Data().mGOLDSHOP_DATA[info.ShopIndex].mBuyLimitTime = ends;
        event.SetShopItem(info);
        EXPECT_EQ(event.Lb_BuyLimit->Text(), caption);
        EXPECT_EQ(event.Sp_BuyLimitIcon->SpriteName(), ribbon);
        EXPECT_EQ(event.Lb_RemainCount->Object().Active(), ends == 0) << "a last day, or a stock";
    }
}

TEST_F(UIShopItemTest, ASaleIsLimitedAndEnds) {
    UIShop_Guerilla& shop = Make<UIShop_Guerilla>("UIGuerillaShop");
    shop.Object().Attach(screens.Object());
    shop.Initialize(20);
    shop.ActivateUI();
    EXPECT_TRUE(screens.popup) << "no sale is open";
    shop.GuerillaShopFinish();

    // The client leaves the fixture's fixed day for the real time, from which the server time
    // below is also taken. If the two differed, the time left for the sale would be wrong.
    SetUtc(DateTime::FromUnix(std::time(nullptr)));
    Steer(zone, "sale 3600");
    // Here the news is handed over whole, without the splitting in Exchange, so it must be a
    // single message.
    const std::string news = std::exchange(zone.news, {});
    Network().Receive({reinterpret_cast<const uint8_t*>(news.data()), news.size()});
    InGameTimeManager::Instance().UpdateServerTime(int32_t(std::time(nullptr)));
    shop.ActivateUI();
    const UIShopScrollView_New& list = *shop.EventList;
    EXPECT_TRUE(std::ranges::is_sorted(list.listShopItemInfo, {}, &ShopItem_Info::Money));
    EXPECT_EQ(list.listShopItemInfo.size(), 8u);
    const auto cardOf = [&](int32_t product) {
        return *std::ranges::find(list.listShopItem, product, [](const Ref<UIShopItem>& c) { return c->mIndex; });
    };
    EXPECT_FALSE(cardOf(8)->SoldOutObj->Active()) << "any number may be bought";
    Network().T_GUERILLA_SHOP_BUY(1, 2, "", true, 0); // one of a kind
    Exchange(1);
    EXPECT_EQ(cardOf(2)->Lb_LockLb->Text(), VDStringTable::Get(12501));
    Global().mG_SHOP_GUERILLA_INFO.mSHOP_GUERILLA_INFO_LIST[0].mLimitBuyCost = 100;
    BroadCastMessenger::Broadcast(BCMsgID::UI_REFRESH_Guerilla_BuyLimit);
    EXPECT_FALSE(cardOf(4)->isImpossibleBuy);
    EXPECT_EQ(cardOf(6)->Lb_LockLb->Text(), VDStringTable::Get(12506)) << "dearer than what he may still spend";
}

} // namespace

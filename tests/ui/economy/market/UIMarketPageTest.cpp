/*
 * Plays the market page from both sides: searching, sorting and buying on one tab, offering,
 * collecting and taking back on the other. The tests press the page's own handlers, read the
 * requests that reach the server as text through Asked, and play the answers by handing messages
 * straight to the network. Search results land in Network().ListMarketItemInfo, which both tabs
 * share and which Order reads after filtering and sorting. A request leaves the network waiting,
 * so a test must call Asked, or free the network, before the next one can go out.
 */
#include "ui/economy/market/UIMarketPage.h"

#include "core/BroadCastMessenger.h"
#include "core/VDStringTable.h"
#include "data/CONTENTS_DATA.h"
#include "data/ITEM_DATA.h"
#include "data/MARKET_DATA.h"
#include "engine/ui/Label.h"
#include "engine/ui/Sprite.h"
#include "engine/ui/TouchArea.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/CopyOf.h"
#include "records/MARKET_ITEMINFO.h"
#include "tests/Notices.h"
#include "tests/ui/items/SampleBag.h"
#include "testworld/GameServer.h"
#include "testworld/Message.h"
#include "ui/economy/market/UIMarketBuyPopup.h"
#include "ui/economy/market/UIMarketBuyTab.h"
#include "ui/economy/market/UIMarketCalculator.h"
#include "ui/economy/market/UIMarketFilterItemType.h"
#include "ui/economy/market/UIMarketInven.h"
#include "ui/economy/market/UIMarketItem.h"
#include "ui/economy/market/UIMarketItemList.h"
#include "ui/economy/market/UIMarketRegistItemList.h"
#include "ui/economy/market/UIMarketRegistPopup.h"
#include "ui/economy/market/UIMarketRegistTab.h"
#include "ui/economy/market/UIMarketSearchFilter.h"
#include "ui/framework/UIController.h"

#include <gmock/gmock.h>

using namespace engine;
using testing::ElementsAre;

namespace {

constexpr int32_t Sword = 11102, GreatSword = 11103, PlainSword = 11101, Pill = 36, Jewel = 40101;
constexpr int32_t ForSale = 1, Sold = 3;

/// Both layouts of the sample content, before a server that only listens.
class UIMarketPageTest : public SampleBag {
protected:
    using Requests = std::vector<std::string>;
    // The tests fill this by position, so the order of the members matters; silver and state may
    // be left out.
    struct Offer {
        int32_t number, item, amount, gold, silver = 0, state = ForSale;
    };

    // The server member already exists when this body runs, so its port can be used. The purse of
    // 100000 of each money is the limit that the refusal test exceeds by one.
    UIMarketPageTest() {
        EXPECT_EQ(Network().Connect_2("127.0.0.1", server.Port()), 0);
        own.mGoldMoney = own.mInventorySilverMoney = 100000;
    }
    UIMarketPage& Open(bool simple = true, MARKET_OPENTYPE type = MARKET_OPENTYPE::NPC) {
        // The content switch and the name of the layout are chosen together, and before Init, so
        // that the page's logic and its objects agree.
        Contents().mCONTENTS_ACTIVE_INFO[327].mActive = simple;
        UIMarketPage& page = Make<UIMarketPage>(simple ? "UIMarket_Simple" : "UIMarket_New");
        page.Object().Attach(screens.Object());
        page.Init();
        page.OpenPage(type);
        return page;
    }
    /// What was asked since the last call, each as "name:first,second,...". Nothing is waited for any more.
    Requests Asked(size_t count = 0) {
        Requests asked;
        for (const auto& request : server.TakeRequests(count)) {
            std::string text = request.kind.name;
            // The first four bytes are skipped and the rest is read as 32-bit numbers: a request
            // of 12 bytes gives two of them, as in "T_MARKET_BUY:11,2".
            for (int at = 4; at < request.kind.size; at += 4)
                text += (at == 4 ? ":" : ",") + std::to_string(request.At<int32_t>(at));
            asked.push_back(text);
        }
        Network().mWaitForPacketResult = false;
        return asked;
    }
    template <class... Fields> static void Receive(int32_t id, const Fields&... fields) {
        // The text needs a name of its own, because Receive gets only a view of its bytes.
        const std::string message = testworld::Message(id, fields...);
        Network().Receive({reinterpret_cast<const uint8_t*>(message.data()), message.size()});
    }
    static void Find(const std::vector<Offer>& offers) {
        // A result is an opening message, one message per offer and a closing one. An empty list
        // sends just the first and the last, which ends a search that found nothing.
        Receive(86);
        for (const Offer& offer : offers) {
            auto entry = Fresh<MARKET_ITEMINFO>();
            entry.mMarketInfoIndex = offer.number;
            entry.mState = offer.state;
            entry.mItemFactor = Thing(offer.item, offer.amount);
            entry.mGoldMoney = offer.gold;
            entry.mSilverMoney = offer.silver;
            Receive(87, entry);
        }
        Receive(88);
    }
    // Reads the shared list and not the visible rows, so it shows what filtering has dropped as
    // well as the order.
    static std::vector<int32_t> Order() {
        std::vector<int32_t> numbers;
        for (const MARKET_ITEMINFO& offer : Network().ListMarketItemInfo)
            numbers.push_back(offer.mMarketInfoIndex);
        return numbers;
    }
    // The first call to Notices throws away what was told earlier, so the result is the last
    // notice the deed itself caused, or an empty text if there was none.
    template <class Deed> static std::string Told(Deed deed) {
        Notices();
        deed();
        const std::vector<std::string> told = Notices();
        return told.empty() ? "" : told.back();
    }
    // The handlers take the player's choice from the name of the pressed object, so an empty
    // object with the right name is enough to press any button.
    static Ref<SceneObject> Named(const std::string& name) { return Create(name); }
    static bool IsCovered(const UIMarketPage& page) { return page.Obj_ServerLoading->Active(); }

    UIController& screens = ShowNotices();
    testworld::GameServer server{testworld::Role::Zone};
};

// Buying

TEST_F(UIMarketPageTest, ShowsFiveOffersAPageAndBuysTheTappedOne) {
    UIMarketPage& page = Open();
    UIMarketItemList& list = *page.BuyTab->SearchItemList;
    EXPECT_TRUE(list.Lb_EmptySearchList->Object().Active());
    EXPECT_TRUE(server.TakeRequests().empty()) << "this layout waits for the player";
    page.BuyTab->SearchFilter->Popup_ItemType->OnClickSearch();
    EXPECT_EQ(Asked(1), Requests{"T_MARKET_SEARCH:1,2,0,1,1001,0,0,0"});
    std::vector<Offer> offers;
    // Odd numbers also cost 70 silver, even ones gold alone. Twelve offers at five a page make
    // three pages, with 11 and 12 on the last.
    for (int32_t i = 1; i <= 12; ++i)
        offers.push_back({i, Sword, 1, i * 10, i % 2 * 70});
    Find(offers);
    EXPECT_FALSE(IsCovered(page));
    // Neither end may be passed: going back from page 1 stays there, and three steps forward stop
    // at 3.
    list.OnClickPrevPage();
    EXPECT_EQ(list.currentPage, 1);
    for (int i = 0; i < 3; ++i)
        list.OnClickNextPage();
    EXPECT_EQ(list.Lb_Page->Text(), "3/3");
    const auto isShown = [&](int32_t row) { return list.ArrMarketItem[row]->Object().Active(); };
    EXPECT_TRUE(isShown(1));
    EXPECT_FALSE(isShown(2));
    EXPECT_LT(list.Sp_NextPagebutton->Alpha(), list.Sp_PrevPagebutton->Alpha());
    const auto price = [&](int32_t row) {
        const UIMarketItem& offer = *list.ArrMarketItem[row];
        return offer.Lb_Gold->Text() + (offer.Lb_Silver->Object().Active() ? " " + offer.Lb_Silver->Text() : "");
    };
    EXPECT_EQ(price(0), "110 70");
    EXPECT_EQ(price(1), "120") << "in gold alone";

    // Slots 0 and 1 are taken, so slot 2 is the free one that the request must name beside offer
    // 11.
    own.mInventoryInfoSize = 3;
    Put(0, Pill);
    Put(1, Pill);
    list.ArrMarketItem[0]->OnclickItem();
    UIMarketBuyPopup& popup = *page.BuyTab->BuyPopup;
    EXPECT_EQ(popup.Lb_Gold->Text() + " " + popup.Lb_Silver->Text(), "110 70");
    popup.OnclickBuy();
    popup.OnclickBuy();
    EXPECT_TRUE(IsCovered(page));
    EXPECT_EQ(Asked(1), Requests{"T_MARKET_BUY:11,2"}) << "two presses buy once";
    // Success and failure end alike: a notice, a closed popup and a new search, which keeps the
    // page covered until its answer comes.
    for (const auto& [result, text] : {std::pair(1, 10833), {0, 10832}}) { // somebody was faster, or not
        popup.Object().SetActive(true);
        EXPECT_EQ(Told([&] { Receive(89, result); }), VDStringTable::Get(text));
        EXPECT_FALSE(popup.Object().Active());
        EXPECT_EQ(Asked(1), Requests{"T_MARKET_SEARCH:1,2,0,1,1001,0,0,0"}) << "what is left";
        Find({});
        EXPECT_FALSE(IsCovered(page));
    }
}

TEST_F(UIMarketPageTest, RefusesWhatCannotBeBought) {
    UIMarketPage& page = Open();
    UIMarketBuyPopup& popup = *page.BuyTab->BuyPopup;
    const auto buy = [&](int32_t gold, int32_t silver) {
        auto offer = Fresh<MARKET_ITEMINFO>();
        offer.mItemFactor = Thing(Sword);
        offer.mGoldMoney = gold;
        offer.mSilverMoney = silver;
        page.BuyTab->Open_BuyPopup(offer);
        return Told([&] { popup.OnclickBuy(); });
    };
    // Each money is checked for itself: one gold too many is refused, and so is one silver too
    // many when the gold would do.
    EXPECT_EQ(buy(100001, 0), VDStringTable::Get(10829));
    EXPECT_EQ(buy(10, 100001), VDStringTable::Get(10829));
    own.mInventoryInfoSize = 1;
    Put(0, Pill);
    // Exactly what the purse holds is enough, so the refusal now comes from the full bag.
    EXPECT_EQ(buy(100000, 100000), VDStringTable::Get(10830));
    EXPECT_TRUE(server.TakeRequests().empty());
    page.OpenPage(MARKET_OPENTYPE::OTHERTRIBENPC);
    // Called only to open the popup; at a merchant of another tribe a text stands in place of the
    // button.
    buy(10, 0);
    EXPECT_FALSE(popup.Obj_BuyButton->Active());
    EXPECT_TRUE(popup.Lb_ImpossibleBuy->Object().Active());
}

TEST_F(UIMarketPageTest, SortsByGradeThenByTheSecondOrder) {
    UIMarketSearchFilter& filter = *Open().BuyTab->SearchFilter;
    // Grades 1, 3, 3, 4, 3; the pills are of level 0.
    const std::vector<Offer> offers = {
        {1, PlainSword, 1, 50}, {2, Sword, 2, 100}, {3, Sword, 1, 0, 9}, {4, GreatSword, 1, 70}, {5, Sword, 1, 50}};
    // Within grade 3, equal levels keep the order of arrival: 2, 3, 5. By price the whole offer
    // counts: "price 4" puts 5 at 50 before 2 at 100, although 2 holds two pieces at 50 each.
    // Offer 3 has no gold price and stays behind both in either direction.
    const std::pair<const char*, std::vector<int32_t>> seconds[] = {{"level 1", {4, 2, 3, 5, 1}},
                                                                    {"level 2", {4, 2, 3, 5, 1}},
                                                                    {"price 3", {4, 2, 5, 3, 1}},
                                                                    {"price 4", {4, 5, 2, 3, 1}}};
    for (const auto& [button, order] : seconds) {
        // The list is sorted in place, so it is sent anew for each button; otherwise ties would
        // depend on the order before.
        Find(offers);
        filter.OnClick_SecondSortType(Named(button));
        EXPECT_EQ(Order(), order) << button;
    }
    // The second order is still "price 4", which is why 5 comes before 2 and 3 in the middle.
    filter.OnClick_FirstSortType(Named("2"));
    EXPECT_EQ(Order(), (std::vector<int32_t>{1, 5, 2, 3, 4})) << "the lowest grade first";
}

TEST_F(UIMarketPageTest, TheFullLayoutSearchesAtOnceAndSortsByThePriceOfOne) {
    UIMarketPage& page = Open(false);
    UIMarketSearchFilter& filter = *page.BuyTab->SearchFilter;
    EXPECT_EQ(Asked(1), Requests{"T_MARKET_SEARCH:1,2,1,1,1001,0,1,112"});
    // Gold for one piece is 150, 0, 100 and none. Offer 3 is the dearest as a whole, yet at 1000 /
    // 10 it comes before offer 1.
    const std::vector<Offer> offers = {
        {1, Pill, 1, 150}, {2, Pill, 0, 999, 5}, {3, Pill, 10, 1000}, {4, Pill, 1, 0, 3}};
    Find(offers);
    EXPECT_THAT(Order(), ElementsAre(2, 3, 1, 4)) << "no amount costs nothing; without a price it comes last";
    filter.Onclick_SortType(Named("2"));
    Find(offers);
    // The dearest piece now leads, but offer 4 without a gold price stays last in this direction
    // too.
    EXPECT_THAT(Order(), ElementsAre(1, 3, 2, 4));
    filter.Onclick_Grade(Named("grade 3"));
    filter.Onclick_Lv(Named("4"));
    filter.OnClickTribe(Named("4"));
    filter.OnClickSearch();
    // The three filters only note the choice; the comparison would also show a request sent by one
    // of them.
    EXPECT_EQ(Asked(1), Requests{"T_MARKET_SEARCH:1,4,3,1,1007,0,158,169"});
}

TEST_F(UIMarketPageTest, SearchesForTheGoodsThatAreShown) {
    // Puts exactly one recipe under class 10, second type 3, so the tests below know its search
    // number, 77, and that there is no further one.
    Data().mMarketSearchData[10][3] = {{.mIndex = 900, .mTribe = TRIBE_TYPE::JEONGPA, .mMarketSearchIndex = 77}};
    UIMarketSearchFilter& filter = *Open().BuyTab->SearchFilter;
    UIMarketFilterItemType& popup = *filter.Popup_ItemType;
    filter.Onclick_ItemTypeSelect();
    EXPECT_TRUE(popup.classTabs[9]->Active());
    // Each row names the class, the second type, the place within the goods and the end of the
    // expected request. For armour and books the search number follows the class at once; for the
    // last two the second type stands between them.
    const std::tuple<const char*, const char*, const char*, const char*> choices[] = {
        {"2", "2", "3", "1,2,0,2,2013,0,0,0"},   // armour
        {"5", "1", "1", "1,2,0,5,5038,0,0,0"},   // books
        {"9", "1", "6", "1,2,0,9,1,9064,0,0"},   // what one crafts with
        {"10", "13", "1", "1,2,0,10,3,77,0,0"}}; // recipes; the highest digit counts
    for (const auto& [type, second, goods, search] : choices) {
        popup.Onclick_ClassType(Named(type));
        popup.Onclick_SkillWeapon(Named(second));
        popup.Onclick_ItemType(Named(goods));
        popup.OnClickSearch();
        EXPECT_EQ(Asked(1), Requests{std::string("T_MARKET_SEARCH:") + search}) << type;
    }
    // Class 10 with second type 3 holds a single row, so a twelfth place selects nothing: no
    // search goes out and the label stays empty.
    popup.Onclick_ItemType(Named("12")); // there are not so many
    popup.OnClickSearch();
    EXPECT_TRUE(server.TakeRequests().empty());
    EXPECT_EQ(filter.Lb_SubClassType->Text(), "");
}

TEST_F(UIMarketPageTest, BooksForOtherWeaponsGo) {
    UIMarketSearchFilter& filter = *Open().BuyTab->SearchFilter;
    filter.SelectClassType = MARKET_CLASS_TYPE::SKILL;
    filter.SelectTribeType = TRIBE_TYPE::SAPA;
    filter.SelectSecondType = 2;
    Data().mITEM_INFO[5606].mEquipInfo[0] = 1; // for everybody
    const std::vector<Offer> books = {{1, 5006, 1, 10}, {2, 5306, 1, 10}, {3, 5606, 1, 10}};
    Find(books);
    EXPECT_THAT(Order(), testing::UnorderedElementsAre(2, 3));
    // With one kind of book chosen nothing is dropped any more, not even the book that went
    // before.
    filter.SelectSubClassType = 6;
    Find(books);
    EXPECT_EQ(Order().size(), 3u);
}

// Sets the filter for each row of the market table as a player would, then offers that very item.
// It must survive the filter, or it could be listed but never found.
TEST_F(UIMarketPageTest, FindsWhateverItLists) {
    UIMarketSearchFilter& filter = *Open().BuyTab->SearchFilter;
    for (const auto& [number, row] : Data().mMARKET_INFO) {
        filter.SelectClassType = row.mItemCategory1;
        filter.SelectSecondType = row.mItemCategory2;
        // A row for all tribes keeps the tribe chosen before, since any will do.
        if (row.mTribe != TRIBE_TYPE::COMMON)
            filter.SelectTribeType = row.mTribe;
        const std::vector<MARKET_DATA> rows = filter.Rows();
        const auto place = std::ranges::find(rows, number, &MARKET_DATA::mIndex);
        // Ends the test at once, because the place computed below would mean nothing for a row
        // that was not found.
        ASSERT_NE(place, rows.end()) << number;
        // Places are counted from 1.
        filter.SelectSubClassType = int32_t(place - rows.begin()) + 1;
        Find({{1, row.mItemIconIndex, 1, 10}});
        EXPECT_EQ(Order().size(), 1u) << VDStringTable::Get(row.mItemNameIndex);
    }
}

TEST_F(UIMarketPageTest, SearchesOnceAnotherAnswerHasCome) {
    // Set before the page opens, so the search this layout makes at once has to wait. By the time
    // the network is free the other tab shows, and its search is the one that goes out.
    Network().mWaitForPacketResult = true;
    UIMarketPage& page = Open(false);
    page.OnClickRegistTab();
    RunFrame(0.25f);
    EXPECT_TRUE(server.TakeRequests().empty());
    Network().Free(S02_NETWORK_OBJECT::P);
    RunFrame(0.25f);
    EXPECT_EQ(Asked(1), Requests{"T_MARKET_SEARCH:2,0,0,0,0,0,0,0"}) << "only what shows now";
}

TEST_F(UIMarketPageTest, EachTabShowsOnlyWhatItHasAskedFor) {
    UIMarketPage& page = Open(false);
    const std::vector<Offer> offers = {{7, Sword, 1, 10}};
    page.OnClickRegistTab(); // before the answer to the first search
    // Read from the server directly and not through Asked, which would clear the waiting flag; the
    // first search must still be unanswered when the tab has changed.
    EXPECT_EQ(Requests(1, server.TakeRequests(1)[0].kind.name), Requests{"T_MARKET_SEARCH"});
    Find(offers);
    EXPECT_FALSE(page.RegistTab->RegistList->Arr_MarketItem[0]->Object().Active()) << "others offer that";
    EXPECT_TRUE(IsCovered(page));
    page.OnClick_BuyTab();
    EXPECT_EQ(server.TakeRequests(1).size(), 1u);
    // This answers the search for one's own offers, which the first answer had released. Only
    // after it does the buying tab get to send its own search, whose answer it finally shows.
    Find(offers);
    EXPECT_FALSE(page.BuyTab->SearchItemList->ArrMarketItem[0]->Object().Active()) << "nobody buys from himself";
    EXPECT_EQ(Asked(1), Requests{"T_MARKET_SEARCH:1,2,1,1,1001,0,1,112"});
    Find(offers);
    EXPECT_TRUE(page.BuyTab->SearchItemList->ArrMarketItem[0]->Object().Active());
}

// Selling

TEST_F(UIMarketPageTest, TotalsStayWithinAPurse) {
    UIMarketPage& page = Open();
    Put(3, Pill, 50);
    page.OnClickRegistTab();
    page.RegistTab->OpenRegistPopup(3);
    UIMarketRegistPopup& popup = *page.RegistTab->RegistPopup;
    UIMarketCalculator& keys = *popup.Calculator;
    const auto type = [&](const std::string& digits) {
        for (const char digit : digits)
            keys.OnClickNumber(Named({digit}));
    };
    // For a stack the keys begin with the amount. A leading zero is dropped, and erasing an empty
    // input does no harm.
    type("07");
    EXPECT_EQ(keys.InputStrNumber(), "7");
    keys.OnClickErase();
    keys.OnClickErase();
    EXPECT_EQ(popup.itemAmount, 0);
    popup.OnClickInputSilver();
    // Eleven nines do not fit into 32 bits, so the input must stop at the limit of 2,000,000,000.
    type("99999999999");
    EXPECT_EQ(popup.silverMoney, 2000000000);
    popup.OnClickInputGold();
    type("80");
    popup.OnClickInputAmount();
    type("3");
    // The limit holds for the total, so the price of one piece gives way: 2,000,000,000 / 3 is
    // 666,666,666 in whole coins, and three times that is 1,999,999,998.
    EXPECT_EQ(popup.Lb_TotalSilver->Text(), "1,999,999,998");
    EXPECT_EQ(popup.Lb_InputSilver->Text(), "666,666,666");
    keys.OnclickMax();
    EXPECT_EQ(popup.itemAmount, 50);
    // Takes the search that opening the tab has sent and ends the waiting, so that the offer can
    // go out.
    Asked(1);
    popup.OnClick_RegistItem();
    // Totals are sent, not prices of one: 80 * 50 gold, and 40,000,000 * 50 silver, which meets
    // the limit exactly.
    EXPECT_EQ(Asked(1), Requests{"T_MARKET_REGISTER:3,50,4000,2000000000"});
    Receive(85, 0);
    EXPECT_FALSE(popup.Object().Active());
    EXPECT_EQ(Asked(1), Requests{"T_MARKET_SEARCH:2,0,0,0,0,0,0,0"});
}

TEST_F(UIMarketPageTest, ASinglePieceNeedsOnlyAPrice) {
    UIMarketPage& page = Open();
    Put(3, Sword);
    page.OnClickRegistTab();
    Asked(1);
    page.RegistTab->OpenRegistPopup(3);
    UIMarketRegistPopup& popup = *page.RegistTab->RegistPopup;
    // The amount is already 1, so the first keys go to the gold price, unlike with a stack.
    for (const char* digit : {"2", "5"})
        popup.Calculator->OnClickNumber(Named(digit));
    popup.OnClick_RegistItem();
    EXPECT_EQ(Asked(1), Requests{"T_MARKET_REGISTER:3,1,25,0"});
}

TEST_F(UIMarketPageTest, RefusesWhatCannotBeOffered) {
    UIMarketPage& page = Open();
    page.OnClickRegistTab();
    Asked(1);
    UIMarketRegistPopup& popup = *page.RegistTab->RegistPopup;
    const auto open = [&](int32_t slot) { return Told([&] { page.RegistTab->OpenRegistPopup(slot); }); };
    // Writes amount and price past the keys and works out the total again, since the checks on a
    // press depend on it.
    const auto offer = [&](int32_t amount, int32_t gold) {
        popup.itemAmount = amount;
        popup.goldMoney = gold;
        popup.SetTotalGoldMoney();
        return Told([&] { popup.OnClick_RegistItem(); });
    };
    // Both pieces have something in a socket, each in a different one and each with its own
    // notice.
    Put(0, 1012).mSocketInfo[0] = 2080;
    Put(1, 2601).mSocketInfo[1] = 3501;
    Put(2, Pill, 5);
    EXPECT_EQ(open(0), VDStringTable::Get(12177));
    EXPECT_EQ(open(1), VDStringTable::Get(12091));
    open(2);
    // Nine gold in total is too little; the last lines of this test show that ten is enough.
    EXPECT_EQ(offer(1, 9), VDStringTable::Get(10900));
    EXPECT_EQ(offer(0, 10), VDStringTable::Get(10901)) << "a price alone comes to nothing";
    // The player's offers are counted in the shared list, and ten is the most he may have.
    Network().ListMarketItemInfo.resize(10, Fresh<MARKET_ITEMINFO>());
    EXPECT_EQ(offer(1, 10), VDStringTable::Get(10902));
    Network().ListMarketItemInfo.clear();
    // The popup was opened for the pills, and slot 2 now holds something else. The press must
    // notice this, close the popup and send nothing.
    Put(2, Jewel, 5); // the pills have been taken meanwhile
    EXPECT_EQ(offer(1, 10), VDStringTable::Get(990800));
    EXPECT_FALSE(popup.Object().Active());
    EXPECT_TRUE(server.TakeRequests().empty());
    open(2);
    offer(1, 10);
    EXPECT_EQ(Asked(1), Requests{"T_MARKET_REGISTER:2,1,10,0"});
}

TEST_F(UIMarketPageTest, CollectsOneSaleAfterTheOther) {
    UIMarketPage& page = Open();
    page.OnClickRegistTab();
    EXPECT_EQ(Asked(1), Requests{"T_MARKET_SEARCH:2,0,0,0,0,0,0,0"});
    UIMarketRegistItemList& list = *page.RegistTab->RegistList;
    const std::string look = "T_MARKET_SEARCH:2,0,0,0,0,0,0,0";
    const std::vector<Offer> sold = {
        {1, Sword, 1, 100, 0, Sold}, {2, Pill, 9, 500}, {3, Pill, 1, 40, 50, Sold}, {4, Sword, 1, 19, 0, Sold}};
    /// He presses, and the market tells what is true by now.
    const auto collect = [&](const std::vector<Offer>& offers) {
        // A press does not collect at once but asks for the list again; the answer decides whether
        // there is anything to collect, and so the notice comes only with Find.
        list.OnClick_AllCalculate();
        EXPECT_EQ(Asked(1), Requests{look});
        return Told([&] { Find(offers); });
    };
    EXPECT_EQ(collect({{1, Sword, 1, 100}}), VDStringTable::Get(10899));
    EXPECT_EQ(collect(sold), "") << "bought while he looked at the list";
    // The fee is rounded down for each sale: 5 of 100, 2 of 40, and nothing of 19, where it would
    // be 0.95.
    EXPECT_EQ(list.Lb_total_balance_accounts->Text(), "152") << "95 + 38 + 19, less 5 % in whole coins";
    EXPECT_EQ(list.Lb_RegistAmount->Text(), "4/10");
    EXPECT_EQ(Told([&] { list.OnClick_AllCalculate(); }), VDStringTable::Get(10897)) << "the first is under way";
    // Each good answer starts the next collection. Offer 2 is still for sale and is passed over,
    // and after the last one the list is asked for again.
    for (const char* next : {"T_MARKET_COLLECT:1,-1", "T_MARKET_COLLECT:3,-1", "T_MARKET_COLLECT:4,-1"}) {
        EXPECT_TRUE(IsCovered(page));
        EXPECT_EQ(Asked(1), Requests{next});
        Receive(90, 0, -1);
    }
    EXPECT_EQ(Asked(1), Requests{look});
    Find({});
    EXPECT_TRUE(server.TakeRequests().empty()) << "he has not pressed again";
    // Leaves room for only 142 more gold below the limit. The refusal comes after the list has
    // been looked at, and no collection is sent.
    own.mGoldMoney = 2000000000 - 142;
    EXPECT_EQ(collect(sold), VDStringTable::Get(10898)) << "90 + 36 + 17 are one too many";
    own.mGoldMoney = 0;
    collect(sold);
    EXPECT_EQ(Asked(1), Requests{"T_MARKET_COLLECT:1,-1"});
    // A failed answer ends the row of collections: sales 3 and 4 are not tried, and the list is
    // fetched instead.
    EXPECT_EQ(Told([] { Receive(90, 1, -1); }), VDStringTable::Get(10255));
    EXPECT_EQ(Asked(1), Requests{look}) << "what is true now";
    collect(sold);
    EXPECT_EQ(Told([&] { list.Object().SetActive(false); }), VDStringTable::Get(992868)) << "he leaves too early";
}

TEST_F(UIMarketPageTest, TakesAnOfferBackOnceThereIsRoom) {
    UIMarketPage& page = Open();
    page.OnClickRegistTab();
    Asked(1);
    Find({{2, Sword, 1, 500}});
    UIMarketItem& offer = *page.RegistTab->RegistList->Arr_MarketItem[0];
    own.mInventoryInfoSize = 1;
    Put(0, Pill);
    // A refusal for want of room sends nothing, so the button must not stay locked.
    EXPECT_EQ(Told([&] { offer.OnClickSellCancel(); }), VDStringTable::Get(10793));
    EXPECT_TRUE(offer.Obj_SellCancel->Enabled()) << "he may make room and try again";
    own.mInventoryInfoSize = 2;
    offer.OnClickSellCancel();
    EXPECT_FALSE(offer.Obj_SellCancel->Enabled());
    // The second number is the free slot that takes the goods back; a sale, which brings only
    // money, sends -1 there.
    EXPECT_EQ(Asked(1), Requests{"T_MARKET_COLLECT:2,1"});
    // Without this the button would stay locked for good, since no answer will come to release it.
    BroadCastMessenger::Broadcast(BCMsgID::SERVER_NO_REPLY);
    EXPECT_TRUE(offer.Obj_SellCancel->Enabled());
}

TEST_F(UIMarketPageTest, TheBagHasWhatMayBeSoldByGroups) {
    UIMarketPage& page = Open();
    UIMarketInven& bag = *page.RegistTab->Inven;
    Put(0, Sword);
    Put(1, Pill, 5);
    Put(2, 3501);  // a horse's helmet
    Put(3, 301);   // not for the market
    Put(4, 20502); // a ring
    Put(5, GreatSword);
    // A locked item may not be sold, so the jewel must be missing from every group below.
    Data().mITEM_INFO[Jewel].mCheckLock = 1;
    Put(6, Jewel);
    page.OnClickRegistTab();
    const auto slots = [&] {
        std::vector<int32_t> slots;
        for (const auto& row : bag.MarketScrollview->SortItemList())
            slots.push_back(row.inventoryInfoIndex);
        return slots;
    };
    EXPECT_THAT(slots(), ElementsAre(5, 0)) << "the best first";
    // Groups 2 to 5 in turn, by slot: the helmet, the ring, the pills and nothing. The first
    // group, with the swords, shows without a press.
    const std::vector<int32_t> groups[] = {{2}, {4}, {1}, {}};
    for (int32_t i = 0; i < 4; ++i) {
        bag.OnclickInvenType(Named("group " + std::to_string(i + 2)));
        EXPECT_EQ(slots(), groups[i]) << i + 2;
    }
}

TEST_F(UIMarketPageTest, KnowsWhereItemsAreListed) {
    using enum MARKET_CLASS_TYPE;
    // The place depends on the single item and not on a range of numbers: 5310 is a book, while
    // its neighbour 5311 belongs to another class.
    const std::tuple<int32_t, MARKET_CLASS_TYPE, int32_t> places[] = {
        {11202, WEAPON, 2},    {20601, ARMOR, 1},      {20502, JEWELRY, 2},  {1012, JEWELRY, 3},
        {Pill, CONSUMABLE, 1}, {1106, CONSUMABLE, 6},  {5310, SKILL, 5},     {1021, MATERIAL, 3},
        {506, STATPOTION, 1},  {1118, STATPOTION, 10}, {5311, STATPOTION, 0}};
    for (const auto& [item, type, subClass] : places) {
        EXPECT_EQ(UIMarketPage::GetMarketInvenType(item), type) << item;
        EXPECT_EQ(UIMarketPage::GetMarketSubClass(item), subClass) << item;
    }
}

} // namespace

/*
 * Checks that market messages fill the list of offers and that the page is locked and released at
 * the right moments. A search is a start message 86, offers as messages 87 and an end message 88,
 * upon which the page counts the list. Replies to other requests release the page and may show a
 * notice.
 */
#include "core/BroadCastMessenger.h"
#include "core/VDStringTable.h"
#include "engine/scene/Stage.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/MARKET_ITEMINFO.h"
#include "tests/Notices.h"
#include "testworld/Message.h"

#include <gtest/gtest.h>

namespace {

/// A market screen that counts what it would show.
class MarketPage : public engine::Component {
public:
    bool locked = false;
    // Read from the network object when the result is announced, so the list must be complete
    // before that broadcast.
    size_t shown = 0;

    void OnLock(bool on) { locked = on; }
    void OnResult() { shown = Network().ListMarketItemInfo.size(); }
};

std::string Offer(int32_t number, int32_t price) {
    MARKET_ITEMINFO offer;
    offer.Initialize();
    offer.mMarketInfoIndex = number;
    offer.mGoldMoney = price;
    return testworld::Message(87, offer);
}

TEST(MarketTest, ASearchGivesEachOfferOnce) {
    S02_NETWORK_OBJECT& net = Network();
    MarketPage& page = engine::Create("market").Add<MarketPage>();
    BroadCastMessenger::AddListener(BCMsgID::UI_MARKET_LOCK, &page, &MarketPage::OnLock);
    BroadCastMessenger::AddListener(BCMsgID::SERVER_R_MARKET_SEARCHRESULT, &page, &MarketPage::OnResult);
    const auto receive = [&](const std::string& messages) {
        net.Receive({reinterpret_cast<const uint8_t*>(messages.data()), messages.size()});
    };
    // The first round sends offers 7, 7 and 8 and shows 2; the second sends 7 twice and shows 1,
    // which fails if the old list is kept.
    for (const size_t offers : {2, 1}) { // the second search forgets the first
        // The messages are joined into one buffer, so a single Receive has to split them again.
        receive(testworld::Message(86) + Offer(7, 100) + Offer(7, 200) + (offers > 1 ? Offer(8, 300) : ""));
        EXPECT_TRUE(page.locked);
        receive(testworld::Message(88));
        EXPECT_FALSE(page.locked);
        EXPECT_EQ(page.shown, offers);
        EXPECT_EQ(net.ListMarketItemInfo[0].mGoldMoney, 100) << "the first one holds";
    }
}

TEST(MarketTest, EveryReplyUncoversThePage) {
    ShowNotices();
    MarketPage& page = engine::Create("market").Add<MarketPage>();
    BroadCastMessenger::AddListener(BCMsgID::UI_MARKET_LOCK, &page, &MarketPage::OnLock);
    constexpr int32_t none = 0;
    // Each reply is paired with the text it should show, where none means silence. For message 90
    // the last field matters too: -1 and 7 lead to different results.
    const std::tuple<std::string, int32_t> replies[] = {
        {testworld::Message(85, 1), none},      {testworld::Message(89, 0), 10832},
        {testworld::Message(89, 4), 10254},     {testworld::Message(89, 5), none},
        {testworld::Message(90, 0, -1), none},  {testworld::Message(90, 0, 7), 10895},
        {testworld::Message(90, 1, -1), 10255}, {testworld::Message(90, 1, 7), 10256}};
    for (const auto& [reply, text] : replies) {
        page.locked = true;
        // Empties the notices, so that just this reply's text is compared.
        Notices();
        Network().Receive({reinterpret_cast<const uint8_t*>(reply.data()), reply.size()});
        EXPECT_FALSE(page.locked);
        EXPECT_EQ(Notices(), text == none ? std::vector<std::string>() : std::vector{VDStringTable::Get(text)});
    }
}

} // namespace

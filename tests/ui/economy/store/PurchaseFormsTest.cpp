/*
 * Checks the texts, titles, requests and analytics events that go with buying from the gold shop
 * and from its timed offers. The fixture replaces the string table's entries with ones that show
 * their own number and both placeholders, so an expected text tells which string was chosen and
 * what was filled in. The first test calls the static text builders, the second drives the popup
 * box against a local game server, and the third reads the journal.
 */
#include "core/VDStringTable.h"
#include "data/GOLD_SHOP_DATA.h"
#include "data/S03_DATA_OBJECT.h"
#include "data/SHOP_GUERILLA_DATA.h"
#include "engine/base/Journal.h"
#include "engine/content/Resources.h"
#include "engine/device/StartOptions.h"
#include "engine/scene/Stage.h"
#include "engine/scene/Template.h"
#include "engine/ui/Label.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "testworld/GameServer.h"
#include "ui/framework/UIController.h"
#include "ui/framework/popups/UIPopUpCommon.h"

#include <gmock/gmock.h>

using namespace engine;

namespace {

class PurchaseFormsTest : public testing::Test {
protected:
    PurchaseFormsTest() {
        // An argument that is not supplied stays visible: "11008: 7, {1}" means string 11008 was
        // given one value.
        for (const int32_t text : {10832, 10998, 11002, 11003, 11004, 11008, 11023, 11029, 11033, 11034, 11038, 11046,
                                   11054, 11834, 12010, 12094, 12505})
            VDStringTable::Set(text, std::to_string(text) + ": {0}, {1}");
    }

    S03_DATA_OBJECT& data = Data();
};

TEST_F(PurchaseFormsTest, AsksWithAmountAndCost) {
    data.mGOLDSHOP_DATA[10022] = {.mBuyCost = 99};
    data.mGOLDSHOP_DATA[12016] = {.mBuyCost = 7};
    // The title comes back through the reference argument. For 10019 and 10104 the question is
    // empty and the title falls to 10044.
    const struct {
        int32_t product, title;
        const char* question;
    } products[] = {
        {10022, 10998, "11002: 73000, 99"}, {12016, 11010, "11008: 7, {1}"}, {10019, 10044, ""}, {10104, 10044, ""}};
    int32_t title = 0;
    for (const auto& each : products) {
        EXPECT_EQ(UIPopUpCommon::get_TitleMsg(each.product, title), each.question);
        EXPECT_EQ(title, each.title);
    }

    const struct {
        int32_t sort, count;
        // The count is turned into another unit for two sorts, rounding down: 7199 / 60 gives 119
        // for sort 2, and 259200 / 86400 gives 3 for sort 3.
        const char* question;
    } offers[] = {{1, 500, "11002: 500, 20"},
                  {2, 7199, "11003: 119, 20"},
                  {3, 259200, "11004: 3, 20"},
                  {5, 1, "11054: {0}, {1}"}};
    for (const auto& [sort, count, question] : offers) {
        data.mSHOP_GUERILLA_DATA[1] = {.mSort = sort, .mBuyCount = count, .mBuyCost = 20};
        EXPECT_EQ(UIPopUpCommon::get_GuerillaTitleMsg(1, title), question);
        EXPECT_EQ(title, 12505);
    }
    // Row 2 was not filled in, so it ends like the products without a question.
    EXPECT_EQ(UIPopUpCommon::get_GuerillaTitleMsg(2, title), "");
    EXPECT_EQ(title, 10044);
}

TEST_F(PurchaseFormsTest, TellsHowItEndedAndAsksForTheMail) {
    testworld::GameServer server(testworld::Role::Zone);
    S02_NETWORK_OBJECT& net = Network();
    ASSERT_EQ(net.Connect_2("127.0.0.1", server.Port()), 0);
    Copy(Resources().Load<Template>("templates/Screens"));
    UIPopUpCommon& box = *UIController::Instance()->loadPopupObj();
    const struct {
        int32_t product, result, sort;
        const char* end;
    } cases[] = {
        {10014, 0, 1, "11023: 200, {1}"},  {10014, 1, 1, "11034: 200, {1}"},
        {10014, 10, 1, "12094: {0}, {1}"}, {10014, 2, 1, ""},
        {12016, 0, 0, "11029: 50, {1}"},   {12016, 1, 9, "11038: 50, {1}"},
        {10050, 0, 0, "11033: -1, {1}"},
    };
    for (const auto& [product, result, sort, end] : cases) {
        box.SetActiveResultBuyGoldMoneyPopup(product, result, sort, {});
        EXPECT_EQ(box.LBCenterMsg->Text(), end);
        EXPECT_TRUE(box.Object().Visible() && !box.CancelBtn->Visible());
        // No answer is awaited here, so the flag is cleared by hand before the next case sends its
        // request.
        net.mWaitForPacketResult = false;
    }
    // One request is expected for each case, also for the one that ends with an empty text.
    for (const auto& request : server.TakeRequests(std::size(cases)))
        EXPECT_EQ(request.At<int32_t>(0), 80);
    EXPECT_EQ(UIPopUpCommon::get_GoldBuyFinishPopup(0, 10050, 20), "");

    box.SetActiveFailBuyGoldMoneyPopup(7, {});
    EXPECT_EQ(box.LBCenterMsg->Text(), "11046: {0}, {1}");
    // The label still holds the text of the failure before, so an empty one shows that this call
    // overwrites it.
    box.SetActiveFailGuerillaBuyGoldMoneyPopup(8, {});
    EXPECT_EQ(box.LBCenterMsg->Text(), "");
}

TEST_F(PurchaseFormsTest, OnlyTheFirstGoldIsRecorded) {
    SetStartOption("analytics.state", "there");
    const auto recorded = [](int32_t sort) {
        // Drops the lines left by earlier calls, so that just the two calls below are counted.
        TakeJournal();
        UIPopUpCommon::get_GoldBuyFinishPopup(sort, 10014, 200);
        UIPopUpCommon::get_GuerillaGoldBuyFinishPopup(sort, 200);
        std::vector<std::string> events;
        for (const JournalLine& line : TakeJournal())
            if (line.kind == "analytics")
                events.push_back(line.text.substr(0, line.text.find(' ')));
        return events;
    };
    // The order of these three matters. Sort 2 must not use up the first purchase, the first sort
    // 1 does, and the same call repeated then finds nothing left to record.
    EXPECT_THAT(recorded(2), testing::IsEmpty());
    EXPECT_THAT(recorded(1), testing::ElementsAre("GOLD_200", "FIRST_BUY_IAP"));
    EXPECT_THAT(recorded(1), testing::IsEmpty());
}

} // namespace

/*
 * Checks a shop where event points buy items, through the window a player would press. The fixture
 * fills four offers that differ in what blocks them, then opens the window. Press goes through the
 * click and the question to whatever comes out, a request or a notice, and the tests compare that
 * text. Receive plays the server's side, so counts and points change between presses without a new
 * window.
 */
#include "ui/menu/events/UILevelAchieveEvent.h"
#include "core/VDStringTable.h"
#include "data/LEVEL_EVENT_DATA.h"
#include "data/S03_DATA_OBJECT.h"
#include "engine/ui/Label.h"
#include "engine/ui/Sprite.h"
#include "records/LEVEL_EVENT_INFO_SHOP.h"
#include "tests/ui/hud/PlayScreenTest.h"
#include "ui/framework/MakeScreen.h"
#include "ui/framework/popups/UIPopUpCommon.h"
#include "ui/menu/events/UILevelAchieveItem.h"
#include "ui/menu/events/UILevelAchieveScrollView.h"

using namespace engine;

namespace {

// Message numbers: Buys and AsksWhatWasTaken are looked for among what was sent, while Bought,
// PointsAre and TakenAre are handed to Receive as answers.
constexpr int32_t Buys = 28, AsksWhatWasTaken = 132, Bought = 53, PointsAre = 153, TakenAre = 218;

/// Before the account's leader, of level 60, who has 100 points.
class UILevelAchieveEventTest : public PlayScreenTest {
protected:
    UILevelAchieveEventTest() {
        Enter();
        character.mLevel = 60;
        character.mLevelEventState = 1;
        character.mLevelEventPoint = 100;
        // Each offer meets a different rule: the first can be bought twice for 40 of the 100
        // points, the second has another type, the third costs 101, one point too many, and the
        // fourth needs level 113 against 60.
        auto& offers = Data().mLEVEL_EVENT_INFO;
        offers[1] = {.mIndex = 1,
                     .mLevel = 20,
                     .mItemIndex = 11102,
                     .mItemImprove = 7,
                     .mBuyCount = 1,
                     .mBuyCost = 40,
                     .mBuyLimit = 2};
        offers[2] = {
            .mIndex = 2, .mType = 2, .mLevel = 20, .mItemIndex = 12102, .mBuyCount = 1, .mBuyCost = 40, .mBuyLimit = 1};
        offers[3] = {.mIndex = 3, .mLevel = 20, .mItemIndex = 11103, .mBuyCount = 1, .mBuyCost = 101, .mBuyLimit = 1};
        offers[4] = {.mIndex = 4, .mLevel = 113, .mItemIndex = 11104, .mBuyCount = 1, .mBuyCost = 10, .mBuyLimit = 1};
        window = MakeScreen<UILevelAchieveEvent>("UILevelAchieveEvent", root);
        window->Initialize(20);
        window->ActivateUI();
        Frames(0.1f);
        Notices();
    }
    /// Missing when it is not listed.
    Ref<UILevelAchieveItem> Offer(int32_t number) const {
        // A row that exists but is inactive counts as not listed.
        for (const ListViewItem& row : window->levelAchieveScrollView->ListView.GetList())
            if (const auto item = row.m_RowObject->Get<UILevelAchieveItem>();
                item->indexID == number && item->Object().Active())
                return item;
        return {};
    }
    // The count replaces the one told before and is not added to it: 3 and then 1 leaves 1, which
    // is below the limit of 2.
    void TellTaken(int32_t offer, int32_t times) {
        Array<LEVEL_EVENT_INFO_SHOP> taken(128);
        taken[0].mShopIndex = offer;
        taken[0].mBuyCount = times;
        Receive(TakenAre, 0, taken);
    }
    /// What pressing an offer and agreeing leads to: a request, a notice, or nothing.
    std::string Press(int32_t offer) {
        Offer(offer)->OnClick_Exchange();
        if (screens.popup && screens.popup->Object().Active())
            screens.popup->OnClickOK();
        const std::string asked = Asked(Buys);
        const std::vector<std::string> told = Notices();
        // A request outranks a notice. The notice is cut at its first underscore, so the tests
        // compare just the number in front; without an underscore the whole text stays.
        return asked.empty() && !told.empty() ? told[0].substr(0, told[0].find('_')) : asked;
    }

    Ref<UILevelAchieveEvent> window;
};

TEST_F(UILevelAchieveEventTest, ThingsCostPointsALevelAndHaveALimit) {
    EXPECT_NE(Asked(AsksWhatWasTaken), "none");
    EXPECT_FALSE(Offer(2)) << "it is for another tribe";
    EXPECT_EQ(Press(1), "4 1 1 0 ");
    EXPECT_EQ(Press(3), "10798");
    EXPECT_EQ(Press(4), "") << "the level is too low";
    EXPECT_TRUE(Offer(4)->fadePanelObj->Active());
    EXPECT_EQ(Offer(1)->exchangeBtn->SpriteName(), "UI_BTN_BLUE_H56");
    TellTaken(1, 3);
    EXPECT_EQ(Press(1), "12478");
    EXPECT_EQ(Offer(1)->exchangeBtn->SpriteName(), "UI_BTN_RED_H56");
    TellTaken(1, 1);
    EXPECT_EQ(Press(1), "4 1 1 0 ");
    // With 30 points the offer at 40 turns red although its limit still leaves one purchase.
    Receive(PointsAre, 30);
    EXPECT_EQ(window->currentPointLabel->Text(), "30");
    EXPECT_EQ(Offer(1)->exchangeBtn->SpriteName(), "UI_BTN_RED_H56");
    // Outside the event state the label shows 0, even though the message again brings 30.
    character.mLevelEventState = 0;
    Receive(PointsAre, 30);
    EXPECT_EQ(window->currentPointLabel->Text(), "0");
}

TEST_F(UILevelAchieveEventTest, TheQuestionStaysWhileItCannotBeDone) {
    // With no free slot, agreeing brings a notice and no request, and the popup stays open for the
    // presses below.
    for (int32_t slot = 0; slot < character.mInventoryInfoSize; ++slot)
        Give(slot, 2004, 1);
    EXPECT_EQ(Press(1), "10793");
    Give(5, 0, 0);
    net.mWaitForPacketResult = true;
    screens.popup->OnClickOK();
    EXPECT_TRUE(screens.popup->Object().Active()) << "another answer is awaited";
    net.mWaitForPacketResult = false;
    screens.popup->OnClickOK();
    // The last number is the slot for the item: 5 is the one just emptied, where the empty bag of
    // the other test gave 0.
    EXPECT_EQ(Asked(Buys), "4 1 1 5 ");
    EXPECT_FALSE(screens.popup && screens.popup->Object().Active());
    Receive(Bought, 0, 4, 1);
    EXPECT_FALSE(Asked(AsksWhatWasTaken).size());
}

} // namespace

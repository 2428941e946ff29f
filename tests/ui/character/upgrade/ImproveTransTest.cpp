/*
 * Tests the page that moves the improvement of one bag item onto another. Each test starts with a
 * sword at place 0 that has an improvement of 17 and a melt of 8, and with the item at place 3
 * that is to receive. A test registers the giver, then the receiver, and looks at the request, the
 * labels, the questions or the refusals that follow. The server's part is played by editing own
 * and then broadcasting the finish message.
 */
#include "core/VDStringTable.h"
#include "engine/scene/SceneObject.h"
#include "tests/ui/character/upgrade/CraftScreens.h"
#include "ui/framework/popups/UIPopUpCommon.h"
#include "ui/items/info/UIEquipmentInfo_new.h"

using namespace engine;

namespace {

class ImproveTransTest : public CraftScreens {
protected:
    ImproveTransTest() {
        Put(0, Sword).mImprove = 17;
        own.mInventoryInfo[0].mMelt = 8;
        Put(3, NextSword);
    }
    void Choose() {
        Give(page, 0);
        Receive(page, 3);
    }
    /// The box with a question, if one shows.
    bool IsAsked() const { return screens.popup && screens.popup->Object().Active(); }

    // Members are initialised before the constructor body runs, so the page is already open when
    // the bag gets its two items.
    UIImproveTrans& page = OpenPage<UIImproveTrans>("UI_IMPROVE_TRANS_PANEL");
    const std::vector<std::vector<int32_t>> request{{21, 0, 3, -1}};
};

TEST_F(ImproveTransTest, MovesTheImprovementAndShowsWhoHasItNow) {
    Connect();
    EXPECT_EQ(page.transCost->Text(), "1,000,000");
    Choose();
    EXPECT_EQ(page.transCost->Text(), "250,000");
    // The label counts three for each step of improvement: 17 * 3 = 51.
    EXPECT_EQ(page.registItemIcons[0].improve->Text(), "+51");
    EXPECT_EQ(page.consumeEquipment->currItemIndex, Sword);
    EXPECT_EQ(page.transEquipment->currItemIndex, NextSword);
    page.OnClick_TransItem();
    EXPECT_EQ(Sent(1), request);
    EXPECT_TRUE(page.blockPanel->Active());
    page.OnClick_Release_MaterialItem();
    EXPECT_TRUE(page.Check_HaveMaterialItem()) << "it lies on the anvil";

    // The server's part: the giver is gone, the receiver has its 17, and the message names place
    // 3.
    own.mInventoryInfo[0] = Thing(0, 0);
    own.mInventoryInfo[3].mImprove = 17;
    BroadCastMessenger::Broadcast(BCMsgID::SERVER_IMPROVETRANS_FINISH, 3);
    LetPlay();
    EXPECT_FALSE(page.blockPanel->Active());
    EXPECT_FALSE(page.Check_HaveTransItem());
    EXPECT_TRUE(page.resultEquipment->Object().Active());
    EXPECT_EQ(page.resultEquipment->currItemIndex, NextSword);

    page.Show_ImproveTransRegistUI(0, 3);
    EXPECT_FALSE(page.resultEquipment->Object().Active()) << "the next one shows in its place";
}

TEST_F(ImproveTransTest, AsksBeforeAnythingIsLost) {
    Connect();
    own.mInventoryInfo[0].mSocketInfo[3] = 40101;
    Give(page, 0);
    EXPECT_FALSE(page.Check_HaveMaterialItem());
    ASSERT_TRUE(IsAsked());
    screens.popup->OnClickOK();
    EXPECT_TRUE(page.Check_HaveMaterialItem());
    EXPECT_FALSE(IsAsked());

    // The receiver's melt of 9 is above the giver's 8, so the press asks first and the request
    // goes out after OK.
    own.mInventoryInfo[3].mMelt = 9; // further than the other
    Receive(page, 3);
    page.OnClick_TransItem();
    ASSERT_TRUE(IsAsked());
    screens.popup->OnClickOK();
    EXPECT_EQ(Sent(1), request);
}

TEST_F(ImproveTransTest, WithoutTheOneThatGivesNothingReceives) {
    Choose();
    page.OnClick_Release_TransItem();
    EXPECT_TRUE(page.Check_HaveMaterialItem());
    EXPECT_FALSE(page.Check_HaveTransItem());
    Receive(page, 3);
    // Releasing the giver takes the receiver along, whereas above the giver stayed when the
    // receiver was released.
    page.Release_RegstedItem(1, 0); // its place in the list has changed since
    EXPECT_FALSE(page.Check_HaveMaterialItem());
    EXPECT_FALSE(page.Check_HaveTransItem());
}

TEST_F(ImproveTransTest, SaysWhyItDoesNot) {
    Connect();
    const struct {
        std::function<void()> change;
        int32_t told;
    } cases[] = {
        {[&] { page.OnClick_Release_TransItem(); }, 12285},
        {[&] { own.mInventorySilverMoney = 249999; }, 10528},
        {[&] { std::swap(own.mInventoryInfo[0], own.mInventoryInfo[5]); }, 12285},
        {[&] { own.mInventoryInfo[0].mImprove = 16; }, 990800}, // another sword of the kind
    };
    // The setup is repeated because the cases spoil it; the swap, for one, takes the sword away
    // from place 0. 250000 is exactly the price, so 249999 is one short.
    for (const auto& [change, told] : cases) {
        own.mInventorySilverMoney = 250000;
        Put(0, Sword).mImprove = 17;
        own.mInventoryInfo[0].mMelt = 8;
        page.ActivateUI();
        Choose();
        change();
        EXPECT_EQ(Told([&] { page.OnClick_TransItem(); }), VDStringTable::Get(told));
        EXPECT_FALSE(page.IsBusy());
    }
}

} // namespace

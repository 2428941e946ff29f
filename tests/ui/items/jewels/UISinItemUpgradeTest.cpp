/*
 * Tests the screen that raises an item by a tier or, with a stone chosen, transcends it. Tests
 * fill the bag, open the screen, tap an item in its list and press upgrade; what follows is a
 * refusal text, a question in a popup or a request. Results are broadcast by hand, with the bag
 * changed to match, and clips are then played so that the outcome shows. Both modes share one item
 * list, which is filtered anew when a stone is chosen.
 */
#include "ui/items/jewels/UISinItemUpgrade.h"
#include "core/VDStringTable.h"
#include "engine/scene/SceneObject.h"
#include "engine/space/ClipPlayer.h"
#include "engine/ui/ScrollView.h"
#include "rules/ITEM_EXTENSIONS.h"
#include "tests/ui/character/upgrade/UpgradeWindow.h"
#include "tests/ui/items/TapSlot.h"
#include "ui/framework/MakeScreen.h"
#include "ui/framework/popups/UIPopUpCommon.h"
#include "ui/items/inventory/UIInvenList.h"
#include "ui/items/lists/UISinItemUpgradeScrollView.h"

using namespace engine;

namespace {

constexpr int32_t Sword = 11103, HighSword = 11104, Cap = 4017, PetJewel = 2080;
constexpr int32_t DragonBall = 1515, OtherBall = 1057, Stone = 2109, Ruby = 40101;

class UISinItemUpgradeTest : public UpgradeWindow {
protected:
    // The member smith is built by its initializer before this body runs, so it can be set up
    // here.
    UISinItemUpgradeTest() { InitializeScreen(smith); }

    void Open() {
        smith.Reset();
        smith.ActivateUI();
    }
    void Tap(int32_t slot) { TapSlot(smith.upgradeAbleItemScrollView, slot); }
    // The stones have a list of their own, apart from the items. The mode has to change first, and
    // the tap then picks the stone by its bag slot.
    void ChooseStone(int32_t slot) {
        smith.OnClick_ChangeMode();
        TapSlot(smith.transcendenceInvenList, slot);
    }
    // Keeps the order of the rows on the screen, so tests can check sorting as well as filtering.
    std::vector<int32_t> Listed() const {
        std::vector<int32_t> items;
        for (const auto& row : smith.upgradeAbleItemScrollView->SortItemList())
            items.push_back(row.inventoryInfoItemIndex);
        return items;
    }
    static std::string Text(int32_t id) { return VDStringTable::Get(id); }

    UISinItemUpgrade& smith = Make<UISinItemUpgrade>("UISinItemUpgrade");
};

TEST_F(UISinItemUpgradeTest, ListsWhatCanGoUpATierAndWhatAStoneServes) {
    Put(0, Cap);
    Put(1, Ruby);
    Put(2, PetJewel);
    Put(3, Sword).mImprove = 33;
    Put(4, HighSword).mImprove = 32; // nothing is higher, and it is too little to transcend
    Put(5, Sword).mImprove = 32;
    Put(6, Sword).mImprove = 33;
    own.mInventoryInfo[6].mSocketInfo[4] = 1; // has done so
    Put(7, Stone, 2);
    Open();
    // The three swords come from slots 3, 5 and 6. The ruby, the stone and HighSword are left out.
    EXPECT_EQ(Listed(), (std::vector<int32_t>{Sword, Sword, Sword, PetJewel, Cap}));
    ChooseStone(7);
    // Only slot 3 remains: slot 5 has an mImprove of 32 where 33 is needed, and slot 6 has its
    // fifth socket set.
    EXPECT_EQ(Listed(), std::vector<int32_t>{Sword});
    smith.OnClick_ChangeMode();
    EXPECT_EQ(Listed().size(), 5u);

    // Takes away the one sword that the stone could serve, so the list is empty and its hint must
    // appear.
    own.mInventoryInfo[3].Initialize();
    ChooseStone(7);
    const SceneObject& hint = *smith.upgradeAbleItemScrollView->ListView.whenEmpty;
    EXPECT_TRUE(hint.Active());
    EXPECT_EQ(hint.Get<Label>()->Text(), VDStringTable::Get(993650, 99)) << "not what the other mode says";
    // A sword that would qualify is worn instead of carried. The list stays empty, but the hint
    // now names that item.
    own.mEquipInfo[5] = Thing(Sword);
    own.mEquipInfo[5].mImprove = 33;
    ChooseStone(7);
    EXPECT_EQ(hint.Get<Label>()->Text(), VDStringTable::Get(990835, ITEM_EXTENSIONS::GetName(own.mEquipInfo[5])));
}

TEST_F(UISinItemUpgradeTest, WhatAStoneServesIsListedFromItsBeginning) {
    // Sixty swords that qualify in both modes make the list long enough to scroll, and keep it
    // equally long after the stone is chosen.
    for (int32_t slot = 0; slot < 60; ++slot)
        Put(slot, Sword).mImprove = 33;
    Put(60, Stone, 2);
    Open();
    const Ref<ScrollView> list = smith.upgradeAbleItemScrollView->Object().Get<ScrollView>();
    const float start = list->Object().Position().y;
    list->SetAmount({0, 0.5f});
    const float scrolled = list->Object().Position().y;
    EXPECT_GT(scrolled, start + 100);
    // A reset keeps the scrolled place, while choosing a stone goes back to the top. Both are
    // measured against positions taken earlier, with a tolerance of 1.
    smith.Reset();
    EXPECT_NEAR(list->Object().Position().y, scrolled, 1) << "the same after an attempt";
    ChooseStone(60);
    EXPECT_NEAR(list->Object().Position().y, start, 1);
}

TEST_F(UISinItemUpgradeTest, SaysWhyNot) {
    Connect();
    own.mInventoryInfoSize = 300;
    const struct {
        const char* name;
        std::function<void()> change;
        int32_t told;
    } cases[] = {
        {"too few dragon balls", [&] { Put(1, 0, 0); }, 12012},
        {"a jewel sits in it", [&] { own.mInventoryInfo[0].mSocketInfo[2] = Ruby, Tap(0); }, 12013},
        {"another item lies there", [&] { Put(0, Ruby); }, 990800},
        {"the bag is full",
         [&] {
             for (int32_t slot = 2; slot < 300; ++slot)
                 Put(slot, Ruby);
         },
         10477},
    };
    Open();
    // Nothing has been tapped yet, so the press only asks for an item.
    EXPECT_EQ(Told([&] { smith.OnClick_ItemUpgrade(); }), Text(10420));
    for (const auto& test : cases) {
        SCOPED_TRACE(test.name);
        Put(0, Sword);
        Put(1, DragonBall);
        Open();
        Tap(0);
        test.change();
        EXPECT_EQ(Told([&] { smith.OnClick_ItemUpgrade(); }), Text(test.told));
    }
    EXPECT_TRUE(server.TakeRequests().empty());
}

TEST_F(UISinItemUpgradeTest, ShowsTheNewItemAndTakesItAtierFurther) {
    Connect();
    Put(0, Sword);
    Put(1, DragonBall, 5);
    Open();
    Tap(0);
    EXPECT_EQ(smith.dragonBallAmount->Text(), "1/5");
    smith.OnClick_ItemUpgrade();
    // In a plain upgrade the second field is the item's slot and the last two stay -1.
    // Transcending fills them differently: stone, ball, then item.
    EXPECT_EQ(Sent(1), (std::vector<std::vector<int32_t>>{{21, 0, -1, -1}}));
    BroadCastMessenger::Broadcast(BCMsgID::UI_SIN_UPGRADE_RESULT, 0, Put(0, HighSword));
    LetPlay();
    EXPECT_TRUE(smith.animResult->Object().Active());
    // The text id is 500000 plus the item index: 500000 + 11104 = 511104.
    EXPECT_EQ(smith.afterName->Text(), Text(511104));
    EXPECT_EQ(smith.btnOk->Position().x, -140);

    Put(0, Sword);
    // The clip of the first result is still running when the next attempt starts. If its end were
    // taken for the new attempt, the screen would stop being busy without an answer.
    smith.OnClick_Confirm(); // before its clip has ended
    Tap(0);
    smith.OnClick_ItemUpgrade();
    Sent(1);
    LetPlay();
    EXPECT_TRUE(smith.IsBusy()) << "the former result has nothing to say about the new attempt";
    BroadCastMessenger::Broadcast(BCMsgID::UI_SIN_UPGRADE_FAIL_RESULT);
    LetPlay();
    LetPlay();
    EXPECT_TRUE(smith.animFailResult->Object().Active());
    smith.OnClick_ReTry();
    // Trying again sends the same slot without another tap, as the sword still lies there.
    EXPECT_EQ(Sent(1), (std::vector<std::vector<int32_t>>{{21, 0, -1, -1}}));
}

TEST_F(UISinItemUpgradeTest, WarnsOfWhatCannotBeWornYetAndOfAbilitiesThatGo) {
    Connect();
    own.mLevel = 145;
    Put(0, Sword);
    Put(1, Cap).mSocketInfo[0] = 3;
    Put(2, DragonBall, 5);
    Open();
    // Slot 0 is the sword that meets the level of 145, slot 1 the cap with an ability in its first
    // socket. In both cases nothing may be sent until the popup is confirmed.
    for (const int32_t slot : {0, 1}) {
        Tap(slot);
        smith.OnClick_ItemUpgrade();
        ASSERT_TRUE(screens.popup) << slot;
        EXPECT_TRUE(server.TakeRequests().empty());
        screens.popup->OnClickOK();
        EXPECT_EQ(Sent(1), (std::vector<std::vector<int32_t>>{{21, slot, -1, -1}}));
        smith.OnClick_Confirm();
    }
    Tap(0);
    smith.OnClick_ItemUpgrade();
    // The popup outlives the screen. Confirming it still sends the request, but the closed screen
    // must not wait for a result that it cannot show.
    smith.DeActivateUI(); // he has fallen
    screens.popup->OnClickOK();
    Sent(1);
    EXPECT_FALSE(smith.IsBusy()) << "nobody sees it there: a notice tells";
}

TEST_F(UISinItemUpgradeTest, TranscendsWithWhatTheServerTakesThere) {
    Connect();
    Data().SetServerType(E_SERVER_TYPE::EXTENSION_SERVER);
    Put(0, Sword).mImprove = 33;
    Put(1, Stone);
    Put(2, Stone, 3);
    Put(3, OtherBall, 2);
    Put(4, DragonBall, 2); // nobody wants these here
    Put(5, Sword).mImprove = 40;
    Open();
    ChooseStone(1);
    // With an mImprove of 40 this sword is refused even though a stone is chosen; the one in slot
    // 0 with 33 goes through.
    Tap(5);
    EXPECT_EQ(Told([&] { smith.OnClick_ItemUpgrade(); }), Text(10416)) << "it has what the stone would allow";
    Tap(0);
    Put(1, Ruby); // the stone has left its slot
    smith.OnClick_ItemUpgrade();
    // Slot 1 was chosen but holds a ruby now, so the request takes the other stack of stones in
    // slot 2. Then come the OtherBall in slot 3 and the sword in slot 0.
    EXPECT_EQ(Sent(1), (std::vector<std::vector<int32_t>>{{21, 2, 3, 0}}));
    // The stones run out after the attempt, so trying again is dimmed and a press explains why.
    // Once the balls are gone too, their message wins, which fixes the order of the two checks.
    Put(2, 0, 0);
    BroadCastMessenger::Broadcast(BCMsgID::UI_SIN_UPGRADE_FAIL_RESULT);
    LetPlay();
    LetPlay();
    EXPECT_EQ(smith.successTitleLB->Text(), Text(12341));
    EXPECT_TRUE(smith.btnReTranscendencsDimmed->Active());
    EXPECT_EQ(Told([&] { smith.OnClick_ReTry(); }), Text(12349));
    Put(3, 0, 0);
    EXPECT_EQ(Told([&] { smith.OnClick_ReTry(); }), Text(12633)) << "dragon balls come first";
    smith.OnClick_Confirm();
    EXPECT_EQ(smith.uiMode, E_UI_MODE::upgrade) << "without a stone";
}

} // namespace

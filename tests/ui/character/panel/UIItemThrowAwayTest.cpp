/*
 * Checks the page for selling: which bag slots are ticked, when a question or refusal comes first,
 * and how the ticked items go to the server one at a time. A tap goes through the tab's
 * SelectForSale and ends in a tick, a popup or the pad for amounts. The page keeps the ticked
 * slots and the list shows the marks, so Ticked and IsMarked look at two sides that have to agree.
 * While mWaitForItemPacket is set no sale is sent; the tests clear it and call UpdateSellItem to
 * play an answer.
 */
#include "ui/character/panel/UIItemThrowAway.h"

#include "core/VDStringTable.h"
#include "data/ITEM_DATA.h"
#include "engine/ui/Label.h"
#include "engine/ui/Panel.h"
#include "engine/ui/ScrollView.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "rules/ShopProducts.h"
#include "tests/Notices.h"
#include "tests/ui/items/SampleBag.h"
#include "testworld/GameServer.h"
#include "ui/character/panel/UICharacterPanel.h"
#include "ui/framework/UIController.h"
#include "ui/framework/popups/UIPopUpCommon.h"
#include "ui/items/inventory/UIInven_Calculater.h"
#include "ui/items/lists/UICharacterItemScrollView_new.h"

#include <gmock/gmock.h>

using namespace engine;
using Group = UICharacterItemScrollView_new::INVEN_TYPE;

namespace {

constexpr int32_t Plain = 11101, Better = 11102;

/// The equipment tab with a bag full of weapons, and its page for selling open.
class UIItemThrowAwayTest : public SampleBag {
protected:
    // Puts the window together by hand. The tab gets its list, page and pad before the page is
    // initialized, and the bag is filled before the list builds its rows.
    UIItemThrowAwayTest() {
        window.equipMentContents = tab;
        window.Object().SetName("UICharacter");
        window.setData(UtilitySetting::E_SCENE_TYPE::PLAY, window.Object());
        screens.AddCurrentSceneUIPrefabs(window);
        SceneObject& view = Create("list");
        view.Add<Panel>().SetBaseClip({0, 0, 500, 500});
        view.Add<ScrollView>();
        UICharacterItemScrollView_new& list = view.Add<UICharacterItemScrollView_new>();
        list.ListView.E_UI_DetilType = E_UI_DETAIL_TYPE::E_CHARACTER_EQUIPMENT;
        list.ListView.m_ItemList = view;
        list.ListView.m_Item = *Copy(AssetLoad::CreateUIPrefabLoad_NEW("InvenItem_new"));
        tab.ItemScrollView = list;
        tab.ItemThrowAwayInfo = page;
        tab.CalculaterInfo = Create("pad").Add<UIInven_Calculater>();
        // Has to name the same group as SetInvenScrollView below, or tab and list would disagree
        // about what is shown.
        tab.currInvenTypeButtonIndex = int32_t(Group::WEAPON);
        page.Initialize();
        page.SetActivate(true);
        for (int32_t slot = 0; slot < 4; ++slot)
            Put(slot, Plain);
        // Differs from the four before it by its improvement alone, which is enough to make the
        // page ask.
        Put(4, Plain).mImprove = 1;
        list.Initialize();
        list.SetInvenScrollView(Group::WEAPON);
    }
    // Works as a switch: a second tap on a ticked slot takes the tick back.
    void Tap(int32_t slot) { tab.SelectForSale(slot); }
    // Gives the slots in the order of the page's list, which is also the order in which they are
    // sold.
    std::vector<int32_t> Ticked() const {
        std::vector<int32_t> slots;
        for (const TempThrowAwayItemData& ticked : page.ThrowAwayItemList())
            slots.push_back(ticked.itemInventoryInfoSlotIndex);
        return slots;
    }
    // Looks up the row first, since a row's place in the list need not equal its bag slot.
    bool IsMarked(int32_t slot) const {
        return tab.ItemScrollView->OnCurrSwitchCheckerItem(tab.ItemScrollView->RowOf(slot));
    }
    static std::vector<int32_t> Slots(const std::vector<testworld::GameServer::Request>& requests) {
        std::vector<int32_t> slots;
        // The slot is the second 32-bit number of a request to sell, hence offset 4.
        for (const auto& request : requests)
            slots.push_back(request.At<int32_t>(4));
        return slots;
    }

    // These are set up in the order of their declaration, before the constructor's body uses them.
    UIController& screens = ShowNotices();
    UICharacterPanel& window = Create("window").Add<UICharacterPanel>();
    UIEquiment_new& tab = Create("tab").Add<UIEquiment_new>();
    UIItemThrowAway& page = Create("page").Add<UIItemThrowAway>();
    const int32_t price = Data().GET_SELL_COST_WITH_ITEM_DATA(Plain);
};

TEST_F(UIItemThrowAwayTest, SellsOneAfterTheOther) {
    testworld::GameServer zone(testworld::Role::Zone);
    ASSERT_EQ(Network().Connect_2("127.0.0.1", zone.Port()), 0);
    // The second tap on 0 takes it out again, which leaves 2, 1, 3 in the order of the taps.
    for (const int32_t slot : {2, 0, 1, 3, 0})
        Tap(slot);
    ASSERT_EQ(Ticked(), (std::vector<int32_t>{2, 1, 3}));
    EXPECT_EQ(page.currTotalSilverCost, 3 * price);

    Network().mWaitForItemPacket = true;
    page.OnClickSellItem();
    EXPECT_EQ(Ticked().size(), 3u) << "another answer is awaited";
    Network().mWaitForItemPacket = false;
    page.OnClickSellItem();
    Network().mWaitForItemPacket = false;
    // Slot 1 no longer holds what was ticked, so it is passed over: after slot 2 comes slot 3, and
    // only these two reach the server.
    Put(1, Better); // the bag changes meanwhile
    page.UpdateSellItem();
    EXPECT_EQ(Slots(zone.TakeRequests(2)), (std::vector<int32_t>{2, 3}));
    Network().mWaitForItemPacket = false;
    page.UpdateSellItem();
    EXPECT_FALSE(page.isCheckRemainSellItem());
    EXPECT_EQ(page.currTotalSilverCost, 0);
}

TEST_F(UIItemThrowAwayTest, ALateAnswerSellsOnlyWhatThePressMeant) {
    testworld::GameServer zone(testworld::Role::Zone);
    ASSERT_EQ(Network().Connect_2("127.0.0.1", zone.Port()), 0);
    for (const int32_t slot : {0, 1})
        Tap(slot);
    page.OnClickSellItem();
    // Ticked after the press, so it is no part of this sale. Three answers follow for two sales,
    // which would give slot 2 its turn if the page did not keep them apart.
    Tap(2);
    for (int answers = 0; answers < 3; ++answers) {
        Network().mWaitForItemPacket = false;
        page.UpdateSellItem();
    }
    // Asking for the time serves as an end mark: two sales and this request make three, and a sale
    // of slot 2 would make four.
    Network().T_SERVER_TIME();
    EXPECT_EQ(zone.TakeRequests(3).size(), 3u);
    EXPECT_FALSE(Network().mWaitForItemPacket);

    Put(2, Plain).mImprove = 5; // a better one takes the place of what is ticked
    // The tick on slot 2 is still there, but the item behind it has changed. The press drops the
    // tick and sends nothing, so no answer is awaited.
    page.OnClickSellItem();
    EXPECT_FALSE(Network().mWaitForItemPacket);
    EXPECT_TRUE(Ticked().empty());
}

TEST_F(UIItemThrowAwayTest, AsksBeforeWhatIsPreciousIsSold) {
    Tap(4);
    EXPECT_TRUE(Ticked().empty());
    ASSERT_TRUE(screens.popup) << "it is improved";
    page.onCallbackSellOk();
    EXPECT_EQ(Ticked(), std::vector<int32_t>{4});
    EXPECT_TRUE(IsMarked(4));
    // Taking a tick back needs no question, even for a precious item.
    Tap(4);
    EXPECT_TRUE(Ticked().empty());

    Tap(0);
    Tap(4);
    // Cancelling concerns only the slot asked about; the tick on slot 0 stays.
    page.onCallbackSellCancel();
    EXPECT_EQ(Ticked(), std::vector<int32_t>{0});
    EXPECT_TRUE(IsMarked(0));
    EXPECT_FALSE(IsMarked(4));
    Tap(0);

    Put(1, Better).mSocketInfo[0] = 40101;
    Tap(1);
    EXPECT_TRUE(Ticked().empty());
    // The name of an item is the text at 500000 plus its number, here 511102; the question names
    // the item and the amount 1.
    EXPECT_THAT(screens.popup->LBCenterMsg->Text(),
                testing::HasSubstr(VDStringTable::Get(990854, VDStringTable::Get(500000 + Better), 1)));
    page.onCallbackSellCancel();

    Put(5, 1012).mSocketInfo[0] = 2080;
    // AddData takes amount, item and slot. It asks by itself, also when it is called without going
    // through the tab.
    page.AddData(1, 1012, 5);
    EXPECT_TRUE(Ticked().empty()) << "it carries a jewel";
}

/// Whatever is sold bears a tick.
TEST_F(UIItemThrowAwayTest, TicksOutlastAChangeOfTheBagButNoOtherTab) {
    Tap(2);
    tab.UpdateEquipmentItem(); // something else came into the bag
    EXPECT_TRUE(IsMarked(2));
    tab.Reset(0); // the player looked at another tab
    EXPECT_FALSE(IsMarked(2));
    EXPECT_TRUE(Ticked().empty());
    EXPECT_FALSE(tab.IsSelling());
}

TEST_F(UIItemThrowAwayTest, TicksWhatWasChosenWhenOthersHaveGoneSince) {
    page.SetActivate(false);
    tab.OnSelectInvenItem(2, -1, 2);
    // With slot 0 empty the rows behind it can move up, and the old row 2 would then be slot 3.
    // The tick has to follow the slot that was chosen, not its former row.
    own.mInventoryInfo[0].Initialize();
    tab.ItemScrollView->Update_ScrollView(own.mInventoryInfo[0], 0);
    tab.OnClickSellButton();
    EXPECT_EQ(Ticked(), std::vector<int32_t>{2});
    EXPECT_TRUE(IsMarked(2));
    EXPECT_FALSE(IsMarked(3));
}

TEST_F(UIItemThrowAwayTest, TicksAllThatAreTheSame) {
    own.mInventoryInfo[2].mSocketInfo[0] = 40101;
    page.selectAllEqualItems = true;
    Tap(1);
    // The slots come in the order of the bag, not with the tapped one first.
    EXPECT_EQ(Ticked(), (std::vector<int32_t>{0, 1, 3})) << "but none that is improved, or has a jewel";
    Tap(4);
    EXPECT_TRUE(screens.popup) << "such a one is asked about, as ever";
    page.onCallbackSellOk();
    EXPECT_EQ(Ticked(), (std::vector<int32_t>{0, 1, 3, 4}));
}

TEST_F(UIItemThrowAwayTest, TheSameMeansTheLastThatIsTicked) {
    Put(5, Better);
    Put(6, Better);
    // Slots 5 and 6 were filled after the list was built, so it is built again to have rows for
    // them.
    tab.ItemScrollView->Reset_ScrollView();
    Tap(0);
    Tap(5);
    Tap(5); // and takes it back
    // Slot 5 was taken back, so the last tick still standing is slot 0, and its like are the
    // pieces of Plain. Slot 4 is left out because of its improvement.
    page.OnClickEqualItemSelectCheck();
    EXPECT_EQ(Ticked(), (std::vector<int32_t>{0, 1, 2, 3}));
}

TEST_F(UIItemThrowAwayTest, AsksBeforeGoldGoesForSilver) {
    constexpr int32_t mirror = 1116, jade = 1025, charm = 1029;
    // True when nothing was ticked at once, which means that the page asked. Reset drops earlier
    // ticks, which would otherwise pass for this item's.
    const auto asks = [&](int32_t item, int32_t amount) {
        page.Reset();
        Put(7, item, amount);
        page.AddData(amount, item, 7);
        return Ticked().empty();
    };
    ASSERT_EQ(UtilitySetting::GoldToReplace(mirror, 1), 500);
    EXPECT_TRUE(asks(mirror, 1));
    EXPECT_THAT(screens.popup->LBCenterMsg->Text(), testing::HasSubstr(VDStringTable::Get(993526, 500)));
    EXPECT_FALSE(asks(jade, 1));
    // The sum decides: one jade is ticked at once, while two come to 180 gold and are asked about.
    EXPECT_TRUE(asks(jade, 2)) << "together they are dear";
    EXPECT_THAT(screens.popup->LBCenterMsg->Text(),
                testing::HasSubstr("Red Jade x2\n" + VDStringTable::Get(993526, 180)));
    EXPECT_FALSE(asks(charm, 99)) << "silver buys them, too";
}

TEST_F(UIItemThrowAwayTest, RefusesWhatCannotBeSold) {
    const auto refusal = [&] {
        // Takes away the notices gathered so far, so that those returned come from this press
        // alone.
        Notices();
        page.OnClickSellItem();
        return Notices();
    };
    EXPECT_EQ(refusal(), std::vector{VDStringTable::Get(100368)});
    Tap(0);
    // A refusal leaves the tick in place: slot 0 is tapped once, and the last press still reaches
    // the lock instead of saying again that nothing is ticked.
    own.mInventorySilverMoney = 2000000000;
    EXPECT_EQ(refusal(), std::vector{VDStringTable::Get(10500)});
    own.mInventorySilverMoney = 0;
    Data().mITEM_INFO[Plain].mCheckLock = 2;
    EXPECT_EQ(refusal(), std::vector{VDStringTable::Get(10501)});
}

TEST_F(UIItemThrowAwayTest, StacksAreCounted) {
    Put(6, 24, 50);
    Tap(6);
    ASSERT_TRUE(tab.CalculaterInfo->IsActivateCalculater());
    // Enters 7, so 7 of the 50 are ticked and not the whole stack.
    tab.CalculaterInfo->OnClick_No7();
    tab.CalculaterInfo->OnClickConfirm();
    ASSERT_EQ(page.ThrowAwayItemList().size(), 1u);
    EXPECT_EQ(page.ThrowAwayItemList()[0].itemInventoryInfoSlotAmount, 7);

    own.mInventoryInfo[1].mDuplication = 9;
    Tap(1);
    // The mark appears as soon as the pad opens, before an amount is known, so closing the pad has
    // to take it off.
    EXPECT_TRUE(IsMarked(1));
    tab.CalculaterInfo->OnClickClose();
    EXPECT_FALSE(IsMarked(1)) << "no amount was said";
}

} // namespace
